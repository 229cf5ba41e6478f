/*
 * Runs the page of a saved round against a sandboxed server and phone, from the first load to
 * posting, deleting and leaving. Each test goes through `open`, which signs in, picks a round of
 * the sandbox's golfer and waits for the request for its details to end. After that the tests
 * press buttons by their accessible names and look at the screen, the toasts, the open pages or
 * the sandbox's own records.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { run } from '@/core/run';
import { openScreen } from '@/screens/screenForTests';
import { SummaryStats } from '@/screens/stats/round/SummaryStats';
import type { GolfRound } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();

const button = (name: string | RegExp) => screen.findByRole('button', { name });
/**
 * Unlike `button`, this doesn't wait: the button must be on the screen already, or the query
 * throws.
 */
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

/**
 * Takes the first round that fits `wanted`. The record returned is the sandbox's own object, so a
 * test can change it or look for it by identity.
 */
async function open(wanted: (round: GolfRound) => boolean, direct = false) {
  const { store } = await signedInStore(sandbox);
  const round = sandbox.current.world.regular.rounds.find(wanted);
  if (!round) throw new Error('The golfer has no such round');
  const page = openScreen({ SummaryStats }, store, { rounndId: round._id, direct });
  // Before the request has ended there are no holes to press, and the tests query them right away.
  await act(() => untilEnded(store, masterActions.roundDetailsRequest.type));
  return { store, round, page };
}

/**
 * Handicap wanted, not yet synced and without an error: the posting test needs a round whose
 * button is still there to press.
 */
const isPlain = (round: GolfRound) => round.hdcp_required && !round.hdcp_sync && !round.hdcp_error;

test('half a round shows with its own figures, and a hole of it opens with all that the round has', async () => {
  const { round } = await open(isPlain);
  fireEvent.press(screen.getByRole('tab', { name: 'BACK 9' }));
  // Index 9 is the tenth hole, so the sum leaves out the front nine.
  const strokes = round.roundData.slice(9).reduce((sum, hole) => sum + hole.strokes, 0);
  expect(screen.getByLabelText(new RegExp(`^PAR \\d+, SCORE ${strokes}, FAIRWAY`))).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^HOLE 9,/ })).toBeNull();
  press(/^HOLE 12,/);
  // Only nine holes are listed, yet the golf view is given all 18 tee lengths.
  expect(phone.golfView.launch).toMatchObject({
    kind: 'history',
    round: { hole: 12, roundId: round._id, tee: { yards: { length: 18 } } },
  });
});

test('what was corrected in the golf view shows; a reload that fails takes nothing away', async () => {
  const { store, round } = await open(isPlain);
  const id = run.get('rounndId') ?? '';
  expect(id).toBe(round._id);
  // Changes the record on the server's side only; the page learns of it through the reload that
  // follows.
  Object.assign(round.roundData[0] ?? {}, { strokes: 9 });
  act(() => void store.dispatch(masterActions.roundDetailsRequest(id)));
  // The comma after the number keeps holes 10 to 18 from matching.
  await button(/^HOLE 1, PAR 4, SCORE 9/);

  // This reload fails, and the 9 must still be shown afterwards, because a failure closes only a
  // page without a round.
  phone.set({ connected: false });
  act(() => void store.dispatch(masterActions.roundDetailsRequest(id)));
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  await button(/^HOLE 1, PAR 4, SCORE 9/);
});

test('a round that can not be loaded closes the page', async () => {
  // Must come before `open`, so that the very first load is refused while the page is still empty.
  sandbox.play('refuse@user-golf-round');
  const { page } = await open(isPlain);
  await waitFor(() => expect(page.pages()).toEqual([]));
});

test('posting needs the connection, and tells what the handicap service made of the round', async () => {
  await open(isPlain);
  phone.set({ connected: false });
  press('POST SCORE TO USGA®');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  phone.set({ connected: true });
  press('POST SCORE TO USGA®');
  expect(await screen.findByText('SCORE POSTED TO USGA®')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'POST SCORE TO USGA®' })).toBeNull();
});

test('the holes of a round on two courses show their shots instead of opening', async () => {
  await open(({ isCombine }) => isCombine);
  // Kept for a comparison by identity at the end, which holds whatever was launched before.
  const launched = phone.golfView.launch;
  press(/^HOLE 2,/);
  expect(toasts()).toEqual(["You can't update combine round data."]);
  expect(screen.getByText('All Shots')).toBeOnTheScreen();
  // The second press on the same hole folds its shots away again.
  press(/^HOLE 2,/);
  expect(screen.queryByText('All Shots')).toBeNull();
  expect(phone.golfView.launch).toBe(launched);
});

test("a leaderboard's round can be neither corrected nor deleted", async () => {
  await open(({ is_tournament }) => is_tournament);
  expect(screen.getByLabelText(/^HOLE 1,.*PUTTS -$/)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^HOLE|DELETE/ })).toBeNull();
  expect(screen.queryByText('AVERAGE FAIRWAYS')).toBeNull();
});

test('a deleted round is gone, and the summary from which it was opened loads anew', async () => {
  const { page, round } = await open(isPlain);
  // Set after opening, as the page resets this flag when it goes; the deletion reads it to decide
  // whether to load the summary.
  run.set('refreshSummery', true);
  press('DELETE ROUND');
  act(() => phone.answerAlert('YES'));
  await waitFor(() => expect(page.pages()).toEqual([]));
  expect(sandbox.current.world.regular.rounds).not.toContain(round);
  await waitFor(() =>
    expect(sandbox.current.requests.map(({ path }) => path)).toContain('/api/user-golf-round/summary'),
  );
});

// An ordinary way back just closes the page, while `direct` pops to the summary, which is then the
// one page left.
test.each([
  [false, []],
  [true, [['Summary']]],
])('the way back from a round that has just ended (%p) leads home', async (direct, pages) => {
  const { page } = await open(isPlain, direct);
  press('BACK');
  expect(page.pages()).toEqual(pages);
});
