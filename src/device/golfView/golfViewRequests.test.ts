/*
 * Sends the golf view's requests to a simulated phone and follows one change through the places it
 * has to reach: the entry in the device list, the device itself and the devices registered on the
 * simulated server. The entry changes at once, whereas the link needs time to pass, so the tests
 * look at the list first and then let the clock run. Conversions of the settings records are
 * tested directly, without a link. Course and firmware transfers run to their end and are judged
 * by the bytes or ids that the device holds.
 */
import { phone } from '@sandbox/phone';
import { type Model, models } from '@sandbox/phone/devices/models';
import { sandboxForTests } from '@sandbox/testing';
import { changeDevice, findDevice } from '@/device/deviceList';
import { bridgeUpdateDevice, handleBridgeRequest } from '@/device/golfView/golfViewRequests';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { dravikSettingsRecord, kestrinSettingsRecord, reportedSettings } from '@/device/link/deviceSettings';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/**
 * Units 1 asks for kilograms and centimetres, yet the weight and height here are in pounds and
 * inches, as the golfer's settings keep them.
 */
const metric = { units: 1, weight: 180, height: 70 };

/**
 * Waits until the entry is connected and has its device information, then lets ten more seconds
 * pass, so that what follows a connection has settled before a test notes its starting values.
 */
async function linked(model: Model) {
  const device = phone.devices.add(model);
  link.askForDevices();
  await link.until(() => findDevice({ slug: models[model].slug, connected: true })?.deviceInfo);
  await link.pass(10_000);
  return device;
}

// The last two columns are laid over the earlier values of the entry and of the device. They
// differ where a setting is stored but not sent, as with announcementType, or where other fields
// arrive along with it. A bare screenBrightness is no speaker setting and is ignored. The text
// 'dark' parses to no number and changes nothing, so that row holds because the theme was 1
// already.
test.each<[Model, string, unknown, object, object]>([
  ['lumora', 'units', 1, { units: 1 }, { units: 1 }],
  ['lumora', 'actionButton', '2', { actionButton: 2 }, { actionButton: 2 }],
  ['lumora', 'theme', '', { theme: 0 }, { theme: 0 }],
  ['lumora', 'theme', 'dark', { theme: 1 }, { theme: 1 }],
  ['lumora', 'announcementType', 3, { announcementType: 3 }, {}],
  ['lumora', 'screenBrightness', 40, {}, {}],
  ['dravik', 'dravik_screenBrightness', 40, { screenBrightness: 40 }, { screenBrightness: 100, units: 0 }],
  ['kestrin', 'kestrin_weight', 180, { weight: 180 }, { weight: 180 }],
  ['kestrin', 'kestrin_live_sync', 0, { live_sync: 0 }, { theme: 0, live_sync: 0 }],
])('a %s on %s to %j', async (model, action, data, stored, sent) => {
  const device = await linked(model);
  const { id, basicSetting: before } = link.entry(models[model].slug);
  // A copy, so that writes to the device's own settings can't alter the values compared with
  // later.
  const had = { ...device.settings };
  handleBridgeRequest({ id, action, data });
  expect(findDevice({ id })?.basicSetting).toEqual({ ...before, ...stored });
  await link.pass(1000);
  expect(device.settings).toEqual({ ...had, ...sent });
  const registered = sandbox.current.world.regular.devices.find(({ _id }) => _id === id);
  expect(registered?.basicSetting).toEqual({ ...before, ...stored });
});

// One of the two fields alone gives its value to both. When both are given they cross over: 0 and
// 1 are stored as 1 and 0.
test.each([
  [{ scoredisplay: 1 }, { scoredisplay: 1, advancescoringMode: 1 }],
  [{ scoredisplay: 0 }, { scoredisplay: 0, advancescoringMode: 0 }],
  [{ advancescoringMode: 1 }, { scoredisplay: 1, advancescoringMode: 1 }],
  [
    { scoredisplay: 0, advancescoringMode: 1 },
    { scoredisplay: 1, advancescoringMode: 0 },
  ],
])('the smart-watch app is set to %j', async (data, stored) => {
  await linked('lumora');
  const { id } = link.entry('lumora_p');
  const before = findDevice({ id })?.basicSetting;
  handleBridgeRequest({ id, action: 'watch', data });
  expect(findDevice({ id })?.basicSetting).toEqual({ ...before, ...stored });
});

