/*
 * Runs the following of a live round end to end: a simulated watch sends frames, the app's device
 * code takes them in, and the tests look at what reaches deviceState, the server's requests and
 * the golf view. Each test links a watch, starts a round on it and moves the clock through link
 * until a condition holds. The question who plays opens first and can be answered only once the
 * round has been read whole, so the helpers tell these two moments apart. The golfer's yes is
 * played by a helper that submits what was read, after which the server knows the round. The later
 * tests disturb this path with lost frames, cut links, slow or failing servers, stored rounds and
 * logouts.
 */
import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import type { History } from '@sandbox/phone/devices/history';
import { storedRounds } from '@sandbox/phone/devices/storedRounds';
import { sandboxForTests } from '@sandbox/testing';
import { findDevice } from '@/device/deviceList';
import { updateDeviceSettings } from '@/device/deviceRecord';
import { deviceState } from '@/device/deviceState';
import { openPendingTeam } from '@/device/golfView/groupRound';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { closeRoundMessage, submitFullRoundDataToDB } from '@/device/liveRound/submitRound';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const SYNC = 'golf-round/device/sync';
/**
 * Matches the end of the path, so the request that only asks whether the server knows a round
 * doesn't count as an upload.
 */
const uploads = () => sandbox.current.requests.filter(({ path }) => path.endsWith(SYNC)).map(({ body }) => body);
const overlay = () => deviceState.get('roundLoader');
/**
 * True from the moment announce opens the modal, which can be well before the holes and shots have
 * come.
 */
const asksWhoPlays = () => deviceState.get('showRoundStartKestrinModal');
/**
 * The button is enabled by endAnswer only after the round was built, so finalRoundActiveData holds
 * the round from here on.
 */
const isReady = () => asksWhoPlays() && deviceState.get('activeRoundModalButtonStatus');

async function linkedWatch(options?: Parameters<typeof phone.devices.add>[1]): Promise<SimulatedDevice> {
  const watch = phone.devices.add('kestrin', options);
  await reconnect(watch);
  return watch;
}

/**
 * Takes the watch away long enough for the link to end, then waits for its deviceInfo. The last 5
 * seconds leave room for what follows a connection, such as asking whether a round runs; a test
 * that expects nothing to happen relies on them.
 */
async function reconnect(watch: SimulatedDevice): Promise<void> {
  watch.inRange = false;
  await link.pass(1000);
  watch.inRange = true;
  link.askForDevices();
  await link.until(() => findDevice({ slug: 'kestrin_plus', connected: true })?.deviceInfo);
  await link.pass(5000);
}

/** What follows the golfer's yes in the round-start modal. */
async function formGroup(): Promise<void> {
  // The loader shows this heading while the upload runs; a test further down checks that a
  // reconnecting watch doesn't replace it.
  deviceState.set('roundLoader', { loading: true, heading: 'Loading Round Data' });
  // The false marks a round that is new to the server, where endAnswer passes true for a known
  // one. The promise is kept and awaited only after the clock has moved, so work that waits on a
  // timer can get on.
  const submitted = submitFullRoundDataToDB({ ...deviceState.get('finalRoundActiveData'), members: [] }, false);
  await link.pass(100);
  await submitted;
  deviceState.set('showRoundStartKestrinModal', false);
}

