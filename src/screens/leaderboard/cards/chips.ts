import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import type { Tournament } from '@/store/leaderboard/records';

/** The facts of a leaderboard: its rounds, scoring formats and, where a number is known, players. */
export function chipsOf(
  { course_info, scoring_options, noOfPlayers }: Partial<Tournament>,
  players: string | number | undefined = noOfPlayers,
): Chip[] {
  const rounds: Chip = { id: 'rounds', label: counted(course_info?.length ?? 0, 'Round') };
  const formats = (scoring_options ?? []).map(({ slug, label }) => ({ id: slug, label }));
  const hasPlayers = players !== undefined && players !== null;
  return [rounds, ...formats, ...(hasPlayers ? [{ id: 'players', label: counted(players, 'Player') }] : [])];
}

const counted = (count: string | number, word: string) => `${count} ${word}${Number(count) > 1 ? 's' : ''}`;
