/*
 * Runs the profile page against a sandbox server and a simulated phone, from the buttons a golfer
 * presses down to the state and requests behind them. Each test signs in first, loads what the
 * page needs to have at once, and then opens the screen. One follows the figures and the reset of
 * the longest drive, one a friend's card, and one a golfer with an almost empty profile.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { run } from '@/core/run';
import { ProfileSummery } from '@/screens/profile/summary/ProfileSummery';
import { openScreen } from '@/screens/screenForTests';
import { friendsActions } from '@/store/friends/slice';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();
/**
 * The async callback makes `act` wait for promises that settle right after the press. The button
 * must already be there, since `getByRole` doesn't wait.
 */
const press = (name: string | RegExp) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test('shows the golfer’s figures and leads to the rounds behind them', async () => {
  const { store } = await signedInStore(sandbox);
  store.dispatch(masterActions.summeryRequest());
  await untilEnded(store, masterActions.summeryRequest.type);
  // The expected figures come from the store, not from constants, so the test holds whatever
  // rounds the sandbox has.
  const { stats, latest_four: rounds = [] } = store.getState().MasterReducer.summeryDetails ?? {};
  const { pages } = openScreen({ ProfileSummery }, store);
  screen.getByRole('button', { name: 'Handicap Index®, 12.4' });
  screen.getByText(`${stats?.bestRound}`);

  // Without a connection the press must end in a toast. The second press, once connected, finds
  // the button still there.
  phone.set({ connected: false });
  await press('RESET');
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
  phone.set({ connected: true });
  await press('RESET');
  // The page is covered until the new figures have come.
  const tiles = await screen.findAllByRole('button', { name: /^\d\d\/\d\d \d+ / });
  // A reset drive reads as 0, and the card offers its button for drives above 0 alone.
  expect(screen.queryByRole('button', { name: 'RESET' })).toBeNull();

  // The tiles are matched to rounds by position, so both lists must be in the same order. A round
  // without a `team_id` is the kind expected to open `SummaryStats`.
  const solo = rounds.findIndex(({ team_id }) => !team_id);
  fireEvent.press(tiles[solo] as (typeof tiles)[number]);
  expect(pages().at(-1)).toEqual(['SummaryStats', { rounndId: rounds[solo]?._id }]);
  expect(run.get('refreshSummery')).toBe(true);
});

test('a tap on a friend shows how that friend plays', async () => {
  const { store } = await signedInStore(sandbox);
  // The friends are loaded before the screen opens because `press` looks for the friend's button
  // at once.
  store.dispatch(friendsActions.friendsListRequest());
  await untilEnded(store, friendsActions.friendsListRequest.type);
  openScreen({ ProfileSummery }, store);
  await press('ADA LINDQVIST');
  await screen.findByRole('heading', { name: 'Ada Lindqvist' });
});

test('is whole for a golfer of whom little is known, and asks for the e-mail address', async () => {
  const { newcomer } = sandbox.current.world;
  // Emptied before signing in, so that the profile loaded at sign-in already lacks the address.
  newcomer.profile.email = '';
  const { store } = await signedInStore(sandbox, newcomer);
  const { pages } = openScreen({ ProfileSummery }, store);
  screen.getByText('No Round Found');
  screen.getByText('Add USGA®');
  screen.getByRole('button', { name: 'ADD OR INVITE FRIENDS' });

  await press('FINISH YOUR PROFILE BY ADDING YOUR EMAIL.');
  const field = () => screen.getByLabelText('Please enter your email');
  fireEvent.changeText(field(), ' nora@golfers.com ');
  sandbox.play('refuse@user/update');
  await press('COMPLETE PROFILE');
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  // After a refusal the field keeps the text exactly as typed, spaces included, so the golfer can
  // simply press again. The spaces are gone once the address is saved, as the check on the
  // newcomer's profile shows.
  expect(field().props.value).toBe(' nora@golfers.com ');
  sandbox.play('');
  await press('COMPLETE PROFILE');
  await waitFor(() => expect(screen.queryByText(/FINISH YOUR PROFILE/)).toBeNull());
  expect(newcomer.profile.email).toBe('nora@golfers.com');

  await press('REGISTER');
  expect([store.getState().ProfileReducer.fromEdit, pages().at(-1)]).toEqual([true, ['ConnectDevice']]);
});
