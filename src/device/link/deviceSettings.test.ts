/*
 * Follows a change of settings to the three places that have to agree: the list that the app
 * shows, the account on the sandbox's server and the simulated device. A case links a device,
 * changes something through the app, the account or the device, lets the faked clock run and
 * compares the three. Changes are started without being awaited, so their effects show only once
 * time has passed. Slow, dead and refusing connections are made by replacing fetch or by the
 * sandbox, which shows what becomes of a choice that is still pending.
 */
import { phone } from '@sandbox/phone';
import { type Model, models } from '@sandbox/phone/devices/models';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { changeDevice, findDevice, publishDevices } from '@/device/deviceList';
import { updateOSInformation } from '@/device/deviceRecord';
import type { BasicSetting } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { changeDeviceSettings } from '@/device/link/deviceSettings';
import { enlargePackets } from '@/device/link/packetSize';
import { reachability } from '@/native/reachability';

const sandbox = sandboxForTests();
/**
 * Registers the hooks that sign the golfer in, start the link and fake the timers before each
 * test; it needs the sandbox for that.
 */
const link = deviceLinkForTests(sandbox);

async function linked(model: Model, settings?: BasicSetting) {
  const device = phone.devices.add(model);
  // Not awaited, because the loop below moves the clock itself and can stop as soon as the device
  // has told its information. The ten seconds after it leave time for the rest of the setting up,
  // so that its writes don't mix with those of the test.
  link.askForDevices();
  await link.until(() => findDevice({ slug: models[model].slug, connected: true })?.deviceInfo);
  await link.pass(10_000);
  const { id } = link.entry(models[model].slug);
  // The starting settings take the way of a change on another phone: into the account, from there
  // into the list, and to the connected device because they differ from what the list had.
  if (settings) await changeElsewhere(id, settings);
  await link.pass(1000);
  return { device, id };
}

/** On another phone; this one hears of it when it asks for the devices. */
async function changeElsewhere(id: string, settings: BasicSetting) {
  // The record is changed directly in the server's world, without a request, so this doesn't count
  // among the saves.
  const device = registered(id);
  if (device) device.basicSetting = settings;
  await link.askForDevices();
}

/** As in a dead spot that takes longer than a minute. */
const noAnswer = (_: unknown, request?: RequestInit) =>
  new Promise<never>((_resolve, reject) => request?.signal?.addEventListener('abort', reject));

const registered = (id: string) => sandbox.current.world.regular.devices.find(({ _id }) => _id === id);
const shown = (id: string) => findDevice({ id })?.basicSetting;
const saved = (id: string) => registered(id)?.basicSetting;
/**
 * Only updates that carry settings count; other updates of a device, such as its firmware version,
 * would distort the numbers.
 */
const saves = () =>
  sandbox.current.requests.filter(({ method, body }) => method === 'PUT' && (body as BasicSetting)?.basicSetting);

// After the model come the settings before, the change, what app and account have afterwards, and
// what the device must at least have. The last two can differ: for the Kestrin the account keeps a
// weight of 154 while the device gets 70, and a height of 0 though none was set. An empty last
// column asks nothing of the device.
test.each<[Model, BasicSetting, BasicSetting, BasicSetting, BasicSetting]>([
  ['lumora', { theme: 1, units: 0 }, { units: 1 }, { theme: 1, units: 1 }, { units: 1 }],
  ['lumora', { theme: 1 }, { announcementType: 3 }, { theme: 1, announcementType: 3 }, {}],
  [
    'dravik',
    { theme: 0, units: 0, mine: 4 },
    { units: 1 },
    { theme: 0, units: 1, mine: 4, screenBrightness: 100 },
    { theme: 0, units: 1, screenBrightness: 100 },
  ],
  [
    'kestrin',
    { units: 0, weight: 154, live_sync: true },
    { units: 1 },
    { units: 1, weight: 154, live_sync: true },
    { units: 1, weight: 70, height: 0, live_sync: true },
  ],
])('a %s with %j takes %j', async (model, before, changes, kept, sent) => {
  const { device, id } = await linked(model, before);
  changeDeviceSettings(id, changes);
  await link.pass(1000);
  expect(shown(id)).toEqual(kept);
  expect(saved(id)).toEqual(kept);
  expect(device.settings).toMatchObject(sent);
});

