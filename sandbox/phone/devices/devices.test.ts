/*
 * Drives the simulated phone through the app's Bluetooth module and checks what the simulated
 * devices send, keep and report. Time is faked, so the tests advance the timers to let connections
 * and answers come through. One listener gathers values in `heard` and link states in
 * `linkEvents`; `link` connects and subscribes, `command` writes to the history characteristic,
 * and `frames` hands over what has arrived. A history command must begin with ten header bytes
 * that the device knows, usually copied from a frame that it has just sent.
 */
import { createWorld } from '@sandbox/server/world';
import { gattTables } from '@/device/link/gatt/tables';
import { bluetooth } from '@/native/bluetooth';
import type { ValueRecord } from '@/native/bluetooth/types';
import { phone } from '../index';
import type { SimulatedDevice } from './device';
import type { Model } from './models';

let heard: ValueRecord[] = [];
let linkEvents: unknown[] = [];
let stop = () => {};
beforeEach(() => {
  jest.useFakeTimers();
  heard = [];
  linkEvents = [];
  stop = bluetooth.listen({
    connection: ({ value }) => linkEvents.push(value),
    adapter: () => undefined,
    value: (record) => heard.push(record),
  });
});
afterEach(() => {
  stop();
  jest.useRealTimers();
});

const { Dravik_P, Kestrin_P, Lumora_P } = gattTables.android;
/**
 * The keys decide which models `link` subscribes to history; a Lumora has no entry and is merely
 * connected.
 */
const tables = { dravik: Dravik_P, kestrin: Kestrin_P };
type Storing = keyof typeof tables;

/**
 * Taking the records out with `splice` means that each call returns what came since the last one.
 * The text is hexadecimal: '02 01' becomes [2, 1].
 */
const frames = () => heard.splice(0).map(({ valueArray }) => valueArray.split(' ').map((token) => parseInt(token, 16)));

/**
 * Subscribing waits until the connection has had 500 ms to come up. The second wait lets the
 * announcement of stored rounds arrive, which stays in `heard` until `frames` is called.
 */
function link(device: SimulatedDevice, model: Model): void {
  bluetooth.connect(device.id);
  jest.advanceTimersByTime(500);
  if (model in tables) bluetooth.notify(device.id, ...historyOf(model as Storing));
  jest.advanceTimersByTime(500);
}

const historyOf = (model: Storing) => [tables[model].History_S, tables[model].History_C] as const;

/**
 * Returns whatever is in `heard` after four seconds, so an announcement that wasn't taken out
 * before would be mixed into the answer.
 */
function command(device: SimulatedDevice, bytes: number[]): number[][] {
  bluetooth.writeBytes(device.id, ...historyOf(device.model as Storing), bytes, true);
  jest.advanceTimersByTime(4000);
  return frames();
}

test("the devices nearby are the ones that the server's regular golfer has", () => {
  phone.restart('all-devices');
  const registered = createWorld(() => undefined).regular.devices;
  expect(registered.length).toBeGreaterThan(0);
  for (const entry of registered) {
    const device = phone.devices.find(String(entry.androidSerialNumber));
    expect(device).toMatchObject({
      name: entry.peripheralName,
      serialNumber: entry.serialNumber,
      osVersion: entry.osVersion,
    });
    // The same device goes by another id on each platform. Android has to be restored because the
    // next turn of the loop searches by the Android id.
    phone.set({ os: 'ios' });
    expect(device?.id).toBe(entry.iosSerialNumber);
    phone.set({ os: 'android' });
  }
});

test('situations say which devices are there and how they behave', () => {
  phone.restart('two-watches', 'low-battery', 'out-of-range');
  // The second watch gets number 2 + 10 = 12, which ends its Android id.
  const second = phone.devices.find('5A:4D:00:00:00:12');
  expect(second).toMatchObject({ model: 'kestrin', battery: 30, inRange: false });
  phone.restart('low-battery');
  expect(phone.devices.of('kestrin')).toBeUndefined();
  expect(phone.devices.add('kestrin', { rounds: 1 })).toMatchObject({ battery: 30, inRange: true });
});

