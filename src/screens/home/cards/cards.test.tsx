/*
 * Renders single cards of the home in a test navigator, with a store signed in against the sandbox
 * server. openCard prepares the profile, signs in and opens the card as the Summary page; the
 * tests then press what a golfer would press and look at the texts, the callbacks or the pages
 * opened. Some answers come from the sandbox, others are dispatched straight into the store, which
 * lets a test stop between request and answer.
 */
import { sandboxForTests, signedInStore, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { CampaignButton } from '@/screens/home/cards/CampaignButton';
import { CampaignCard } from '@/screens/home/cards/CampaignCard';
import { DistancesCard } from '@/screens/home/cards/DistancesCard';
import { HomeFriendsCard } from '@/screens/home/cards/HomeFriendsCard';
import { NotificationsCard } from '@/screens/home/cards/NotificationsCard';
import { SummaryCard } from '@/screens/home/cards/SummaryCard';
import type { Campaign } from '@/screens/home/useCampaign';
import { openScreen } from '@/screens/screenForTests';
import type { AppNotification, Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { masterActions } from '@/store/master/slice';
import { promoActions } from '@/store/promo/slice';

const sandbox = sandboxForTests();
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

/** The home with this card only, for Miles with these fields in his profile. */
async function openCard(Card: ComponentType, profile: object = {}) {
  // Must come before signing in, so that the store is filled from a profile that has these fields
  // already.
  Object.assign(sandbox.current.world.regular.profile, profile);
  const { store } = await signedInStore(sandbox);
  // Besides the store, tests get what openScreen returns, such as pages, which lists the open
  // pages with their parameters.
  return { store, ...openScreen({ Summary: Card }, store, undefined, true) };
}

/**
 * The user id differs from _id on purpose: a card that passed on the wrong one would fail the
 * check of the opened profile.
 */
const friend = (name: string, rest: object) =>
  ({ _id: name, user_id: `id of ${name}`, name, phone: '', ...rest }) as Friend;

test('friends show how they play, are found by name and open with a press', async () => {
  const opened = jest.fn();
  const typing = jest.fn();
  const started = jest.fn();
  const { store, pages } = await openCard(() => (
    <HomeFriendsCard onOpenProfile={opened} onTyping={typing} onStartRound={started} />
  ));
  expect(screen.getByText('No Record Found')).toBeTruthy();
  sandbox.play('silent@friend');
  // The void makes the callback return nothing, as act expects either that or a promise.
  act(() => void store.dispatch(friendsActions.friendsListRequest()));
  // The request alone has to take the text away, before any list has come.
  expect(screen.queryByText('No Record Found')).toBeNull();
  const friends = [
    friend('Ada', { is_connected: true, handicap_display: '+1.2', handicap: 4, last_round_score: 70, round_count: 1 }),
    friend('Ben', { is_connected: false, handicap_display: '3.0', handicap: 12.4, round_count: 2 }),
    friend('Cleo', { is_connected: true, handicap: 999, last_round_score: 101 }),
    friend('Dora', { handicap: null }),
  ];
  // None of these has a last_round_played, so sorting leaves them in this order and the first
  // three are shown.
  act(() => void store.dispatch(friendsActions.friendsListSuccess({ type: 'success', message: '', data: friends })));
  for (const text of ['+1.2', 'HDC', '70', 'ROUND\nPLAYED', '84', '127', '101'])
    expect(screen.getByText(text)).toBeTruthy();
  // Dora is the fourth and firstFriends stops at three. The search below goes through all friends
  // and does find her.
  expect(screen.queryByText('Dora')).toBeNull();

  const search = screen.getByLabelText('Name, Username Or Phone Number');
  fireEvent(search, 'focus');
  // The blank and the capitals are part of the check: neither may keep Dora from being found.
  fireEvent.changeText(search, ' DORA');
  fireEvent(search, 'blur');
  // Exactly one call for the focus and one for the blur; changing the text adds none.
  expect(typing.mock.calls).toEqual([[true], [false]]);
  press('VIEW PROFILE');
  press('START ROUND');
  // A profile is opened by user id, while a round starts with the whole friend, here the fourth of
  // the list.
  expect([opened.mock.calls, started.mock.calls]).toEqual([[['id of Dora']], [[friends[3]]]]);
  fireEvent.press(screen.getByRole('link', { name: 'SHOW MORE' }));
  expect(pages().at(-1)).toEqual(['Friends', { activeTab: 'my_friends' }]);
});

test('before its first answer no card tells a figure, or that there are none', async () => {
  await openCard(
    () => (
      <>
        <SummaryCard stats={null} busy />
        <DistancesCard busy />
      </>
    ),
    { isProfileComplete: true },
  );
  // They are the longest drive, the last round and the best round of SummaryCard; DistancesCard
  // must add none.
  expect(screen.getAllByText('-')).toHaveLength(3);
  expect(screen.queryByText(/^0|No Record Found/)).toBeNull();
});

// Both rows describe one distance: 137 metres are 149.8 yards, shown as 150.
test.each([
  ['yards', '7 Iron, 150 Y', 'Y'],
  ['meters', '7 Iron, 137 M', 'M'],
])('distances in %s: a press shows a club whole, and its average can be forgotten', async (metrics, club, unit) => {
  const { store } = await openCard(() => <DistancesCard busy={false} />, {
    isProfileComplete: true,
    customize_settings: { metrics },
  });
  act(() => void store.dispatch(masterActions.summeryRequest()));
  // The buttons come with the answer to the request, so nothing can be pressed before this.
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'RESET' })).toHaveLength(2));
  press(club);
  // Found in the order in which they are drawn, the longest first. Changing that order in the card
  // would make this test reset the other figure.
  const [longest, average] = screen.getAllByRole('button', { name: 'RESET' });
  expect(longest).toBeTruthy();
  fireEvent.press(average as never);
  // A forgotten average reads 0 in the golfer's unit, and the club keeps its tile.
  await waitFor(() => expect(screen.getByRole('button', { name: `7 Iron, 0 ${unit}` })).toBeTruthy());
});

