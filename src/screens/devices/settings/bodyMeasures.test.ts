/*
 * Checks both directions of the body measures: how a kept number of pounds or inches is shown, and
 * what typed text is turned into or refused with.
 */
import { readCentimetres, readFeetAndInches, readWeight, shownMeasure } from '@/screens/devices/settings/bodyMeasures';

// For instance, 71 inches are 180.34 cm and show as 180.
test.each([
  ['weight', 155, true, '70'],
  ['weight', 155, false, '155'],
  ['weight', undefined, true, '-'],
  ['height', 71, true, '180'],
  ['height', 71, false, `5' 11"`],
  ['height', 0, false, '-'],
] as const)('a %s of %s shows, metric %s, as %s', (measure, kept, isMetric, shown) => {
  expect(shownMeasure(measure, kept, isMetric)).toBe(shown);
});

// The readers run while this table is built, so a test's title shows their result, not the typed
// text. The limits are tried on both sides: 241 cm is 94.9 inches, kept as 95, and 242 is refused.
test.each([
  [readWeight('70', true), { value: 155 }],
  [readWeight('995', false), { value: 995 }],
  [readWeight('996', false), { error: 'Enter a weight within 995 LB' }],
  [readWeight('000', true), { error: 'Weight must be greater than zero' }],
  [readWeight('72.5', true), { error: 'Weight must be a whole number' }],
  [readWeight('', true), { error: 'Please enter your weight' }],
  [readCentimetres('181'), { value: 71 }],
  [readCentimetres('241'), { value: 95 }],
  [readCentimetres('242'), { error: 'enter a height within 241 CM' }],
  [readCentimetres('-5'), { error: 'Height must be a whole number' }],
  [readFeetAndInches('5', '11'), { value: 71 }],
  [readFeetAndInches('6', '05'), { value: 77 }],
  [readFeetAndInches('6', ''), { error: 'Inches is required' }],
  [readFeetAndInches('8', '0'), { error: 'Feet must be between 1 and 7' }],
  [readFeetAndInches('5', '12'), { error: 'Inches must be between 0 and 11' }],
])('%j is %j', (read, expected) => {
  expect(read).toEqual(expected);
});
