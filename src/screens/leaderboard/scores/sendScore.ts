import { SocketSservice } from '@/api/SocketSservice';
import { STANDSTILL } from '@/api/send';
import { isSame } from '@/screens/leaderboard/scores/holeEditing';
import type { ScoreAdded } from '@/screens/leaderboard/standings/liveEvents';
import type { TournamentHole } from '@/store/leaderboard/records';

export type SentScore = TournamentHole & { roundId: string; tournament_id: string; isCompleted: true };

/**
 * Sends a hole that the host has corrected. Resolves with whether it is saved: everybody who watches the leaderboard is
 * then told of it, the host too. It isn't sent again later, when the player may have scored the hole anew.
 */
export function sendScore(score: SentScore): Promise<boolean> {
  return new Promise((resolve) => {
    const event = `${score.tournament_id}scoreAdded`;
    const listener = (told: ScoreAdded) => {
      const { _id, roundData } = told?.data ?? {};
      const hole = roundData?.find((each) => each.hole === score.hole);
      if (_id === score.roundId && hole && isSame(hole, score)) end(true);
    };
    const timer = setTimeout(end, STANDSTILL, false);
    function end(isSaved: boolean) {
      clearTimeout(timer);
      SocketSservice.removeEventListener(event, listener);
      resolve(isSaved);
    }
    SocketSservice.event(event, listener);
    SocketSservice.emit('scoreAdd', { roundData: [score] });
  });
}
