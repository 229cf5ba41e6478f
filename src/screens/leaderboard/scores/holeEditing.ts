import type { TournamentHole, TournamentRound } from '@/store/leaderboard/records';
import type { ApproachEnd, FairwaySide } from '@/ui';

/** The holes of a round with their places on the whole course, from 0. */
export function holesOf(round: TournamentRound | undefined): { hole: TournamentHole; place: number }[] {
  const holes = (round?.hole_data ?? []).map((hole, place) => ({ hole, place }));
  if (round?.roundType === 'FRONT 9') return holes.slice(0, 9);
  return round?.roundType === 'BACK 9' ? holes.slice(9) : holes;
}

/** A hole as it opens: what hasn't been entered starts from par. Putts that were given as none stay so. */
export function opened(hole: TournamentHole): TournamentHole {
  const strokes = hole.strokes > 0 ? hole.strokes : hole.par || 2;
  const hasPutts = hole.putts > 0 || (hole.putts === 0 && hole.strokes > 0 && hole.isPuttsGiven === true);
  return { ...hole, strokes, putts: hasPutts ? hole.putts : Math.max(0, strokes - 1) };
}

/** What a host can change; the fields of a group are chosen together. */
const groups = [
  ['strokes'],
  ['putts'],
  ['fairwayLeft', 'fairwayCenter', 'fairwayRight'],
  [
    'approach_position_left',
    'approach_position_right',
    'approach_position_long',
    'approach_position_short',
    'approach_position_green',
  ],
] as const;

export type Changes = Partial<Pick<TournamentHole, (typeof groups)[number][number]>>;

export function changesBetween(before: TournamentHole, after: TournamentHole): Changes {
  const changed = groups.filter((group) => group.some((field) => before[field] !== after[field])).flat();
  return Object.fromEntries(changed.map((field) => [field, after[field]]));
}

/** Whether two holes have the same score; servers may leave out what is 0. */
export function isSame(one: TournamentHole, other: TournamentHole): boolean {
  return groups.flat().every((field) => Number(one[field] ?? 0) === Number(other[field] ?? 0));
}

/** Nobody putts as often as he strikes. */
export function withStrokes(hole: TournamentHole, strokes: number): TournamentHole {
  return { ...hole, strokes, putts: hole.putts < strokes ? hole.putts : Math.max(0, strokes - 1) };
}

export function withDrive(hole: TournamentHole, side: FairwaySide): TournamentHole {
  const flag = (each: FairwaySide) => Number(each === side);
  return { ...hole, fairwayLeft: flag('left'), fairwayCenter: flag('center'), fairwayRight: flag('right') };
}

export function withApproach(hole: TournamentHole, end: ApproachEnd): TournamentHole {
  const flag = (each: ApproachEnd) => Number(each === end);
  return {
    ...hole,
    approach_position_left: flag('missLeft'),
    approach_position_right: flag('missRight'),
    approach_position_long: flag('missLong'),
    approach_position_short: flag('missShort'),
    approach_position_green: flag('green'),
  };
}
