/*
 * Checks position, analytics and sound as the screens use them, against a sandbox phone that
 * records alerts, sounds and the analytics user. The position and sound tests run on fake timers,
 * because those services pause between their steps; the first hook puts the real ones back after
 * each test.
 */
import { phone } from '@sandbox/phone';
import type { Situation } from '@sandbox/phone/situations';
import { toasts } from '@sandbox/testing';
import { deviceState } from '@/device/deviceState';
import { fetchLocation, hasPermission, logEvent, setUserToAnalytics } from '@/device/phone/phoneServices';
import { playMusic, stopMusic } from '@/device/phone/soundPlayer';

afterEach(() => jest.useRealTimers());

describe('the position', () => {
  const granted = { positionPermission: 'granted' } as const;

  test.each([
    { names: ['android'], circumstances: granted, found: true, alerts: 0 },
    { names: ['iphone'], circumstances: granted, found: true, alerts: 0 },
    { names: ['old-android'], circumstances: {}, found: true, alerts: 0 },
    { names: ['old-android', 'refuses-position'], circumstances: {}, found: false, alerts: 1 },
    { names: ['android', 'no-position'], circumstances: granted, found: false, alerts: 0 },
  ] as { names: Situation[]; circumstances: object; found: boolean; alerts: number }[])(
    '$names: found is $found',
    async ({ names, circumstances, found, alerts }) => {
      jest.useFakeTimers();
      phone.restart(...names);
      phone.set(circumstances);
      const told: unknown[] = [];
      fetchLocation((position) => told.push(position ? position.latitude : false));
      await jest.advanceTimersByTimeAsync(2000);
      // With a position `found && latitude` is the latitude, without one it is false, so one
      // expectation covers both outcomes and a single call of the callback.
      expect(told).toEqual([found && phone.position?.latitude]);
      expect(deviceState.get('lastLocation') !== null).toBe(found);
      expect(phone.alerts).toHaveLength(alerts);
    },
  );

  test('an iPhone asks for the permission only when it looks for the position', async () => {
    phone.restart('iphone', 'refuses-position');
    const told: boolean[] = [];
    await hasPermission((isGranted) => told.push(isGranted));
    expect([told, phone.alerts]).toEqual([[true], []]);
  });
});

test('analytics hears who uses the app, and a failure never gets in the way', async () => {
  await setUserToAnalytics('golfer', { account_type: 'member' });
  // An email that wasn't given is expected as null rather than left out.
  expect(phone.analyticsUser).toMatchObject({
    id: 'golfer',
    properties: { account_type: 'member', account_email: null },
  });
  await setUserToAnalytics(null);
  // Signing out must leave neither the id nor any property of the last golfer.
  expect(phone.analyticsUser).toEqual({ id: null, properties: {} });
  phone.set({ connected: false });
  // The await is itself a check: if `logEvent` rejected without a connection, the test would fail
  // here.
  await logEvent('registered_devices', {});
  expect(toasts()).toHaveLength(1);
});

// Zero still plays once, because `playMusic` takes at least one play.
test.each([
  [0, 1],
  [1, 1],
  [5, 5],
])('a sound asked for %d times plays %d times', async (times, plays) => {
  jest.useFakeTimers();
  playMusic('find.mp3', times, true);
  expect(deviceState.get('playerStatus')).toBe(true);
  // Each play is followed by a pause of 500 ms, the last one too, so five plays take 2500 ms
  // beyond the sounds themselves before the status falls back to false.
  await jest.advanceTimersByTimeAsync(20_000);
  expect(phone.sounds).toHaveLength(plays);
  expect(deviceState.get('playerStatus')).toBe(false);
});

test('only the sound started last goes on', async () => {
  jest.useFakeTimers();
  playMusic('first.mp3', 3);
  await jest.advanceTimersByTimeAsync(1200);
  // Starting the second sound raises the turn counter, so the first loop gives up its remaining
  // plays and leaves the status to its successor.
  playMusic('second.mp3', 2, true);
  await jest.advanceTimersByTimeAsync(1200);
  stopMusic();
  await jest.advanceTimersByTimeAsync(20_000);
  expect(phone.sounds).toEqual(['first.mp3', 'second.mp3']);
  expect(deviceState.get('playerStatus')).toBe(false);
});
