/*
 * Pins down when and with what `BLEController` answers: paced commands, links, reads, scans, link
 * size and the speaker check, on a sandbox phone with a fake clock. A test typically sets up the
 * phone and its devices, starts requests without awaiting them, notes their answers through
 * `answers` and moves time with `pass`. Awaiting a paced request directly would hang, since
 * nothing else moves the clock. Failures are expected as values, such as false or an empty list,
 * and not as rejections.
 */
import { phone } from '@sandbox/phone';
import { toasts } from '@sandbox/testing';
import { gattTables } from '@/device/link/gatt/tables';
import { bluetooth } from '@/native/bluetooth';
import type { ScanItem } from '@/native/bluetooth/types';
import { BLEController } from './BLEController';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  // The controller is shared by the tests of this module, so empty handlers take the place of
  // those a test has set; otherwise they would go on filling its lists.
  BLEController.onReadValue(() => undefined);
  BLEController.onBleConnectDisConnect(() => undefined);
  jest.useRealTimers();
});

/**
 * The async variant also lets promise callbacks run between timers, so a request that waits
 * several times in a row gets through all its steps.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** Notes when the answer to a request came, in milliseconds, and what it was. */
function answers(request: Promise<unknown>) {
  // Date.now follows the fake clock, which makes the times exact. The list returns empty and gains
  // its one entry later, so it is read only after `pass`; it stays empty while the request is
  // open.
  const start = Date.now();
  const heard: [number, unknown][] = [];
  request.then((answer) => heard.push([Date.now() - start, answer]));
  return heard;
}

async function linked(model: Parameters<typeof phone.devices.add>[0]) {
  const device = phone.devices.add(model);
  // Not awaited, because the clock must move first; the second that follows is ample for a link
  // that comes up after 400 ms.
  BLEController.connect(device.id);
  await pass(1000);
  expect(device.linked).toBe(true);
  return device;
}

/**
 * A function rather than a constant, since `phone.restart` may change the platform and each has
 * its own table.
 */
const table = () => gattTables[phone.os].Dravik_P;
const batteryOf = (id: string) => [id, table().Battery_S, table().BatteryLevel_C] as const;

test.each([
  { os: 'android', command: 400 },
  { os: 'iphone', command: 300 },
] as const)('commands are paced on $os, whatever becomes of them', async ({ os, command }) => {
  phone.restart(os);
  const { Setting_S, Setting_C } = table();
  const place = ['nowhere', Setting_S, Setting_C] as const;
  // All ten start in the same moment, and none reaches a device called "nowhere". Seven still
  // answer true after one full pause, which shows that they neither queue behind each other nor
  // report the failed write. The three byte writes have shorter pauses of 300, 200 and 100 ms, the
  // same on both platforms.
  const calls = {
    write: answers(BLEController.write(...place, '1')),
    dravik: answers(BLEController.writeDravikSettings(...place, {})),
    kestrin: answers(BLEController.writeKestrinSettings(...place, {})),
    weather: answers(BLEController.writeKestrinWeather('nowhere')),
    time: answers(BLEController.writeBLETime(...place)),
    notify: answers(BLEController.startNotification(...place)),
    notifyAll: answers(BLEController.startNotificationAll('nowhere', Setting_S, [Setting_C])),
    bytes: answers(BLEController.writeByte(...place, [1])),
    packet: answers(BLEController.writeByte(...place, [1], false)),
    kestrinPacket: answers(BLEController.writeByteKestrinFWPkt(...place, [1])),
  };
  await pass(5000);
  const { bytes, packet, kestrinPacket, ...commands } = calls;
  for (const heard of Object.values(commands)) expect(heard).toEqual([[command, true]]);
  expect([bytes, packet, kestrinPacket]).toEqual([[[300, true]], [[200, true]], [[100, true]]]);
});

test.each(['android', 'iphone'] as const)('what needs a device refuses an empty id at once on %s', async (os) => {
  phone.restart(os);
  const heard = [
    answers(BLEController.connect('')),
    answers(BLEController.disconnect('')),
    answers(BLEController.read('', '', '')),
    answers(BLEController.write('', '', '', '1')),
    answers(BLEController.startNotification('', '', '')),
  ];
  await pass(0);
  // The refusal comes at 0 ms, so the empty id is checked before the pause that a command
  // otherwise takes.
  expect(heard).toEqual(Array(5).fill([[0, false]]));
});

