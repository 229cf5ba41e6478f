/*
 * Drives the whole Friends screen against a sandboxed server and phone, pressing what a golfer
 * would press and checking what is then shown, stored or sent. The sandbox can be told to refuse
 * certain calls, and its world can be changed behind the page's back to play lost answers. Buttons
 * are found by their accessible names, so a changed label breaks these tests. The round tests also
 * read roundPlayers and run, which live outside the screen.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Routes } from '@/core/navigation';
import { run } from '@/core/run';
import { openScreen } from '@/screens/screenForTests';
import { Friends } from '@/social/friends/Friends';
import { roundPlayers } from '@/social/players/roundPlayers';
import { friendsActions } from '@/store/friends/slice';

const sandbox = sandboxForTests();

async function open(parameters?: Routes['Friends']) {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Friends }, store, parameters);
  // Lets the effects and promises that are already due settle inside act, before the test goes on.
  await act(async () => {});
  return { store, page };
}

/** Presses the button in front: sheets come after the page. */
const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name }).at(-1) as never);
/** Of somebody in the phone book: the row's button opens the form, whose button sends what it says. */
async function inviteByForm() {
  // While the form is closed, the last INVITE on the page is the row's. Once it is open, its own
  // button comes after that one, so the same call presses a different button.
  press('INVITE');
  await screen.findByLabelText('Phone');
  press('INVITE');
}
const showTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search Name Here'), text);

test('contacts come once the golfer imports them; whatever goes wrong, the way to do so stays', async () => {
  phone.set({ contactsPermission: 'refused' });
  await open();
  press('IMPORT CONTACTS');
  await waitFor(() => expect(phone.alerts).toHaveLength(1));
  phone.answerAlert('OK');
  phone.set({ contactsPermission: 'granted' });
  // The phone now allows it and the server refuses, so this failure shows as a toast and not as an
  // alert of the phone.
  sandbox.play('refuse@friend/contact');
  press('IMPORT CONTACTS');
  await waitFor(() => expect(toasts()).toHaveLength(1));
  sandbox.play('');
  // press throws while no button has this name, and waitFor then tries again.
  await waitFor(() => press('IMPORT CONTACTS'));
  await screen.findByLabelText('Ada Lindqvist, +1 (217) 555-0111');
  // Part of a number is enough to filter by: Ada's ends in 0111, so she goes, and the request left
  // to accept is Lena's. Her menu button appears only once she is a friend.
  type('0116');
  expect(screen.queryByLabelText(/^Ada/)).toBeNull();
  press('ACCEPT');
  await screen.findByRole('button', { name: 'Lena Hofmann...' });
});

test('a tab whose list can not be loaded shows the friends that are known', async () => {
  const { store } = await open();
  // Puts the friends into the store before the server starts refusing, so there is something known
  // to fall back on.
  act(() => {
    store.dispatch(friendsActions.friendsListRequest());
  });
  await waitFor(() => expect(store.getState().FriendsReducer.friendsListRes).not.toBeNull());
  sandbox.play('refuse@friend');
  showTab('My Friends');
  await waitFor(() => expect(toasts()).toHaveLength(1));
  // The plain name finds the row itself; the menu button beside it is called "Ada Lindqvist..."
  // and doesn't match.
  screen.getByRole('button', { name: 'Ada Lindqvist' });
  showTab('Friend Requests');
  await screen.findByText('No Pending Request Found');
});

test('a request to become friends goes out once, and its button turns until the list knows of it', async () => {
  await open();
  press('IMPORT CONTACTS');
  const [button] = await screen.findAllByRole('button', { name: 'ADD FRIEND' });
  // Three presses without a pause between them; the count of requests at the end shows that one
  // went out.
  for (let presses = 0; presses < 3; presses++) fireEvent.press(button as never);
  expect(button).toBeBusy();
  await waitFor(() => {
    if (!screen.queryByRole('button', { name: /^request sent$/i })) expect(button).toBeBusy();
    screen.getByRole('button', { name: /^request sent$/i });
  });
  expect(sandbox.current.requests.filter(({ path }) => path.includes('friend/add/'))).toHaveLength(1);
});

