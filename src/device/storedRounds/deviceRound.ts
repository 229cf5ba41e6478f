/*
 * Turns the score and shot records of a stored round into the object that is uploaded. deviceRound
 * makes the hole objects first, because drivesOf and figuresOf work out distances, totals and
 * percentages from those finished holes and not from the records. A hole's field names thus serve
 * twice: the upload carries them, and figuresOf sums them by name. The functions keep no state
 * between calls.
 */
import type { CourseInfo } from '@/device/courses/courseInfo';
import type { HistoryModel } from '@/device/deviceState';
import type { HoleScore, ScoreRecord } from '@/device/storedRounds/scoreRecord';
import type { BallPosition, ShotRecord } from '@/device/storedRounds/shotRecord';
import { getShotType, shotsBetween } from '@/device/storedRounds/shots';
import type { GolferClub } from '@/store/master/records';

export type DeviceRound = ReturnType<typeof deviceRound>;
type DeviceHole = ReturnType<typeof deviceHole>;

/** A stored round as the server takes it; its shots count only when they were played on the same course. */
export function deviceRound(
  model: HistoryModel,
  { time, courseNumber, holes, seconds }: ScoreRecord,
  shots: ShotRecord | undefined,
  course: CourseInfo,
  clubs: readonly GolferClub[],
) {
  const isWatch = model === 'kestrin_plus';
  // Without a shot record, or with one of another course, each hole gets an empty list, and the
  // round still goes out with its scores.
  const positions = shots?.courseNumber === courseNumber ? shots.holes : [];
  const roundData = holes.map((score, index) => deviceHole(score, index + 1, positions[index] ?? [], model, clubs));
  // Later spreads win: a field of course replaces one of the same name above it, while roundData
  // comes last and can't be replaced. Minutes are cut, so 3599 seconds give 59. One hole with 0
  // strokes makes isRoundComplete 0.
  return {
    teeBox: '',
    teeBoxLongitude: '0',
    teeBoxLatitude: '0',
    roundType: '',
    totalTime: Math.floor(seconds / 60),
    ...drivesOf(roundData),
    ...(isWatch && { kestrin_round_id: 0 }),
    finishScorecard: true,
    isRoundComplete: roundData.every(({ isCompleted }) => isCompleted) ? 1 : 0,
    isRoundSave: true,
    clubData: {},
    ...(isWatch && { round_category: 'kestrin+' }),
    ...figuresOf(roundData),
    timeStamp: `${time.year}-${time.month}-${time.day} ${time.hour}:${time.minute}:${time.second}`,
    ...course,
    roundData,
  };
}

export function deviceHole(
  { par, hcp, strokes, putts, drive, approach }: HoleScore,
  hole: number,
  positions: readonly BallPosition[],
  model: HistoryModel,
  clubs: readonly GolferClub[],
) {
  const { start, shots } = shotsBetween(positions, model, clubs);
  const flag = (isSet: boolean) => (isSet ? 1 : 0);
  // A code of 0 sets no direction and makes isGirGiven or isFairwaysGiven false, which keeps the
  // hole out of the percentages. An approach of 5 sets just the green flag, a drive of 2 just
  // fairwayCenter.
  return {
    putts,
    par,
    hole,
    strokes,
    hcp,
    tBoxDistance: 0,
    approach_position_long: flag(approach === 1),
    approach_position_short: flag(approach === 2),
    approach_position_left: flag(approach === 3),
    approach_position_right: flag(approach === 4),
    approach_position_green: flag(approach === 5),
    isFairwaysGiven: drive !== 0,
    isPuttsGiven: putts !== 0,
    isGirGiven: approach !== 0,
    fairwayLeft: flag(drive === 1),
    fairwayCenter: flag(drive === 2),
    fairwayRight: flag(drive === 3),
    isCompleted: strokes !== 0,
    allShots: shots,
    courseLatitude: start.lat,
    courseLongitude: start.long,
    startLat: start.lat,
    startLon: start.long,
    ...getShotType(strokes, par),
  };
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, each) => total + each, 0);

/** The longest shot, and the average of those on holes where one swings freely; in metres. */
export function drivesOf(holes: readonly DeviceHole[]) {
  const distances = holes.map(({ allShots }) => allShots.map(({ distance }) => distance));
  const free = distances.filter((_, index) => (holes[index] as DeviceHole).par > 3).flat();
  // With 230 on a par 3 and 220 and 140 on a par 4, the longest is 230 but the average 180.
  // Without shots, the 0 keeps Math.max from giving -Infinity, and the check of the length avoids
  // 0 / 0.
  return { longest_drive: Math.max(0, ...distances.flat()), avg_drive: free.length ? sum(free) / free.length : 0 };
}

/** What a round's holes add up to. */
export function figuresOf(holes: readonly DeviceHole[]) {
  // Number turns true into 1 and false into 0, so the sum of a boolean field counts holes.
  const total = (field: keyof DeviceHole) => sum(holes.map((hole) => Number(hole[field])));
  /** In percent of the holes that tell. */
  const share = (field: keyof DeviceHole, given: 'isGirGiven' | 'isFairwaysGiven') =>
    total(field) && (total(field) / total(given)) * 100;
  const approach = (field: keyof DeviceHole) => {
    const percent = share(field, 'isGirGiven');
    // 4 short approaches on 12 holes with a recorded one give the text 33.33, while none gives the
    // number 0. The fairway shares skip this step and stay unrounded numbers.
    return percent === 0 ? 0 : percent.toFixed(2);
  };
  return {
    approach_position_short_percentage: approach('approach_position_short'),
    approach_position_left_percentage: approach('approach_position_left'),
    approach_position_right_percentage: approach('approach_position_right'),
    approach_position_long_percentage: approach('approach_position_long'),
    approach_position_green_percentage: approach('approach_position_green'),
    totalStrokes: total('strokes'),
    totalScore: total('strokes'),
    totalHoles: holes.length,
    totalPutts: total('putts'),
    totalPar: total('par'),
    totalHcp: total('hcp'),
    holeTotalPutts: total('putts'),
    holeTotalPar: total('par'),
    total_fairwayLeft: share('fairwayLeft', 'isFairwaysGiven'),
    total_fairwayCenter: share('fairwayCenter', 'isFairwaysGiven'),
    total_fairwayRight: share('fairwayRight', 'isFairwaysGiven'),
    total_eagle: total('user_eagle'),
    total_bogey: total('user_bogey'),
    total_triple_bogey: total('user_triple_bogey'),
    total_ace: total('user_ace'),
    total_double_bogey: total('user_double_bogey'),
    total_birdie: total('user_birdie'),
    total_over: total('user_over'),
    total_albatross: total('user_albatross'),
    total_par: total('user_par'),
  };
}
