import { postApiGolf } from '@/api/courseData';
import type { CourseTee } from '@/device';
import type { TeeChoice, TeeHole } from '@/store/friends/records';

/** Where the tees of a hole stand: "teeLat1" and "teeLon1" to "teeLat5" and "teeLon5". */
type HolePositions = Record<string, unknown>;
type Scorecard = { parHole?: readonly number[]; hcpHole?: readonly number[] };

export type CourseHoles = {
  positions: readonly HolePositions[];
  men: Scorecard | undefined;
  women: Scorecard | undefined;
};

/** What the course data service knows of a course's holes; what it can't tell is missing. */
export async function courseHoles(id_course: string): Promise<CourseHoles> {
  const ask = (operation: string) =>
    postApiGolf(operation, { id_course }).then(
      ({ data }) => (data ?? {}) as Record<string, unknown>,
      () => ({}) as Record<string, unknown>,
    );
  const [gps, scorecards] = await Promise.all([ask('CourseGPSDetails'), ask('CourseScorecardDetails')]);
  return {
    positions: listIn(gps.GPSList) as HolePositions[],
    men: listIn(scorecards.menScorecardList)[0] as Scorecard | undefined,
    women: listIn(scorecards.wmnScorecardList)[0] as Scorecard | undefined,
  };
}

const listIn = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

/** The tee from which a golfer plays a group's round, with all that the round needs of its holes. */
export function teeChoice(tee: CourseTee, { positions, men, women }: CourseHoles): TeeChoice {
  const card = tee.gender === 'wmn' ? women : men;
  return {
    teeBoxOrder: tee.displayOrder,
    teeBox: tee.teeName,
    holeDetails: (tee.ydsHole ?? []).map(
      (tBoxDistance, index): TeeHole => ({
        tBoxDistance,
        ...teePlace(positions[index], tee.displayOrder),
        ...(card && { par: card.parHole?.[index] ?? 0, hcp: card.hcpHole?.[index] ?? 0 }),
      }),
    ),
    gender: tee.gender,
    commute: 'WALKING',
  };
}

const MOST_PLACES = 5;

/** A tee whose own place is unknown begins where the next one before it does. */
function teePlace(hole: HolePositions | undefined, order: number): Pick<TeeHole, 'startLat' | 'startLon'> {
  if (!hole) return {};
  for (let number = Math.min(Math.max(1, (order || 0) + 1), MOST_PLACES); number > 0; number--) {
    const [startLat, startLon] = [hole[`teeLat${number}`], hole[`teeLon${number}`]];
    if (number === 1 || (Number(startLat) && Number(startLon))) return { startLat, startLon };
  }
  return {};
}
