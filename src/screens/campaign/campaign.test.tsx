/*
 * Tests the campaign's pages with a signed-in store, a sandbox that answers requests and a
 * simulated phone. Where a test needs a particular golfer, it changes sandbox.current.world before
 * signing in, then opens a page and works it through its buttons and labels. Scenarios handed to
 * sandbox.play make chosen requests fail, come back incomplete or stay unanswered. Results are
 * read from the page, from the toasts or from the invitations kept in that world.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { CampaignTracker } from '@/screens/campaign/CampaignTracker';
import { InviteFriendsForCampaign } from '@/screens/campaign/InviteFriendsForCampaign';
import { MyRewards } from '@/screens/campaign/MyRewards';
import { PlayWithTamselScreen } from '@/screens/campaign/PlayWithTamselScreen';
import { openScreen } from '@/screens/screenForTests';
import { promoActions } from '@/store/promo/slice';

const sandbox = sandboxForTests();

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Gives null instead of throwing when the heading is absent, so that its absence can be tested as
 * well.
 */
const congratulations = () => screen.queryByRole('heading', { name: 'CONGRATULATIONS!' });

test('only a reward that the golfer has redeemed here is congratulated on', async () => {
  const { regular } = sandbox.current.world;
  regular.profile.want_newsletter = true;
  const { store } = await signedInStore(sandbox);
  openScreen({ MyRewards }, store);
  await screen.findByRole('button', { name: 'REDEEM NOW' });
  // Lets the loading of the details end first, so that its answer can't arrive in the middle of
  // the redemption below.
  await act(() => untilEnded(store, promoActions.getCampaignDetailsRequest.type));
  await act(async () => {
    // Sent through the store and not by the page's button: a success that the page didn't start
    // must not bring up the congratulation.
    store.dispatch(promoActions.redeemCampaignRewardsRequest({ milestone: 'milestone_1' }));
    await untilEnded(store, promoActions.redeemCampaignRewardsRequest.type);
  });
  expect(congratulations()).toBeNull();

  sandbox.play('refuse@promo/invite/redeem');
  press('REDEEM NOW');
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  expect(congratulations()).toBeNull();
  // The refused redemption has to be over before the next press, which is meant to succeed.
  await act(() => untilEnded(store, promoActions.redeemCampaignRewardsRequest.type));
  sandbox.play('');
  press('REDEEM NOW');
  // These are the words of milestone_3's claim. Once they appear the button must be gone, as a
  // reward is redeemed only once.
  await screen.findByText(/redeem your \$50 gift card/);
  expect(congratulations()).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'REDEEM NOW' })).toBeNull();
});

// Each row gives a page and what it shows when the counts are missing: campaignProgress reads them
// as 0, against the first milestone's 2 or the 20 of MOST_ENTRIES.
test.each([
  ['rewards', { MyRewards }, '0/2 Invited'],
  ['tracker', { CampaignTracker }, '0/20'],
  ['invitations', { InviteFriendsForCampaign }, 'IMPORT CONTACTS'],
])('without any data from the server the %s page shows a golfer who has invited nobody', async (_, page, text) => {
  sandbox.current.world.regular.profile.want_newsletter = true;
  const { store } = await signedInStore(sandbox);
  // Set after the sign-in and followed by a new request, so that the store has dealt with the
  // incomplete answer before the page opens.
  sandbox.play('incomplete@promo');
  await act(async () => {
    store.dispatch(promoActions.getCampaignDetailsRequest());
    await untilEnded(store, promoActions.getCampaignDetailsRequest.type);
  });
  openScreen(page as { MyRewards: ComponentType }, store);
  await screen.findByText(text);
});

