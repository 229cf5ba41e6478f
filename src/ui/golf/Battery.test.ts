/*
 * Checks the body and face colours on both sides of the limits at 10 and 20 percent.
 */
import { getBatteryColor } from '@/ui/golf/Battery';
import { Colors } from '@/ui/look/Colors';

// "-" and undefined hold no number, so they count as 0 and turn red.
test.each([
  ['100%', 'green', 'white'],
  [20, 'green', 'white'],
  ['19%', 'yellow', 'darkgrey'],
  ['10', 'yellow', 'darkgrey'],
  ['9%', 'red', 'white'],
  ['-', 'red', 'white'],
  [undefined, 'red', 'white'],
] as const)('a battery at %s is %s on %s', (level, body, face) => {
  expect([getBatteryColor(level, 0), getBatteryColor(level, 1)]).toEqual([Colors[body], Colors[face]]);
});
