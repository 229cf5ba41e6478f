/*
 * Checks with small tables of figures how a hole opens, how putts give way to strokes, which
 * places a round covers and that an approach has one end.
 */
import { holesOf, opened, withApproach, withStrokes } from '@/screens/leaderboard/scores/holeEditing';
import type { TournamentHole } from '@/store/leaderboard/records';

/**
 * Fields that aren't given are really absent, so "without par" falls back to 2 strokes.
 */
const hole = (fields: Partial<TournamentHole>) => fields as TournamentHole;

// The last two rows differ only in `isPuttsGiven`: with it 0 putts stay 0, without it they become
// 3 - 1 = 2.
test.each([
  ['unplayed', { par: 4 }, [4, 3]],
  ['without par', {}, [2, 1]],
  ['with one stroke', { par: 3, strokes: 1 }, [1, 0]],
  ['chipped in', { par: 4, strokes: 3, putts: 0, isPuttsGiven: true }, [3, 0]],
  ['without putts', { par: 4, strokes: 3, putts: 0 }, [3, 2]],
])('a hole %s opens with %j as %j', (_, fields, expected) => {
  const { strokes, putts } = opened(hole(fields));
  expect([strokes, putts]).toEqual(expected);
});

test.each([
  [4, 4, 3],
  [6, 4, 4],
  [1, 4, 0],
])('%i strokes leave of %i putts %i', (strokes, putts, left) => {
  expect(withStrokes(hole({ putts }), strokes).putts).toBe(left);
});

// The back nine keeps its places on the course, so it begins at 9.
test.each([
  ['FRONT 9', 0, 9],
  ['BACK 9', 9, 9],
  ['', 0, 18],
])('a round "%s" begins at place %i and has %i holes', (roundType, first, count) => {
  const holes = holesOf({ roundType, hole_data: Array.from({ length: 18 }, () => hole({})) } as never);
  expect([holes[0]?.place, holes.length]).toEqual([first, count]);
});

test('an approach ends in one place', () => {
  const changed = withApproach(hole({ approach_position_long: 1 }), 'green');
  expect(changed).toMatchObject({ approach_position_long: 0, approach_position_green: 1, approach_position_left: 0 });
});
