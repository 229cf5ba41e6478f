/*
 * Plays sequences of faults between a simulated device, the app and the server, and checks that
 * each round is uploaded once and with its own shots. deviceOf wraps the device's command handler
 * so that chosen commands or the last score frame get lost, and betweenAnswerAndApp steps in after
 * the server has answered an upload. The tests then compare the uploads that the sandbox has
 * recorded with what the device still holds. Those requests add up over a whole test, so a
 * repeated round shows as a count that is too high.
 */
import { phone } from '@sandbox/phone';
import { storedRounds } from '@sandbox/phone/devices/storedRounds';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { LocalStorageService } from '@/core/LocalStorageService';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import type { DeviceRound } from '@/device/storedRounds/deviceRound';
import { isReadingHistory } from '@/device/storedRounds/history';

/* One fault alone costs no round, as `historyFaults.test.ts` shows. These come one after the other. */

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const SAVE = 'user-golf-round/save/round';
const uploads = () =>
  sandbox.current.requests.filter(({ path }) => path.endsWith(SAVE)).map(({ body }) => body as DeviceRound[]);
const uploadedRounds = () => uploads().flat();

/** What the app asks of a device, by the type of the records and the operation. */
const commands = { 'read scores': [1, 1], 'read shots': [5, 1], 'delete scores': [1, 3], 'delete shots': [5, 3] };
type Command = keyof typeof commands;

/** A device on which rounds are played on one course, each on another day and with shots of its own. */
function deviceOf(model: 'dravik' | 'kestrin') {
  const device = phone.devices.add(model, { rounds: 0 });
  const { history } = device;
  if (!history) throw new Error(`A ${model} stores no rounds`);
  const faults = {
    /** The commands that don't reach the device. */
    misses: [] as Command[],
    /** The frame with the last scores gets lost. */
    losesScores: false,
  };
  // Bound before the property is replaced, since the new function calls the old one; looked up
  // later, it would call itself.
  const obey = history.obey.bind(history);
  history.obey = (command) => {
    // The command's 10-byte header fills places 0 to 9, so the record type is at 10 and the
    // operation at 12.
    const is = (name: Command) => command[10] === commands[name][0] && command[12] === commands[name][1];
    // The device's own handler isn't called, so a missed deletion leaves the records where they
    // are.
    if (faults.misses.some(is)) return [];
    const frames = obey(command);
    return faults.losesScores && is('read scores') ? frames.slice(0, -1) : frames;
  };

  const { scores, shots } = storedRounds(model, { rounds: 12 });
  // Counts in steps of three through the 12 recorded rounds: 0, 3, 6 and 9. A device can therefore
  // play four rounds in a test; for a fifth, the slices would be empty.
  let next = 0;
  const nextOf = (records: Uint8Array) =>
    records.slice((next * records.length) / 12, ((next + 1) * records.length) / 12);
  return {
    device,
    history,
    faults,
    play({ withShots = true } = {}) {
      // Has to be set before finishRound, which ends the round that is under way.
      history.live = { roundId: 0, scores: nextOf(scores), shots: withShots ? nextOf(shots) : new Uint8Array() };
      // Every third round is one of this course.
      next += 3;
      device.finishRound();
    },
    /** Connects the device and waits for the end of its download. */
    async sync() {
      await link.reconnect(device);
      // Stays true while the rounds are being stored too, because the model's place is freed only
      // when the download ends.
      const isReading = () => isReadingHistory(link.entry(model === 'dravik' ? 'dravik' : 'kestrin_plus'));
      // Waits for the start first; otherwise the next wait could be over before the download has
      // begun.
      await link.until(isReading);
      await link.until(() => !isReading());
    },
  };
}

/** The simulated golfer putts after as many shots as the strokes leave. */
const hasOwnShots = ({ roundData }: DeviceRound) =>
  roundData.every(({ allShots, strokes, putts }) => allShots.length === strokes - putts);

