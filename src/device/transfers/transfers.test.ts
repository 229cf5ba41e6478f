/*
 * Sends firmware and courses to simulated devices and checks what the caller hears, what the
 * device ends up with and what the server is asked. A test links a device under a fake clock,
 * changes something at a chosen moment, often from within a status or progress callback, and then
 * compares the list of reports. The clock moves in small steps while a transfer is awaited, but
 * stands still during requests, which the sandbox answers in real time. Among the reports 2 means
 * running, 1 done and 0 failed, while 4 to 6 are refusals.
 */
import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import { models } from '@sandbox/phone/devices/models';
import { storedRounds } from '@sandbox/phone/devices/storedRounds';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { BLEController } from '@/device/BLEController';
import { changeDevice, publishDevices } from '@/device/deviceList';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { hanleReadValueResponse } from '@/device/link/characteristicValues';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import type { Product } from '@/store/devices/records';
import { checkDravikCourseCount } from './course';
import { updateDravikFirmware, updateKestrinplusFirmware } from './firmware';
import { rejoinTransfer } from './runningTransfers';

type Model = 'dravik' | 'kestrin';

const sandbox = sandboxForTests();
/**
 * These 250 bytes all differ, since 7 and 256 have no common factor: a lost, doubled or swapped
 * piece shows in the comparison.
 */
const image = Buffer.from(Array.from({ length: 250 }, (_, index) => (index * 7) % 256));
const VERSION = '9.9.9';
/** Makes three packets of the image, the last of them shorter. */
const MTU = 107;
/** What a new link carries. */
const SMALLEST = 100;

const requests = new Set<object>();
const { fetch } = globalThis;
beforeAll(() => {
  // Keeps each request in the set from the call to its answer or failure, so that the clock can be
  // held meanwhile.
  globalThis.fetch = async (...request) => {
    requests.add(request);
    return fetch(...request).finally(() => requests.delete(request));
  };
});
afterAll(() => {
  globalThis.fetch = fetch;
});

beforeEach(async () => {
  // What an earlier test had asked gets no answer any more.
  requests.clear();
  await signedInStore(sandbox);
  const names = Object.values(models).map(({ name, slug }) => [name, { slug } as Product] as const);
  deviceState.set('productByBleName', new Map(names));
  sandbox.current.world.pictures.set('small.bin', { type: 'application/octet-stream', bytes: image });
  BLEController.onReadValue(hanleReadValueResponse);
  // A new link begins with the small MTU, whatever was agreed on before; relink raises it
  // afterwards.
  BLEController.onBleConnectDisConnect(({ peripheralId, value }) =>
    changeDevice(idOf(peripheralId), { connected: value === 'connected', mtu: SMALLEST }),
  );
  // A transfer that fails logs a warning, and several tests make one fail.
  jest.spyOn(console, 'warn').mockImplementation();
});

const idOf = (peripheralId: string) => `entry of ${peripheralId}`;

/** Lets the clock run until the work is done, but not while a server is thinking. */
async function finished<Result>(work: Promise<Result>): Promise<Result> {
  // Set in finally, so work that throws ends the loop as well, and its error reaches the test.
  let isDone = false;
  const end = work.finally(() => {
    isDone = true;
  });
  while (!isDone) {
    if (!requests.size) await jest.advanceTimersByTimeAsync(10);
    // A real turn of the event loop, in which network answers can arrive. That is why linked keeps
    // setImmediate out of the fake timers.
    await new Promise(setImmediate);
  }
  return end;
}

async function linked(model: Model, options?: Parameters<typeof phone.devices.add>[1]): Promise<SimulatedDevice> {
  // Date is faked as well, so durations in the tests are measured in the time that the clock is
  // moved by.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const device = phone.devices.add(model, options);
  const { slug, name } = models[model];
  const entry = { id: idOf(device.id), peripheralId: device.id, peripheralName: name, slug, connected: false };
  // The entry comes first, since the connection event marks it as connected and gives it an MTU.
  publishDevices([entry as DeviceEntry]);
  await relink(device);
  return device;
}

