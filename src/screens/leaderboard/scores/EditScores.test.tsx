/*
 * Drives the score editor by its own buttons against a sandbox server, and compares what the
 * screen shows with what the server's world holds. Except for the last test, each begins with
 * `openThirteenth`, which signs in, connects the socket and stops at hole 13 of the second round.
 * `phone` then cuts the connection or limits the traffic, so that a score can fail, arrive
 * unanswered or be answered late. Tests about long waits switch to a fake clock only after the
 * screen has opened.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { changeHole, shownTournament } from '@sandbox/server/world/tournaments';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SocketSservice } from '@/api/SocketSservice';
import { EditScores } from '@/screens/leaderboard/scores/EditScores';
import { roundsInOrder } from '@/screens/leaderboard/standings/playerRounds';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
afterEach(() => {
  // Some tests leave the fake clock on; without this the next one would start with it, even after
  // a failure.
  jest.useRealTimers();
  SocketSservice.disconnect();
});

function cup() {
  const found = sandbox.current.world.tournaments.find((each) => each.tournament_name === 'Alder Hollow Spring Cup');
  if (!found) throw new Error('There is no cup.');
  return found;
}

/** Ada in the cup that Miles hosts; she has played 12 holes of its second round. */
function ada() {
  const { world, address } = sandbox.current;
  const member = shownTournament(world, cup(), address).members.find(({ first_name }) => first_name === 'Ada');
  if (!member) throw new Error('Ada doesn’t play in the cup.');
  // The screen expects its rounds in order, so `rounds[1]` is the second round throughout these
  // tests.
  return { ...member, rounds: roundsInOrder(member) };
}
/**
 * Read anew from the world at each call, so it gives what the server holds at that moment; index
 * 12 is hole 13.
 */
const thirteenth = () => ada().rounds[1]?.hole_data?.[12];

/** Opens her second round, at the first hole that she hasn't played. */
async function openThirteenth() {
  const { store, token } = await signedInStore(sandbox);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  openScreen({ EditScores }, store, { data: ada(), currentRound: 1 });
  // The name has to match in full, so this also shows that the hole isn't saved yet: its tab would
  // be "Hole 13, saved".
  fireEvent.press(hole('Hole 13'));
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const hole = (name: string) => screen.getByRole('tab', { name });
/**
 * Gives the whole label with its value, such as "SCORE, 5". The pattern is tied to both ends, so
 * the button "More, SCORE" doesn't match.
 */
const figure = (name: string) => screen.getByLabelText(new RegExp(`^${name}, \\d+$`)).props['aria-label'];

/**
 * `from` is the field's full name: "Round, Round 2" with a round chosen, plain "Round" without
 * one.
 */
async function chooseRound(from: string, to: string) {
  press(from);
  fireEvent.press(await screen.findByRole('radio', { name: to }));
  await waitFor(() => expect(screen.queryByRole('radio', { name: to })).toBeNull());
}

test('a hole comes back as it was saved; one that could not be sent keeps what was entered and gets no mark', async () => {
  await openThirteenth();
  for (const group of ['HOLES', 'DRIVE']) screen.getByLabelText(group);
  press('More, SCORE');
  // Zero is the figure that a reopened hole could lose: `opened` replaces 0 putts by one less than
  // the strokes unless they are marked as given.
  while (figure('PUTTS') !== 'PUTTS, 0') press('Fewer, PUTTS');
  const score = figure('SCORE');

  phone.set({ connected: false });
  await press('SAVE SCORES');
  expect(toasts()).toEqual(['Please connect with internet!']);
  // The tab still goes by its bare name, without ", saved": that is the missing mark.
  expect(hole('Hole 13')).toBeSelected();
  expect(figure('SCORE')).toBe(score);

  phone.set({ connected: true });
  // Nothing calls `connect` again here; the socket comes back by itself once the phone has a
  // connection.
  await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  press('SAVE SCORES');
  await screen.findByText('SCORE SAVED SUCCESSFULLY');
  expect(thirteenth()).toMatchObject({ isCompleted: true, putts: 0 });
  fireEvent.press(hole('Hole 14'));
  fireEvent.press(hole('Hole 13, saved'));
  expect([figure('SCORE'), figure('PUTTS')]).toEqual([score, 'PUTTS, 0']);

  // Going to another round and back must not lose the putts of 0 either.
  await chooseRound('Round, Round 2', 'Round 1');
  await chooseRound('Round, Round 1', 'Round 2');
  fireEvent.press(hole('Hole 13, saved'));
  expect([figure('SCORE'), figure('PUTTS')]).toEqual([score, 'PUTTS, 0']);
});

test('what the host leaves alone follows the player, who scores meanwhile', async () => {
  await openThirteenth();
  // Only the putts are touched, so they alone should withstand what the player enters next.
  press('Fewer, PUTTS');
  const putts = figure('PUTTS');
  const { world, tell } = sandbox.current;
  const enter = (changes: object) =>
    changeHole({ world, tell }, cup(), ada().rounds[1]?._id ?? '', 13, (now) => ({ ...now, ...changes }));
  act(() => enter({ strokes: 8, putts: 5, fairwayLeft: 1, isCompleted: true }));
  // The strokes follow the player to 8, while the host's putts stand against the 5 that came with
  // them.
  await waitFor(() => expect([figure('SCORE'), figure('PUTTS')]).toEqual(['SCORE, 8', putts]));
  press('SAVE SCORES');
  await screen.findByText('SCORE SAVED SUCCESSFULLY');
  expect(thirteenth()).toMatchObject({ strokes: 8, putts: Number(putts.at(-1)), fairwayLeft: 1 });
  // After saving, the host has no change left to hold, so now the putts follow as well.
  act(() => enter({ strokes: 9, putts: 6 }));
  await waitFor(() => expect([figure('SCORE'), figure('PUTTS')]).toEqual(['SCORE, 9', 'PUTTS, 6']));
});

test('a leaderboard that was on its way when a score came takes nothing back', async () => {
  await openThirteenth();
  // Kept before the spy takes its place; the mock would otherwise call itself.
  const { fetch } = globalThis;
  let answered = false;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    // The answer is fetched first and held back while a score is entered and saved, so it is older
    // than that score when the app gets it.
    const answer = await fetch(...request);
    press('More, SCORE');
    press('SAVE SCORES');
    await waitFor(() => expect(hole('Hole 13, saved')).toBeSelected());
    answered = true;
    return answer;
  });
  // Read before the mock presses "More, SCORE", hence the one added.
  const score = Number(figure('SCORE').match(/\d+/)?.[0]) + 1;
  SocketSservice.connect(SocketSservice.Token ?? '');
  await waitFor(() => expect(answered).toBe(true));
  // Leaves time for the old answer to reach the screen; the checks below could otherwise pass
  // before it did.
  await act(() => wait(100));
  expect(hole('Hole 13, saved')).toBeSelected();
  expect(figure('SCORE')).toBe(`SCORE, ${score}`);
});

