/*
 * Runs `RoundStart` against a simulated phone, watch and server, from the start of a round to its
 * upload or the lack of one. `beginRound` connects the watch and returns as soon as the question
 * shows; `untilHere` waits for the later moment at which the round can be accepted. In between,
 * the main button is disabled. `uploads` reads what reached the server, so a yes or a no is judged
 * by the requests it caused. The last test renders nothing and calls `roundStartChoices` directly.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ServerError } from '@/app/ServerError';
import { run } from '@/core/run';
import { DataContextProvider } from '@/device/DataContextProvider';
import { findDevice } from '@/device/deviceList';
import { deviceState, hiddenFirmwarePopup } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { RoundStart } from '@/screens/round/watch/RoundStart';
import { roundStartChoices } from '@/screens/round/watch/roundStartChoices';
import { roundPlayers, setGroupUserKestrin, setGuestUserKestrin } from '@/social/players/roundPlayers';
import { authActions } from '@/store/auth/slice';
import type { Friend } from '@/store/friends/records';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const uploads = () => sandbox.current.requests.filter(({ path }) => path.endsWith('golf-round/device/sync'));

/** A golfer whose watch has just begun a round. */
async function beginRound() {
  render(
    <Provider store={link.store}>
      <DataContextProvider ServerError={ServerError}>
        <RoundStart />
      </DataContextProvider>
    </Provider>,
  );
  const watch = phone.devices.add('kestrin');
  await act(async () => {
    await link.askForDevices();
    await link.until(() => findDevice({ slug: 'kestrin_plus', connected: true })?.deviceInfo);
    await link.pass(5000);
    // Newer firmware waits for the watch, which is said too.
    deviceState.set('firmwarePopup', hiddenFirmwarePopup);
    // Waits for the question only, not for the whole round, so the button still reads LOADING...
    // when this returns.
    watch.startRound();
    await link.until(() => deviceState.get('showRoundStartKestrinModal'));
  });
}
/**
 * The second value enables YES. The first is checked as well because an earlier NO has set it to
 * false, and a next round must raise the question anew.
 */
const untilHere = () =>
  act(() =>
    link.until(() => deviceState.get('showRoundStartKestrinModal') && deviceState.get('activeRoundModalButtonStatus')),
  );

const button = (name: string) => screen.getByRole('button', { name });

test('a round that begins on the watch comes to the server with what only the golfer knows, and opens', async () => {
  const navigate = jest.fn();
  run.set('staticNav', { navigate, getCurrentRoute: () => undefined } as never);
  await beginRound();
  // The button is disabled while the round is incomplete, so this press must not reach the
  // callback; the empty list of uploads below shows that it didn't.
  fireEvent.press(button('LOADING...'));
  await untilHere();
  const { world } = sandbox.current;
  screen.getByText(`${world.courses[0]?.courseName} | 18 Holes`);
  expect(uploads()).toEqual([]);

  // The page on which players are chosen takes the question's place.
  fireEvent.press(button('INVITE PLAYERS'));
  expect(navigate.mock.calls).toMatchObject([['Friends', { viewMode: 'add_friend' }]]);
  await act(() => link.pass(500));
  expect(screen.queryByRole('button', { name: 'YES' })).toBeNull();
  const guest = { name: 'Ines Roy', phone: '2175550190', country_code: '+1' };
  // Plays the part of `Friends`: a friend joins the golfer, a guest is stored under the phone
  // number, and `modalHideShow` brings the question back.
  act(() => {
    setGroupUserKestrin([...roundPlayers.get('groupUserKestrin'), { _id: 'ada', name: 'Ada' } as Friend]);
    setGuestUserKestrin({ [guest.phone]: guest });
    run.set('modalHideShow', true);
  });
  // Only a tapped tee adds `teeBox`, `gender` and `displayOrder` to the choices; the watch's own
  // tee is merely shown.
  fireEvent.press(screen.getByRole('radio', { name: 'Red' }));

  fireEvent.press(button('YES'));
  await act(() => link.until(() => phone.golfViewRound));
  expect(uploads()).toMatchObject([
    {
      body: {
        kestrin_round_id: 700_001,
        members: [world.regular.profile._id, 'ada'],
        guest: [guest],
        is_group: true,
        teeBox: 'Red',
        displayOrder: expect.any(Number),
        ...{ USGADetails: null, USGA: false, HCP_N: null },
      },
    },
  ]);
  expect(screen.queryByRole('button')).toBeNull();
});

test('no leaves the round on the watch; a golfer who is signed out is not asked', async () => {
  await beginRound();
  fireEvent.press(button('NO'));
  expect(screen.queryByRole('button')).toBeNull();

  // The NO above concerned the first round. Another one is asked about again, and signing out then
  // takes the question away unanswered.
  phone.devices.of('kestrin')?.startRound({ roundId: 2 });
  await untilHere();
  link.store.dispatch(authActions.logoutRequest());
  await act(() => link.pass(100));
  expect(screen.queryByRole('button')).toBeNull();
  expect(uploads()).toEqual([]);
});

// iOS gets the allocations joined, so [7, 15] becomes '7,15' and none becomes an empty string;
// Android gets the array itself or null.
test.each([
  ['android', [7, 15], null],
  ['iphone', '7,15', ''],
] as const)('an %s says in its own form how hard the holes are', (situation, posted, without) => {
  phone.restart(situation);
  const posting = { details: { USGA_HOLE_COUNT: 9 }, allocations: [7, 15] };
  const round = { players: [], guests: {} };
  expect(roundStartChoices({ ...round, posting })).toMatchObject({ USGA: true, HCP_N: posted });
  expect(roundStartChoices({ ...round, posting: null })).toMatchObject({ USGA: false, HCP_N: without });
});
