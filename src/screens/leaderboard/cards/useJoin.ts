import { connectionrequest } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { useFriendsContext } from '@/social/useFriendsContext';
import type { Tournament } from '@/store/leaderboard/records';

/** The way into a leaderboard whose code the app knows; without a connection the golfer is told so. */
export function useJoin(refusal = 'Please connect to internet') {
  const { joinLeaderBoard } = useFriendsContext();
  return ({ invitation_code, course_info }: Tournament) =>
    connectionrequest().then(
      () => joinLeaderBoard(invitation_code, true, course_info?.[0]),
      () => showErrorAlert(refusal),
    );
}