test('a round comes from the watch to the server and opens as a group round', async () => {
  const watch = await linkedWatch();
  // Four different bytes in the number would show a wrong byte order, which a small number such as
  // 1 could hide less clearly.
  watch.startRound({ holesPlayed: 3, roundId: 0x01020304 });
  await link.until(asksWhoPlays);
  expect(deviceState.get('activeRoundModalButtonStatus')).toBe(false);
  await link.until(isReady);
  // For a round that the server doesn't know, endAnswer stops after enabling the button; nothing
  // is sent before the golfer's yes.
  expect(uploads()).toEqual([]);

  await formGroup();
  const [round] = uploads();
  expect(round).toMatchObject({
    kestrin_round_id: 0x01020304,
    courseName: sandbox.current.world.courses[0]?.courseName,
    teeBox: 'Black',
    gender: 'men',
    commute: 'WALKING',
    isRoundComplete: false,
    totalHoles: 18,
    timeStamp: expect.stringMatching(/^\d\d-\d\d-\d\d \d{1,2}:\d\d:\d\d:\d{3}$/),
  });
  const { roundData } = round as { roundData: { hole: number; isCompleted: boolean; allShots: object[] }[] };
  // The round has 18 entries whatever was played: the 3 holes played are completed, the other 15
  // are there but open.
  expect(roundData.map(({ isCompleted }) => isCompleted)).toEqual([true, true, true, ...Array(15).fill(false)]);
  expect(roundData.map(({ hole }) => hole)).toEqual(Array.from({ length: 18 }, (_, index) => index + 1));
  expect(roundData[0]?.allShots[0]).toMatchObject({ club_name: 'Driver', locate_by: 'kestrin+' });
  expect(phone.golfViewRound).toMatchObject({ teamId: expect.any(String), isTeamResume: false });
  expect(overlay().loading).toBe(false);

  // The server knows it by now.
  const { teamId } = phone.golfViewRound ?? {};
  // Cleared so that the check below can only be met by the group being opened a second time.
  phone.set({ golfViewRound: null });
  await reconnect(watch);
  await link.until(() => overlay().reEnterRound);
  // For a known round announce closes the modal and endAnswer submits by itself, so the golfer is
  // offered to re-enter instead of being asked who plays.
  expect(asksWhoPlays()).toBe(false);
  openPendingTeam();
  await link.until(() => phone.golfViewRound);
  expect(phone.golfViewRound).toMatchObject({ teamId });
  expect(overlay().loading).toBe(false);
});

test('a round at whose beginning the app was away takes nothing over from the one before', async () => {
  const watch = await linkedWatch();
  watch.startRound({ roundId: 1 });
  await link.until(isReady);
  await formGroup();

  // Out of range before the round starts, so its beginning frame never arrives. startRoundData
  // still tells of round 1; beginAnswer finds 1 instead of 2, and not 0 either, and sets it to
  // null. Tee box and commute then fall back to '' and 'DRIVING' instead of those of round 1.
  watch.inRange = false;
  watch.startRound({ roundId: 2 });
  await reconnect(watch);
  await link.until(isReady);
  expect(deviceState.get('startRoundData')).toBeNull();
  expect(deviceState.get('finalRoundActiveData')).toMatchObject({
    kestrin_round_id: 2,
    teeBox: '',
    commute: 'DRIVING',
  });
});

test('a round that gets its number after it has begun keeps what was told then', async () => {
  const watch = await linkedWatch();
  watch.startRound({ roundId: 0 });
  // The beginning is told with number 0 and the answer with 3. beginAnswer accepts a start with 0
  // only if this watch has just told of a beginning, and then gives it the number 3.
  Object.assign(watch.history?.live ?? {}, { roundId: 3 });
  await link.until(isReady);
  const round = { kestrin_round_id: 3, teeBox: 'Black', commute: 'WALKING' };
  expect(deviceState.get('finalRoundActiveData')).toMatchObject(round);
});

describe.each([
  ['a round that the server knows', true],
  ['a new round', false],
])('%s', (_, isKnown) => {
  // The watch tells of the beginning, then of the round, its holes and its shots.
  test.each([
    ['leaves range after the first hole', 'cutAfter', 3, 'Error to fetch Round Shot Data'],
    ['leaves range among the shots', 'cutAfter', 40, 'Error to fetch Round Shot Data'],
    ['falls silent before the first hole', 'silentAfter', 2, 'Score fetch error'],
    ['falls silent before the first shot', 'silentAfter', 20, 'Error to fetch Round Shot Data'],
    ['falls silent among the shots', 'silentAfter', 40, 'Error to fetch Round Shot Data'],
  ] as const)('is fetched once more when the watch %s', async (_, fault, frames, heading) => {
    const watch = await linkedWatch();
    if (isKnown) {
      watch.startRound();
      await link.until(isReady);
      await formGroup();
      // Empties the list in place, so that the upload which made the round known doesn't count
      // below.
      sandbox.current.requests.length = 0;
    }
    // Counted over 1 beginning, 1 answer frame, 18 holes and 90 shots: 2 leaves no hole, 3 one
    // hole, 20 all holes but no shot, and 40 all holes with 20 shots. The heading depends on
    // whether any hole came, in this answer or in the first one.
    watch[fault] = frames;
    watch.startRound();
    await link.until(() => overlay().error);
    expect(overlay()).toMatchObject({ loading: true, heading });
    expect([asksWhoPlays(), uploads()]).toEqual([false, []]);

    await reconnect(watch);
    await link.until(isKnown ? () => overlay().reEnterRound : isReady);
    expect(overlay().error).toBeFalsy();
  });
});

