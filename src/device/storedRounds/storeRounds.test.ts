/*
 * Runs storeRounds with downloads made by hand against the sandbox's server. The tests compare
 * three things: how many rounds the server saved, how many each upload held, and whether the
 * device still has its own. Many call storeRounds twice for one device, because what the first run
 * remembered decides what the second may send. The golfer is signed in anew before each test, and
 * the rounds already in the account are counted then.
 */
import { phone } from '@sandbox/phone';
import { storedRounds } from '@sandbox/phone/devices/storedRounds';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { LocalStorageService } from '@/core/LocalStorageService';
import { type DownloadedHistory, deviceState, type HistoryModel } from '@/device/deviceState';
import type { DeviceRound } from './deviceRound';
import { storeRounds } from './storeRounds';

const sandbox = sandboxForTests();

const SAVE = 'user-golf-round/save/round';
const REST_FOLLOWS = expect.stringContaining('Disconnect it and connect it again');

/** A device that keeps its rounds until the app deletes them. */
function deviceWith(rounds: number, model: HistoryModel = 'dravik') {
  const { scores, shots } = storedRounds(model === 'dravik' ? 'dravik' : 'kestrin', { rounds });
  // Only the counter changes on a deletion. A later history() brings the same bytes again, as from
  // a device that still holds its rounds.
  const device = {
    rounds,
    isInReach: true,
    /** What a download brings. */
    history: (): DownloadedHistory => ({
      model,
      deviceId: 'device',
      scoreBytes: [...scores],
      shotBytes: [...shots],
      scoreFrameLog: ['01'],
      shotFrameLog: ['05'],
      // Out of reach, this resolves without having deleted anything, so the failure shows only in
      // the counter.
      async deleteHistory() {
        if (device.isInReach) device.rounds = 0;
      },
      stopWaiting: () => deviceState.set('syncLoader', { loading: false, done: false }),
    }),
  };
  return device;
}

const sent = (path: string) =>
  sandbox.current.requests.filter((request) => request.path.endsWith(path)).map(({ body }) => body);
const uploads = () => sent(SAVE) as DeviceRound[][];
/**
 * One number for each request: [3, 1] is an upload of three rounds and a later one of a single
 * round.
 */
const uploaded = () => uploads().map((rounds) => rounds.length);

let before: number;
const savedRounds = () => sandbox.current.world.regular.rounds.length - before;

beforeEach(async () => {
  await signedInStore(sandbox);
  before = sandbox.current.world.regular.rounds.length;
});

test.each(['dravik', 'kestrin_plus'] as const)('the rounds of a %s reach the server, then leave it', async (model) => {
  const device = deviceWith(4, model);
  await storeRounds(device.history());
  expect([savedRounds(), device.rounds]).toEqual([4, 0]);
  expect(deviceState.get('syncLoader')).toMatchObject({ loading: false, done: true, heading2: 'SYNC COMPLETED' });
  const round = uploads()[0]?.[0];
  expect(round).toMatchObject({ courseName: sandbox.current.world.courses[0]?.courseName, totalHoles: 18 });
  expect(round?.roundData[0]?.allShots).toHaveLength(3);
  // The log may still be on its way when storeRounds is done, hence the wait.
  await waitFor(() => expect(sent('logger/dravik')).toHaveLength(model === 'dravik' ? 1 : 0));
});

test('a round whose course is unknown follows later, and only that one', async () => {
  const device = deviceWith(4);
  const { world } = sandbox.current;
  const { courses } = world;
  world.courses = courses.filter(({ id_courseInt }) => id_courseInt !== 50_004);
  await storeRounds(device.history());
  // The device keeps all four although three were saved: as long as one round has to follow,
  // nothing is deleted.
  expect([savedRounds(), device.rounds]).toEqual([3, 4]);
  expect(toasts()).toEqual([REST_FOLLOWS]);
  expect(deviceState.get('syncLoader')).toMatchObject({ loading: false, done: false });
  // Signing out must not have the others sent again.
  await LocalStorageService.clear();

  world.courses = courses;
  await storeRounds(device.history());
  expect([savedRounds(), device.rounds]).toEqual([4, 0]);
  expect(uploaded()).toEqual([3, 1]);
});

test.each([
  ['the phone is offline', () => phone.set({ connected: false }), []],
  ['the server fails', () => sandbox.play(`broken@${SAVE}`), ['Something went wrong in the sandbox.']],
])('when %s, the device keeps its rounds for the next time', async (_, happen, messages) => {
  const device = deviceWith(2);
  happen();
  await storeRounds(device.history());
  expect([savedRounds(), device.rounds]).toEqual([0, 2]);
  // A failing server brings a message of its own before the general one; being offline brings only
  // the general one.
  expect(toasts()).toEqual([...messages, REST_FOLLOWS]);

  phone.set({ connected: true });
  sandbox.play('');
  await storeRounds(device.history());
  expect([savedRounds(), device.rounds]).toEqual([2, 0]);
});

