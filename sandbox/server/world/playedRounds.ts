import { type Play, playRound, type WorldRound } from './rounds';
import { idOf } from './variation';

const playedGroup = { team_id: idOf('played group'), is_group: true, game_over: true, daysAgo: 24, course: 4 };

/** A golfer's part in the round that the regular golfer has played with two friends. */
export function groupRound(userId: string, created_by: string, overPar: number): WorldRound {
  return playRound({ ...playedGroup, userId, created_by, overPar });
}

/** Rounds of a golfer who plays about so many strokes over par. */
export function playedRounds(userId: string, count: number, overPar: number): WorldRound[] {
  return Array.from({ length: count }, (_, index) =>
    playRound({ userId, overPar, daysAgo: 4 + index * 8, course: [0, 3, 4][index % 3] as number }),
  );
}

/** A bit of everything that a list of rounds can hold. */
export function roundsOfRegular(userId: string): WorldRound[] {
  const posted = { hdcp_required: true, hdcp_sync: true };
  const rounds: Omit<Play, 'userId' | 'overPar'>[] = [
    { daysAgo: 3, course: 0, round_category: 'kestrin+', hdcp_required: true },
    { daysAgo: 9, course: 3, round_category: 'dravik', ...posted, usga_sync: { status: 'Validated' } },
    { daysAgo: 16, course: 1, second: 2 },
    { ...playedGroup, created_by: userId },
    { daysAgo: 31, course: 0, is_tournament: true, tournament: { tournament_name: 'Alder Hollow Monthly Medal' } },
    { daysAgo: 38, course: 0, roundType: 'FRONT 9', round_category: 'dravik' },
    { daysAgo: 47, course: 7, ...posted, usga_sync: { status: 'UnderReview' } },
    { daysAgo: 55, course: 0, played: 13 },
    { daysAgo: 63, course: 5, round_category: 'kestrin+' },
    { daysAgo: 72, course: 2 },
    { daysAgo: 85, course: 3, roundType: 'BACK 9' },
    { daysAgo: 98, course: 9, hdcp_required: true, hdcp_error: 'The course has no rating for this tee.' },
  ];
  return rounds.map((round) => playRound({ userId, overPar: 13, ...round }));
}
