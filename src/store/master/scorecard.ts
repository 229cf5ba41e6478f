import type { RoundPart } from '@/native/golfView/types';
import type { Directions, GolfRound, RoundHole } from '@/store/master/records';
import { isOn } from '@/store/master/roundFacts';

/** The holes of a round that show, and their figures. */
type RoundView = {
  /** "" for all of them. */
  part: RoundPart;
  holes: RoundHole[];
  strokes: number;
  toPar: number | undefined;
  /** Where the shots ended. */
  directions: Partial<Directions>;
};

type Round = Partial<GolfRound>;

const holesOf = ({ roundData }: Round) => roundData ?? [];

/** The part of a round that shows first: all that was played. */
export function firstPart(round: Round): RoundPart {
  const part = (round.roundType ?? '') as RoundPart;
  return part === '' && holesOf(round).length < 10 ? 'FRONT 9' : part;
}

/** Why the golfer can't see a part of a round; undefined for one that can be seen. */
export function refusalOf(part: RoundPart, round: Round): string | undefined {
  if (part === firstPart(round)) return undefined;
  const { length } = holesOf(round);
  const refused = (shown: string, played: string) => `You can't see ${shown} because you played for ${played} only.`;
  if (part === '') return refused('18 holes', round.roundType === 'BACK 9' ? 'back 9' : 'front 9');
  if (part === 'FRONT 9') return length > 10 ? undefined : refused('front 9', 'back 9');
  return length > 10 && round.roundType !== 'FRONT 9' ? undefined : refused('back 9', 'front 9');
}

/** A part of a round; the first one with the figures of the server, any other with its own. */
export function viewOf(round: Round, part: RoundPart): RoundView {
  const all = holesOf(round);
  if (part === firstPart(round)) {
    return { part, holes: all, strokes: round.totalStrokes ?? 0, toPar: round.AverageScore, directions: round };
  }
  const holes = part === 'FRONT 9' ? all.slice(0, 9) : all.slice(9);
  const { par, strokes } = totalsOf(holes);
  return { part, holes, strokes, toPar: strokes - par, directions: directionsOf(holes) };
}

/** The sums of a scorecard; only holes that were scored count. */
export function totalsOf(holes: readonly RoundHole[]) {
  const scored = holes.filter(({ isCompleted }) => isOn(isCompleted));
  const sum = (field: 'par' | 'strokes' | 'putts') => scored.reduce((total, hole) => total + (hole[field] || 0), 0);
  const withFairway = scored.filter(({ par }) => par > 3);
  return {
    par: sum('par'),
    strokes: sum('strokes'),
    putts: sum('putts'),
    fairways: withFairway.filter(({ fairwayCenter }) => fairwayCenter).length,
    outOfFairways: withFairway.length,
    greens: scored.filter(({ approach_position_green }) => approach_position_green).length,
    outOfGreens: scored.length,
  };
}

const drivesEnded = ['fairwayLeft', 'fairwayRight', 'fairwayCenter'] as const;
const approachesEnded = [
  'approach_position_left',
  'approach_position_right',
  'approach_position_short',
  'approach_position_long',
  'approach_position_green',
] as const;

/** In whole percent of the holes that tell; undefined where none does. */
function directionsOf(holes: readonly RoundHole[]): Partial<Directions> {
  const drives = holes.filter(({ isFairwaysGiven }) => isOn(isFairwaysGiven));
  const approaches = holes.filter(({ isGirGiven }) => isOn(isGirGiven));
  const entries = [
    ...drivesEnded.map((end) => [`total_${end}`, shareOf(end, drivesEnded, drives)]),
    ...approachesEnded.map((end) => [`${end}_percentage`, shareOf(end, approachesEnded, approaches)]),
  ];
  return Object.fromEntries(entries);
}

/** A hole counts under the first of its ends. */
function shareOf<End extends keyof RoundHole>(end: End, ends: readonly End[], holes: readonly RoundHole[]) {
  const count = holes.filter((hole) => ends.find((each) => hole[each]) === end).length;
  return holes.length ? Math.round((count / holes.length) * 100) : undefined;
}
