import type { TournamentCourse, TournamentMember, TournamentRound } from '@/store/leaderboard/records';

/** One of a leaderboard's rounds, and its place among them from 0. */
export type ChosenRound = { round: TournamentCourse | undefined; index: number };

/** A player's rounds, the first one first. */
export function roundsInOrder({ rounds }: Pick<TournamentMember, 'rounds'>): TournamentRound[] {
  const number = (round: TournamentRound) => round.tournament_round_sequence ?? 0;
  return [...(rounds ?? [])].sort((one, other) => number(one) - number(other));
}

/** Where a round of the leaderboard stands among a player's own; beyond the last for one that the player lacks. */
export function placeOfRound(rounds: readonly TournamentRound[], { round, index }: ChosenRound): number {
  const place = rounds.findIndex((each) => each.tournament_round_sequence === round?.round_sequence);
  if (place >= 0) return place;
  const isNumbered = rounds.some((each) => each.tournament_round_sequence !== undefined);
  return isNumbered ? rounds.length : index;
}

/** What a player has played of one of the leaderboard's rounds. */
export function playedRound(member: Pick<TournamentMember, 'rounds'>, chosen: ChosenRound) {
  const rounds = roundsInOrder(member);
  return rounds[placeOfRound(rounds, chosen)];
}

/** How far a player has got: the holes played, "F" at the end, "-" before the first one. */
export function progressOf(round: TournamentRound | undefined): { thru: string; isUnderWay: boolean } {
  if (!round) return { thru: '-', isUnderWay: false };
  const { roundType, totalHoles, playedHoles = 0 } = round;
  const holes = roundType === 'FRONT 9' || roundType === 'BACK 9' ? 9 : totalHoles;
  const isOver = playedHoles > 0 && playedHoles === holes;
  return { thru: isOver ? 'F' : String(playedHoles || '-'), isUnderWay: !isOver };
}
