/*
 * Checks how a device's score and shot records become a round, from single shots and clubs up to
 * the totals.
 */
import type { HistoryModel } from '@/device/deviceState';
import type { HoleScore } from '@/device/storedRounds/scoreRecord';
import type { BallPosition } from '@/device/storedRounds/shotRecord';
import type { GolferClub } from '@/store/master/records';
import { deviceRound } from './deviceRound';
import { getShotType, shotsBetween } from './shots';

const time = { year: 24, month: 5, day: 3, hour: 14, minute: 7, second: 9 };
const course = { courseId: 'C1', courseCity: 'Springfield', courseState: 'IL', courseName: 'Alder Hollow Golf Course' };
const clubs = [{ clubId: 'club-7', title: '7 Iron' }] as GolferClub[];

/** A position so many metres north of the first tee. */
const at = (metres: number, club = 0): BallPosition => ({ club, lat: 33 + metres / 111_194.9, long: -117 });
/**
 * Zero for both coordinates stands for a position that the device doesn't have.
 */
const empty: BallPosition = { club: 0, lat: 0, long: 0 };
const played = (hole: Partial<HoleScore>): HoleScore => ({
  par: 4,
  hcp: 1,
  strokes: 4,
  putts: 2,
  drive: 0,
  approach: 0,
  ...hole,
});

function roundOf(holes: HoleScore[], shots: BallPosition[][] = [], model: HistoryModel = 'dravik', shotCourse = 1) {
  // 7199 seconds are 119 whole minutes and 59 seconds; the round is expected to last 119, so the
  // rest is dropped.
  const record = { time, courseNumber: 1, holes, seconds: 7199 };
  return deviceRound(model, record, { courseNumber: shotCourse, holes: shots }, course, clubs);
}

// Fractions of a metre are dropped: from 0.5 to 120.8 is 120.3, which gives 120. A missing or
// repeated position makes no shot of its own, and the next one is measured from the last known
// place.
test.each([
  ['entry by entry', [at(0.5), at(150.5), at(230.5), empty], [150, 80]],
  ['without the one at the same place', [at(0.5), at(0.5), at(120.8)], [120]],
  ['at most 913 m', [at(0.5), at(1500)], [913]],
  ['across a position that is missing', [at(0.5), empty, at(120.8)], [120]],
  ['from the first known position', [empty, at(0.5), at(120.8)], [120]],
])('shots are measured %s', (_, positions, distances) => {
  const { shots, start } = shotsBetween(positions, 'dravik', clubs);
  expect(shots.map(({ distance }) => distance)).toEqual(distances);
  expect(start).toEqual({ lat: String(at(0.5).lat), long: '-117' });
});

// Club 12 has a name but no id, since the golfer owns no such club, and 13 has no name at all.
test.each([
  [0, { clubId: null, club_name: '' }],
  [7, { clubId: 'club-7', club_name: '7 Iron' }],
  [12, { clubId: null, club_name: 'Putter' }],
  [13, { clubId: null, club_name: undefined }],
])('a watch names club %d', (number, club) => {
  const { shots } = shotsBetween([at(0), at(100.5, number)], 'kestrin_plus', clubs);
  expect(shots).toEqual([
    { ...club, distance: 100, lat: String(at(100.5).lat), long: '-117', short_title: '', locate_by: 'kestrin+' },
  ]);
});

// One stroke is an ace whatever the par, though 1 on a par 5 is four under. Otherwise the
// difference decides: 2 on a par 6 is also four under, which has no name of its own and falls to
// `user_over`. No strokes set no flag.
test.each([
  [1, 5, 'user_ace'],
  [2, 5, 'user_albatross'],
  [3, 5, 'user_eagle'],
  [3, 4, 'user_birdie'],
  [4, 4, 'user_par'],
  [5, 4, 'user_bogey'],
  [6, 4, 'user_double_bogey'],
  [6, 3, 'user_triple_bogey'],
  [7, 3, 'user_over'],
  [2, 6, 'user_over'],
  [0, 4, undefined],
])('%d strokes on a par %d are %s', (strokes, par, result) => {
  const set = Object.entries(getShotType(strokes, par)).filter(([, flag]) => flag === 1);
  expect(set.map(([name]) => name)).toEqual(result ? [result] : []);
});

test('the figures of a round', () => {
  const holes = [
    played({ drive: 1, approach: 5 }),
    played({ drive: 2, approach: 5 }),
    played({ par: 3, drive: 2, approach: 3 }),
    played({ strokes: 0, putts: 0 }),
  ];
  const round = roundOf(holes, [
    [at(0), at(250.5)],
    [at(0), at(150.5)],
    [at(0), at(180.5)],
  ]);
  // The unplayed fourth hole counts in `totalPar` (4 + 4 + 3 + 4 = 15) but not in the percentages,
  // which are shares of three holes. The average drive is (250 + 150) / 2 = 200, so the 180 m on
  // the par 3 stays out, while that hole's drive direction does count for the fairways.
  expect(round).toMatchObject({
    approach_position_green_percentage: '66.67',
    approach_position_left_percentage: '33.33',
    approach_position_short_percentage: 0,
    total_fairwayLeft: (1 / 3) * 100,
    total_fairwayCenter: (2 / 3) * 100,
    total_fairwayRight: 0,
    longest_drive: 250,
    avg_drive: 200,
    totalTime: 119,
    timeStamp: '24-5-3 14:7:9',
    totalScore: 12,
    totalPutts: 6,
    totalPar: 15,
    total_par: 2,
    total_bogey: 1,
    isRoundComplete: 0,
  });
  expect(round.roundData[3]).toMatchObject({ hole: 4, isCompleted: false, startLat: '0', startLon: '0', allShots: [] });
});

test('a round without holes is complete and empty', () => {
  // Without holes there is nothing to divide by, so the average must come out as 0 and not as NaN.
  expect(roundOf([])).toMatchObject({
    isRoundComplete: 1,
    totalScore: 0,
    longest_drive: 0,
    avg_drive: 0,
    roundData: [],
  });
});

test('shots of another course are left out', () => {
  // The score record names course 1 and the shot record course 2, so the hole stays but gets none
  // of the shots.
  expect(roundOf([played({})], [[at(0), at(200)]], 'dravik', 2).roundData[0]?.allShots).toEqual([]);
});
