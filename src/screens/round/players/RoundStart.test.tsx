/*
 * Plays through a round that is started on a watch, from the question on the phone to the upload
 * and the golf view. The providers are rendered without a page of their own, so any button found
 * belongs to what they show. Each test starts with `beginRound`, then waits with `untilHere` until
 * the question can be answered.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ServerError } from '@/app/ServerError';
import { DataContextProvider } from '@/device/DataContextProvider';
import { findDevice } from '@/device/deviceList';
import { deviceState, hiddenFirmwarePopup } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { FriendsContextProvider } from '@/social/FriendsContextProvider';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
/**
 * Its store feeds the rendered providers and later takes the logout, so both act on the same
 * state.
 */
const link = deviceLinkForTests(sandbox);

const uploads = () => sandbox.current.requests.filter(({ path }) => path.endsWith('golf-round/device/sync'));

/** A golfer whose watch has just begun a round. */
async function beginRound() {
  render(
    <Provider store={link.store}>
      <DataContextProvider ServerError={ServerError}>
        <FriendsContextProvider>{null}</FriendsContextProvider>
      </DataContextProvider>
    </Provider>,
  );
  // Added under the name "kestrin", but found below by the slug "kestrin_plus".
  const watch = phone.devices.add('kestrin');
  await act(async () => {
    await link.askForDevices();
    // The round starts after the device information has arrived, so the watch is fully known by
    // then.
    await link.until(() => findDevice({ slug: 'kestrin_plus', connected: true })?.deviceInfo);
    await link.pass(5000);
    // Newer firmware waits for the watch, which is said too.
    deviceState.set('firmwarePopup', hiddenFirmwarePopup);
    watch.startRound();
    await link.until(() => deviceState.get('showRoundStartKestrinModal'));
  });
}
/**
 * The question appears before it can be answered: until the button status is set as well, its
 * button reads "Loading...".
 */
const untilHere = () =>
  act(() =>
    link.until(() => deviceState.get('showRoundStartKestrinModal') && deviceState.get('activeRoundModalButtonStatus')),
  );

test('a round that begins on the watch comes to the server and opens once the golfer says yes', async () => {
  await beginRound();
  // Pressing too early must do nothing, which the empty list of uploads confirms below.
  fireEvent.press(screen.getByRole('button', { name: 'Loading...' }));
  await untilHere();
  // `getByText` throws when nothing matches, so it checks the course and the holes without an
  // `expect`.
  screen.getByText(`${sandbox.current.world.courses[0]?.courseName} | 18 Holes`);
  expect(uploads()).toEqual([]);

  fireEvent.press(screen.getByRole('button', { name: 'yes' }));
  screen.getByText('Loading Round Data');
  await act(() => link.until(() => phone.golfViewRound));
  const { _id } = sandbox.current.world.regular.profile;
  const choices = { members: [_id], guest: [], is_group: true, USGADetails: null, USGA: false, HCP_N: null };
  expect(uploads()).toMatchObject([{ body: { kestrin_round_id: 700_001, ...choices } }]);
  expect(screen.queryByRole('button')).toBeNull();
});

test('no leaves the round on the watch; a golfer who is signed out is not asked', async () => {
  await beginRound();
  fireEvent.press(screen.getByRole('button', { name: 'no' }));
  expect(screen.queryByRole('button')).toBeNull();

  // A new round id makes this another round than the one just declined, and the question comes up
  // again.
  phone.devices.of('kestrin')?.startRound({ roundId: 2 });
  await untilHere();
  // Signing out while the question is open must take it away, with nothing uploaded for either
  // round.
  link.store.dispatch(authActions.logoutRequest());
  await act(() => link.pass(100));
  expect(screen.queryByRole('button')).toBeNull();
  expect(uploads()).toEqual([]);
});