type Connection = {
  /** How many rounds were played since the last one. */
  plays?: number;
  /**
   * Left out, it reaches play as undefined and takes the default there, so the rounds have shots.
   */
  withShots?: boolean;
  misses?: Command[];
  losesScores?: boolean;
  /** How many rounds the server has afterwards, and how many of them with their shots. */
  stored: [rounds: number, withShots: number];
};

describe.each(['dravik', 'kestrin'] as const)(
  'a %s gives each round once, and its shots to no other, when',
  (model) => {
    // The counts are running totals. In the second case, the first connection leaves the scores of
    // round one, and the second leaves rounds one and two, yet just round two is added. The third
    // loses the end of round three's scores, so the total stays at 2 until the fourth reads them
    // whole. In the last case, a round whose shots don't come is held back once, goes without them
    // at the next connection, and isn't sent again when they turn up.
    test.each<[string, Connection[]]>([
      [
        'it has stored two rounds without shots before one with them',
        [
          { plays: 2, withShots: false, stored: [0, 0] },
          { plays: 1, stored: [3, 1] },
        ],
      ],
      [
        'it deletes only the shots, then nothing, and then its last scores get lost',
        [
          { plays: 1, misses: ['delete scores'], stored: [1, 1] },
          { plays: 1, misses: ['delete shots', 'delete scores'], stored: [2, 2] },
          { plays: 1, losesScores: true, stored: [2, 2] },
          { stored: [3, 3] },
        ],
      ],
      [
        'it deletes only the scores, twice',
        [
          { plays: 1, misses: ['delete shots'], stored: [1, 1] },
          { plays: 2, misses: ['delete shots'], stored: [3, 3] },
          { plays: 1, stored: [4, 4] },
        ],
      ],
      [
        'its shots come after their round has gone without them',
        [
          { plays: 1, misses: ['read shots'], stored: [0, 0] },
          { misses: ['read shots', 'delete shots', 'delete scores'], stored: [1, 0] },
          { plays: 1, stored: [1, 0] },
          { stored: [2, 1] },
        ],
      ],
    ])('%s', async (_, connections) => {
      const { device, history, faults, play, sync } = deviceOf(model);
      for (const { plays = 0, withShots, misses = [], losesScores = false, stored } of connections) {
        // The rounds are played out of range, so that they are all stored before the faults are
        // set and the device connects.
        device.inRange = false;
        for (let round = 0; round < plays; round++) play({ withShots });
        // Sets both faults each time, so the defaults also clear those of the connection before.
        Object.assign(faults, { misses, losesScores });
        await sync();
        const rounds = uploadedRounds();
        expect([rounds.length, rounds.filter(hasOwnShots).length]).toEqual(stored);
      }
      // The last connection of each case misses no command, so both kinds of records must be gone
      // by now.
      expect(history.stored).toEqual({ scores: new Uint8Array(), shots: new Uint8Array() });
    });
  },
);

/** Lets something happen between the server's answer to an upload and the app. */
function betweenAnswerAndApp(happen: () => unknown): void {
  // Taken before the spy is set, so that the replacement can still reach the sandbox's server.
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await fetch(...request);
    // The server has dealt with the upload by now. If happen throws, the app sees a failed request
    // for rounds that did arrive; if it returns a promise, the answer is held until that resolves.
    if (String(request[0]).endsWith(SAVE)) await happen();
    return answer;
  });
}

test('a round that ends while the link is down is not deleted when the answer for the last one comes', async () => {
  const { device, history, play } = deviceOf('dravik');
  play();
  let letThrough = () => {};
  betweenAnswerAndApp(() => new Promise<void>((resolve) => (letThrough = resolve)));
  await link.askForDevices();
  await link.until(() => uploads().length === 1);
  // Breaks the link while the first upload waits for its answer. That download then counts as no
  // longer linked and must not delete, even though the device is connected again when the answer
  // comes.
  device.inRange = false;
  play();
  device.inRange = true;
  await link.askForDevices();
  await link.until(() => link.entry('dravik').connected);
  letThrough();
  await link.until(() => uploads().length === 2);
  // Each upload puts a new resolver into letThrough, so the second answer needs a call of its own.
  letThrough();
  await link.until(() => history.rounds === 0);
  expect(uploadedRounds().map(hasOwnShots)).toEqual([true, true]);
});

