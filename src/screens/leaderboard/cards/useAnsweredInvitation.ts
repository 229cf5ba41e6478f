import { leaderboardActions } from '@/store/leaderboard/slice';
import { useStatus } from '@/store/requestHooks';

/** An answer that failed may have arrived all the same. */
const ends: string[] = [
  leaderboardActions.acceptleaderboardSuccess.type,
  leaderboardActions.acceptleaderboardFailure.type,
];

/** Has a list read anew once the golfer has answered an invitation to a leaderboard. `list` names it. */
export function useAnsweredInvitation(list: string, reload: () => void): void {
  useStatus(list, 'LeaderboardReducer', (status) => ends.includes(status) && reload(), { whileFocused: true });
}
