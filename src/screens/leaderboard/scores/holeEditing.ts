import type { TournamentHole, TournamentRound } from '@/store/leaderboard/records';
import type { FairwaySide } from '@/ui/FairwayDiagram';
import type { ApproachEnd } from '@/ui/GreenDiagram';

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