const onServer = () => sandbox.current.world.regular.rounds;

// The pair tells how many rounds are posted and how many stay on the device while storage fails.
// When nothing can be stored, the round isn't posted at all but waits on the device.
test.each([
  ['the secure store fails', 'secret', [1, 0]],
  ['the ordinary store is full', 'full', [1, 0]],
  ['nothing can be stored', true, [0, 1]],
] as const)('rounds are posted once when %s', async (_, storageFails, [posted, left]) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { device, history, play } = deviceOf('dravik');
  play();
  phone.set({ storageFails });
  await link.askForDevices();
  await link.until(() => deviceState.get('syncLoader').done || toasts().length);
  // Longer than the one-second pause between the deletion of the shots and that of the scores.
  await link.pass(3000);
  expect([uploadedRounds().length, history.rounds]).toEqual([posted, left]);
  phone.set({ storageFails: false });
  play();
  await link.reconnect(device);
  await link.until(() => history.rounds === 0);
  // One round from before and one from after the failure; a repeated first round would make three.
  expect(uploadedRounds()).toHaveLength(2);
});

test('a round that the secure store did not take is not repeated after a sign-out either', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { device, history, play } = deviceOf('dravik');
  play();
  phone.set({ storageFails: 'secret' });
  betweenAnswerAndApp(() => {
    // Cuts the link before the app can delete, so the device offers the same round again. Later
    // uploads are left alone.
    if (uploads().length === 1) device.inRange = false;
  });
  await link.askForDevices();
  await link.until(() => uploads().length);
  await link.pass(3000);
  phone.set({ storageFails: false });
  await LocalStorageService.clear();
  await link.reconnect(device);
  await link.until(() => history.rounds === 0);
  expect(uploads()).toHaveLength(1);
});

const loseAnswer = () => {
  throw new TypeError('The network is gone');
};

// The numbers are the sizes of the uploads in order: 2 alone means that nothing was sent again, 2
// and 1 that one missing round followed.
test.each<[string, () => void, number[]]>([
  ['whose answer got lost is not repeated', loseAnswer, [2]],
  [
    'is not repeated either when the server keeps no time of the device',
    () => {
      for (const round of onServer()) delete round.timeStamp;
      loseAnswer();
    },
    [2],
  ],
  ['that the app did not live to remember is not repeated', () => phone.set({ storageFails: true }), [2]],
  [
    'that reached the server in part is completed',
    () => {
      // Takes one of the two new rounds from the server, so the second upload must hold just that
      // one.
      onServer().shift();
      loseAnswer();
    },
    [2, 1],
  ],
])('an upload %s', async (_, fault, sent) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { device, history, play } = deviceOf('kestrin');
  play();
  play();
  betweenAnswerAndApp(() => {
    // The running upload is already counted, so the fault strikes at the first one and spares the
    // second.
    if (uploads().length > 1) return;
    device.inRange = false;
    fault();
  });
  await link.askForDevices();
  await link.until(() => uploads().length);
  await link.pass(1000);
  phone.set({ storageFails: false });
  await link.reconnect(device);
  await link.until(() => history.rounds === 0);
  expect(uploads().map((rounds) => rounds.length)).toEqual(sent);
});

test.each([
  ['the first time', () => deviceState.get('syncLoader').loading],
  ['twice', () => toasts().length],
])("shots keep their clubs when the golfer's clubs could not be read %s", async (_, isOver) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { device, history, play } = deviceOf('kestrin');
  play();
  sandbox.play('broken@user-golf-round/summary');
  await link.askForDevices();
  await link.until(isOver);
  sandbox.play('');
  // In the first case the download is still going and picks up the clubs by itself. In the second
  // it has given up, and the device must connect again to offer its rounds.
  if (!deviceState.get('syncLoader').loading) await link.reconnect(device);
  await link.until(() => history.rounds === 0);
  const shots = uploadedRounds().flatMap(({ roundData }) => roundData.flatMap(({ allShots }) => allShots));
  expect(shots.filter(({ clubId }) => !clubId)).toEqual([]);
});