test('a golfer who refuses the permission is told why nothing happens', async () => {
  phone.restart('refuses-bluetooth');
  const device = phone.devices.add('dravik');
  const scan = answers(BLEController.scan());
  const connect = answers(BLEController.connect(device.id));
  const read = answers(BLEController.read(...batteryOf(device.id)));
  await pass(30_000);
  expect([scan, connect, read]).toEqual([[[1000, []]], [[0, false]], [[400, false]]]);
  // Three requests were refused, but the golfer is told only once.
  expect(toasts()).toEqual(['Corvane needs nearby devices permission to scan devices']);

  // On this phone the refusal doesn't count: asking answers true and leaves the adapter switched
  // on, all without the clock moving.
  phone.restart('old-android', 'refuses-bluetooth', 'bluetooth-off');
  expect(await BLEController.askBTPermissionAndroid()).toBe(true);
  expect(phone.adapter).toBe('poweredOn');
});

describe('links', () => {
  test.each([
    { os: 'android', timeout: 25_000, up: { value: 'connected' }, down: { value: 'disconnected' } },
    {
      os: 'iphone',
      timeout: 6000,
      up: { peripheralStatus: 'connected' },
      down: { peripheralStatus: 'disconnected' },
    },
  ] as const)('come up, are refused or time out on $os', async ({ os, timeout, up, down }) => {
    phone.restart(os);
    const events: unknown[] = [];
    BLEController.onBleConnectDisConnect((record) => events.push(record));
    const device = phone.devices.add('kestrin');
    const name = { peripheralId: device.id, peripheralName: 'Kestrin+' };

    const link = answers(BLEController.connect(device.id));
    await pass(timeout);
    expect(link).toEqual([[400, { ...name, ...up }]]);
    const cut = answers(BLEController.disconnect(device.id));
    await pass(timeout);
    expect(cut).toEqual([[expect.any(Number), expect.objectContaining({ peripheralId: device.id })]]);
    expect(device.linked).toBe(false);

    device.refusesLink = true;
    const refused = answers(BLEController.connect(device.id));
    await pass(timeout);
    expect(refused).toEqual([[400, { ...name, ...down }]]);
    // A refused link is reported like a cut one, hence two `down` events after the `up`.
    expect(events).toEqual([up, down, down].map((status) => ({ ...name, ...status })));

    // Out of range nobody answers, so the attempt runs to the platform's own limit and ends with
    // false instead of a record.
    device.inRange = false;
    const far = answers(BLEController.connect(device.id));
    await pass(timeout);
    expect(far).toEqual([[timeout, false]]);
  });

  test('an iPhone links nothing while its Bluetooth is off', async () => {
    phone.restart('iphone', 'bluetooth-off');
    const device = phone.devices.add('kestrin');
    const link = answers(BLEController.connect(device.id));
    await pass(10_000);
    expect(link).toEqual([[0, false]]);
    expect(toasts()).toEqual(['Unable to connect please turn on your bluetooth', 'Please turn on your bluetooth!']);
  });

  test('an older attempt that times out leaves the link of a newer one alone', async () => {
    const device = phone.devices.add('kestrin', { inRange: false });
    const older = answers(BLEController.connect(device.id));
    await pass(20_000);
    device.inRange = true;
    const newer = answers(BLEController.connect(device.id));
    // The older attempt began at 0 and times out at 25 s; the newer one began at 20 s and is up at
    // 20.4 s. If the timeout cut the link by device id alone, `linked` would be false at the end.
    await pass(30_000);
    expect(older).toEqual([[25_000, false]]);
    expect(newer).toEqual([[400, expect.objectContaining({ value: 'connected' })]]);
    expect(device.linked).toBe(true);
  });

  test('on an iPhone the newer request takes the answer, and the older one ends by itself', async () => {
    phone.restart('iphone');
    const device = phone.devices.add('kestrin');
    const link = answers(BLEController.connect(device.id));
    await pass(100);
    // Comes at 100 ms, while the connect is still waiting. The connect then hears nothing more and
    // ends with false at its own limit of 6000 ms.
    const cut = answers(BLEController.disconnect(device.id));
    device.link();
    await pass(20_000);
    expect(link).toEqual([[6000, false]]);
    expect(cut).toHaveLength(1);
    expect(cut[0]?.[1]).toMatchObject({ peripheralId: device.id });
  });
});