type Frame = readonly number[];

/** Has frames get lost on their way from the watch. */
function loseFrames(watch: SimulatedDevice, isLost: (frame: Frame) => boolean): void {
  // Bound before the spy replaces it; looked up later, it would be the mock itself and call itself
  // without end.
  const notify = watch.notify.bind(watch);
  jest.spyOn(watch, 'notify').mockImplementation((key, bytes, dictionary) => {
    if (!isLost(bytes)) notify(key, bytes, dictionary);
  });
}

const beginsAnswer = (frame: Frame) => frame.length === 27 && frame[10] === 7;
/**
 * Byte 12 is the hole's number, not the frame's type, which stands at 10; so this picks out hole
 * 2.
 */
const tellsHole = (frame: Frame) => frame.length === 19 && frame[12] === 2;
const tellsShot = (hole: number) => (frame: Frame) => frame.length === 30 && frame[14] === hole;
const roundRead = () => deviceState.get('finalRoundActiveData')?.roundData ?? [];

test.each([
  ['beginning', beginsAnswer],
  ['second hole', tellsHole],
  ['first shot', tellsShot(1)],
  ['last hole', tellsShot(18)],
])('a round whose %s gets lost is told once more', async (_, isLost) => {
  const watch = await linkedWatch();
  watch.startRound({ holesPlayed: 18, roundId: 1 });
  await link.until(isReady);
  const whole = roundRead();

  let lost = 0;
  // The counter rises only for matching frames, so just the first of them is lost and the second
  // telling is whole. If the answer's first frame is lost, requestLiveRound asks again after 5
  // seconds without an answer; in the other cases endAnswer finds the round incomplete and asks
  // once more.
  loseFrames(watch, (frame) => isLost(frame) && ++lost === 1);
  watch.startRound({ holesPlayed: 18, roundId: 2 });
  // Waits for number 2, as the data of round 1 would make the comparison below true by itself.
  await link.until(() => deviceState.get('finalRoundActiveData')?.kestrin_round_id === 2);
  expect(roundRead()).toEqual(whole);
});

test.each([
  ['its first holes', 1, 3],
  ['how its round begins', 0, 10],
])('a watch that tells %s without end is let go', async (_, from, to) => {
  const watch = await linkedWatch();
  const history = watch.history as History;
  const obey = history.obey.bind(history);
  jest.spyOn(history, 'obey').mockImplementation((command) => {
    const frames = obey(command);
    // Case one keeps the answer's first frame and repeats two holes; case two repeats that frame
    // along with nine holes. A repeated first frame empties the holes and shots but leaves the
    // count of received frames alone, so both cases pass MOST_FRAMES and the app ends the link.
    return [...frames.slice(0, from), ...Array.from({ length: 2000 }, () => frames.slice(from, to)).flat()];
  });
  watch.startRound();
  await link.until(asksWhoPlays);
  await link.until(() => !watch.linked);
  expect([asksWhoPlays(), overlay().error]).toEqual([false, true]);
});

