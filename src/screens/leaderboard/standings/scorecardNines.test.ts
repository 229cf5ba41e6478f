/*
 * Checks the scorecard's nines, the place of a round among a player's own, the progress through a
 * round and the text of a standing. The scorecard cases build on equal holes, so each expected sum
 * is a plain product: nine holes of par 4 in 5 strokes give 36 and 45.
 */
import { placeOfRound, progressOf } from '@/screens/leaderboard/standings/playerRounds';
import { scorecardOf } from '@/screens/leaderboard/standings/scorecardNines';
import { standingText } from '@/screens/leaderboard/standings/scoringFormats';
import type { TournamentCourse, TournamentMember, TournamentRound } from '@/store/leaderboard/records';

/** Holes of par 4 that were played in 5 strokes, and in 4 after the handicap. */
const played = (count: number, changes: object = {}) =>
  ({
    hole_data: Array.from({ length: count }, (_, index) => ({
      hole: index + 1,
      par: 4,
      strokes: 5,
      net_strokes: 4,
      isCompleted: true,
      user_bogey: 1,
      net_user_par: true,
      scoring_value: { stableford_net: 2 },
      ...changes,
    })),
  }) as unknown as TournamentRound;
/**
 * Writes a nine as its first hole's number, name, sums of par, score and points, and the total
 * score. Only the last nine has a total, so the text of an earlier one ends in a space.
 */
const nines = (holes: number, roundType: string, format = 'gross') =>
  scorecardOf(played(holes), { roundType }, format).map(
    ({ name, holes: [first], sums, total }) =>
      `${first?.hole} ${name} ${sums.par}/${sums.score}/${sums.points} ${total?.score ?? ''}`,
  );

test.each([
  ['nine holes', 9, '', ['1 IN 36/45/0 45']],
  ['eighteen', 18, '', ['1 OUT 36/45/0 ', '10 IN 36/45/0 90']],
  ['the first eighteen of more', 27, '', ['1 OUT 36/45/0 ', '10 IN 36/45/0 90']],
  ['the front nine', 18, 'FRONT 9', ['1 IN 36/45/0 45']],
  ['the back nine', 18, 'BACK 9', ['10 IN 36/45/0 45']],
  ['none', 0, '', []],
])('%s', (_, holes, roundType, expected) => expect(nines(holes, roundType)).toEqual(expected));

// Nine holes of 4 net strokes and 2 points each: 36 and 18.
test('points are summed beside the net strokes', () =>
  expect(nines(9, '', 'stableford_net')).toEqual(['1 IN 36/36/18 36']));

// Zero points are written as '0', while a format without a value for the hole gives '-'. With the
// net par flag off, the result falls back to 'bogey'.
test.each([
  ['gross', {}, { score: '5', result: 'bogey', points: '-' }],
  ['net', {}, { score: '4', result: 'par' }],
  ['net', { net_strokes: 5, net_user_par: false }, { score: '5', result: 'bogey' }],
  ['stableford_net', { scoring_value: { stableford_net: 0 } }, { score: '4', points: '0' }],
  ['stableford_gross', {}, { score: '5', points: '-' }],
  ['gross', { isCompleted: false }, { score: '-', result: undefined }],
  ['gross', { strokes: 0 }, { score: '-', result: undefined, isWithoutStrokes: true }],
])('a hole in %s with %j', (format, changes, expected) => {
  const [nine] = scorecardOf(played(1, changes), { roundType: '' }, format);
  expect(nine?.holes[0]).toMatchObject(expected);
});

const rounds = (...numbers: (number | undefined)[]) =>
  numbers.map((tournament_round_sequence) => ({ tournament_round_sequence }) as TournamentRound);

// Rounds 1 and 3 lack round 2, so the place is 2, just beyond the last. Where no round has a
// number, the given index 1 decides.
test.each([
  ['the second of two', rounds(1, 2), 1],
  ['the second, where the first was missed', rounds(2), 0],
  ['one that the player lacks', rounds(1, 3), 2],
  ['one of rounds without numbers', rounds(undefined, undefined, undefined), 1],
])('the place of round 2 among the player’s own: %s', (_, own, place) => {
  expect(placeOfRound(own, { round: { round_sequence: 2 } as TournamentCourse, index: 1 })).toBe(place);
});

// Nine holes finish a round of type 'BACK 9' although totalHoles says 18. A round with no hole
// played yet counts as under way; a missing round doesn't.
test.each([
  [undefined, '-', false],
  [{ totalHoles: 18, playedHoles: 0 }, '-', true],
  [{ totalHoles: 18, playedHoles: 9 }, '9', true],
  [{ totalHoles: 18, playedHoles: 9, roundType: 'BACK 9' }, 'F', false],
])('after %j the player is at %s', (round, thru, isUnderWay) => {
  expect(progressOf(round as TournamentRound | undefined)).toEqual({ thru, isUnderWay });
});

// A zero means level par only once a hole is played, and in points it stays '0'. Skins have no
// value and give '-' whatever TOT says.
test.each([
  ['gross', { TOT: 4, thru: 3 }, '+4'],
  ['gross', { TOT: -3, thru: 3 }, '-3'],
  ['gross', { TOT: 0, thru: 3 }, 'E'],
  ['gross', { TOT: 0, thru: 0 }, '-'],
  ['gross', undefined, '-'],
  ['stableford_net', { total_scoring_value: { stableford_net: 36 }, thru: 18 }, '36'],
  ['stableford_net', { total_scoring_value: { stableford_net: 0 }, thru: 2 }, '0'],
  ['skins_net', { TOT: 4, thru: 3 }, '-'],
])('the standings in %s write %j as %s', (format, pos_data, text) => {
  expect(standingText({ pos_data } as TournamentMember, format)).toBe(text);
});