test('distances wait for a profile', async () => {
  // The card is busy as well, which must not hide the way to the profile.
  const { pages } = await openCard(() => <DistancesCard busy />, { isProfileComplete: false });
  press('SET UP PROFILE');
  await waitFor(() => expect(pages().at(-1)).toEqual(['Register', { update: true }]));
});

test.each([
  [0, 'PlayWithTamselScreen'],
  [1, 'CampaignTracker'],
])('after %d invitations the campaign opens %s, once it is known how many there are', async (invitationsSent, page) => {
  const campaign: Campaign = { invitationsSent, invitationsAccepted: 0, hasStarted: false, startLabel: 'N/A' };
  const { store, pages } = await openCard(() => (
    <>
      <CampaignCard campaign={campaign} />
      <CampaignButton campaign={campaign} />
    </>
  ));
  expect(screen.getByText('CAMPAIGN STARTS ON N/A')).toBeTruthy();
  // From here until the request has ended, useIsRunning reports it as running and the press below
  // may not open a page.
  act(() => void store.dispatch(promoActions.getCampaignEnrollStatusRequest()));
  press('PLAY W. TAMSEL');
  // The card's own page is still the only one.
  expect(pages()).toHaveLength(1);
  // Waits inside act, so that the button has been rendered as ready before the second press.
  await act(() => untilEnded(store, promoActions.getCampaignEnrollStatusRequest.type));
  press('PLAY W. TAMSEL');
  // The way in asks for more than 0 invitations: 0 leads to PlayWithTamselScreen, 1 to
  // CampaignTracker.
  expect(pages().at(-1)).toEqual([page]);
});

test('notifications lead to the list only when it holds more than the one shown', async () => {
  const notification = {
    _id: 'N',
    title: 'Hello',
    notification_type: 'link',
    notification_data: {},
  } as AppNotification;
  // The prop stays at one notification throughout; only the list in the store grows, so the link
  // can't depend on the prop.
  const { store } = await openCard(() => <NotificationsCard notifications={[notification]} />);
  const load = (data: AppNotification[]) =>
    act(() => void store.dispatch(friendsActions.notificationSuccess({ type: 'success', message: '', data })));
  load([notification]);
  expect(screen.queryByRole('link', { name: 'SHOW MORE' })).toBeNull();
  load([notification, { ...notification, _id: 'O' }]);
  expect(screen.getByRole('link', { name: 'SHOW MORE' })).toBeTruthy();
});