test('a hole that the watch never tells leaves the others theirs', async () => {
  const watch = await linkedWatch();
  // Hole 2 is lost in both tellings. The first ends with 17 of 18 holes and is requested again;
  // the second brings exactly the same frames, so endAnswer takes hole 2 as missing on the watch
  // and builds the round without its score. Its shots are kept.
  loseFrames(watch, tellsHole);
  watch.startRound({ holesPlayed: 3 });
  await link.until(isReady);
  expect(roundRead().map(({ hole }) => hole)).toEqual(Array.from({ length: 18 }, (_, index) => index + 1));
  expect(roundRead().map(({ isCompleted }) => isCompleted)).toEqual([true, false, true, ...Array(15).fill(false)]);
  expect(roundRead().map(({ allShots }) => allShots.length > 0)).toEqual([true, true, true, ...Array(15).fill(false)]);
});

test('a round whose last frame has come needs the watch no more', async () => {
  const watch = await linkedWatch();
  // Its beginning, then the answer: a frame that begins it, 18 holes and 90 shots.
  watch.cutAfter = 1 + 1 + 18 + 90;
  watch.startRound();
  await link.until(() => !watch.linked);
  // The last frame brings 18 different holes and 18 * 5 = 90 shots, so endAnswer marks the reading
  // whole at once. abandonLiveRound leaves a whole reading alone, and the round is finished
  // without the watch.
  await link.until(isReady);
  expect(overlay().error).toBeFalsy();
});

test.each([
  ['a new one', false],
  ['one that the server knows', true],
])('the question about a round, %s, ends as soon as another one begins', async (_, isKnown) => {
  const watch = await linkedWatch();
  watch.startRound({ roundId: 1 });
  await link.until(isReady);
  if (isKnown) {
    await formGroup();
    phone.set({ golfViewRound: null });
    await reconnect(watch);
    await link.until(() => overlay().reEnterRound);
  }
  // Only the beginning of round 2 gets through. That frame alone has to close the question, since
  // no answer follows it.
  watch.cutAfter = 1;
  watch.startRound({ roundId: 2 });
  await link.until(() => !watch.linked);
  // Pressing on with the old group must open nothing: closing the question also takes back what
  // was pending.
  openPendingTeam();
  expect([asksWhoPlays(), overlay().loading, phone.golfViewRound]).toEqual([false, false, null]);
});

test('a question outlasts a link that comes and goes', async () => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  // The round is told again but breaks off. Its number equals that of lastRead and the button is
  // enabled, so announce and fail both leave the question as it stands.
  watch.cutAfter = 5;
  await reconnect(watch);
  expect([watch.linked, isReady(), overlay().loading]).toEqual([false, true, false]);
});

/** Lets requests to an address wait on the app's clock. */
function delay(path: string, milliseconds: number): void {
  // Taken before the spy is set, so that the mock can pass requests on without calling itself.
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (String(address).includes(path)) await new Promise((resolve) => setTimeout(resolve, milliseconds));
    return fetch(address, options);
  });
}

test('where the server takes its time, the golfer is asked all the same', async () => {
  const watch = await linkedWatch();
  delay('device/exists', 50_000);
  watch.startRound();
  // The server needs 50 seconds, but after SERVER_PATIENCE, 10 seconds, the round counts as
  // unknown. The late answer, which falls into the next wait, must not change the question.
  await link.pass(12_000);
  expect(isReady()).toBe(true);
  await link.pass(60_000);
  expect([isReady(), overlay().loading]).toEqual([true, false]);
});

test('a round on its way to the server is not asked about again', async () => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  delay(SYNC, 20_000);
  const formed = formGroup();
  // formGroup closes the modal only when the upload is done, 20 seconds later, so it is closed
  // here by hand.
  deviceState.set('showRoundStartKestrinModal', false);
  await reconnect(watch);
  // The watch tells the round again while its number is in underWay; beginAnswer then stops before
  // it starts a reading, and the loader keeps its heading.
  expect([asksWhoPlays(), overlay().heading]).toEqual([false, 'Loading Round Data']);
  await Promise.all([formed, link.until(() => phone.golfViewRound)]);
  await link.pass(20_000);
  expect([asksWhoPlays(), overlay().loading, uploads().length]).toEqual([false, false, 1]);
});

