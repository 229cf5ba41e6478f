/*
 * Checks the helpers that turn a round's record into what pages show: which part opens first, why
 * another part is refused, the figures of a scorecard, and the texts for score, place, name and
 * time. Two builders make plain rounds, to which the tests add the fields they are about. The
 * helpers are called directly, without a store or a server, so no state passes from one test to
 * the next.
 */
import type { GolfRound, RoundHole } from '@/store/master/records';
import { roundCourses, roundPlace, roundScore, roundTime, roundTitle, scoreToPar } from '@/store/master/roundFacts';
import { firstPart, refusalOf, totalsOf, viewOf } from '@/store/master/scorecard';

/**
 * Five strokes on a par 4: a hole adds one over par unless `more`, which is spread last, says
 * otherwise.
 */
const hole = (number: number, more: Partial<RoundHole> = {}) =>
  ({ _id: `${number}`, hole: number, par: 4, strokes: 5, putts: 2, isCompleted: true, ...more }) as RoundHole;

const roundOf = (roundType: string, count: number, more: Partial<GolfRound> = {}): Partial<GolfRound> => ({
  roundType,
  roundData: Array.from({ length: count }, (_, index) => hole(index + 1)),
  ...more,
});

const front = "You can't see front 9 because you played for back 9 only.";
const back = "You can't see back 9 because you played for front 9 only.";
const whole = (played: string) => `You can't see 18 holes because you played for ${played} only.`;

// Ten holes are the edge. `firstPart` takes fewer than ten for a front nine, while `refusalOf`
// opens a half beside the whole round from eleven on, so ten holes show as a whole and refuse both
// halves.
test.each([
  ['', 18, '', [undefined, undefined, undefined]],
  ['', 12, '', [undefined, undefined, undefined]],
  ['', 10, '', [front, back, undefined]],
  ['', 9, 'FRONT 9', [undefined, back, whole('front 9')]],
  ['FRONT 9', 9, 'FRONT 9', [undefined, back, whole('front 9')]],
  ['BACK 9', 9, 'BACK 9', [front, undefined, whole('back 9')]],
])('a round of type "%s" with %d holes opens on "%s"', (roundType, count, first, refusals) => {
  const round = roundOf(roundType, count);
  expect(firstPart(round)).toBe(first);
  // The order here is that of the refusals in the table: front, back, whole.
  expect((['FRONT 9', 'BACK 9', ''] as const).map((part) => refusalOf(part, round))).toEqual(refusals);
});

test('nine of eighteen holes have figures of their own, the whole round those of the server', () => {
  const round = roundOf('', 18, { totalStrokes: 91, AverageScore: 19, total_fairwayLeft: 12.5 });
  // The third drive has two ends and counts as left, because `fairwayLeft` comes first in
  // `drivesEnded`. That makes one of three left, 33 percent, and two of three in the centre, 67.
  const drives = [{ fairwayCenter: 1 }, { fairwayCenter: 1 }, { fairwayLeft: 1, fairwayCenter: 1 }];
  const holes = round.roundData as RoundHole[];
  for (const [index, drive] of drives.entries()) {
    Object.assign(holes[9 + index] as RoundHole, { isFairwaysGiven: true, ...drive });
  }
  // The last hole still shows but leaves the sums: eight holes with 5 strokes make 40, against a
  // par of 32, hence 8 over.
  Object.assign(holes[17] as RoundHole, { strokes: 0, isCompleted: false });

  expect(viewOf(round, '')).toMatchObject({ strokes: 91, toPar: 19, directions: { total_fairwayLeft: 12.5 } });
  const { holes: shown, strokes, toPar, directions } = viewOf(round, 'BACK 9');
  expect([shown.map((each) => each.hole).join(), strokes, toPar]).toEqual(['10,11,12,13,14,15,16,17,18', 40, 8]);
  expect(directions).toMatchObject({ total_fairwayLeft: 33, total_fairwayCenter: 67, total_fairwayRight: 0 });
  // No hole has `isGirGiven`, so the share is undefined; 0 would mean that approaches were
  // recorded and none reached the green.
  expect(directions.approach_position_green_percentage).toBeUndefined();
});

test('only holes with a score count in the sums, and no fairway on a par 3', () => {
  const hit = { fairwayCenter: 1, approach_position_green: 1 };
  const holes = [hole(1, hit), hole(2, { ...hit, par: 3 }), hole(3, { ...hit, isCompleted: false }), hole(4)];
  // Holes 1, 2 and 4 are scored: par 4 + 3 + 4 = 11. The par 3 counts for greens but not for
  // fairways, which leaves two fairways, one of them hit.
  const sums = { par: 11, strokes: 15, putts: 6, fairways: 1, outOfFairways: 2, greens: 2, outOfGreens: 3 };
  expect(totalsOf(holes)).toEqual(sums);
});

test.each([
  [0, true, 'E'],
  [0, false, '-'],
  [undefined, true, '-'],
  [-3, true, '-3'],
  [7, true, '+7'],
  [120, true, '+99'],
])('%p over par, played: %p, shows as %s', (score, isPlayed, shown) => {
  expect(scoreToPar(score, isPlayed)).toBe(shown);
});

test.each([
  [{ courseCity: 'undefined', courseState: 'IL' }, 'No Address Found.'],
  [{ courseCity: 'Springfield', courseState: 'undefined' }, 'Springfield'],
  [{ courseCity: 'Springfield', courseState: 'IL' }, 'Springfield, IL'],
])('%j lies in "%s"', (round, place) => expect(roundPlace(round)).toBe(place));

test('a round is named by its courses or its leaderboard', () => {
  const course = { courseName: 'Alder Hollow Golf Course' };
  const two = { ...course, isCombine: true, combined_round: { courseName: 'The Nine' } };
  expect(roundCourses(two)).toEqual([['Alder Hollow', 'Golf Course'], ['The Nine']]);
  expect(roundCourses({ ...course, usga_details: { course_name: 'Alder GC' } })).toEqual([['Alder GC']]);
  expect(roundCourses({})).toEqual([['No Course Name found']]);
  const medal = { is_tournament: true, tournament: { tournament_name: 'Medal' } };
  expect([roundTitle(course), roundTitle({ ...course, ...medal })]).toEqual([course.courseName, 'Medal']);
});

test('a round without time or score has neither', () => {
  // A missing time becomes NaN through `Number` and shows as a dash; 245 minutes are 4 times 60
  // and 5.
  expect([roundTime({}), roundTime({ totalTime: 245 }), roundScore({}), roundScore({ totalScore: 82 })]).toEqual([
    '-',
    '4 hrs 5 mins',
    0,
    82,
  ]);
});
