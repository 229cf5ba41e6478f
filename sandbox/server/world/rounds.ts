import type { Directions, GolfRound, HoleResult, ResultCounts, RoundHole, RoundShot } from '@/store/master/records';
import { carriedClubs, clubs } from './clubs';
import { courses, type Hole, tees, type WorldCourse } from './courses';
import { newId } from './golfers';
import { idOf, variation } from './variation';

/** A round as the server keeps it. */
export type WorldRound = GolfRound & {
  /** When the server got it, which may be long after it was played. */
  savedAt: string;
  /** When it was played by the clock of the device that scored it, and how a watch numbers its live rounds. */
  timeStamp?: string;
  kestrin_round_id?: number;
};

type Details = Partial<WorldRound> & Pick<GolfRound, 'userId' | 'courseId' | 'courseName'>;

/** A round with these holes; its figures are worked out of them. */
export function newRound(details: Details, holes: RoundHole[]): WorldRound {
  const now = new Date().toISOString();
  return {
    _id: newId(),
    roundType: '',
    courseCity: '',
    courseState: '',
    isCombine: false,
    teeBox: '',
    teeBoxOrder: 0,
    createdAt: now,
    savedAt: now,
    totalTime: 0,
    round_category: 'mobile',
    team_id: '',
    is_group: false,
    is_tournament: false,
    hdcp_required: false,
    hdcp_sync: false,
    ...details,
    ...figuresOf(holes),
    roundData: holes,
  };
}

const results: HoleResult[] = [
  'ace',
  'albatross',
  'eagle',
  'birdie',
  'par',
  'bogey',
  'double_bogey',
  'triple_bogey',
  'over',
];

export function resultOf(strokes: number, par: number): HoleResult | undefined {
  if (strokes === 0) return undefined;
  if (strokes === 1) return 'ace';
  return results[Math.min(4 + strokes - par, 8)];
}

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);
export const averageOf = (numbers: number[]) => (numbers.length ? sum(numbers) / numbers.length : 0);

function figuresOf(holes: RoundHole[]) {
  const completed = holes.filter(({ isCompleted }) => isCompleted);
  const strokes = sum(completed.map((hole) => hole.strokes));
  return {
    ...countResults(holes),
    ...directionsOf(holes),
    totalStrokes: strokes,
    totalScore: strokes,
    TotalScore: strokes,
    AverageScore: strokes - sum(completed.map(({ par }) => par)),
    totalPutts: sum(completed.map(({ putts }) => putts)),
    totalPar: sum(holes.map(({ par }) => par)),
    totalHoles: holes.length,
    longest_drive: Math.max(0, ...holes.flatMap(({ allShots }) => allShots.map(({ distance }) => distance))),
    avg_drive: averageOf(drivesOf(holes)),
    isRoundComplete: completed.length === holes.length,
  };
}

/** How far the tee shots went where one swings freely, in metres. */
export function drivesOf(holes: RoundHole[]): number[] {
  return holes.flatMap(({ par, allShots: [first] }) => (par > 3 && first ? [first.distance] : []));
}

export function countResults(holes: RoundHole[]): ResultCounts {
  const counts = results.map((result) => [`total_${result}`, sum(holes.map((hole) => hole[`user_${result}`]))]);
  return Object.fromEntries(counts);
}

export function directionsOf(holes: RoundHole[]): Directions {
  const share = (among: RoundHole[], flag: keyof RoundHole) =>
    Math.round(averageOf(among.map((hole) => Number(hole[flag]) || 0)) * 100);
  const driven = holes.filter(({ isFairwaysGiven }) => isFairwaysGiven);
  const approached = holes.filter(({ isGirGiven }) => isGirGiven);
  return {
    total_fairwayLeft: share(driven, 'fairwayLeft'),
    total_fairwayCenter: share(driven, 'fairwayCenter'),
    total_fairwayRight: share(driven, 'fairwayRight'),
    approach_position_left_percentage: share(approached, 'approach_position_left'),
    approach_position_right_percentage: share(approached, 'approach_position_right'),
    approach_position_short_percentage: share(approached, 'approach_position_short'),
    approach_position_long_percentage: share(approached, 'approach_position_long'),
    approach_position_green_percentage: share(approached, 'approach_position_green'),
  };
}

/** Where a round is played, in the round's own words. */
export function placeOf({ id_course, courseName, city, stateShort, otherState, latitude, longitude }: WorldCourse) {
  return {
    courseId: id_course,
    courseName,
    courseCity: city,
    courseState: stateShort || otherState,
    courseLatitude: latitude,
    courseLongitude: longitude,
  };
}

export function flagsOf(result: HoleResult | undefined) {
  const flags = results.map((each) => [`user_${each}`, each === result ? 1 : 0]);
  return Object.fromEntries(flags) as { [Result in HoleResult as `user_${Result}`]: number };
}

/** What a shot tells of its club. */
export function shownClub(clubId: string | null | undefined) {
  const club = clubs.find(({ _id }) => _id === clubId);
  return { clubId: club?._id ?? null, club_name: club?.title ?? '', light_image: club?.light_image ?? '' };
}

export type Play = Partial<WorldRound> & {
  userId: string;
  daysAgo: number;
  /** Which of the world's courses, and for a round on two nine-hole courses the second. */
  course: number;
  second?: number;
  /** About how many strokes over par the golfer takes for eighteen holes. */
  overPar: number;
  /** How many holes were played before the golfer stopped; all of them unless given. */
  played?: number;
};