// The label stands in for the invite button until the start. A date in the past gives the button;
// a later one is written out, and a date that is missing or unreadable shows N/A and keeps the
// button away too.
test.each([
  ['2020-01-31T12:00:00Z', undefined],
  ['2999-03-05', 'MARCH 5, 2999'],
  ['soon', 'N/A'],
  [undefined, 'N/A'],
])('friends can be invited once the campaign has started: %s', async (start, label) => {
  const { profile } = sandbox.current.world.regular;
  profile.settings = { 'campaign-start-date': start };
  const { store } = await signedInStore(sandbox);
  openScreen({ PlayWithTamselScreen }, store);
  expect(screen.queryAllByRole('button', { name: 'INVITE PLAYERS' })).toHaveLength(label ? 0 : 1);
  if (label) expect(screen.getByText(label)).toBeOnTheScreen();
});

test('contacts are invited by their numbers as the phone book writes them, also when the page opens anew', async () => {
  const { regular } = sandbox.current.world;
  // This counts for Olive, whose number begins with 61 but has no plus: it must go out as +61
  // 412345678. The other two bring their own country codes.
  regular.profile.country_code = '+61';
  regular.campaign.invited = [];
  phone.set({
    contacts: [
      { givenName: 'Beatriz', numbers: ['+55 11 95555 0193'] },
      { givenName: 'Marcus', numbers: ['+1 217 555 0192'] },
      { givenName: 'Olive', numbers: ['61 412 345 678'] },
    ],
  });
  const invited = () => regular.campaign.invited.map(({ countryCode, phone: number }) => `${countryCode} ${number}`);
  // Takes the last INVITE button: in the list that of the last contact not yet invited, and with
  // the form open the form's own. getAllByRole throws while there is none, which makes waitFor try
  // again.
  const pressInvite = () => fireEvent.press(screen.getAllByRole('button', { name: 'INVITE' }).at(-1) as never);
  const { store } = await signedInStore(sandbox);
  // The page lists contacts by name and the last one is pressed, so the numbers come in the order
  // Olive, Marcus, Beatriz.
  for (const [index, number] of ['+61 412345678', '+1 2175550192', '+55 11955550193'].entries()) {
    openScreen({ InviteFriendsForCampaign }, store);
    // Only the first round imports; later ones open the page anew on the same store and must still
    // find the contacts.
    if (index === 0) await waitFor(() => press('IMPORT CONTACTS'));
    await waitFor(pressInvite);
    await screen.findByLabelText('Phone');
    pressInvite();
    // Those invited in earlier rounds must still be marked, so the count goes 1, 2, 3.
    await waitFor(() => expect(screen.queryAllByRole('button', { name: /invited$/i })).toHaveLength(index + 1));
    expect(invited().at(-1)).toBe(number);
    screen.unmount();
  }
});

test('a number typed with the 0 that is dialled within the country goes out without it', async () => {
  const { regular } = sandbox.current.world;
  regular.profile.country_code = '+61';
  const { store } = await signedInStore(sandbox);
  openScreen({ InviteFriendsForCampaign }, store);
  fireEvent.press(screen.getByRole('link', { name: 'INVITE GUEST PLAYER' }));
  await screen.findByRole('button', { name: 'Select Country, +61' });
  // Pressed with the form still empty, to see that the name is asked for first.
  press('INVITE');
  await waitFor(() => expect(toasts()).toEqual(['Enter Name']));
  fireEvent.changeText(screen.getByLabelText('Name'), 'Olive');
  // The spaces and the leading 0 must go, as the country's code travels apart from the number in
  // countryCode.
  fireEvent.changeText(screen.getByLabelText('Phone'), '0412 345 678');
  press('INVITE');
  await waitFor(() =>
    expect(regular.campaign.invited.at(-1)).toMatchObject({ countryCode: '+61', phone: '412345678' }),
  );
});

test('who searches before there are contacts can import them, and sees that they are on their way', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ InviteFriendsForCampaign }, store);
  await screen.findByText('IMPORT CONTACTS');
  fireEvent.changeText(screen.getByLabelText('Search Name Here'), 'Ada');
  // The request for contacts gets no answer, so the loading sign stays up to be found.
  sandbox.play('silent@friend/contact');
  press('IMPORT CONTACTS');
  await screen.findByLabelText('Loading');
});
