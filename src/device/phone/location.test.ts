/*
 * Runs `fetchLocation` and `hasPermission` on sandbox phones that differ in system, permission and
 * position, and checks the callback, the stored `lastLocation` and the alerts together.
 */
import { phone } from '@sandbox/phone';
import type { Situation } from '@sandbox/phone/situations';
import { deviceState } from '@/device/deviceState';
import { fetchLocation, hasPermission } from '@/device/phone/location';

afterEach(() => jest.useRealTimers());

const granted = { positionPermission: 'granted' } as const;

test.each([
  { names: ['android'], circumstances: granted, found: true, alerts: 0 },
  { names: ['iphone'], circumstances: granted, found: true, alerts: 0 },
  { names: ['old-android'], circumstances: {}, found: true, alerts: 0 },
  { names: ['old-android', 'refuses-position'], circumstances: {}, found: false, alerts: 1 },
  { names: ['android', 'no-position'], circumstances: granted, found: false, alerts: 0 },
] as { names: Situation[]; circumstances: object; found: boolean; alerts: number }[])(
  'the position of $names: found is $found',
  async ({ names, circumstances, found, alerts }) => {
    jest.useFakeTimers();
    phone.restart(...names);
    phone.set(circumstances);
    const told: unknown[] = [];
    fetchLocation((position) => told.push(position ? position.latitude : false));
    // Android waits 2000 ms between storing a position and handing it over, so a shorter advance
    // would leave `told` empty.
    await jest.advanceTimersByTimeAsync(2000);
    // A failure has to arrive as false, exactly once; staying silent would fail here too.
    expect(told).toEqual([found && phone.position?.latitude]);
    expect(deviceState.get('lastLocation') !== null).toBe(found);
    expect(phone.alerts).toHaveLength(alerts);
  },
);

test('an iPhone asks for the permission only when it looks for the position', async () => {
  phone.restart('iphone', 'refuses-position');
  const told: boolean[] = [];
  await hasPermission((isGranted) => told.push(isGranted));
  // On an iPhone the answer is true without asking, so even a phone that refuses gives true and no
  // alert.
  expect([told, phone.alerts]).toEqual([[true], []]);
});
