/*
 * Runs the notifications page against a simulated server and phone, and checks both what shows and
 * what reaches the two. A helper seeds the golfer's list, signs in, opens the page and waits until
 * loading is over. The tests then press buttons by their accessible name. They cover answers to
 * friends, lost replies, where each type leads, tournaments, and a phone without connection or
 * coverage.
 */
import { phone } from '@sandbox/phone';
import { friendsOf } from '@sandbox/server/world/friendships';
import { type News, newNotification } from '@sandbox/server/world/notifications';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { deviceState } from '@/device/deviceState';
import { Notifications } from '@/screens/home/notifications/Notifications';
import { openScreen } from '@/screens/screenForTests';
import { invitations } from '@/social/invitations/invitations';
import { entry } from '@/social/joining/entry';
import type { AppNotification } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

const sandbox = sandboxForTests();
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Matches by the start of the path, so a query or an id behind it still counts.
 */
const sent = (path: string) => sandbox.current.requests.filter((request) => request.path.startsWith(`/api/${path}`));

/** Miles's list, with only these entries if there are any. */
async function open(news?: News[], profile: object = {}) {
  // The server's data is changed before signing in, so that the first load already carries it.
  const { regular } = sandbox.current.world;
  Object.assign(regular.profile, profile);
  if (news) regular.notifications = news.map(newNotification);
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Notifications }, store);
  // The list has to be requested twice and the store's request to have ended before a test goes
  // on; an answer still on its way could otherwise undo what a press has just changed.
  await waitFor(() => expect(sent('notification/list')).toHaveLength(2));
  await act(() => untilEnded(store, friendsActions.notificationRequest.type));
  return { golfer: regular, store, ...page };
}

type Data = AppNotification['notification_data'];
/**
 * The rest is spread last, so it can replace the title as well as add fields such as isRead.
 */
const news = (notification_type: string, notification_data: Data = {}, rest: Partial<AppNotification> = {}): News => ({
  notification_type,
  title: 'News',
  notification_data,
  ...rest,
});

// Uses the list that the sandbox comes with, since open gets no entries.
test('one friend is accepted, another declined after a question, and all is cleared', async () => {
  const { golfer } = await open();
  const names = () => friendsOf(sandbox.current.world, golfer).map(({ profile }) => profile.first_name);
  fireEvent.press(screen.getAllByRole('button', { name: 'ACCEPT' })[0] as never);
  // Two requests are there at first; the accepted one loses its buttons, which leaves one.
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'ACCEPT' })).toHaveLength(1));
  // The first round ends with no and must send nothing: the single decline request expected below
  // comes from the second round alone.
  press('DECLINE');
  press('NO');
  press('DECLINE');
  press('YES');
  await waitFor(() => expect(sent('friend/request/decline')).toHaveLength(1));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'DECLINE' })).toBeNull());
  // Checked in the server's own data, not only on the screen.
  expect([names().includes('Yuki'), names().includes('Lena')]).toEqual([true, false]);
  fireEvent.press(await screen.findByRole('button', { name: 'CLEAR ALL' }));
  await screen.findByText('No Notification Found');
  expect(screen.queryByRole('button', { name: 'CLEAR ALL' })).toBeNull();
});

// Each row is a sequence of presses, because declining takes a second one in the box. The pattern
// finds the swipe button, whose label starts with the word for delete and goes on with the title.
test.each([['ACCEPT'], ['DECLINE', 'YES'], ['Not Now'], [/^delete/i]])(
  'what the server has already leaves the list when it is pressed again: %s',
  async (...buttons) => {
    const friend = news('friend_request_received', { friend_id: 'F' });
    const { golfer } = await open([
      buttons[0] === 'Not Now' ? news('round_request_received', { team_id: 'T' }) : friend,
    ]);
    // Only the answer got lost.
    golfer.notifications = [];
    // The server no longer knows the entry while the page still shows it, so each press acts on
    // something already gone.
    for (const button of buttons) press(button);
    await screen.findByText('No Notification Found');
  },
);

const page = 'https://shop.corvane.example';
const app = 'itms-apps://store.example/app/id1';
const read = { isRead: true };

