import { type Changes, changesBetween, isSame, opened, withStrokes } from '@/screens/leaderboard/scores/holeEditing';
import type { TournamentHole, TournamentRound } from '@/store/leaderboard/records';

/** What the host does to one hole of a player's round. */
export type Correction = {
  /** What isn't saved; all else follows the player. */
  changes: Changes;
  /** As it went out last. */
  sent?: TournamentHole;
  /** Whether the server still has to tell of it, or hasn't in time. */
  answer?: 'awaited' | 'missing';
};

/** A player's rounds as the server has them, and the host's corrections by round and hole. */
export type Corrected = {
  rounds: TournamentRound[];
  corrections: ReadonlyMap<string, Correction>;
};

export const keyOf = (round: TournamentRound, place: number) => `${round._id}/${place}`;

export function withCorrection(held: Corrected, key: string, change: (now: Correction) => Correction): Corrected {
  const now = held.corrections.get(key) ?? { changes: {} };
  return { ...held, corrections: new Map(held.corrections).set(key, change(now)) };
}

/** A hole as the host sees it. */
export function correctedHole({ corrections }: Corrected, round: TournamentRound, place: number) {
  const hole = round.hole_data?.[place];
  if (!hole) return undefined;
  const { changes = {}, sent } = corrections.get(keyOf(round, place)) ?? {};
  // A hole that was saved without putts opens without any.
  const whole = { ...(sent && isSame(sent, hole) ? sent : opened(hole)), ...changes };
  return 'strokes' in changes || 'putts' in changes ? withStrokes(whole, whole.strokes) : whole;
}

/** Takes the rounds as the server tells them: the corrections that are among them are saved. */
export function withRounds({ corrections }: Corrected, rounds: TournamentRound[]): Corrected {
  const left = new Map(corrections);
  for (const round of rounds) {
    for (const [place, hole] of (round.hole_data ?? []).entries()) {
      const { changes, sent, answer } = corrections.get(keyOf(round, place)) ?? {};
      if (!answer || !sent || !isSame(sent, hole)) continue;
      left.set(keyOf(round, place), { changes: changesBetween(sent, { ...sent, ...changes }), sent });
    }
  }
  return { rounds, corrections: left };
}