test('a request that the server has already shows as sent once it is made again', async () => {
  await open();
  press('IMPORT CONTACTS');
  const [button] = await screen.findAllByRole('button', { name: 'ADD FRIEND' });
  // A stranger is a golfer whom no friendship ties to the signed-in one, in either direction: both
  // ids have to be among its from and to.
  const { friendships, golfers, regular } = sandbox.current.world;
  // Only the answers got lost.
  const strangers = [...golfers.keys()].filter(
    (id) => !friendships.some(({ from, to }) => [from, to].includes(id) && [from, to].includes(regular.profile._id)),
  );
  const own = regular.profile._id;
  // Added on the server only, so the page still offers ADD FRIEND and the press meets a request
  // that exists already.
  for (const to of strangers) friendships.push({ _id: `asked ${to}`, from: own, to, accepted: false, blockedBy: [] });
  fireEvent.press(button as never);
  await screen.findAllByRole('button', { name: /^request sent$/i });
  // The refusal is told exactly once, and the button has to show the request as sent in spite of
  // it.
  expect(toasts()).toEqual([expect.stringMatching(/^You have already asked/)]);
});

test('a sheet goes with its page, and is back with it', async () => {
  const { page } = await open({ activeTab: 'my_friends' });
  await screen.findByText('Ada Lindqvist');
  press('Ada Lindqvist...');
  screen.getByRole('button', { name: 'Block' });
  // The chosen friend stays in the state of the covered page, so uncovering brings the same sheet
  // back without another press.
  page.cover();
  expect(screen.queryByRole('button', { name: 'Block' })).toBeNull();
  page.uncover();
  await screen.findByRole('button', { name: 'Block' });
});

test('a friend is blocked only after a yes, and can be unblocked', async () => {
  await open({ activeTab: 'my_friends' });
  await screen.findByText('Ada Lindqvist');
  // The menu and its entry only lead to the question; the YES is what blocks.
  press('Ada Lindqvist...');
  press('Block');
  press('YES');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Ada Lindqvist...' })).toBeNull());
  showTab('Block Friends');
  await screen.findByText('Ada Lindqvist');
  press('UNBLOCK');
  await screen.findByText('No Friend Found');
});

test("players and guests go into the round and out of it; leaving brings the watch's question back", async () => {
  // Starts out false, so that the true at the end can only come from leaving the page.
  run.set('modalHideShow', false);
  const { page } = await open({ activeTab: 'my_friends', viewMode: 'add_friend' });
  await screen.findByText('Ada Lindqvist');
  press('Add');
  expect(roundPlayers.get('groupUser')).toHaveLength(1);
  press('Remove');
  expect(roundPlayers.get('groupUser')).toEqual([]);

  showTab('Contacts');
  await waitFor(() => press('IMPORT CONTACTS'));
  await screen.findByText('Pro Shop');
  type('pro');
  await inviteByForm();
  // Guests are kept under their digits, with the country code apart: the key is 2175550196,
  // without the +1.
  await waitFor(() =>
    expect(roundPlayers.get('guestUser')).toEqual({
      2175550196: { name: 'Pro Shop', phone: '2175550196', country_code: '+1' },
    }),
  );
  press('✓  Invited');
  expect(roundPlayers.get('guestUser')).toEqual({});
  // A number from another country: its code comes out as +82, not as the +1 of the guest before,
  // and 25550195 is left as the phone.
  type('박');
  await inviteByForm();
  await waitFor(() =>
    expect(Object.values(roundPlayers.get('guestUser'))).toEqual([
      { name: '지우 박', phone: '25550195', country_code: '+82' },
    ]),
  );
  // The person is now both a guest of the round and an entry of the phone book, and still has to
  // take up a single row.
  expect(screen.getAllByText('지우 박')).toHaveLength(1);
  press('✓  Invited');
  // Taking guests out doesn't touch the flag; the cleanup of the focus effect in Friends sets it
  // when the page is covered.
  expect(run.get('modalHideShow')).toBe(false);
  page.cover();
  expect(run.get('modalHideShow')).toBe(true);
});

test.each([false, true])(
  'an invitation to a leaderboard can be taken back, which the page that asked hears (has it been before: %s)',
  async (isLost) => {
    const { world } = sandbox.current;
    const [own] = world.tournaments;
    const callback = jest.fn();
    await open({ onlyInvite: true, viewMode: 'invite_friend', tournament_id: own?._id ?? '', callback });
    await waitFor(() => press('IMPORT CONTACTS'));
    await screen.findByText('Pro Shop');
    type('pro shop');
    await inviteByForm();
    await screen.findByRole('button', { name: '✓  Invited' });
    // In the users that the callback gets, a guest stands by phone number.
    expect(callback.mock.lastCall[0].users).toContain('2175550196');
    // Only the answer got lost.
    if (own && isLost) own.players = [];
    // Whether or not the server still knows the player, withdrawing has to end the same way: with
    // a second call that leaves the number out.
    press('✓  Invited');
    await waitFor(() => expect(callback).toHaveBeenCalledTimes(2));
    expect(callback.mock.lastCall[0].users).not.toContain('2175550196');
  },
);
