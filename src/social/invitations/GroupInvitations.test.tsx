/*
 * Follows the answer to a group's invitation from the socket message to the round that opens. The
 * first test renders the providers without a page of their own and takes one invitation through a
 * refusal and then a success. The second needs no screen and lets two answers overlap. What the
 * server does is switched with sandbox.play, so its place between the steps matters.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { ServerError } from '@/app/ServerError';
import { DataContextProvider } from '@/device/DataContextProvider';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { FriendsContextProvider } from '@/social/FriendsContextProvider';
import { acceptOrRejectGroupInv, invitations } from '@/social/invitations/invitations';
import type { TeeChoice } from '@/store/friends/records';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);
const tee: TeeChoice = { teeBoxOrder: 1, teeBox: 'Blue', holeDetails: [], gender: 'men', commute: 'WALKING' };

test("an invitation comes over any page; the group's round opens once the server has the golfer's yes", async () => {
  const { world, tell } = sandbox.current;
  render(
    <Provider store={link.store}>
      <DataContextProvider ServerError={ServerError}>
        <FriendsContextProvider>{null}</FriendsContextProvider>
      </DataContextProvider>
    </Provider>,
  );
  // The invitation comes over the socket, so the connection must stand before the server tells of
  // it.
  await act(() => link.until(() => SocketSservice.isConnected));
  const team = world.teams[0]?._id ?? '';
  const { _id } = world.regular.profile;
  await act(async () => {
    tell(_id, `${_id}gameinvitation`, { notification_data: { team_id: team } });
    await link.until(() => invitations.get('teeingUpID') === team);
  });

  sandbox.play('refuse@team');
  await act(async () => {
    await acceptOrRejectGroupInv(team, true, tee);
    await link.until(() => toasts().length);
  });
  // After a refusal no answer may be left over and no round opened; the same team is then answered
  // again.
  expect([invitations.get('answer'), phone.golfViewRound]).toEqual([null, null]);

  sandbox.play('');
  // Ends while the request is still running, which is why the loader can be seen on the next line.
  // Only the wait after it lets the round open.
  await act(() => acceptOrRejectGroupInv(team, true, tee));
  screen.getByRole('progressbar');
  await act(() => link.until(() => phone.golfViewRound));
  expect(phone.golfViewRound).toMatchObject({ teamId: team, isTeamResume: false });
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('a yes that the server refuses is told, also when another invitation is answered meanwhile', async () => {
  const [first, second] = sandbox.current.world.teams;
  sandbox.play('late@team+refuse@team');
  await acceptOrRejectGroupInv(first?._id ?? '', true, tee);
  // The first request must have reached the server before the refusal is lifted, or it would no
  // longer be refused.
  await link.until(() => sandbox.current.requests.some(({ path }) => path.endsWith('team/join/action')));
  sandbox.play('');
  await acceptOrRejectGroupInv(second?._id ?? '', false);
  await link.until(() => toasts().length);
  // The one toast belongs to the first answer, as the second was sent after the refusal had been
  // lifted. That one was a no, so no round opens either.
  expect([toasts(), phone.golfViewRound]).toEqual([['The sandbox refuses this request.'], null]);
});