async function relink(device: SimulatedDevice, mtu = MTU): Promise<void> {
  BLEController.connect(device.id);
  await jest.advanceTimersByTimeAsync(1000);
  if (mtu > SMALLEST) changeDevice(idOf(device.id), { mtu: await BLEController.getDeviceMTU(device.id, mtu) });
  const table = getDeviceCharacteristic(device.name);
  if (table) BLEController.startNotification(device.id, table.History_S, table.History_C);
  await jest.advanceTimersByTimeAsync(1000);
}

afterEach(() => jest.useRealTimers());

/** Notes what a transfer reports; a progress is a text such as "1/3". */
function reports() {
  const heard: (number | string)[] = [];
  return {
    heard,
    status: (code: number): void => void heard.push(code),
    progress: (packet: number, of: number): void => void heard.push(`${packet}/${of}`),
    battery: (level: number): void => void heard.push(`battery ${level}`),
  };
}

async function updateFirmware(
  device: SimulatedDevice,
  file = 'small.bin',
  { heard, status, progress, battery } = reports(),
  rounds?: 'keep' | 'giveUp',
) {
  const address = `${sandbox.current.address}/pictures/${file}`;
  const update = [device.id, device.name, MTU, address, VERSION, status, progress] as const;
  if (device.model === 'kestrin') await finished(updateKestrinplusFirmware(...update, battery, rounds));
  else await finished(updateDravikFirmware(...update));
  return heard;
}

/**
 * Passes on the null of a device that has no whole image, which the tests of failures look for.
 */
const firmwareOf = ({ transfers }: SimulatedDevice) => transfers?.firmware && Buffer.from(transfers.firmware);

test.each([
  ['dravik', 200],
  ['kestrin', 100],
] as const)('firmware reaches a %s whole, at the pace of %d ms a write', async (model, pace) => {
  const device = await linked(model);
  const { heard, ...callbacks } = reports();
  const times: number[] = [];
  const status = (code: number) => {
    callbacks.status(code);
    times.push(Date.now());
  };
  await updateFirmware(device, 'small.bin', { heard, ...callbacks, status });
  expect(heard).toEqual([2, 2, '1/3', '2/3', '3/3', 1]);
  expect(firmwareOf(device)).toEqual(image);
  const [, headerWritten = 0, done = 0] = times;
  // Three packets lie between the second 2 and the 1, so that stretch has to take 600 to 612 ms on
  // a Dravik and 300 to 306 ms on a Kestrin.
  const slowness = (done - headerWritten) / (3 * pace);
  expect(slowness).toBeGreaterThanOrEqual(1);
  expect(slowness).toBeLessThanOrEqual(1.02);
});

/** Breaks the link once a device has taken so many writes, the header being the first. */
function breakLinkAfter(device: SimulatedDevice, writes: number): void {
  const receive = device.write.bind(device);
  let left = writes;
  device.write = (...write) => {
    receive(...write);
    // The count goes below 0 afterwards, so the link breaks just once and the next try gets
    // through the same wrapper.
    if (--left === 0) device.breakLink();
  };
}

// The header and three packets make four writes, so after one, two or three of them the image is
// still incomplete.
test.each([
  ['the header', 1],
  ['the first packet', 2],
  ['the packet before the last', 3],
])('a link that breaks after %s leaves the old firmware, and the next try succeeds', async (_, writes) => {
  const device = await linked('dravik');
  breakLinkAfter(device, writes);
  const heard = await updateFirmware(device);
  expect(heard.at(-1)).toBe(0);
  expect(heard).not.toContain(1);
  expect(firmwareOf(device)).toBeNull();

  await relink(device);
  expect((await updateFirmware(device)).at(-1)).toBe(1);
  expect(firmwareOf(device)).toEqual(image);
});

