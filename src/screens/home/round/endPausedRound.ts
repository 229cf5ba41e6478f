import { findPausedRound, golfViewer } from '@/device';
import { roundStore } from '@/native/roundStore';
import type { PausedRound } from '@/native/roundStore/types';
import type { PostRoundRecord } from '@/screens/home/round/PostRoundRecord';

/** Ends the paused round and brings it to the server; gives null when nothing was brought. */
export async function endPausedRound(): Promise<PostRoundRecord | null> {
  const token = golfViewer()?.token;
  const round = await findPausedRound();
  if (!token || !round) return null;
  const { team_id: teamId, round_id: ownId = '' } = round;
  const id = teamId
    ? await roundStore.endTeamRound({ token, teamId, roundId: round.is_creator ? null : ownId })
    : await roundStore.endRound(token);
  if (!id) return null;
  return {
    total_score: round.total_score ?? 0,
    course_id: round.course_id ?? '',
    course_name: round.course_name ?? '',
    round_time: round.round_time ?? 0,
    stat_id: id,
    round_id: teamId ? ownId : id,
    isGame: Boolean(teamId),
  };
}

/** Whether the golfer should be asked before the round ends; one that has hardly begun just ends. */
export function lacksScores({ is_complete, total_score }: PausedRound): boolean {
  return is_complete === false && total_score !== 0;
}
