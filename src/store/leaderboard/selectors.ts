import type { NewTournament, Tournament } from '@/store/leaderboard/records';

/** Which of the golfer's leaderboards was made of a plan: it may be there though its answer was lost. */
export function madeOf(
  { tournament_name, start_dt }: NewTournament,
  own: readonly Tournament[] | null | undefined,
): Tournament | undefined {
  return own?.find((each) => each.tournament_name === tournament_name && each.start_dt === start_dt);
}
