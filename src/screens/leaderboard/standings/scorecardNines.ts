/*
 * Turns a player's round into the nines of a scorecard, ready to be shown. The list of holes is
 * cut by position, empty nines are dropped, and each hole is written out in the chosen scoring
 * format. That format decides throughout whether gross or net strokes count and whether there are
 * points, for the single holes and for the sums alike.
 */
import { showsGross, showsPoints } from '@/screens/leaderboard/standings/scoringFormats';
import type { TournamentCourse, TournamentHole, TournamentRound } from '@/store/leaderboard/records';
import type { HoleResult } from '@/store/master/records';
import { isOn } from '@/store/master/roundFacts';
import { holeResult } from '@/ui';

export type ScorecardHole = {
  hole: number;
  par: number;
  /** "-" for a hole that hasn't been played. */
  score: string;
  /**
   * Undefined as long as the hole has no score to show.
   */
  result?: HoleResult;
  /** Nobody has noted strokes. */
  isWithoutStrokes: boolean;
  points: string;
};

type Sums = { par: number; score: number; points: number };

/** Nine holes of a scorecard. The last ones have the sums of all. */
export type ScorecardNine = { name: 'OUT' | 'IN'; holes: ScorecardHole[]; sums: Sums; total?: Sums };

/** A player's holes in one round and scoring format; none before the round has begun. */
export function scorecardOf(
  played: TournamentRound | undefined,
  round: Pick<TournamentCourse, 'roundType'> | undefined,
  format: string,
): ScorecardNine[] {
  const holes = played?.roundData ?? played?.hole_data ?? [];
  const roundType = round?.roundType;
  // A 'BACK 9' round takes positions 10 to 18 of the list and a 'FRONT 9' round the first nine;
  // what follows the eighteenth is left out.
  const nines = [roundType === 'BACK 9' ? [] : holes.slice(0, 9), roundType === 'FRONT 9' ? [] : holes.slice(9, 18)];
  const shown = nines.filter(({ length }) => length > 0);
  return shown.map((nine, index) => {
    // A single nine is also the last one, so it is named 'IN' and has the total, even if it is the
    // front nine.
    const isLast = index === shown.length - 1;
    return {
      name: isLast ? 'IN' : 'OUT',
      holes: nine.map((hole) => scorecardHole(hole, format)),
      sums: sumsOf(nine, format),
      ...(isLast && { total: sumsOf(shown.flat(), format) }),
    };
  });
}

function scorecardHole(hole: TournamentHole, format: string): ScorecardHole {
  const { strokes } = hole;
  const isGross = showsGross(format);
  const score = strokesOf(hole, format);
  // In a gross format a completed hole also needs strokes; in the others the completed mark is
  // enough.
  const isScored = isOn(hole.isCompleted) && !(isGross && !strokes);
  return {
    hole: hole.hole,
    par: hole.par,
    score: isScored ? String(score) : '-',
    // Only a gross bogey has a flag of its own.
    result: isScored && score ? (holeResult(hole, isGross ? 'user_' : 'net_user_') ?? 'bogey') : undefined,
    isWithoutStrokes: !strokes,
    points: String(pointsOf(hole, format) ?? '-'),
  };
}

const strokesOf = ({ strokes, net_strokes }: TournamentHole, format: string) =>
  (showsGross(format) ? strokes : net_strokes) || 0;

function pointsOf({ scoring_value }: TournamentHole, format: string): number | undefined {
  const points = (scoring_value as Record<string, unknown> | undefined)?.[format];
  // Tested by type and not by truth, because 0 points is a result of its own and must not turn
  // into '-'.
  return showsPoints(format) && typeof points === 'number' ? points : undefined;
}

function sumsOf(holes: readonly TournamentHole[], format: string): Sums {
  // Missing values count as 0, so one hole without them doesn't make the sum NaN.
  const sum = (value: (hole: TournamentHole) => number | undefined) =>
    holes.reduce((total, hole) => total + (value(hole) || 0), 0);
  return {
    par: sum(({ par }) => par),
    score: sum((hole) => strokesOf(hole, format)),
    points: sum((hole) => pointsOf(hole, format)),
  };
}