describe('reads', () => {
  test.each(['android', 'iphone'] as const)('answer with the value, which the app hears of too, on %s', async (os) => {
    phone.restart(os);
    const device = await linked('dravik');
    const heard: string[] = [];
    BLEController.onReadValue(({ value }) => heard.push(value));
    const read = answers(BLEController.read(...batteryOf(device.id)));
    await pass(4000);
    expect([read, heard]).toEqual([[[expect.any(Number), expect.objectContaining({ valueArray: '50' })]], ['50']]);
  });

  test('end with the link, or after four seconds', async () => {
    const device = await linked('dravik');
    const first = answers(BLEController.read(...batteryOf(device.id)));
    const silent = answers(BLEController.read('nowhere', '', ''));
    // The link goes while the first read is under way, so that one ends at 400 ms; the read from
    // "nowhere" has no link to lose and uses up its four seconds. The second read shows that the
    // earlier failure doesn't spoil a new link.
    device.inRange = false;
    await pass(100);
    device.inRange = true;
    BLEController.connect(device.id);
    await pass(1000);
    const second = answers(BLEController.read(...batteryOf(device.id)));
    await pass(10_000);
    expect([first, silent]).toEqual([[[400, false]], [[4000, false]]]);
    expect(second).toEqual([[450, expect.objectContaining({ value: '50' })]]);
  });

  test('settings are news only when the device tells them by itself', async () => {
    const device = await linked('dravik');
    const { Setting_S, Setting_C } = table();
    const heard: unknown[] = [];
    BLEController.onReadValue(({ dictionary }) => heard.push(dictionary));
    BLEController.startNotification(device.id, Setting_S, Setting_C);
    device.change({ theme: 1 });
    BLEController.read(device.id, Setting_S, Setting_C);
    // No time has passed since the read began, so this change arrives while it is still open: the
    // listener is called, but without a dictionary.
    device.change({ theme: 2 });
    expect(heard).toEqual([{ theme: 1 }, undefined]);
  });
});

test.each([
  { os: 'android', found: ['Dravik'] },
  { os: 'iphone', found: ['Dravik', 'Kestrin+'] },
] as const)('a scan on $os finds what is in range', async ({ os, found }) => {
  phone.restart(os);
  phone.devices.add('dravik');
  phone.devices.add('lumora', { inRange: false });
  await linked('kestrin');
  // Flattening [[time, items]] twice gives the time followed by the items. The time has no name
  // and becomes undefined, which `slice(1)` drops below.
  const names = (heard: unknown[][]) => heard.flat(2).map((item) => (item as Partial<ScanItem>).peripheralName);
  const all = answers(BLEController.scan());
  const free = answers(BLEController.scan(true));
  await pass(5000);
  // The linked Kestrin+ is listed on the iPhone only, and `scan(true)` leaves it out there too.
  expect(names(all).slice(1)).toEqual(found);
  expect(names(free).slice(1)).toEqual(['Dravik']);
});

test('a scan of which the phone never tells the end finds nothing', async () => {
  jest.spyOn(bluetooth, 'scan').mockReturnValue(new Promise(() => undefined));
  const scan = answers(BLEController.scan());
  await pass(60_000);
  // The controller's own limit of 31 s ends the wait with an empty list, so a caller isn't held up
  // for good.
  expect(scan).toEqual([[31_000, []]]);
});

test('the size of a link is negotiated, or the smallest there is', async () => {
  const device = await linked('dravik');
  const known = answers(BLEController.getDeviceMTU(device.id, 512));
  const unknown = answers(BLEController.getDeviceMTU('', undefined));
  await pass(2000);
  // Asked for 512, the link settles on 247; an empty id gets 100 at once.
  expect([known, unknown]).toEqual([[[0, 247]], [[0, 100]]]);
});

test.each([
  { speaker: '', expected: false },
  { speaker: 'Kitchen radio', expected: false },
  { speaker: 'My LUMORA+', expected: true },
])('the sound goes to one of our speakers: "$speaker" $expected', async ({ speaker, expected }) => {
  phone.set({ speaker });
  const heard = answers(BLEController.geClassicStatus());
  await pass(0);
  expect(heard).toEqual([[0, expected]]);
});