describe.each([
  ['a new round', false],
  ['a round that the server knows', true],
])('the question about %s', (_, isKnown) => {
  test.each([
    ['has ended', (watch: SimulatedDevice) => watch.finishRound()],
    [
      'has ended out of range',
      async (watch: SimulatedDevice) => {
        // The order matters: out of range, the watch can't tell of the end, and the app learns of
        // it only after reconnecting.
        watch.inRange = false;
        watch.finishRound();
        await reconnect(watch);
      },
    ],
    [
      'was given up out of range',
      async (watch: SimulatedDevice) => {
        watch.inRange = false;
        // Unlike a finished round, this one doesn't come as a stored round; the app has only the
        // watch's word that none runs.
        if (watch.history) watch.history.live = null;
        await reconnect(watch);
      },
    ],
  ])('is taken back when the round %s', async (_, end) => {
    const watch = await linkedWatch();
    watch.startRound();
    await link.until(isReady);
    if (isKnown) {
      await formGroup();
      phone.set({ golfViewRound: null });
      await reconnect(watch);
      await link.until(() => overlay().reEnterRound);
    }
    await end(watch);
    await link.pass(1000);
    openPendingTeam();
    expect([asksWhoPlays(), overlay().loading, phone.golfViewRound]).toEqual([false, false, null]);
  });

  test('comes back after stored rounds that the watch announces in between', async () => {
    const watch = await linkedWatch();
    const { history } = watch;
    watch.startRound();
    await link.until(isReady);
    if (isKnown) {
      await formGroup();
      await reconnect(watch);
      await link.until(() => overlay().reEnterRound);
    }
    if (history) history.stored = storedRounds('kestrin', { rounds: 1 });
    // leaveLiveRound closes a question that was open and has lookAgain ask the watch once the
    // stored rounds are read, which brings the round back.
    watch.notify('History_C', history?.announce()[0] ?? []);
    await link.until(() => history?.rounds === 0);
    await link.until(isKnown ? () => overlay().reEnterRound : isReady);
  });
});

test.each([
  ['is offline', () => phone.set({ connected: false }), 'Please connect with internet!'],
  ['meets a broken server', () => sandbox.play(`broken@${SYNC}`), 'Please try again'],
])('a yes that %s is not forgotten', async (_, happen, subText) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  // Happens after the round was read, so only the upload meets the fault.
  happen();
  await formGroup();
  expect([overlay(), asksWhoPlays()]).toEqual([expect.objectContaining({ error: true, subText }), false]);

  closeRoundMessage();
  // Closing the message brings the question back with its button enabled, so the golfer can say
  // yes again without the round being read anew.
  expect([overlay().loading, isReady()]).toEqual([false, true]);
  phone.set({ connected: true });
  sandbox.play('');
  await formGroup();
  expect(phone.golfViewRound).toMatchObject({ teamId: expect.any(String) });
  // After a successful upload the same call has no question to bring back.
  closeRoundMessage();
  expect(asksWhoPlays()).toBe(false);
});

test('a watch that begins another round and leaves keeps nobody waiting', async () => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  await formGroup();
  watch.startRound({ holesPlayed: 3 });
  await link.until(() => overlay().loading);
  // The new beginning drops the reading and the loader with it. As the watch then leaves, no
  // answer comes that could end a loader left on.
  watch.notify('History_C', watch.history?.start(1, 700_002)[0] ?? []);
  watch.inRange = false;
  // Longer than PATIENCE, 30 seconds, so a timer left running would have fired by now.
  await link.pass(60_000);
  expect([overlay().loading, asksWhoPlays()]).toEqual([false, false]);
});

test.each([
  ['fails', `broken@${SYNC}`],
  ['brings no group', `incomplete@${SYNC}`],
])('an upload that %s ends in a message that the golfer can close', async (_, situation) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  sandbox.play(situation);
  await formGroup();
  expect(overlay()).toMatchObject({ loading: true, error: true, heading: 'Round sync error' });
  expect(phone.golfViewRound).toBeNull();
});

test('a round on a course that nobody knows ends in a message too', async () => {
  // The frames come whole, but buildRound finds no course and returns undefined; fail then picks
  // the course message because the reading is whole.
  sandbox.current.world.courses = [];
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(() => overlay().error);
  expect([asksWhoPlays(), overlay().heading]).toEqual([false, 'Course fetch error']);
});

