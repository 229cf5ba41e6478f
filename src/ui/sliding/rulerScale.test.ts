/*
 * Checks the ruler's scale from units moved to reading, shown text and starting value, for whole
 * strokes and for tenths.
 */
import { type RulerKind, readingAt, readingText, startFor, unitsAt } from '@/ui/sliding/rulerScale';

test.each<[RulerKind, number, number, string]>([
  ['score', 0, -9, '63'],
  ['score', 0.95, -9, '63'],
  ['score', 0.99, -8, '64'],
  ['score', 9.5, 0, '72'],
  ['score', 64.1, 55, '127'],
  ['handicap', 0, -9, '+9.0'],
  ['handicap', 6.62, -2.4, '+2.4'],
  ['handicap', 8.97, 0, '0'],
  ['handicap', 13.2, 4.2, '4.2'],
  ['handicap', 64.1, 55, '55.0'],
])('as a %s, %d units read %d and show "%s"', (shows, units, reading, text) => {
  expect([readingAt(units, shows), readingText(reading, shows)]).toEqual([reading, text]);
});

test('every value that can be set reads back from where it stands', () => {
  for (let tenths = -90; tenths <= 550; tenths++) {
    // Whole points are at most 0.5 / 68, about 0.007 units, off, far less than the 0.05 that would
    // tip the reading to another tenth.
    const value = tenths / 10;
    // Where a screen 360 points wide puts it, in whole points.
    expect(readingAt(Math.round(unitsAt(value) * 68) / 68, 'handicap')).toBeCloseTo(value, 5);
    if (tenths % 10 === 0) expect(readingAt(Math.floor(unitsAt(value) * 68) / 68, 'score')).toBeCloseTo(value, 5);
  }
});

// A score drops its fraction towards zero, so -2.4 begins at -2, not -3; both kinds are held
// within -9 and 55.
test.each<[RulerKind, number, number]>([
  ['score', 12.6, 12],
  ['score', -2.4, -2],
  ['score', 999, 55],
  ['handicap', 12.6, 12.6],
  ['handicap', -12, -9],
])('as a %s, a stored %d begins at %d', (shows, stored, start) => {
  expect(startFor(stored, shows)).toBe(start);
});
