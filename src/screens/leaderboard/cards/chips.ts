import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import type { Tournament } from '@/store/leaderboard/records';

/** The facts of a leaderboard: its rounds, its scoring formats and, where that is known, for how many `players` it is. */
export function chipsOf(
  { course_info, scoring_options, noOfPlayers }: Partial<Tournament>,
  players = Number.parseInt(String(noOfPlayers), 10),
): Chip[] {
  const formats = (scoring_options ?? []).map(({ slug, label }) => ({ id: slug, label }));
  return [
    { id: 'rounds', label: counted(course_info?.length ?? 0, 'Round') },
    ...formats,
    ...(Number.isNaN(players) ? [] : [{ id: 'players', label: counted(players, 'Player') }]),
  ];
}

const counted = (count: number, word: string) => `${count} ${word}${count > 1 ? 's' : ''}`;
