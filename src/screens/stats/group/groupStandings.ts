import { NOT_THE_SCORER, STILL_PLAYED } from '@/screens/stats/deleting';
import type { GroupGame } from '@/store/friends/records';
import { isOff, isOn } from '@/store/master/roundFacts';
import { totalsOf } from '@/store/master/scorecard';

/** The players' rounds, the best score to par first; who has finished stands above those who haven't. */
export function groupStandings(game: readonly GroupGame[]): GroupGame[] {
  const rounds = game.map((round) => {
    const { strokes, par } = totalsOf(round.roundData ?? []);
    return { ...round, AverageScore: strokes - par };
  });
  const ranked = rounds.sort((one, other) => one.AverageScore - other.AverageScore);
  return [
    ...ranked.filter(({ isRoundComplete }) => isOn(isRoundComplete)),
    ...ranked.filter(({ isRoundComplete }) => isOff(isRoundComplete)),
  ];
}

/** What follows a place: 1st, 2nd, 11th. */
export function ordinalSuffix(place: number): string {
  if (place > 3 && place < 21) return 'th';
  return ['th', 'st', 'nd', 'rd'][place % 10] ?? 'th';
}

const creatorOf = (standings: readonly GroupGame[]) =>
  standings.find(({ user_profile }) => isOn(user_profile?.is_creator));

/** The course as the handicap service names it, in the round of whoever started the group's. */
export function groupCourse(standings: readonly GroupGame[]): string | undefined {
  return creatorOf(standings)?.usga_details?.course_name;
}

/** What deleting the round that shows does: a guest leaves the group's round, its creator deletes it for all. */
export function deletionOf(
  standings: readonly GroupGame[],
  shown: GroupGame,
  golferId: string | undefined,
): { family: 'guestroundDelete' | 'roundDelete'; refusal?: string } {
  const creator = creatorOf(standings);
  if (creator && isOn(creator.is_group) && isOff(creator.game_over)) {
    return { family: 'roundDelete', refusal: STILL_PLAYED };
  }
  const isOwn = shown.userId === golferId;
  if (creator && isOwn && isOn(shown.user_profile?.is_guest)) return { family: 'guestroundDelete' };
  return { family: 'roundDelete', refusal: creator?.userId === golferId ? undefined : NOT_THE_SCORER };
}
