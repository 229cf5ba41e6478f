/*
 * Opens the whole Summary page for a guest and follows paused rounds, reports of the golf view,
 * requests and the list of rounds. Each test first arranges the phone or the sandbox's world, as
 * the page reads both when it opens, and then calls openHome. The guest it returns is the server's
 * own record, so tests can check there what a press has really changed. cover and uncover lay
 * another page over the home and take it away, which tests what waits for the golfer's return and
 * what is loaded again.
 */
import { phone } from '@sandbox/phone';
import type { Circumstances } from '@sandbox/phone/situations';
import { newNotification } from '@sandbox/server/world/notifications';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Routes } from '@/core/navigation';
import { run } from '@/core/run';
import type { GolfViewAction, GolfViewReport } from '@/native/golfView/reports';
import { Summary } from '@/screens/home/Summary';
import { openScreen } from '@/screens/screenForTests';
import type { GolfRound } from '@/store/master/records';

const sandbox = sandboxForTests();
/**
 * A string has to match the whole name, capitals included: the banner's "End Round" is found as
 * "END ROUND".
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const show = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
/**
 * Compares the whole path, so a call to a longer path below it doesn't count.
 */
const sent = (path: string) => sandbox.current.requests.filter((request) => request.path === `/api/${path}`);

/** Gil's home. */
async function openHome(params?: Routes['Summary']) {
  const { guest } = sandbox.current.world;
  const { store } = await signedInStore(sandbox, guest);
  const home = openScreen({ Summary }, store, params, true);
  // Waits until the page has asked for its notifications, once and no more, before a test acts.
  await waitFor(() => expect(sent('notification/view/')).toHaveLength(1));
  return { guest, store, ...home };
}

test('a paused round alone can be ended; its statistics wait for a guest who looks at something else', async () => {
  phone.set({ pausedRound: { holes: 18 } });
  const { guest, pages, cover, uncover } = await openHome();
  await screen.findByText('ROUND IN PROGRESS...');
  press('END ROUND');
  // Covers the home while the round is still being ended, so the end comes when the guest looks at
  // something else.
  cover();
  await waitFor(() => expect(guest.rounds.some(({ isRoundComplete }) => isRoundComplete)).toBe(true));
  // Gives a page that opens too early the time to do so; without the pause the next check could
  // pass before it appears.
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(pages()).toEqual([['Summary'], ['cover']]);
  uncover();
  await waitFor(() => expect(pages()).toHaveLength(2));
  // Opened only now that the home is in front again, with the id of the round that the server has
  // ended.
  expect(pages()[1]).toEqual(['SummaryStats', { rounndId: guest.rounds[0]?._id, direct: true }]);
  expect(screen.queryByText('ROUND IN PROGRESS...')).toBeNull();
});

test('a paused round of a group can only go on', async () => {
  phone.set({ pausedRound: { holes: 9, inGroup: true } });
  await openHome();
  await screen.findByText('GAME IN PROGRESS...');
  expect(screen.queryByRole('button', { name: 'END ROUND' })).toBeNull();
  // Resuming has to launch the golf view for a team, not for a single golfer.
  press('RESUME GAME');
  await waitFor(() => expect(phone.golfView.launch?.kind).toBe('team'));
});

// An ended round leads to its statistics if it has an id, and home if it has none. The last two
// rows are wishes that leave a guest on the home page.
test.each<[Circumstances['os'], GolfViewReport, object, unknown[]]>([
  [
    'ios',
    'roundEndedWithStatistics',
    { roundId: 'R', toast: 'Well played' },
    ['SummaryStats', { rounndId: 'R', direct: true }],
  ],
  ['ios', 'roundEndedWithStatistics', { toast: 'Well played' }, ['Summary']],
  ['android', 'roundEnded', { roundId: 'R' }, ['SummaryStats', { rounndId: 'R', direct: true }]],
  ['android', 'pairingWanted', {}, ['Summary']],
  ['android', 'notificationsWanted', {}, ['Summary']],
])('on %s the golf view reports %s %j, which leads a guest to %j', async (os, name, fields, page) => {
  phone.set({ os });
  const { pages } = await openHome();
  act(() => phone.actInGolfView({ name, ...fields } as GolfViewAction));
  // Only as many parts of the page are compared as the row names, so a lone 'Summary' leaves its
  // parameters open. A toast is expected just where the report carries one.
  await waitFor(() =>
    expect([pages().at(-1)?.slice(0, page.length), toasts()]).toEqual([page, 'toast' in fields ? ['Well played'] : []]),
  );
  screen.unmount();
});

test('a link to a tournament is dropped without a word', async () => {
  // The code is given both here and as a parameter of the page, and neither may lead to a request.
  run.set('tournament_inv', 'AB12-1');
  await openHome({ code: 'AB12-1' });
  await waitFor(() => expect(run.get('tournament_inv')).toBeNull());
  // Checked after the code has been cleared, when the page has dealt with the link.
  expect([toasts(), sent('team/invite/code')]).toEqual([[], []]);
});

test('requests are listed until the golfer deletes them', async () => {
  const { guest } = sandbox.current.world;
  // Added before the home opens, so that the first list holds it already.
  guest.notifications.push(newNotification({ notification_type: 'link', title: 'Welcome to the club' }));
  await openHome();
  await screen.findByText('Welcome to the club');
  press('Delete, Welcome to the club');
  await screen.findByText('No Request Found');
});

test('a guest deletes a round once it is over; a list that fails is empty until the next one comes', async () => {
  const { guest } = sandbox.current.world;
  // The server's own object, not a copy: changing it later in the test changes what the next list
  // says.
  const round = guest.rounds[0] as GolfRound;
  Object.assign(round, { is_group: true, game_over: false });
  const { cover, uncover } = await openHome();
  show('MY ROUNDS');
  // Kept for later, since the same button has to be found again once the list has come back.
  const name = await waitFor(() => screen.getByLabelText(/^DELETE ROUND/).props.accessibilityLabel as string);
  press(name);
  // A group's round that isn't over is refused with a toast, before the guest is asked anything.
  expect([toasts(), phone.alerts]).toEqual([['Round is still in progress'], []]);

  sandbox.play('refuse@user-golf-round/list');
  // Coming back to the page loads the list again, and this time it is refused.
  cover();
  uncover();
  await screen.findByText('No Round Found');
  sandbox.play('');
  // game_over is still false, so it is leaving the group that makes the round one that can be
  // deleted.
  round.is_group = false;
  cover();
  uncover();
  await screen.findByLabelText(name);
  press(name);
  // Nothing is deleted until the guest has said yes to the alert.
  phone.answerAlert('YES');
  await screen.findByText('No Round Found');
  // The round is gone from the server as well, not just from the list on the page.
  expect(guest.rounds).toEqual([]);
});
