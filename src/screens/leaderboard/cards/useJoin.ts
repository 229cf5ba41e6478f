import { connectionrequest } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { friendsOperations } from '@/social/friendsContext';
import type { Tournament } from '@/store/leaderboard/records';

/** The way into a leaderboard whose code the app knows; without a connection the golfer is told so. */
export function useJoin(refusal = 'Please connect to internet') {
  return ({ invitation_code, course_info }: Tournament) =>
    connectionrequest().then(
      () => friendsOperations.joinLeaderBoard(invitation_code, true, course_info?.[0]),
      () => showErrorAlert(refusal),
    );
}
