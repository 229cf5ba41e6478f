import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import type { Tournament } from '@/store/leaderboard/records';

/** The facts of a leaderboard: its rounds, its scoring formats and how many play of those for whom there is room. */
export function chipsOf({ course_info, scoring_options, noOfPlayers, members }: Partial<Tournament>): Chip[] {
  const formats = (scoring_options ?? []).map(({ slug, label }) => ({ id: slug, label }));
  const playing = (members ?? []).filter(({ active }) => active).length;
  const room = Number(noOfPlayers) || 0;
  return [
    { id: 'rounds', label: counted(course_info?.length ?? 0, 'Round') },
    ...formats,
    { id: 'players', label: playing < room ? `${playing} of ${counted(room, 'Player')}` : counted(playing, 'Player') },
  ];
}

const counted = (count: number, word: string) => `${count} ${word}${count > 1 ? 's' : ''}`;
