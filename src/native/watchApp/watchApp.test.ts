/*
 * Checks that `update` hands its entry unchanged to one native method on an iPhone and calls
 * nothing on Android.
 */
import { callsOnPhones } from '../phoneSideForTests';

test('only an iPhone has an app on the watch to tell of', () => {
  expect(callsOnPhones<typeof import('./index')>('watchApp', ({ watchApp }) => watchApp.update({ id: 'w' }))).toEqual({
    android: [],
    iphone: [['setAppleWatchInfo', { id: 'w' }]],
  });
});
