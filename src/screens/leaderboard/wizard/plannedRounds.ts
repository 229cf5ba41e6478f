import type { Course } from '@/core/defaultCourse';
import { type CourseTee, type CourseTees, teePosition } from '@/device';
import type { TournamentCourse } from '@/store/leaderboard/records';

export const MOST_ROUNDS = 6;

/** Which holes a round has: the first nine, the last nine or, with "", all. */
export type RoundHoles = 'FRONT 9' | 'BACK 9' | '';

/** A round of a leaderboard as its host sets it up. */
export type PlannedRound = {
  course: Course | null;
  /** Of the course. */
  tees: readonly CourseTee[];
  tee: CourseTee | null;
  holes: RoundHoles | null;
  /** The tees are on their way. */
  loading: boolean;
};

export const emptyRound: PlannedRound = { course: null, tees: [], tee: null, holes: null, loading: false };

export const isShort = ({ course }: PlannedRound) => (Number(course?.layoutTotalHoles) || 18) <= 9;

/** A round that the server has, to be changed. */
export function storedRound(round: TournamentCourse): PlannedRound {
  const tees = (round.teeBoxList ?? []) as CourseTee[];
  const named = tees.filter(({ teeName }) => teeName === round.startTBox);
  return {
    course: {
      id_course: round.courseId,
      courseName: round.courseName,
      city: round.courseCity,
      otherState: round.courseState,
      countryFull: round.courseCountry,
      latitude: round.courseLatitude,
      longitude: round.courseLongitude,
      layoutTotalHoles: round.totalHoles,
    },
    tees,
    // Women's and men's tees may share a name.
    tee: named.find(({ gender }) => gender === round.gender) ?? named[0] ?? tees[0] ?? null,
    holes: round.roundType as RoundHoles,
    loading: false,
  };
}

/** Further rounds begin like the first one. */
export function withCount(rounds: readonly PlannedRound[], count: number): PlannedRound[] {
  return Array.from({ length: count }, (_, index) => rounds[index] ?? rounds[0] ?? emptyRound);
}

/** The tees of the course before don't count any more; those of this one are on their way. */
export function withCourse(round: PlannedRound, course: Course): PlannedRound {
  return { ...round, course, tees: [], tee: null, loading: true };
}

/** Hands the tees of a course, or null when they weren't found, to the rounds that wait for them. */
export function withTees(
  rounds: readonly PlannedRound[],
  courseId: string,
  found: CourseTees | null,
): readonly PlannedRound[] {
  return rounds.map((round) => {
    const { course, loading } = round;
    if (!loading || course?.id_course !== courseId) return round;
    if (!found) return { ...round, loading: false };
    const { tees, holeCount } = found;
    const holes = holeCount <= 9 ? 'FRONT 9' : '';
    return { ...round, course: { ...course, layoutTotalHoles: holeCount }, tees, holes, loading: false };
  });
}

export function withTee(round: PlannedRound, tee: CourseTee): PlannedRound {
  const coversAll = (tee.ydsHole?.length ?? 0) > 9;
  return { ...round, tee, holes: isShort(round) && !coversAll ? 'FRONT 9' : round.holes };
}

/** What the first unfinished round lacks. */
export function complaintAboutRounds(rounds: readonly PlannedRound[]): string | undefined {
  for (const [index, { course, holes, tee }] of rounds.entries()) {
    const number = index + 1;
    if (!course) return `Please select course for  round ${number}`;
    if (holes === null) return `Please select holes for round ${number}`;
    if (!tee) return `Please select tee for round ${number}`;
  }
  return undefined;
}

/** The rounds as the server takes them; each has its course and its tee. */
export function courseInfo(rounds: readonly PlannedRound[]): TournamentCourse[] {
  return rounds.flatMap(({ course, tees, tee, holes }, index) => {
    if (!course || !tee) return [];
    const [latitude, longitude] = [Number(course.latitude), Number(course.longitude)];
    return {
      courseId: course.id_course,
      courseName: course.courseName,
      courseCity: course.city ?? '',
      courseState: course.otherState ?? '',
      courseCountry: course.countryFull ?? '',
      courseLatitude: latitude,
      courseLongitude: longitude,
      totalHoles: Number(course.layoutTotalHoles) || 18,
      round_sequence: index + 1,
      startTBox: tee.teeName,
      gender: tee.gender,
      roundType: holes ?? '',
      isActive: true,
      teeBoxPos: teePosition(tee, tees),
      teeBoxList: [...tees],
      courseLocation: { type: 'Point', coordinates: [longitude, latitude] },
    };
  });
}
