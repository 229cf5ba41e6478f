/*
 * Lets simulated devices send their stored rounds while the link fails, and checks what reached
 * the server. A test adds a device to the sandbox's phone, has the app ask for devices, then waits
 * on the link until the history is empty or the device is let go. The uploads are read back from
 * the sandbox's request log, so that log must be emptied before a new pass counts its own.
 */
import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const isEmpty = ({ history }: SimulatedDevice) => history?.rounds === 0;

const uploadedRounds = () =>
  sandbox.current.requests
    .filter(({ path }) => path.endsWith('user-golf-round/save/round'))
    .flatMap(({ body }) => (body as { roundData: object[] }[]).map(({ roundData }) => roundData));

/** How many rounds the server had each time the app deleted something on the device. */
function atDeletions({ history }: SimulatedDevice): number[] {
  const onServer: number[] = [];
  const obey = history?.obey.bind(history);
  if (history) {
    history.obey = (command) => {
      // Counted before the command is passed on, so the number tells what the server had while the
      // device still held everything. The list is returned empty and fills during the sync.
      if (command[12] === 3) onServer.push(uploadedRounds().length);
      return obey?.(command) ?? [];
    };
  }
  return onServer;
}

test.each([
  ['dravik', 'android', 'the link breaks', 'cutAfter'],
  ['dravik', 'iphone', 'the device falls silent', 'silentAfter'],
  ['kestrin', 'iphone', 'the link breaks', 'cutAfter'],
  ['kestrin', 'android', 'the device falls silent', 'silentAfter'],
] as const)('the rounds on a %s (%s) reach the server once, whole, after whichever frame %s', async (...each) => {
  const [model, os, , fault] = each;
  const { regular } = sandbox.current.world;
  // The search for others would bring this one back too early.
  regular.devices = regular.devices.filter(({ slug }) => slug.startsWith(model));
  const results: string[] = [];
  // Pass 1 has the fault at 1, pass 2 at 2, and so on. Once the number lies beyond the last frame,
  // the device empties undisturbed and the loop ends.
  for (let isFaulty = true; isFaulty; ) {
    await link.start(os);
    sandbox.current.requests.length = 0;
    regular.rounds = [];
    const device = phone.devices.add(model, { rounds: 2, [fault]: results.length + 1 });
    const onServer = atDeletions(device);
    await link.askForDevices();
    await link.until(() => isEmpty(device) || device[fault] === null);
    isFaulty = !isEmpty(device);
    await link.until(() => !deviceState.get('syncLoader').loading);
    if (isFaulty) await link.reconnect(device);
    await link.until(() => isEmpty(device));
    // Two deletions, each only after both rounds had arrived, even when a reconnection lay
    // between.
    expect(onServer).toEqual([2, 2]);
    results.push(JSON.stringify(uploadedRounds()));
  }
  // The last went without a fault; before it came one for each frame.
  expect(results.length).toBeGreaterThan(25);
  expect(new Set(results).size).toBe(1);
});

test.each([
  { scores: 128, shots: 251 },
  // The last frame begins with the four strokes of a hole, as an announcement does with its type.
  { scores: 98, shots: 230 },
])('data that end in a frame as long as a header come whole: %p', async (frameData) => {
  const device = phone.devices.add('dravik', { rounds: 1 });
  Object.assign(device.history ?? {}, { frameData });
  await link.askForDevices();
  await link.until(() => isEmpty(device));
  expect(uploadedRounds()).toHaveLength(1);
});

test('a device that never stops sending is let go', async () => {
  const device = phone.devices.add('dravik', { rounds: 1 });
  if (device.history) device.history.stored = { scores: new Uint8Array(1_000_000), shots: new Uint8Array() };
  await link.askForDevices();
  // Without this wait, the check for a loader at rest could pass before the sync had begun.
  await link.until(() => deviceState.get('syncLoader').loading);
  await link.until(() => !device.linked);
  expect(deviceState.get('syncLoader').loading).toBe(false);
  expect(toasts()).toEqual([expect.stringContaining('The sync was interrupted')]);
});
