import type { Occasion } from '@/device/storedRounds/scoreRecord';

const HOUR = 3_600_000;
/** The shots of a round begin no further from its own time, whichever time zone each of them counts in. */
const SAME_ROUND = 14 * HOUR;
/** What lies further apart tells of a clock that wasn't set. */
const YEAR = 365 * 24 * HOUR;

/** The best pairing of some scores with some shots: its last pair, and how the rest is paired. */
type Pairing<Score, Shots> = { worth: number; last?: [Score, Shots]; rest?: Pairing<Score, Shots> };

/**
 * Finds the shots of each round. A device keeps scores and shots in the order of play, but some of either may be missing:
 * deleted, never written or lost on the way. Where neither course nor time tells, the place does.
 */
export function pairRecords<Score extends Occasion, Shots extends Occasion>(
  scores: readonly Score[],
  shots: readonly Shots[],
): Map<Score, Shots> {
  type Best = Pairing<Score, Shots>;
  const none: Best = { worth: 0 };
  // For the scores so far with no shots, with the first, with the first two …
  let best: Best[] = [none, ...shots.map(() => none)];
  for (const score of scores) {
    const next = [none];
    for (const [at, record] of shots.entries()) {
      const [rest, withoutScore, withoutShots] = [best[at], best[at + 1], next[at]] as [Best, Best, Best];
      const likeness = likenessOf(score, record);
      const paired: Best = likeness ? { worth: rest.worth + likeness, last: [score, record], rest } : none;
      next.push([withoutScore, withoutShots, paired].reduce(better));
    }
    best = next;
  }
  const pairs = new Map<Score, Shots>();
  for (let pairing = best.at(-1); pairing?.last; pairing = pairing.rest) pairs.set(...pairing.last);
  return pairs;
}

/** The first of equals. */
const better = <Rated extends { worth: number }>(one: Rated, other: Rated) => (other.worth > one.worth ? other : one);

/** 0 for records of different rounds, 1 where only the course tells, up to 2 the nearer their times are. */
function likenessOf(score: Occasion, shots: Occasion): number {
  if (score.courseNumber !== shots.courseNumber) return 0;
  const apart = Math.abs(score.time - shots.time);
  if (apart < SAME_ROUND) return 2 - apart / SAME_ROUND;
  return apart < YEAR ? 0 : 1;
}