// A shot record is 3 bytes and 18 equal blocks, one for each hole: 3 + 18 × 127 = 2289 and 3 + 18
// × 136 = 2451.
describe.each([
  { model: 'dravik', shotRecord: 2289 },
  { model: 'kestrin', shotRecord: 2451 },
] as const)('stored rounds of a $model', ({ model, shotRecord }) => {
  test('are announced, read, and deleted on command only', () => {
    const device = phone.devices.add(model, { rounds: 2 });
    const { scores, shots } = device.history?.stored ?? {};
    link(device, model);
    const [announcement = []] = frames();
    expect(announcement[10]).toBe(4);
    const header = announcement.slice(0, 10);

    for (const [type, records, length] of [
      [1, scores, 256],
      [5, shots, 2 * shotRecord],
    ] as const) {
      // After the header come the type (1 scores, 5 shots), a zero and the operation, here 1 to
      // read. The answer is a control frame of 40 bytes, then data frames whose first ten bytes
      // are header. Two score records make two frames of 138 bytes.
      const [first = [], ...data] = command(device, [...header, type, 0, 1, 0, 0, 0]);
      expect([first.length, first[10]]).toEqual([40, type]);
      expect(data.some((frame) => frame.length === 40)).toBe(false);
      expect(data.flatMap((frame) => frame.slice(10))).toEqual([...(records ?? [])]);
      expect(records).toHaveLength(length);
    }
    expect(device.history?.rounds).toBe(2);

    // An unknown header gets the command ignored, even though the rest is a valid deletion.
    const stranger = Array(10).fill(9);
    expect(command(device, [...stranger, 1, 0, 3, 0, 0, 0])).toEqual([]);
    expect(device.history?.rounds).toBe(2);
    // Rounds are counted by the score records, so deleting the shots leaves two; they are gone
    // once the scores are deleted too.
    command(device, [...header, 5, 0, 3, 0, 0, 0]);
    expect(device.history?.stored.shots).toHaveLength(0);
    command(device, [...header, 1, 0, 3, 0, 0, 0]);
    expect(device.history?.rounds).toBe(0);
  });

  test('stay when the link breaks or the device falls silent, and are announced again', () => {
    const device = phone.devices.add(model, { rounds: 1 });
    for (const fault of ['cutAfter', 'silentAfter'] as const) {
      link(device, model);
      const header = frames()[0]?.slice(0, 10) ?? [];
      device[fault] = 2;
      // A whole answer would be 11 frames from a Dravik and 12 from a Kestrin+; the fault lets two
      // through.
      expect(command(device, [...header, 5, 0, 1, 0, 0, 0])).toHaveLength(2);
      expect(device.linked).toBe(fault === 'silentAfter');
      // A deletion has no answer even when obeyed, so it is the round count at the end that shows
      // this one had no effect.
      expect(command(device, [...header, 1, 0, 3, 0, 0, 0])).toEqual([]);
      device.inRange = false;
      device.inRange = true;
    }
    link(device, model);
    expect(frames()[0]?.[10]).toBe(4);
    expect(device.history?.rounds).toBe(1);
  });
});

test('a watch says whether rounds wait', () => {
  // These ten header bytes are accepted without a prior announcement. Type 1 with operation 2 asks
  // whether rounds wait, and silence means none.
  const ask = [1, 0, 0, 0, 0, 0, 0, 0, 8, 0, 1, 0, 2, 0, 0, 0];
  const device = phone.devices.add('kestrin');
  link(device, 'kestrin');
  expect(command(device, ask)).toEqual([]);
  device.startRound();
  device.finishRound();
  jest.advanceTimersByTime(100);
  expect(frames().map((frame) => frame[10])).toEqual([3, 4]);
  expect(command(device, ask).map((frame) => frame.length)).toEqual([40]);
});