/** Waits on the fake clock for what comes through the network, which is real. */
async function until(isMet: () => unknown) {
  // The network needs the pause of 5 ms and the app's timers need the clock moved by 50 ms, so
  // each try does both. After 2001 tries, about 100 seconds on the fake clock, it gives up.
  for (let tries = 0; !isMet(); tries++) {
    if (tries > 2000) throw new Error('It never came');
    await act(() => Promise.all([wait(5), jest.advanceTimersByTimeAsync(50)]));
  }
}

// With "none" the score doesn't get out at first; with "outgoing" it reaches the server but the
// answer doesn't come back.
test.each(['none', 'outgoing'] as const)(
  'a score that is corrected in a dead spot counts as saved once the server says so, with the traffic "%s"',
  async (traffic) => {
    await openThirteenth();
    press('More, SCORE');
    phone.set({ traffic });
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
    await act(async () => press('SAVE SCORES'));
    await act(() => jest.advanceTimersByTimeAsync(12_000));
    // After 12 seconds without an answer the score is neither given up nor told as saved, and it
    // can't be sent a second time.
    expect(screen.getByRole('button', { name: 'SAVE SCORES' })).toBeDisabled();
    expect(screen.queryByText('SCORE SAVED SUCCESSFULLY')).toBeNull();
    phone.set({ traffic: 'all' });
    await until(() => screen.queryByText('SCORE SAVED SUCCESSFULLY'));
    expect([thirteenth()?.isCompleted, toasts()]).toEqual([true, []]);
  },
);

test('the host is told of a score that is lost, and can save it again', async () => {
  await openThirteenth();
  press('More, SCORE');
  const score = figure('SCORE');
  phone.set({ traffic: 'none' });
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
  await act(async () => press('SAVE SCORES'));
  // The connection ends, and with it what was on its way.
  phone.set({ connected: false });
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(toasts()).toEqual(['HOLE 13. No answer came: it may not have arrived. Please try again.']);
  // The server has nothing, but the screen keeps what was entered, so pressing save again is
  // enough.
  expect([thirteenth()?.isCompleted, figure('SCORE')]).toEqual([false, score]);

  phone.set({ connected: true, traffic: 'all' });
  await until(() => SocketSservice.isConnected);
  await act(async () => press('SAVE SCORES'));
  await until(() => screen.queryByText('SCORE SAVED SUCCESSFULLY'));
  expect(thirteenth()).toMatchObject({ strokes: Number(score.match(/\d+/)?.[0]), isCompleted: true });
});

test('a score that the next connection shows to be saved is not told as lost', async () => {
  await openThirteenth();
  press('More, SCORE');
  phone.set({ traffic: 'outgoing' });
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
  await act(async () => press('SAVE SCORES'));
  // The connection may end only after the server has the score; cut earlier, this would be the
  // lost score of the test above.
  await until(() => thirteenth()?.isCompleted);
  phone.set({ connected: false });
  phone.set({ connected: true, traffic: 'all' });
  await until(() => screen.queryByRole('tab', { name: 'Hole 13, saved' }));
  // The same minute after which the test above was told of a loss.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(toasts()).toEqual([]);
});

test('a player without the chosen round has nothing to correct in it, and a later round keeps its number', async () => {
  const { store } = await signedInStore(sandbox);
  // Without the first round, the second moves to place 0, and `currentRound: 1` points past the
  // end.
  const { rounds, ...member } = ada();
  openScreen({ EditScores }, store, { data: { ...member, rounds: rounds.slice(1) }, currentRound: 1 });
  expect(screen.getByRole('button', { name: 'SAVE SCORES' })).toBeDisabled();
  expect(screen.queryAllByRole('tab')).toEqual([]);
  await chooseRound('Round', 'Round 2');
  expect(hole('Hole 1, saved')).toBeSelected();
});