test('a device that restarts with the last packet has its firmware', async () => {
  const device = await linked('dravik');
  // The fourth write is the last packet. It reaches the device before the link goes, and that
  // counts as done.
  breakLinkAfter(device, 4);
  expect((await updateFirmware(device)).at(-1)).toBe(1);
  expect(firmwareOf(device)).toEqual(image);
});

test('a device that was away between two packets gets no more of them', async () => {
  const device = await linked('dravik');
  const { heard, ...callbacks } = reports();
  const progress = (packet: number, of: number) => {
    callbacks.progress(packet, of);
    if (packet !== 2) return;
    // The entry says connected again before the packet is written, so looking at the entry then
    // would not reveal the gap; followLink has to remember it. The 2/3 is heard all the same,
    // because progress comes ahead of the write.
    changeDevice(idOf(device.id), { connected: false });
    changeDevice(idOf(device.id), { connected: true });
  };
  await updateFirmware(device, 'small.bin', { heard, ...callbacks, progress });
  expect(heard).toEqual([2, 2, '1/3', '2/3', 0]);
});

test('firmware is whole though the device was linked anew during its download, with smaller packets', async () => {
  const device = await linked('dravik');
  const { heard, ...callbacks } = reports();
  const respond = globalThis.fetch;
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    const response = await respond(...request);
    device.breakLink();
    // An MTU of 100 leaves 93 bytes for the image, and 93 + 93 + 64 makes three packets again. The
    // reports are therefore the same as with 107, and only the bytes on the device tell whether
    // the image arrived whole.
    await relink(device, SMALLEST);
    return response;
  });
  await updateFirmware(device, 'small.bin', { heard, ...callbacks });
  expect(heard).toEqual([2, 2, '1/3', '2/3', '3/3', 1]);
  expect(firmwareOf(device)).toEqual(image);
});

test('the server hears of the new version', async () => {
  const device = await linked('dravik');
  await updateFirmware(device);
  // waitFor polls in real time, so the request may arrive after the update has ended.
  jest.useRealTimers();
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.body).toEqual({ osVersion: VERSION }));
});

test.each([
  ['is missing', 'missing.bin', undefined],
  ['is a page', 'page.bin', { type: 'text/html', bytes: Buffer.from('<h1>Sign in</h1>') }],
  ['is empty', 'empty.bin', { type: 'application/octet-stream', bytes: Buffer.alloc(0) }],
])('firmware that %s is not sent', async (_, name, file) => {
  if (file) sandbox.current.world.pictures.set(name, file);
  const device = await linked('dravik');
  // The single 2 shows that the transfer ended before the second one, which follows the header.
  expect(await updateFirmware(device, name)).toEqual([2, 0]);
  expect(device.transfers?.refusals).toEqual([]);
});

test('an answer that is an error is no firmware, whatever it holds', async () => {
  const device = await linked('dravik');
  // The body has bytes in it, so a check for an empty file alone would let it through.
  const refusal = new Response('Access denied', { status: 403, headers: { 'content-type': 'text/plain' } });
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(refusal);
  expect(await updateFirmware(device)).toEqual([2, 0]);
});

// The limit is on silence, not on the whole download: 60 s without a byte end it, while gaps of 50
// s are accepted. The slow body closes after three such gaps, at 150 s, and the update succeeds.
test.each([
  ['stops in the middle', Number.POSITIVE_INFINITY, 0, 60],
  ['comes slowly', 50, 1, 150],
])('a download that %s', async (_, secondsBetween, end, seconds) => {
  const device = await linked('dravik');
  // Stands in front of the counted fetch, so no request is noted and the clock runs while the body
  // trickles in.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (_address, options) => {
    const parts = [image.subarray(0, 100), image.subarray(100, 200), image.subarray(200)];
    const body = new ReadableStream({
      start(controller) {
        // A Response made by hand knows nothing of the caller's signal, so an abort has to be
        // turned into a failed read here.
        options?.signal?.addEventListener('abort', () => controller.error(new Error('Aborted')));
        controller.enqueue(parts.shift());
      },
      async pull(controller) {
        if (secondsBetween === Number.POSITIVE_INFINITY) return new Promise(() => undefined);
        await new Promise((resolve) => setTimeout(resolve, secondsBetween * 1000));
        const part = parts.shift();
        if (part) controller.enqueue(part);
        else controller.close();
      },
    });
    return new Response(body);
  });
  const start = Date.now();
  expect((await updateFirmware(device)).at(-1)).toBe(end);
  // Rounded down to tens of seconds, which leaves room for the packets that follow the download.
  expect(Math.floor((Date.now() - start) / 10_000)).toBe(seconds / 10);
});