test('the golf view disconnects and connects a device', async () => {
  const device = await linked('dravik');
  const { id } = link.entry('dravik');
  // The request returns before the link has changed, so the test waits for the device to be let go
  // before it asks for the connection again.
  handleBridgeRequest({ id, action: 'dravik_disconnect' });
  await link.until(() => !device.linked);
  handleBridgeRequest({ id, action: 'dravik_connect' });
  await link.until(() => findDevice({ id, connected: true }));
});

test('a watch gets weight and height in the units that its golfer reads', () => {
  // 180 pounds times 0.4536 is 81.6, sent as 82; 70 inches times 2.54 is 177.8, sent as 178.
  expect(kestrinSettingsRecord(metric)).toMatchObject({ weight: 82, height: 178 });
  expect(kestrinSettingsRecord({ ...metric, units: 0 })).toMatchObject({ weight: 180, height: 70 });
  // Compared as text because that also shows which fields are absent and in which order the rest
  // come; a missing weight or height becomes 0.
  expect(JSON.stringify(kestrinSettingsRecord({ units: 1 }))).toBe('{"units":1,"weight":0,"height":0}');
  expect(reportedSettings('kestrin_plus', { units: 1, weight: 70, height: 178 })).toMatchObject({
    weight: 155,
    height: 70,
    theme: 0,
  });
});

// Object.keys follows the order in which the fields were written, so moving a field within a
// record changes what is compared here.
test('the records have their fields in the order of the devices', () => {
  const orders = [dravikSettingsRecord({}), kestrinSettingsRecord({})].map((record) => Object.keys(record));
  expect(orders.map((keys) => [keys.length, keys[1], keys.at(-1)])).toEqual([
    [12, 'screenBrightness', 'timeFormat'],
    [19, 'daylight', 'live_sync'],
  ]);
});

test('a course chosen in the golf view reaches the device, and the golf view shows how far it is', async () => {
  const device = await linked('dravik');
  const { id } = link.entry('dravik');
  const course = sandbox.current.world.courses[3];
  const percentages = new Set<number | undefined>();
  const stop = phone.on('change', () => percentages.add(phone.updateDisplay.percentage));
  bridgeUpdateDevice({ type: 'course', id, courseID: course?.id_course });
  // Status 2 counts as still under way, so the wait ends at the first other status.
  await link.until(() => phone.updateDisplay.status !== undefined && phone.updateDisplay.status !== 2);
  stop();
  expect(phone.updateDisplay).toEqual({ status: 1, percentage: 100 });
  // The percentage is undefined until progress has been shown, which counts as 0 here.
  expect([...percentages].every((percentage = 0) => Number.isInteger(percentage))).toBe(true);
  // The request names the course by id_course, but the device keeps it under id_courseInt.
  expect(device.transfers?.courses).toMatchObject([{ id: course?.id_courseInt }]);
});

test('firmware that was offered reaches the watch from the golf view', async () => {
  const watch = await linked('kestrin');
  const { id } = link.entry('kestrin_plus');
  const bytes = Buffer.alloc(300, 7);
  sandbox.current.world.pictures.set('small.pkg', { type: 'application/octet-stream', bytes });
  const updateAvailable = { firmwareVersion: '9.9.9', firmwareUrl: `${sandbox.current.address}/pictures/small.pkg` };
  // Puts the offer where updateFirmware looks for the address and the version.
  changeDevice(id, { deviceInfo: { updateAvailable } });
  bridgeUpdateDevice({ type: 'firmware', id });
  await link.until(() => phone.updateDisplay.status === 1);
  expect(watch.transfers?.firmware).toEqual(Uint8Array.from(bytes));
});