test('what a device could not delete is not sent again', async () => {
  const device = deviceWith(2);
  device.isInReach = false;
  await storeRounds(device.history());
  device.isInReach = true;
  await storeRounds(device.history());
  // The second run uploads nothing, yet it makes up for the deletion.
  expect([uploaded(), device.rounds]).toEqual([[2], 0]);
});

const without = (bytes: readonly number[], from: number, length: number) => bytes.toSpliced(from, length);

// The last column holds the uploads of both runs together: [2, 1] means two rounds at once and one
// from the whole download, [3] that the damaged download sent nothing. The cut of 2288 bytes
// leaves 3 * 2289 - 2288 = 4579, one byte more than two whole records.
test.each<[string, (history: DownloadedHistory) => Partial<DownloadedHistory>, number[]]>([
  ['the shots of the last round', ({ shotBytes }) => ({ shotBytes: shotBytes.slice(0, -2289) }), [2, 1]],
  ['a frame of shots', ({ shotBytes }) => ({ shotBytes: without(shotBytes, 460, 230) }), [3]],
  ['frames of shots down to equal bytes', ({ shotBytes }) => ({ shotBytes: without(shotBytes, 460, 2288) }), [3]],
  ['the first scores', ({ scoreBytes }) => ({ scoreBytes: without(scoreBytes, 0, 128) }), [3]],
  ['the end of the scores', ({ scoreBytes }) => ({ scoreBytes: scoreBytes.slice(0, -1) }), [3]],
])('without %s no round gets the bytes of another, none is deleted, and the rest follows', async (_, arrived, sent) => {
  const device = deviceWith(3);
  await storeRounds({ ...device.history(), ...arrived(device.history()) });
  expect([savedRounds(), device.rounds]).toEqual([sent.length > 1 ? sent[0] : 0, 3]);
  await storeRounds(device.history());
  expect([uploaded(), device.rounds]).toEqual([sent, 0]);
  for (const round of uploads().flat()) expect(round.roundData[0]?.allShots).toHaveLength(3);
});

test('rounds never reach the account of the golfer who signs in next', async () => {
  const device = deviceWith(2);
  const { fetch } = globalThis;
  let signIn = () => {};
  const hasSignedIn = new Promise<void>((resolve) => {
    signIn = resolve;
  });
  // Only the course requests are held back, so the second golfer can sign in while storeRounds is
  // still waiting for them.
  const courses = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    if (String(address).includes('/igolf/')) await hasSignedIn;
    return fetch(address, request);
  });
  const stored = storeRounds(device.history());
  await signedInStore(sandbox, sandbox.current.world.newcomer);
  signIn();
  await stored;
  // Shows that a course request was really made; otherwise the test could pass without the change
  // of golfer falling into the middle of a run.
  expect(courses).toHaveBeenCalledWith(expect.stringContaining('/igolf/'), expect.anything());
  expect([uploaded(), device.rounds, toasts()]).toEqual([[], 2, []]);
});

test('a round whose shots a second download does not bring either goes out without them', async () => {
  const device = deviceWith(2);
  const { shotBytes, ...history } = device.history();
  // Both downloads bring two scores but the shots of one round. The first run sends the complete
  // round and leaves the device alone; the second sends the other without shots, and then the
  // device is emptied.
  for (const sent of [[1], [1, 1]]) {
    expect(device.rounds).toBe(2);
    await storeRounds({ ...history, shotBytes: shotBytes.slice(0, 2289) });
    expect(uploaded()).toEqual(sent);
  }
  expect(device.rounds).toBe(0);
  const shots = uploads().map(([round]) => round?.roundData[0]?.allShots.length);
  expect(shots).toEqual([3, 0]);
});

test('a round played after a deletion that broke off has its own shots', async () => {
  const device = deviceWith(3);
  const { scoreBytes, shotBytes, ...history } = device.history();
  const deleteHistory = async () => undefined;
  await storeRounds({
    ...history,
    scoreBytes: scoreBytes.slice(0, 2 * 128),
    shotBytes: shotBytes.slice(0, 2 * 2289),
    deleteHistory,
  });
  // The scores of the two rounds already sent are still there, but their shots are gone. Paired by
  // place, the only shots left would go to the first round instead of the third, to which they
  // belong.
  await storeRounds({ ...history, scoreBytes, shotBytes: shotBytes.slice(2 * 2289) });
  expect([uploaded(), device.rounds]).toEqual([[2, 1], 0]);
  expect(uploads()[1]?.[0]?.roundData[0]?.allShots).not.toEqual([]);
});

test('the golfer need not wait for a slow server', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  sandbox.play('silent');
  deviceState.set('syncLoader', { loading: true, done: false });
  // The three that stay real let promises and requests move on while the clock is turned by hand.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const stored = storeRounds(deviceWith(1).history());
  await jest.advanceTimersByTimeAsync(30_000);
  // After 30 seconds the loader is gone though storeRounds still runs; it gives up during the next
  // 60 and says that the rest follows.
  expect(deviceState.get('syncLoader').loading).toBe(false);
  expect(toasts()).toEqual([expect.stringContaining('still being synced')]);
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  await stored;
  expect(toasts()).toContainEqual(REST_FOLLOWS);
});