const keepRound = ({ history }: SimulatedDevice) => {
  if (history) history.stored = storedRounds('kestrin', { rounds: 1 });
};

// None of the expected lists has a 2: these refusals come before the transfer reports that it
// runs.
test.each([
  ['a round runs on the Dravik', 'dravik', {}, (device: SimulatedDevice) => device.startRound(), [4]],
  ['a round runs on the watch', 'kestrin', {}, (device: SimulatedDevice) => device.startRound(), [4]],
  ['the watch holds a round', 'kestrin', {}, keepRound, [5]],
  ['the battery of the watch is low', 'kestrin', { battery: 39 }, () => undefined, [6, 'battery 39']],
  ['the watch is away', 'kestrin', {}, (device: SimulatedDevice) => device.breakLink(), [0]],
] as const)('no firmware while %s', async (_, model, options, happen, expected) => {
  const device = await linked(model, options);
  happen(device);
  expect(await updateFirmware(device)).toEqual(expected);
  expect(firmwareOf(device)).toBeNull();
});

test('a round that ends during the download is not lost, unless the golfer gives it up', async () => {
  const device = await linked('kestrin');
  const { heard, ...callbacks } = reports();
  const status = (code: number) => {
    callbacks.status(code);
    // The round appears with the first 2, so it is a later check, still ahead of the header, that
    // finds it and reports 5.
    keepRound(device);
  };
  await updateFirmware(device, 'small.bin', { heard, ...callbacks, status });
  expect(heard).toEqual([2, 5]);
  expect(deviceState.get('pendingRoundsVisible')).toBe(true);

  expect((await updateFirmware(device, 'small.bin', reports(), 'giveUp')).at(-1)).toBe(1);
});

function updateCourse(device: SimulatedDevice, { heard, status, progress } = reports(), course = 0) {
  const { id_course = '' } = sandbox.current.world.courses[course] ?? {};
  // Claims 10 courses on the device, a number that the service has to agree with before the course
  // is sent.
  const update = { id_course, deviceCourseCount: 10, serialNumber: device.serialNumber };
  return finished(checkDravikCourseCount(device.id, device.name, update, progress, status)).then(() => heard);
}

test.each([
  ['firmware', (device: SimulatedDevice, to: ReturnType<typeof reports>) => updateFirmware(device, 'small.bin', to)],
  ['a course', updateCourse],
])('%s is not sent once a round has begun', async (_, update) => {
  const device = await linked('dravik');
  const { status, ...others } = reports();
  const heard = await update(device, {
    ...others,
    status(code) {
      status(code);
      // The round begins after the transfer has reported that it runs. The check in withImageLink,
      // made right before anything is written, is there for this case and ends it with 4.
      if (code === 2) device.startRound();
    },
  });
  expect(heard).toEqual([2, 4]);
  expect([firmwareOf(device), device.transfers?.courses]).toEqual([null, []]);
});

