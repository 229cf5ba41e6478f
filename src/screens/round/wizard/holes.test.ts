/*
 * Checks the three rules of holes.ts as tables: how a choice is adapted, which further choice
 * there is, and what keeps a round from beginning.
 */
import { complaintAboutRound, frontNine, furtherChoice, holesFor, wholeCourse } from '@/screens/round/wizard/holes';

const backNine = { isNineHole: true, firstHole: 10 } as const;
const fromTen = { isNineHole: false, firstHole: 10 } as const;

// After the title come the choice, the holes posted, the course's count now and before, and the
// result. In the last row 18 are posted on a course of 9, so the choice of nine survives.
test.each([
  ['a course of nine holes is played whole', wholeCourse, 0, 9, 18, frontNine],
  ['what was chosen on a longer one stays', backNine, 0, 18, 18, backNine],
  ['nine holes that only the course before had go with it', frontNine, 0, 18, 9, wholeCourse],
  ['nine holes are posted', fromTen, 9, 18, 18, frontNine],
  ['eighteen are posted though nine were chosen', backNine, 18, 18, 18, wholeCourse],
  ['eighteen are posted on two nines', frontNine, 18, 9, 9, frontNine],
])('%s', (_, chosen, posted, holeCount, formerCount, expected) => {
  expect(holesFor(chosen, posted, holeCount, formerCount)).toEqual(expected);
});

// A layout may be text or missing: '9' counts as 9, while undefined becomes NaN and falls through
// to the nines.
test.each([
  [0, 18, 'nines'],
  [18, '9', 'secondCourse'],
  [9, 18, 'nines'],
  [9, 9, null],
  [0, undefined, 'nines'],
])('with %j holes posted on a layout of %j there is the choice of %j', (posted, layoutHoles, expected) => {
  expect(furtherChoice(posted, layoutHoles)).toBe(expected);
});

test.each([
  [{ course: null }, 'please select course first'],
  [{ tee: undefined, secondCourse: null }, 'Please select Teebox'],
  [{ secondCourse: null }, 'Please select the combine course'],
  [{ secondCourse: null, posted: 9 }, undefined],
  [{}, undefined],
])('a round of eighteen posted holes on two nines with %j: %j', (changes, expected) => {
  // The changes come last, so an explicit undefined or null removes a part of the complete round.
  const round = { course: {}, tee: {}, secondCourse: {}, layoutHoles: 9, posted: 18, ...changes };
  expect(complaintAboutRound(round)).toBe(expected);
});
