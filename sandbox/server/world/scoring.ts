/*
 * Works out net strokes and points for the holes of a round and adds them up to a player's
 * standing. Holes go through scoredHole first, since standingAfter reads the net strokes and
 * points put there. Both functions return new objects and change none that they are given.
 */
import type { PointsFormat, Standing, TournamentHole, TournamentRound } from '@/store/leaderboard/records';
import type { RoundHole } from '@/store/master/records';
import { flagsOf, resultOf } from './rounds';

/** How many strokes a handicap gives on a hole; a better golfer than scratch gives some back, on the easiest first. */
const strokesReceived = (handicap: number, strokeIndex: number) => Math.floor((handicap + 18 - strokeIndex) / 18);

const stableford = (toPar: number) => Math.max(0, 2 - toPar);
/**
 * Index 0 of the list is two under par: one under gives 2 points, par 0, one over -1, and
 * everything from two over falls off the end to -3.
 */
const modified = (toPar: number) => (toPar <= -3 ? 8 : ([5, 2, 0, -1][toPar + 2] ?? -3));

/** The hole with its net score and its points. */
export function scoredHole(hole: RoundHole, handicap: number): TournamentHole {
  const { par, strokes, isCompleted, hcp = 18 } = hole;
  // Handicap 20 gives two strokes on index 2, as 36 / 18 = 2, and one on index 3.
  const net = isCompleted ? strokes - strokesReceived(Math.round(handicap), hcp) : 0;
  // Net strokes can drop to 0 or below, so the result is taken with at least 1; the points use the
  // true net.
  const flags = Object.entries(flagsOf(isCompleted ? resultOf(Math.max(1, net), par) : undefined));
  const points = {
    stableford_gross: stableford(strokes - par),
    stableford_net: stableford(net - par),
    modified_stableford_gross: modified(strokes - par),
    modified_stableford_net: modified(net - par),
  };
  return {
    ...hole,
    net_strokes: net,
    scoring_value: isCompleted ? points : {},
    ...Object.fromEntries(flags.map(([name, value]) => [`net_${name}`, value === 1])),
  } as TournamentHole;
}

/** Where a player stands after these rounds; undefined before the first score. */
export function standingAfter(rounds: TournamentRound[]): Standing | undefined {
  // Rounds must come in playing order, as thru is taken from the last one with a score.
  const played = rounds.filter(({ playedHoles }) => playedHoles > 0);
  const holes = played.flatMap(({ roundData = [] }) => roundData.filter(({ isCompleted }) => isCompleted));
  if (!holes.length) return undefined;
  const total = (value: (hole: TournamentHole) => number) => holes.reduce((sum, hole) => sum + value(hole), 0);
  const points = (format: PointsFormat) => [format, total(({ scoring_value }) => scoring_value[format] ?? 0)];
  const formats = ['stableford_net', 'stableford_gross', 'modified_stableford_net', 'modified_stableford_gross'];
  return {
    TOT: total(({ strokes, par }) => strokes - par),
    netTOT: total(({ net_strokes, par }) => net_strokes - par),
    thru: played.at(-1)?.playedHoles ?? 0,
    total_playedHoles: holes.length,
    total_scoring_value: Object.fromEntries((formats as PointsFormat[]).map(points)),
  };
}
