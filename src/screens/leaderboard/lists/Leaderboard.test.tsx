/*
 * Tests the page of all leaderboards with a real store and a sandbox server: which tab shows,
 * which lists are asked for and when, what a missing connection does, and how an invitation is
 * accepted. Most tests sign a golfer in, open the page and then change one thing, such as the
 * connection, the location or the order of the answers. Expectations look at the screen, the
 * toasts, the requests the server received and the store.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Routes } from '@/core/navigation';
import { deviceState } from '@/device/deviceState';
import { Leaderboard } from '@/screens/leaderboard/lists/Leaderboard';
import { listRequests, tabAfter } from '@/screens/leaderboard/lists/leaderboardTabs';
import { openScreen } from '@/screens/screenForTests';
import { leaderboardActions } from '@/store/leaderboard/slice';

const sandbox = sandboxForTests();
const here = { latitude: 39.78, longitude: -89.65 };
const press = (role: 'button' | 'tab', name: string | RegExp) => fireEvent.press(screen.getByRole(role, { name }));

/**
 * The default golfer is read at each call, so it belongs to the world of the test that is running.
 */
async function open(golfer = sandbox.current.world.regular, params?: Routes['Leaderboard']) {
  const { store } = await signedInStore(sandbox, golfer);
  // Set before the page opens, because without a location the section asks for the golfer's own
  // list alone.
  deviceState.set('lastLocation', here as never);
  const page = openScreen({ Leaderboard }, store, params);
  // The tab depends on which lists have entries, so the tests begin once these requests have ended
  // and the tabs have settled.
  await act(() => untilEnded(store, leaderboardActions.inPlayListRequest.type));
  await act(() => untilEnded(store, leaderboardActions.myLeaderBoardListRequest.type));
  await act(() => untilEnded(store, leaderboardActions.upComingListRequest.type));
  return { store, page };
}

// Each row gives the tab wanted, the number of own leaderboards, the number in play and the tab
// that results. With no own ones and two in play, "myLeaderboard" gives way to "inPlay"; with
// neither, to "upcoming".
test.each([
  ['upcoming', 1, 0, 'myLeaderboard'],
  ['myLeaderboard', 0, 2, 'inPlay'],
  ['myLeaderboard', 0, 0, 'upcoming'],
  ['recentlyPlayed', 1, 1, 'recentlyPlayed'],
] as const)('who wants %s, with %i own and %i in play, sees %s', (wanted, own, inPlay, next) => {
  expect(tabAfter(wanted, own, inPlay)).toBe(next);
});

test.each([
  ['inPlay', 'myLeaderboard'],
  ['myLeaderboard', 'inPlay'],
] as const)('the golfer’s own leaderboards show first, whether the lists come as %s, %s', async (...tabs) => {
  const { store } = await open();
  // Empties the lists again, so they can come back in a chosen order. With no own leaderboards and
  // none in play, the page falls back to Upcoming.
  act(() => void store.dispatch(leaderboardActions.leaderboardStateClear()));
  expect(screen.getByRole('tab', { name: 'Upcoming' })).toBeSelected();
  for (const tab of tabs) {
    // Each request ends before the next is sent, which makes the order in the table the order of
    // arrival. If those in play come first, their tab may show for a while, but the wish for the
    // own ones is kept and wins once they arrive.
    const request = listRequests[tab](here);
    act(() => void store.dispatch(request));
    await act(() => untilEnded(store, request.type));
  }
  expect(screen.getByRole('tab', { name: 'My Leaderboard' })).toBeSelected();
});

test('a list says that it is empty once the server has answered, also where the golfer isn’t known to be', async () => {
  sandbox.current.world.tournaments = [];
  const { store } = await signedInStore(sandbox);
  sandbox.play('late@tournament/my/leaderboard');
  openScreen({ Leaderboard }, store);
  // Waiting for the loading sign first proves that the empty text is absent while the answer is
  // outstanding, and not just before the page has drawn.
  await screen.findByLabelText('Loading');
  expect(screen.queryByText('No Record Found')).toBeNull();
  // The late answer needs more than the usual second of waiting.
  await screen.findByText('No Record Found', {}, { timeout: 5000 });
});