test('a watch tells of the round that runs on it', () => {
  const device = phone.devices.add('kestrin');
  link(device, 'kestrin');
  device.startRound({ holesPlayed: 3, roundId: 0x01020304 });
  jest.advanceTimersByTime(100);
  const [start = []] = frames();
  // Bytes 14 to 17 hold the round's id, lowest byte first, and byte 18 the number of holes.
  expect([start.length, start[10], start.slice(14, 19)]).toEqual([27, 3, [4, 3, 2, 1, 18]]);
  bluetooth.read(device.id, Kestrin_P.ActiveRound_S, Kestrin_P.ActiveRound_C);
  jest.advanceTimersByTime(100);
  expect(frames()).toEqual([[1]]);

  // Twelve bytes in all mark a request for the live round.
  const [round = [], ...rest] = command(device, [...start.slice(0, 10), 7, 0]);
  expect([round.length, round[10]]).toEqual([27, 7]);
  const holes = rest.filter((frame) => frame.length === 19 && frame[10] === 2);
  const shots = rest.filter((frame) => frame.length === 30 && frame[10] === 6);
  expect([holes.length, shots.length, rest.length]).toEqual([18, 90, 108]);
  expect(holes.map((frame) => frame[12])).toEqual(Array.from({ length: 18 }, (_, hole) => hole + 1));
  // Byte 15 of a hole's frame is the first of the four score bytes that are zeroed for holes not
  // yet played.
  expect(holes.map((frame) => !!frame[15])).toEqual([true, true, true, ...Array(15).fill(false)]);
});

test('a device keeps its settings and tells what the golfer and the app change on it', () => {
  const display = phone.devices.add('dravik');
  link(display, 'dravik');
  const setting = [display.id, Dravik_P.Setting_S, Dravik_P.Setting_C] as const;
  bluetooth.writeDravikSettings(...setting, { theme: 0, units: 1 });
  jest.advanceTimersByTime(100);
  // The write is kept but not reported, as nothing has subscribed yet. Its units reappear in the
  // first report below.
  expect(heard).toEqual([]);
  bluetooth.notify(...setting);
  display.change({ theme: 2 });
  bluetooth.writeDravikSettings(...setting, { theme: 1, units: 0 });
  jest.advanceTimersByTime(100);
  expect(heard).toMatchObject([
    { valueArray: '02 01', dictionary: { theme: 2, units: 1 } },
    { valueArray: '01 00', dictionary: { theme: 1, units: 0 } },
  ]);

  const speaker = phone.devices.add('lumora');
  link(speaker, 'lumora');
  const mode = [speaker.id, Lumora_P.GolfDisplaySettingS, Lumora_P.DisplayModeWrite_C] as const;
  bluetooth.write(...mode, '1');
  bluetooth.write(speaker.id, Lumora_P.Battery_S, Lumora_P.UnitWrite_C, '1');
  jest.advanceTimersByTime(100);
  expect(speaker.settings).toEqual({ theme: 1 });
  heard = [];
  bluetooth.notify(...mode);
  speaker.change({ theme: 0, units: 1 });
  expect(heard.map(({ characteristicId, value }) => [characteristicId, value])).toEqual([[mode[2], '00']]);
});

test('the information record has its numbers where the models put them', () => {
  for (const [model, start, length] of [
    ['dravik', 0, 36],
    ['kestrin', 17, 53],
  ] as const) {
    const device = phone.devices.add(model);
    link(device, model);
    bluetooth.read(device.id, tables[model].Setting_S, tables[model].Setting_C);
    jest.advanceTimersByTime(100);
    const [record = []] = frames();
    expect(record).toHaveLength(length);
    // Two bytes, the lower first: 245 and 1 give 501. The Kestrin+ has 17 bytes ahead of the same
    // 36-byte layout.
    const number = (at: number) => (record[start + at] ?? 0) + 256 * (record[start + at + 1] ?? 0);
    expect([number(4), number(6), number(32)]).toEqual([247, 10, model === 'dravik' ? 401 : 501]);
  }
});

test('links end when the device leaves, without a word when the adapter goes off, and come up on return', () => {
  const device = phone.devices.add('lumora');
  link(device, 'lumora');
  device.inRange = false;
  // This attempt stays pending while the device is away and succeeds once it is back, with no
  // second call.
  bluetooth.connect(device.id);
  jest.advanceTimersByTime(10_000);
  device.inRange = true;
  jest.advanceTimersByTime(1000);
  expect(linkEvents).toEqual(['connected', 'disconnected', 'connected']);
  phone.set({ adapter: 'poweredOff' });
  jest.advanceTimersByTime(1000);
  expect([device.linked, linkEvents.length]).toEqual([false, 3]);
});
