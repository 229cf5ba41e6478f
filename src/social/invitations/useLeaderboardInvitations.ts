/*
 * Keeps the invited players of a leaderboard in state while the golfer invites and withdraws. Both
 * actions pass through `send`, which needs a tournament id, and their answers carry the
 * leaderboard, from whose members `take` builds the list anew for this page and for the route's
 * `callback`. After a failure the leaderboard is read again, without a message of success.
 */
import { useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import type { Routes } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { golferId, type Person } from '@/social/friends/listedPeople';
import { invitedId, invitedPlayers } from '@/social/invitations/invitedPlayers';
import type { RoundGuest } from '@/social/players/roundPlayers';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useRequest } from '@/store/requestHooks';

/** Who is invited to the leaderboard for which the friends page was opened, and how that changes. */
export function useLeaderboardInvitations({
  tournament_id,
  leaderboardusers,
  callback,
}: NonNullable<Routes['Friends']>) {
  // The empty list comes first so that fields which `leaderboardusers` lacks still exist for the
  // lookups by id and phone.
  const [invited, setInvited] = useState({ ...invitedPlayers([]), ...leaderboardusers });

  function take(leaderboard: Tournament | undefined, message?: string) {
    const now = invitedPlayers(leaderboard?.members);
    setInvited(now);
    callback?.(now);
    if (message) showErrorAlert(message);
  }
  // What failed may have arrived all the same.
  const { send: readAnew } = useRequest(leaderboardActions, 'myLeaderBoardDetails', {
    success: ({ myLeaderBoardDetailsRes }) => take(myLeaderBoardDetailsRes?.data),
  });
  const failure = () => tournament_id && readAnew({ id: tournament_id });
  const invitation = useRequest(leaderboardActions, 'inviteLeaderboard', {
    success: ({ inviteLeaderboardRes }) => take(inviteLeaderboardRes?.data, 'Invitation sent successfully!'),
    failure,
  });
  const withdrawal = useRequest(leaderboardActions, 'removeInviteLeaderboard', {
    success: ({ removeInviteLeaderboardRes }) =>
      take(removeInviteLeaderboardRes?.data, 'Invitation removed successfully!'),
    failure,
  });

  async function send(act: (tournament: string) => void): Promise<void> {
    if (tournament_id) await whenConnected(() => act(tournament_id));
    else showErrorAlert('No tournament found!');
  }

  return {
    invited,
    busy: invitation.busy || withdrawal.busy,
    // A listed person is sent by id as `exMember`, a guest below as a whole `member` record.
    invite: (person: Person) => send((id) => invitation.send({ tournament_id: id, exMember: golferId(person) })),
    inviteGuest: (member: RoundGuest) => send((id) => invitation.send({ tournament_id: id, member })),
    // Somebody without a `user_id` is looked up by phone in the present list, so the id sent is
    // the one that the leaderboard gave for that number.
    withdraw: (person: Person) =>
      send((id) => withdrawal.send({ tournament_id: id, user_id: invitedId(person, invited) })),
  };
}