/** Who chose no tee plays from the white ones. */
const TEE = 2;

/** Plays a round: the same one at every start, so many days before today. */
export function playRound({ daysAgo, course, second, overPar, played = 18, ...details }: Play): WorldRound {
  const itsCourse = courses[course] as WorldCourse;
  const secondCourse = second === undefined ? undefined : courses[second];
  const start = new Date();
  start.setDate(start.getDate() - daysAgo);
  start.setHours(8 + (daysAgo % 6), 10 * (daysAgo % 5), 0, 0);
  const seed = daysAgo * 31 + course + overPar * 101;
  const { teeBoxOrder = TEE } = details;
  const whole = [...itsCourse.holes, ...(secondCourse?.holes ?? [])].map((hole, index) =>
    playHole(hole, index + 1, index < played ? overPar : null, seed + index, teeBoxOrder),
  );
  const from = details.roundType === 'BACK 9' ? 9 : 0;
  const holes = details.roundType ? whole.slice(from, from + 9) : whole;
  return newRound(
    {
      _id: idOf(`round of ${details.userId}, ${daysAgo} days ago`),
      ...placeOf(itsCourse),
      ...(secondCourse ? { isCombine: true, combined_round: { courseName: secondCourse.courseName } } : {}),
      teeBox: tees[teeBoxOrder]?.teeName,
      teeBoxOrder,
      createdAt: start.toISOString(),
      savedAt: start.toISOString(),
      totalTime: Math.min(holes.length, played) * 13 + (seed % 17),
      ...details,
    },
    holes,
  );
}

function playHole(hole: Hole, number: number, overPar: number | null, seed: number, teeBoxOrder: number): RoundHole {
  const { par } = hole;
  const luck = variation(seed);
  const strokes = overPar === null ? 0 : Math.max(par - 2, par + Math.round(overPar / 18 + (luck - 0.5) * 3), 2);
  const wantedPutts = luck > 0.85 ? 3 : luck > 0.2 ? 2 : 1;
  const putts = Math.max(0, Math.min(wantedPutts, strokes - Math.max(1, par - 2)));
  return playedHole(hole, number, { strokes, putts }, seed, teeBoxOrder);
}

/** A hole with this score; where its shots went follows from the seed. */
export function playedHole(
  { par, strokeIndex, green, tees: itsTees }: Hole,
  hole: number,
  { strokes, putts }: Pick<RoundHole, 'strokes' | 'putts'>,
  seed = hole,
  teeBoxOrder = TEE,
): RoundHole & { isPuttsGiven: boolean } {
  const tee = (itsTees[teeBoxOrder] ?? itsTees[TEE]) as Hole['tees'][number];
  const onGreen = strokes > 0 && strokes - putts <= par - 2;
  const drive = par > 3 && strokes > 0 ? (['Center', 'Left', 'Center', 'Right'] as const)[seed % 4] : undefined;
  const missed = (['short', 'left', 'right', 'short', 'long'] as const)[seed % 5];
  const approach = strokes === 0 ? undefined : onGreen ? 'green' : missed;
  const result = resultOf(strokes, par);
  const flag = (isSet: boolean) => (isSet ? 1 : 0);
  return {
    _id: `hole-${hole}-${seed}`,
    hole,
    par,
    hcp: strokeIndex,
    strokes,
    putts,
    isCompleted: strokes > 0,
    isPuttsGiven: strokes > 0,
    isFairwaysGiven: drive !== undefined,
    fairwayLeft: flag(drive === 'Left'),
    fairwayCenter: flag(drive === 'Center'),
    fairwayRight: flag(drive === 'Right'),
    isGirGiven: approach !== undefined,
    approach_position_left: flag(approach === 'left'),
    approach_position_right: flag(approach === 'right'),
    approach_position_short: flag(approach === 'short'),
    approach_position_long: flag(approach === 'long'),
    approach_position_green: flag(approach === 'green'),
    tBoxDistance: tee.yards,
    allShots: shotsTo(green, tee, strokes - putts, seed),
    ...flagsOf(result),
  };
}

/** So many shots from the tee to the green, each with the club for its length. */
function shotsTo(green: Hole['green'], tee: Hole['tees'][number], count: number, seed: number): RoundShot[] {
  const length = tee.yards * 0.9144;
  const full = 195 + 30 * variation(seed + 7);
  let left = length;
  return Array.from({ length: count }, (_, index) => {
    const distance = index === count - 1 ? left : Math.min(full, left * 0.65);
    left -= distance;
    const share = 1 - left / length;
    const at = (from: number, to: number) => String(Math.round((from + (to - from) * share) * 1e7) / 1e7);
    return {
      ...clubFor(distance),
      distance: Math.round(distance),
      lat: at(tee.latitude, green.latitude),
      long: at(tee.longitude, green.longitude),
      short_title: '',
      locate_by: 'mobile',
    };
  });
}

/** The club whose usual distance comes nearest. */
function clubFor(metres: number) {
  const off = (club: (typeof carriedClubs)[number]) => Math.abs(club.distance - metres);
  const { clubId } = swungClubs.reduce((best, club) => (off(club) < off(best) ? club : best));
  return shownClub(clubId);
}

const swungClubs = carriedClubs.filter(({ distance }) => distance > 0);
