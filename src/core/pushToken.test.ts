/*
 * Follows a phone's push token through a sign-out without network, into the next golfer's sign-in
 * and over a restart. `removeDeviceToken` returns at once and its retries wait on fake timers, so
 * `pass` has to move the clock before their effect shows on the sandbox phone. The old token may
 * go only once the connection is back.
 */
import { phone } from '@sandbox/phone';
import { getDeviceToken, removeDeviceToken } from '@/core/pushToken';
import { run } from '@/core/run';

const golfer = { phone: '+12175550102', email: 'a@b.example', firstName: 'A' };
const chat = { data: { type: 'chat' } };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

test.each([
  ['knows that it is offline', { connected: false }, { connected: true }],
  ['takes a dead connection for a live one', { traffic: 'none' }, { traffic: 'all' }],
] as const)('a phone that %s gives up a former golfer as soon as it can', async (_, lost, back) => {
  phone.set({ os: 'ios', marketingProfile: golfer });
  const former = await getDeviceToken();
  expect(phone.pushPermission).toBe('granted');
  phone.deliverPushInBackground(chat);
  run.set('remoteMessage', chat);
  phone.set(lost);
  removeDeviceToken();
  await pass(60_000);
  expect(phone).toMatchObject({ tray: [], marketingProfile: null, pushToken: former });
  expect(run.get('remoteMessage')).toBeNull();

  // The next golfer signs in before the old token is gone.
  const next = getDeviceToken();
  phone.set({ marketingProfile: golfer });
  phone.deliverPushInBackground(chat);
  phone.set(back);
  // If each attempt fails at once, retries fall at 5, 15 and 35 s, then at 75 s: inside this
  // second minute even when no reconnection is told.
  await pass(60_000);
  expect(phone).toMatchObject({ tray: [], marketingProfile: golfer, pushToken: await next });
  expect(phone.pushToken).not.toBe(former);
  // Outlasts the longest pause of 320 s, so a leftover retry would have deleted the new token by
  // now.
  await pass(600_000);
  expect(phone.pushToken).toBe(await next);
});

test('a start takes away the token that the last one had to leave', async () => {
  const former = await getDeviceToken();
  phone.set({ connected: false });
  removeDeviceToken();
  await pass(0);
  // What the former run still does ends with it.
  jest.clearAllTimers();
  phone.set({ connected: true });
  run.restart();
  expect(phone.pushToken).toBe(former);
  await pass(0);
  expect(phone.pushToken).toBeNull();
});

test('without the push service there is no token', async () => {
  phone.set({ connected: false });
  await expect(getDeviceToken()).rejects.toThrow('Token could not be generated');
});
