/*
 * Checks the days left against a clock fixed at five to midnight, so that whole calendar days
 * count and not the hours passed.
 */
import { registrationDeadline } from '@/screens/home/guest/registrationDeadline';

afterEach(() => jest.useRealTimers());

// For 5 March at 00:10 five days have passed, and 6 - 5 leaves "1 day".
test.each([
  ['2026-03-10T23:50:00', '6 days'],
  ['2026-03-09T23:50:00', '5 days'],
  ['2026-03-05T00:10:00', '1 day'],
  ['2026-03-04T23:59:00', 'today'],
  ['2020-01-01T00:00:00', 'today'],
  [undefined, 'today'],
])('on the tenth of March an account made at %s has to be registered within: %s', (createdAt, left) => {
  jest.useFakeTimers({ now: new Date('2026-03-10T23:55:00') });
  expect(registrationDeadline(createdAt)).toBe(left);
});