test('until it is known where the golfer is, only the own leaderboards are asked for, and what the golfer taps', async () => {
  const { store } = await signedInStore(sandbox, golfers().priya);
  // Collects the bodies of the list requests in the order they reached the server, so that slices
  // of it tell what was asked since an earlier step.
  const asked = () =>
    sandbox.current.requests.flatMap(({ path, body }) => (path === '/api/tournament/my/leaderboard' ? [body] : []));
  openScreen({ Leaderboard }, store);
  await screen.findByText('No Record Found');
  // The page has fallen back to Upcoming here, although that list hasn't been asked for yet.
  expect(asked()).toEqual([{ type: 'individual' }]);

  press('tab', 'Upcoming');
  // The tap starts a load, and an empty list shows as loading until that has ended.
  expect(screen.queryByText('No Record Found')).toBeNull();
  await screen.findByRole('button', { name: 'ACCEPT' });
  expect(asked().slice(1)).toEqual([{ type: 'upcoming' }]);

  act(() => deviceState.set('lastLocation', here as never));
  await screen.findByRole('tab', { name: 'In Play' });
  // A known location makes the section load its four lists afresh: the two requests so far and
  // four more make six.
  await waitFor(() => expect(asked()).toHaveLength(6));
  const placed = ['inplay', 'recentplay', 'upcoming'].map((type) => ({ type, ...here }));
  // The order among the four doesn't matter. The golfer's own list is asked for without a place,
  // the other three with one.
  expect(asked().slice(2)).toEqual(expect.arrayContaining([{ type: 'individual' }, ...placed]));
});

test('a tap on a tab says so where the connection is missing', async () => {
  await open();
  phone.set({ connected: false });
  press('tab', 'Upcoming');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
});

test('a golfer who opens the page without a connection hears of it', async () => {
  const { store } = await signedInStore(sandbox);
  phone.set({ connected: false });
  openScreen({ Leaderboard }, store);
  await screen.findByText('No Record Found');
  // Exactly one message: the page checks the connection, while the section loads its lists without
  // a word. The empty text shows as well, because a failed load also counts as ended.
  expect(toasts()).toEqual(['Please connect with internet!']);
});

test('an invitation is accepted once there is a connection, and the list follows', async () => {
  const { priya } = golfers();
  const { store } = await open(priya);
  press('tab', 'Upcoming');
  phone.set({ connected: false });
  press('button', 'ACCEPT');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  phone.set({ connected: true });
  // The button is disabled while an answer is under way, so the second press has to wait until the
  // first attempt has given it back.
  await waitFor(() => expect(screen.getByRole('button', { name: 'ACCEPT' })).toBeEnabled());
  press('button', 'ACCEPT');
  // Checked right after the press, before anything is awaited: a second tap must find the button
  // already disabled.
  expect(screen.getByRole('button', { name: 'ACCEPT' })).toBeDisabled();
  await waitFor(() => expect(screen.queryByRole('button', { name: 'ACCEPT' })).toBeNull());
  // The button's absence alone wouldn't prove the acceptance, so the reloaded list in the store is
  // searched for the golfer's own entry.
  const planned = store
    .getState()
    .LeaderboardReducer.upcomingListRes.find(({ tournament_name }) => /Friends/.test(tournament_name));
  expect(planned?.members.find(({ _id }) => _id === priya.profile._id)?.has_accepted).toBe(true);
});

test('who comes back before the answer finds the invitation being accepted', async () => {
  const { priya } = golfers();
  const { store } = await open(priya);
  press('tab', 'Upcoming');
  sandbox.play('late@tournament/upcoming');
  press('button', 'ACCEPT');
  // Leaving before the request has reached the server would test another case, so the page is
  // closed only after the server has seen it.
  await waitFor(() => expect(sandbox.current.requests.some(({ path }) => path.includes('acceptance'))).toBe(true));
  screen.unmount();

  openScreen({ Leaderboard }, store);
  press('tab', 'Upcoming');
  const accept = screen.getByRole('button', { name: 'ACCEPT' });
  // The page was mounted anew, so the knowledge that an answer is under way can't live in the
  // component that was pressed.
  expect(accept).toBeDisabled();
  await waitFor(() => expect(accept).not.toBeOnTheScreen(), { timeout: 5000 });
});

test('other hosts’ leaderboards nearby don’t become the golfer’s own', async () => {
  const { ada } = golfers();
  const { store } = await open(ada);
  // The search nearby fills the same list in the store as the golfer's own leaderboards; the
  // section tells them apart by their host.
  act(() => void store.dispatch(leaderboardActions.myLeaderBoardListRequest({ type: 'nearby', ...here })));
  await act(() => untilEnded(store, leaderboardActions.myLeaderBoardListRequest.type));
  // Makes sure that something did come; with an empty list the missing tab below would prove
  // nothing.
  expect(store.getState().LeaderboardReducer.myLeaderBoardRes).not.toEqual([]);
  expect(screen.queryByRole('tab', { name: 'My Leaderboard' })).toBeNull();
});

/**
 * Has to be called inside a test, as it reads the current world. An unknown name throws at once
 * and doesn't surface later as an undefined golfer.
 */
function golfers() {
  const named = (name: string) => {
    const golfer = [...sandbox.current.world.golfers.values()].find(({ profile }) => profile.first_name === name);
    if (!golfer) throw new Error(`There is no ${name}.`);
    return golfer;
  };
  return { ada: named('Ada'), priya: named('Priya') };
}