// The function tells when to make the choice: on a Lumora once the theme has been written, thus in
// the middle of the setting up, on the others as soon as they are connected.
test.each<[Model, (settings: BasicSetting) => boolean]>([
  ['lumora', (settings) => 'theme' in settings],
  ['dravik', () => true],
  ['kestrin', () => true],
])('a choice made while a %s is being set up holds', async (model, hasBegun) => {
  const device = phone.devices.add(model);
  link.askForDevices();
  await link.until(() => findDevice({ slug: models[model].slug, connected: true }) && hasBegun(device.settings));
  const { id } = link.entry(models[model].slug);
  // Meanwhile the device gets all that the account knows.
  const answer = () => new Promise<boolean>((resolve) => setTimeout(resolve, 20_000, true));
  // The next question about the connection is answered after 20 seconds, but the device is looked
  // at after 15. It has to have the choice by then, and the theme of the account as well.
  jest.spyOn(reachability, 'isConnected').mockImplementationOnce(answer);
  changeDeviceSettings(id, { units: 1 });
  await link.pass(15_000);
  expect(device.settings).toMatchObject({ units: 1, theme: shown(id)?.theme });
  await link.until(() => saved(id)?.units === 1);
});

test('the smart-watch app gets its settings by the account alone, without a word', async () => {
  const { id } = await linked('lumora', { hazards: 1 });
  // The entry keeps its id, so the save still finds the account's record. Being disconnected
  // brings no message here, unlike with a device that is linked by Bluetooth.
  changeDevice(id, { slug: 'watch', connected: false });
  changeDeviceSettings(id, { hazards: 0 });
  await link.pass(1000);
  expect([saved(id), toasts()]).toEqual([{ hazards: 0 }, []]);
});

test('of quick taps none is lost, and the last one counts', async () => {
  const { device, id } = await linked('dravik', { units: 0, hazards: 0, theme: 0 });
  // Nine taps without a pause end on 9 % 2 = 1, which differs from the 0 at the start. The hazards
  // follow at once and the theme 100 milliseconds later, so each change must build on the ones
  // before.
  for (let tap = 1; tap <= 9; tap++) changeDeviceSettings(id, { units: tap % 2 });
  changeDeviceSettings(id, { hazards: 1 });
  await link.pass(100);
  changeDeviceSettings(id, { theme: 1 });
  await link.pass(3000);
  const chosen = { units: 1, hazards: 1, theme: 1 };
  expect([shown(id), saved(id), device.settings]).toMatchObject([chosen, chosen, chosen]);
});

test('a save that is slow on its way does not undo the next one', async () => {
  const { id } = await linked('lumora', { units: 0, theme: 0 });
  const { fetch } = globalThis;
  const before = saves().length;
  let letThrough = () => {};
  const delay = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    // Matches the text of the body, so the order of the keys counts. Saves with units 1 and theme
    // 0 are held back; one that has theme 1 isn't held here.
    if (String(request?.body).includes('"units":1,"theme":0')) await delay;
    return fetch(address, request);
  });
  for (const units of [1, 0, 1]) {
    changeDeviceSettings(id, { units });
    await link.pass(500);
  }
  changeDeviceSettings(id, { theme: 1 });
  await link.pass(500);
  // The app already shows the last choices while the account still has what it started with.
  expect([shown(id), saved(id)]).toEqual([
    { units: 1, theme: 1 },
    { units: 0, theme: 0 },
  ]);
  letThrough();
  await link.pass(1000);
  expect(saved(id)).toEqual({ units: 1, theme: 1 });
  // Four changes lead to three saves, so a change doesn't always have a request of its own.
  expect(saves()).toHaveLength(before + 3);
});

test('without a connection the device has the change, the account hasn’t, and the golfer is told', async () => {
  const { device, id } = await linked('lumora', { units: 0 });
  phone.set({ connected: false });
  changeDeviceSettings(id, { units: 1 });
  await link.pass(1000);
  expect(device.settings).toMatchObject({ units: 1 });
  // The app goes back to the account's 0 while the device keeps the 1. The later choice of a theme
  // must not bring the dropped units along, which the last line checks.
  expect([shown(id), toasts()]).toEqual([{ units: 0 }, ['Please connect with internet!']]);
  phone.set({ connected: true });
  changeDeviceSettings(id, { theme: 1 });
  await link.pass(100);
  expect(shown(id)).toEqual({ units: 0, theme: 1 });
});

test('a device that is away gets the change later, and one that has gone meanwhile none', async () => {
  const { device, id } = await linked('lumora', { units: 0 });
  device.inRange = false;
  await link.pass(1000);
  changeDeviceSettings(id, { units: 1 });
  await link.pass(100);
  expect(toasts()).toEqual(['Lumora+ is disconnected so it will reflect once it connected.']);
  expect(device.settings).not.toMatchObject({ units: 1 });
  device.inRange = true;
  link.askForDevices();
  await link.until(() => device.settings.units === 1);

  // From here on the choice stays pending, as its request gets no answer. The device then vanishes
  // from the account, and a whole minute must bring no further save for it.
  const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(noAnswer);
  changeDeviceSettings(id, { units: 0 });
  await link.pass(1000);
  connection.mockRestore();
  sandbox.current.world.regular.devices = [];
  await link.askForDevices();
  const before = saves().length;
  await link.pass(60_000);
  expect(saves()).toHaveLength(before);
});