test.each(['dravik', 'kestrin'] as const)(
  'a course reaches a %s once the service agrees on the count',
  async (model) => {
    const device = await linked(model);
    // The service starts out with 7 against the 10 that updateCourse claims.
    sandbox.current.world.deviceCourseCounts.set(device.serialNumber, 7);
    const heard = await updateCourse(device);
    expect([heard[0], heard[1], heard.at(-1)]).toEqual([2, expect.stringMatching(/^1\//), 1]);
    // 50,001 is below 65,536, so the two bytes in the header carry the id whole.
    expect(device.transfers?.courses).toMatchObject([{ id: 50_001, index: 50_001, isCustom: false }]);
  },
);

test('a course whose last packet got lost with the link is not there, and comes with the next try', async () => {
  const device = await linked('dravik');
  const { heard, ...callbacks } = reports();
  const progress = (packet: number, of: number) => {
    callbacks.progress(packet, of);
    // Progress comes just before the write, so this swallows the last packet itself and breaks the
    // link. The device never has the whole course, and the transfer fails.
    if (packet === of) jest.spyOn(device, 'write').mockImplementationOnce(() => device.breakLink());
  };
  await updateCourse(device, { heard, ...callbacks, progress });
  expect([heard.at(-1), device.transfers?.courses]).toEqual([0, []]);

  await relink(device);
  expect((await updateCourse(device)).at(-1)).toBe(1);
  expect(device.transfers?.courses).toHaveLength(1);
});

test('a course that is asked for while another one is sent follows it', async () => {
  const device = await linked('dravik');
  const [first, second] = [reports(), reports()];
  await Promise.all([updateCourse(device, first), updateCourse(device, second, 1)]);
  // The second course has one 2 more: runTransfer reports running as soon as it has to wait, and
  // another follows when its turn comes.
  expect([first, second].map(({ heard }) => heard.filter((report) => typeof report === 'number'))).toEqual([
    [2, 1],
    [2, 2, 1],
  ]);
  expect(device.transfers?.courses.map(({ id }) => id)).toEqual([50_001, 50_002]);
  expect(sandbox.current.world.deviceCourseCounts.get(device.serialNumber)).toBe(11);
});

// Where totalCourses is 10 it matches what updateCourse claims, so it isn't the count that ends
// these transfers.
test.each([
  ['the service does not know', { totalCourses: 10 }],
  ['has no number', { id_course: 'ALDER', totalCourses: 10, glfCourse: { glf: 'YWJj' } }],
  ['has no file', { id_course: 50_001, totalCourses: 10, glfCourse: {} }],
])('a course that %s is not sent', async (_, answer) => {
  const device = await linked('dravik');
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json(answer));
  expect(await updateCourse(device)).toEqual([0]);
  expect(device.transfers?.refusals).toEqual([]);
});

test('a service that never agrees on the count is asked four times', async () => {
  const device = await linked('dravik');
  // Whatever is stored, the count reads 7 and never reaches the 10 that is claimed.
  sandbox.current.world.deviceCourseCounts.get = () => 7;
  expect(await updateCourse(device)).toEqual([0]);
  const asked = sandbox.current.requests.filter(({ path }) => path.includes('/DeviceCourseDataDetailsPublic/'));
  expect(asked).toHaveLength(4);
});

test('a device takes one image at a time, and a screen that comes back finds it', async () => {
  const device = await linked('dravik');
  const [left, returned, again, course] = [reports(), reports(), reports(), reports()];
  // Runs once, at the first packet: the calls in it hand the reports over to returned and then to
  // again, so left hears no more.
  const progress = (packet: number, of: number) => {
    left.progress(packet, of);
    // Firmware is under way, so the course is refused with 0 instead of waiting.
    updateCourse(device, course);
    expect(rejoinTransfer(device.id, 'course', course)).toBe(false);
    expect(rejoinTransfer(device.id, 'firmware', returned)).toBe(true);
    updateFirmware(device, 'small.bin', again);
  };
  await updateFirmware(device, 'small.bin', { ...left, progress });
  expect(left.heard).toEqual([2, 2, '1/3']);
  // A newcomer gets just the latest status and progress, hence one 2 where left had two.
  expect(returned.heard).toEqual([2, '1/3']);
  expect(again.heard).toEqual([2, '1/3', '2/3', '3/3', 1]);
  expect(course.heard).toEqual([0]);
  expect(firmwareOf(device)).toEqual(image);
});
