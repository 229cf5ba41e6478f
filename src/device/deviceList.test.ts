/*
 * Checks the device list from the account's records to what screens and callbacks get. A test sets
 * which devices the sandbox's golfer has registered, has the link ask for the list, and reads it
 * back through `getUserDevices` or `_getUserDevices`. Changes to the records count only after
 * `askForDevices`, so each change is followed by another call of it. One sandbox and one link
 * serve all tests here.
 */
import { phone } from '@sandbox/phone';
import { registeredDevice } from '@sandbox/server/world/devices';
import { sandboxForTests } from '@sandbox/testing';
import { _getUserDevices, getUserDevices, setDefaultDevice, setUserDevices } from '@/device/deviceList';
import { handleWatchBridgeRequest } from '@/device/golfView/golfViewRequests';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { switchLanguage } from '@/i18n/Localization';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/**
 * A function, so that `sandbox.current` is looked up at the time of use and not while the module
 * loads.
 */
const regular = () => sandbox.current.world.regular;
/**
 * The second `false` keeps the shop cards in, which are left out by default.
 */
const texts = () => getUserDevices(false, false).map(({ text }) => text);

test('the list holds what the golfer has, then what else there is for the account', async () => {
  // With nothing registered the list consists of shop cards, which gives the names of all models
  // to compare with below.
  regular().devices = [];
  await link.askForDevices();
  const everyModel = texts();
  expect(everyModel).toEqual(expect.arrayContaining(['Lumora+', 'Dravik']));

  regular().devices = [registeredDevice('dravik', 'Dravik', '1.8.0', 3)];
  await link.askForDevices();
  // The registered Dravik moves to the front and its card is gone; the other cards keep their
  // order.
  expect(texts()).toEqual(['Dravik', ...everyModel.filter((text) => text !== 'Dravik')]);
  expect(getUserDevices()).toHaveLength(1);
  expect(Object.keys(getUserDevices(true))).toEqual([regular().devices[0]?._id]);
});

test.each([
  ['android', []],
  ['iphone', ['watch']],
] as const)('the smart-watch app on %s', async (os, slugs) => {
  phone.restart(os);
  regular().devices = [registeredDevice('watch', 'Watch', '', 9), registeredDevice('dravik', 'Dravik', '1.8.0', 3)];
  await link.askForDevices();
  // The watch is registered first but comes after the Dravik, and on Android it is left out.
  expect(_getUserDevices().map(({ slug }) => slug)).toEqual(['dravik', ...slugs]);
  // Counts the shop cards too: on the iPhone the watch stands behind even those, on Android a card
  // is last.
  const last = () => _getUserDevices(false, false).at(-1);
  for (const [action, data] of [
    ['watch_connection', 1],
    ['watch_battery', '87'],
    ['watch_osVersion', ''],
  ] as const) {
    handleWatchBridgeRequest({ action, data });
  }
  // What the three messages turn into: 1 becomes `true`, "87" becomes "87%", and an empty version
  // becomes "-".
  const told = { slug: 'watch', connected: true, battery: '87%', osVersion: '-', loading: false };
  if (slugs.length) expect(last()).toMatchObject(told);
  else expect(last()).toMatchObject({ isAd: true });
});

test('the next list of the account tells in another language what each device is', async () => {
  await link.askForDevices();
  await switchLanguage('deUS');
  await link.askForDevices();
  const speaker = getUserDevices().find(({ slug }) => slug === 'lumora_p');
  expect(speaker?.subtext).toBe('INTELLIGENTER MAGNETISCHER GPS-LAUTSPRECHER');
  await switchLanguage('enUS');
});

test('a speaker that was paired anew has its new name, and what the link knows of it stays', async () => {
  phone.devices.add('lumora');
  await link.askForDevices();
  await link.until(() => link.entry('lumora_p').deviceInfo);
  // Sets the name apart, so that all other fields can be compared as a whole after the next list.
  const { name: _, ...linked } = link.entry('lumora_p');
  expect(linked).toMatchObject({ connected: true, battery: '80%' });
  // It was another phone, which knows it by another id and hasn't seen its newer firmware.
  const speaker = regular().devices.find(({ slug }) => slug === 'lumora_p');
  Object.assign(speaker ?? {}, { deviceName: 'Cart speaker', androidSerialNumber: 'other', osVersion: '1.0.0/1.0.0' });
  await link.askForDevices();
  // Only the name may differ: the id, firmware version, battery and connection known from the link
  // outlast the record's older values.
  expect(link.entry('lumora_p')).toEqual({ ...linked, name: 'Cart speaker' });
});

test('one device of a model is the default one', async () => {
  regular().devices = [3, 13, 23].map((number) => registeredDevice('dravik', 'Dravik', '1.8.0', number));
  regular().devices.push(registeredDevice('lumora_p', 'Lumora+', '1.2.0', 1));
  await link.askForDevices();
  const second = _getUserDevices()[1];
  setDefaultDevice({ _id: second?.id ?? '', slug: 'dravik' });
  // The first and third Dravik share the slug but not the id, so they lose the mark; the Lumora+
  // has another slug and keeps its own.
  expect(_getUserDevices().map(({ isDefault }) => isDefault)).toEqual([false, true, false, true]);
  setUserDevices([]);
  // Empty even with shop cards asked for: `setUserDevices` publishes just what it is given and
  // adds no cards.
  expect(getUserDevices(false, false)).toEqual([]);
});
