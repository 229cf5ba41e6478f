/*
 * Checks that one call of `stayOn` reaches each platform's module in the form it takes.
 */
import { callsOnPhones } from '../phoneSideForTests';

test('each phone keeps its screen on', () => {
  expect(callsOnPhones<typeof import('./index')>('screen', ({ screen }) => screen.stayOn(true))).toEqual({
    android: [['turnScreen', 1]],
    iphone: [['turnScreen', { turn: true }]],
  });
});
