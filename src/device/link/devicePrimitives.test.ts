/*
 * Calls the primitives against simulated devices and checks what the devices hold or what the
 * phone reports afterwards. The Bluetooth names of the sandbox's products go into the device state
 * first, so that a name can lead to its table of characteristics. Time is faked: a call that waits
 * for a device gets on only while a helper moves the clock. What a primitive cannot do must show
 * as a plain answer, not as a rejected promise.
 */
import { phone } from '@sandbox/phone';
import { products } from '@sandbox/server/world/products';
import { deviceState } from '@/device/deviceState';
import {
  batteryHelper,
  gertBLEName,
  notifyDevice,
  readDevice,
  sendGolfNotification,
  setDeviceMode,
  setDevieActionButton,
  setDevieBrightness,
  setDevieCenteryDistance,
  setDevieColorMode,
  setDevieDateTime,
  setDevieEQMode,
  setDevieLanguage,
  setDevieLowPowerMode,
  setDevieTimeFormat,
  setDevieUnit,
  setDravikSetting,
  setKestrinSetting,
  turnOnLumoraGOButtonNotification,
  writeDevice,
  writeDeviceByte,
  writeKestrinFWByte,
} from './devicePrimitives';
import { gattTables } from './gatt/tables';

beforeEach(() => {
  jest.useFakeTimers();
  // The cases use the name "Headphones" on purpose, and each lookup that finds no table for a name
  // warns.
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  // A product can advertise under several names; each becomes a key of its own that leads to the
  // same product.
  const named = products.flatMap((product) => product.bluetoothDeviceName.map((name) => [name, product] as const));
  deviceState.set('productByBleName', new Map(named));
});
afterEach(() => jest.useRealTimers());

/** Lets a chain of steps run through and gives its result. */
async function run<Result>(work: Promise<Result>): Promise<Result> {
  // The work has already begun when it is passed in. Awaiting it before moving the clock would
  // hang, as its timers would never fire.
  await jest.advanceTimersByTimeAsync(30_000);
  return work;
}

async function linked(model: Parameters<typeof phone.devices.add>[0]) {
  const device = phone.devices.add(model);
  device.link();
  await jest.advanceTimersByTimeAsync(1000);
  return device;
}

test.each([
  ['theme', setDevieColorMode],
  ['lowPowerMode', setDevieLowPowerMode],
  ['units', setDevieUnit],
  ['centerDistance', setDevieCenteryDistance],
  ['language', setDevieLanguage],
  ['timeFormat', setDevieTimeFormat],
  ['actionButton', setDevieActionButton],
] as const)('sets %s on all speakers', async (setting, set) => {
  for (const model of ['lumora', 'lumora2', 'lumoraGo'] as const) {
    const device = await linked(model);
    await run(set(device.id, device.name, 3));
    expect(device.settings).toEqual({ [setting]: 3 });
    // No table belongs to this name, so the setter returns before it writes: the 4 gets nowhere
    // and the 3 stays.
    await run(set(device.id, 'Headphones', 4));
    expect(device.settings).toEqual({ [setting]: 3 });
  }
});

test('brightness and equaliser are never written', async () => {
  const device = await linked('lumora2');
  await run(setDevieBrightness(device.id, device.name, 50));
  await run(setDevieEQMode(device.id, device.name, 1));
  expect(device.settings).toEqual({});
});

test('whole settings go to the displays', async () => {
  for (const [model, set] of [
    ['dravik', setDravikSetting],
    ['kestrin', setKestrinSetting],
  ] as const) {
    const device = await linked(model);
    // The units are 0 on purpose: a zero is a choice like others and must arrive.
    await run(set(device.id, device.name, { theme: 1, units: 0 }));
    expect(device.settings).toEqual({ theme: 1, units: 0 });
  }
});

test('presses are heard of once they are asked for', async () => {
  const heard: string[] = [];
  const stop = phone.on('valueReported', ({ value }) => heard.push(value));
  const device = await linked('lumoraGo');
  // Of the four values two are heard. The 1 comes before anything was asked for, and the 3 while
  // only presses were; the 4 follows once holes are asked for too.
  device.notify('SinglePressC', [1]);
  await run(turnOnLumoraGOButtonNotification(device.id, device.name));
  device.notify('SinglePressC', [2]);
  device.notify('HoleWrite_C', [3]);
  await run(sendGolfNotification(device.id, device.name));
  device.notify('HoleWrite_C', [4]);
  expect(heard).toEqual(['02', '04']);

  phone.restart('iphone');
  const other = await linked('lumora');
  await run(setDeviceMode(other.id, other.name, 1));
  other.notify('SinglePressC', [5]);
  expect(heard).toEqual(['02', '04']);
  stop();
});

test('nothing fails: what is impossible ends in an answer', async () => {
  const { Battery_S, BatteryLevel_C } = gattTables.android.Lumora_P;
  const place = (id: string) => [id, Battery_S, BatteryLevel_C] as const;
  expect(await run(notifyDevice(...place('')))).toBe(true);
  expect(await run(readDevice(...place('nowhere')))).toBe(false);
  expect(await run(writeDeviceByte(...place(''), [1]))).toBe(false);
  expect(await run(writeKestrinFWByte(...place(''), [1]))).toBe(false);
  expect(await run(setDevieDateTime('', 'Headphones'))).toBeUndefined();
  phone.restart('refuses-bluetooth');
  // The 7 comes back although nothing was written, since this answer repeats the value and tells
  // nothing of success.
  expect(await run(writeDevice(...place('id'), 7))).toBe(7);
  expect(await run(writeDeviceByte(...place('id'), [1]))).toBe(false);
});

test('a battery that was not read is "0", and a device without a name keeps the known one', () => {
  // "5a" is hexadecimal: 5 × 16 + 10 = 90. Without a value the answer is the text "0", not the
  // number.
  expect([batteryHelper({ value: '5a' }), batteryHelper({ value: '' }), batteryHelper(false)]).toEqual([90, '0', '0']);
  expect([gertBLEName({ peripheralName: 'Old' }, ''), gertBLEName({ peripheralName: 'Old' }, 'New')]).toEqual([
    'Old',
    'New',
  ]);
});