test('a round that the golf view shows is handed to it, and nothing covers it', async () => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  await formGroup();
  phone.set({ roundOpen: true });
  const shown = jest.fn();
  // Listens to every change, since a loader that shows for a moment and goes again would escape a
  // check at the end.
  const stop = deviceState.subscribe(() => overlay().loading && shown());
  watch.startRound({ holesPlayed: 5 });
  await link.until(() => phone.roundsHandedOver.length);
  stop();
  expect(phone.roundsHandedOver).toEqual([expect.objectContaining({ kestrin_round_id: 700_001 })]);
  expect(shown).not.toHaveBeenCalled();
  // The one upload is that of formGroup; with a round open in the golf view, endAnswer inserts
  // into roundStore instead of submitting.
  expect(uploads()).toHaveLength(1);
});

test('the stored rounds of the watch come first, then the one that runs', async () => {
  const watch = phone.devices.add('kestrin', { rounds: 2 });
  watch.startRound();
  link.askForDevices();
  await link.until(() => watch.history?.rounds === 0);
  await link.until(isReady);
  expect(deviceState.get('finalRoundActiveData')?.roundData[0]?.isCompleted).toBe(true);
});

test('a round that begins while stored ones are read is asked about afterwards', async () => {
  const watch = phone.devices.add('kestrin', { rounds: 2 });
  await link.askForDevices();
  await link.until(() => deviceState.get('syncLoader').loading);
  // While stored rounds are being sent, takeLiveFrame leaves this beginning to them and has
  // lookAgain ask the watch when they are done.
  watch.startRound();
  await link.until(asksWhoPlays);
  expect(watch.history?.rounds).toBe(2);
});

test.each([
  ['the server is asked about it', 'device/exists'],
  ['its course is looked up', 'igolf'],
])('a round ends with the session, also while %s', async (_, question) => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(isReady);
  await formGroup();
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation((address, options) => {
    // Logs out just before the request goes, so its answer arrives when the session is over. The
    // round is already known and would otherwise be submitted without a question; the count must
    // stay at the 1 upload from before.
    if (String(address).includes(question)) link.store.dispatch(authActions.logoutRequest());
    return fetch(address, options);
  });
  watch.startRound();
  await link.pass(60_000);
  expect([asksWhoPlays(), overlay().loading, uploads().length]).toEqual([false, false, 1]);
});

test('stored rounds that the watch announces in between hold up the one that runs, no more', async () => {
  const watch = await linkedWatch();
  const { history } = watch;
  watch.startRound();
  await link.until(asksWhoPlays);
  if (history) history.stored = storedRounds('kestrin', { rounds: 1 });
  watch.notify('History_C', history?.announce()[0] ?? []);
  await link.until(() => history?.rounds === 0);
  // The stored rounds interrupted the telling, so nothing of the live round is finished yet; it is
  // read afterwards.
  expect(deviceState.get('finalRoundActiveData')).toBeNull();
  await link.until(isReady);
});

test('a round that ends while it is told comes with the stored ones', async () => {
  const watch = await linkedWatch();
  watch.startRound();
  await link.until(asksWhoPlays);
  watch.finishRound();
  await link.until(() => watch.history?.rounds === 0);
  // Enough for lookAgain, which waits in steps of 1 second, to ask the watch and for a wrong
  // question to show.
  await link.pass(10_000);
  expect([asksWhoPlays(), overlay().loading]).toEqual([false, false]);
});

test.each([
  [1, true],
  [0, false],
])('with the switch at %d rounds are followed: %s', async (live_sync, isFollowed) => {
  const watch = await linkedWatch();
  const { id, basicSetting } = link.entry('kestrin_plus');
  updateDeviceSettings(id, { ...basicSetting, live_sync });
  watch.startRound();
  // A fixed time rather than a condition, because with the switch at 0 there is nothing to wait
  // for.
  await link.pass(20_000);
  expect(asksWhoPlays()).toBe(isFollowed);
});