// The last column names only what differs from the usual outcome, in which nothing opens and the
// notification becomes read. An empty object therefore still demands that it was read.
test.each<[string, News, string | RegExp, object]>([
  ['a link', news('link', { link_ios: page }), /^News/, { opened: [page] }],
  ['an app', news('link', { link_ios: app }), /^News/, { opened: [app] }],
  ['a link that was read', news('link', { link_ios: page }, read), /^News/, { opened: [page] }],
  ["the other phone's link", news('link', { link_ios: 'undefind', link_android: page }), /^News/, {}],
  ['a page', news('screen', { screen: 'Friends' }), /^News/, { page: ['Friends'] }],
  ['a page that the app lacks', news('screen', { screen: 'Nowhere' }), /^News/, {}],
  ['an invitation', news('round_request_received', { team_id: 'T' }), 'JOIN', { invitation: 'T', isRead: false }],
  ['an invitation for later', news('round_request_received', { team_id: 'T' }), 'Not Now', {}],
  ['a round', news('round_request_received', { team_id: 'T' }, read), 'View', { round: 'T' }],
  ['a report', news('post_round_notification', { round_id: 'R' }), 'SEND TO ME', { isRead: false, mails: 1 }],
  [
    'a report to look at',
    news('post_round_notification', { round_id: 'R', view_now: true }),
    'view now',
    { opened: [expect.stringMatching(/post-round$/)], isRead: false },
  ],
  ['an offer', news('promo_notification'), 'YES, PLEASE!', {}],
  ['any other', news('new_in_this_year'), /^News/, {}],
])('%s leads where it says', async (_, notification, button, expected) => {
  // Set before the page opens, as the link entries differ by platform.
  phone.set({ os: 'ios' });
  const { golfer, pages } = await open([notification]);
  press(button);
  // All effects are compared at once, so a press that does the right thing and something else
  // besides fails too. The comparison is repeated until it holds, since requests take a while.
  await waitFor(() =>
    expect({
      opened: phone.opened,
      page: pages()[1],
      invitation: invitations.get('teeingUpID'),
      round: phone.golfViewRound?.teamId,
      mails: sent('user-golf-round/post/round/mail').length,
      isRead: golfer.notifications[0]?.isRead,
    }).toEqual({
      opened: [],
      page: undefined,
      invitation: null,
      round: undefined,
      mails: 0,
      isRead: true,
      ...expected,
    }),
  );
});

test('a page of the first sign-in that a notification opens leads back home', async () => {
  // No profile or platform needs setting here; the page is opened by name.
  const { store } = await open([news('screen', { screen: 'ProtectYourProduct' })]);
  press(/^News/);
  // Read directly after the press: the mark must be set at once and not after a request.
  expect(store.getState().ProfileReducer.fromEdit).toBe(true);
});

// Without an id in the data no button is built, which makes even an unread question pressable.
test.each(['round_request_received', 'friend_request_received', 'post_round_notification'])(
  'a %s that names nothing has no buttons, and is read with a tap',
  async (type) => {
    const { golfer } = await open([news(type)]);
    expect(screen.queryByRole('button', { name: /^(JOIN|ACCEPT|SEND TO ME)$/ })).toBeNull();
    press(/^News/);
    await waitFor(() => expect(golfer.notifications[0]?.isRead).toBe(true));
    // Being read, it has nowhere to lead, so the text stops being a button.
    await waitFor(() => expect(screen.queryByRole('button', { name: /^News/ })).toBeNull());
  },
);

// From the first text the eight characters AB12CD34 are taken, not the whole word of ten; a text
// without a code gives an empty string.
test.each([
  ['Your code is AB12CD34EF.', 'AB12CD34'],
  ['Ask at the desk.', ''],
])('a tournament that starts is joined from the page below: "%s"', async (description, code) => {
  const { pages } = await open([news('tournament_start', {}, { description })], { show_tournament_toggle: true });
  press('JOIN');
  // Checked without waiting: the page has closed and the code is stored, but the sheet isn't asked
  // for yet. That it follows later is the next line's concern.
  expect([pages(), deviceState.get('tournamentCode'), entry.get('sheet')]).toEqual([[], code, null]);
  await waitFor(() => expect(entry.get('sheet')).not.toBeNull());
});

test('who may not join tournaments is told so', async () => {
  // Both flags are refused, as either one might be enough to let the golfer in.
  const refused = { show_tournament_toggle: false, show_tournament_widget: false };
  const { pages } = await open([news('tournament_start')], refused);
  press('JOIN');
  // The page stays open, in contrast to a join that is allowed.
  expect([toasts(), pages()]).toEqual([["You don't have permission to join the Tournament"], [['Notifications']]]);
});

test('without a connection the list says that it is empty, and loads when the golfer comes back', async () => {
  // Signing in needs the connection, so it is cut only afterwards.
  const { store } = await signedInStore(sandbox);
  phone.set({ connected: false });
  const { cover, uncover } = openScreen({ Notifications }, store);
  await screen.findByText('No Notification Found');
  expect(toasts()).toEqual(['Please connect with internet!']);
  phone.set({ connected: true });
  // Covering and uncovering the page takes its focus away and gives it back, which is what loads
  // the list again.
  cover();
  uncover();
  await screen.findByRole('button', { name: 'CLEAR ALL' });
  // Lets updates that are still pending finish inside act before the test ends.
  await act(async () => {});
});

test('without coverage the pressed button turns until an answer comes', async () => {
  await open([news('promo_notification')]);
  // The phone still counts as connected here; requests go out but get no answer, so the button
  // stays busy.
  phone.set({ traffic: 'none' });
  press('YES, PLEASE!');
  await waitFor(() => expect(screen.getByRole('button', { name: 'YES, PLEASE!' })).toBeBusy());
  // One running request blocks the other button as well.
  expect(screen.getByRole('button', { name: 'NO, THANKS' })).toBeDisabled();
  // Lets the hanging request end, so it doesn't outlast the test.
  phone.set({ traffic: 'all' });
});
