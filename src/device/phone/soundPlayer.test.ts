/*
 * Checks that `playMusic` repeats a sound as often as asked, and that a later start or stop ends
 * an earlier loop.
 */
import { phone } from '@sandbox/phone';
import { deviceState } from '@/device/deviceState';
import { playMusic, stopMusic } from '@/device/phone/soundPlayer';

afterEach(() => jest.useRealTimers());

test.each([
  [0, 1],
  [1, 1],
  [5, 5],
])('a sound asked for %d times plays %d times', async (times, plays) => {
  jest.useFakeTimers();
  playMusic('find.mp3', times, true);
  expect(deviceState.get('playerStatus')).toBe(true);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(phone.sounds).toHaveLength(plays);
  expect(deviceState.get('playerStatus')).toBe(false);
});

test('only the sound started last goes on', async () => {
  jest.useFakeTimers();
  playMusic('first.mp3', 3);
  await jest.advanceTimersByTimeAsync(1200);
  playMusic('second.mp3', 2, true);
  await jest.advanceTimersByTimeAsync(1200);
  // The stop comes before the second of two plays, so `second.mp3` is heard once; the long advance
  // afterwards would reveal a loop that still runs.
  stopMusic();
  await jest.advanceTimersByTimeAsync(20_000);
  expect(phone.sounds).toEqual(['first.mp3', 'second.mp3']);
  expect(deviceState.get('playerStatus')).toBe(false);
});