test('larger packets are agreed on for one link', async () => {
  const { device, id } = await linked('dravik');
  enlargePackets(id);
  await link.until(() => (findDevice({ id })?.mtu ?? 0) > 100);
  device.inRange = false;
  await link.until(() => !findDevice({ id })?.connected);
  // The link is gone by now, so this request must change nothing: the size is back at 100 and
  // stays there.
  enlargePackets(id);
  await link.pass(3000);
  expect(findDevice({ id })?.mtu).toBe(100);
});

test('a refused setting is told though more of the same device follows; then the account’s holds again', async () => {
  const { device, id } = await linked('lumora', { units: 0, theme: 1 });
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    const isSetting = String(request?.body).includes('"units":1');
    // The refusal stands in the body; the response itself has the status 200. Other requests go
    // through, among them the firmware version that is sent right after the setting.
    return isSetting ? Response.json({ type: 'error', message: 'Not with this one.' }) : fetch(address, request);
  });
  changeDeviceSettings(id, { units: 1 });
  updateOSInformation(id, '9.9');
  await link.pass(1000);
  expect(toasts()).toEqual(['Not with this one.']);
  expect([shown(id), saved(id), device.settings]).toMatchObject([{ units: 0, theme: 1 }, { units: 0 }, { units: 0 }]);
});

test.each<Model>(['lumora', 'dravik', 'kestrin'])(
  'a %s that reports what it was told has the server asked once for what it refuses',
  async (model) => {
    const { device, id } = await linked(model);
    sandbox.play('broken@user-device/update');
    const before = saves().length;
    // Turns 0 into 1 and 1 into 0, so that it is a real change whatever the device was set up
    // with.
    changeDeviceSettings(id, { theme: 1 - Number(shown(id)?.theme) });
    await link.pass(10_000);
    // The device reports the new theme, and later the old one when that is written back. Neither
    // report may lead to another save, or app and server would go on asking and refusing.
    expect(saves().length - before).toBe(1);
    expect([shown(id), device.settings]).toMatchObject([saved(id) ?? {}, { theme: saved(id)?.theme }]);

    sandbox.play('');
    // A change made on the device itself is different: its report has to reach the account.
    device.change({ theme: 1 - Number(shown(id)?.theme) });
    await link.pass(1000);
    expect(saved(id)?.theme).toBe(device.settings.theme);
  },
);

test('what was changed on another phone stays, though a choice for the same device was pending', async () => {
  const { id } = await linked('dravik', { units: 0, theme: 0, hazards: 0 });
  const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(noAnswer);
  changeDeviceSettings(id, { units: 1 });
  await link.pass(1000);
  connection.mockRestore();
  // The other phone sets the theme to 1 while units 1 is still pending here. The list shows both,
  // and the late save must change the units alone: sending the settings as they were at the time
  // of the choice would put the theme back to 0.
  await changeElsewhere(id, { units: 0, theme: 1, hazards: 0 });
  expect(shown(id)).toMatchObject({ units: 1, theme: 1 });
  await link.until(() => saved(id)?.units === 1);
  expect(saved(id)).toMatchObject({ units: 1, theme: 1, hazards: 0 });
});

test('what was changed on another phone while a choice was pending stays, without a look at the devices', async () => {
  const { device, id } = await linked('dravik', { units: 0, theme: 0, hazards: 0 });
  const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(noAnswer);
  changeDeviceSettings(id, { units: 1 });
  await link.pass(1000);
  // Only the account knows of this theme, as the devices aren't asked for again. The app learns of
  // it through its own save and then has to write it to the device too.
  Object.assign(saved(id) as BasicSetting, { theme: 1 });
  connection.mockRestore();
  await link.until(() => saved(id)?.units === 1);
  await link.until(() => device.settings.theme === 1);
  expect([saved(id), shown(id)]).toMatchObject([
    { units: 1, theme: 1 },
    { units: 1, theme: 1 },
  ]);
});

test('settings chosen on a dead connection are there at the next start, and then reach the account', async () => {
  const { id } = await linked('lumora', { units: 0 });
  const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(noAnswer);
  changeDeviceSettings(id, { units: 1 });
  await link.pass(1000);
  // Empties the list as at a start, so the choice can't survive there. When the device is back,
  // the app shows the pending 1 over the account's 0, and the save follows later.
  publishDevices([]);
  connection.mockRestore();
  link.askForDevices();
  await link.until(() => findDevice({ id }));
  expect([shown(id)?.units, saved(id)?.units]).toEqual([1, 0]);
  await link.pass(20_000);
  await link.until(() => saved(id)?.units === 1);
});
