/*
 * Checks what analytics holds after a golfer is set and taken away, and that an event sent while
 * offline ends in one toast.
 */
import { phone } from '@sandbox/phone';
import { toasts } from '@sandbox/testing';
import { logEvent, setUserToAnalytics } from '@/device/phone/analytics';

test('analytics hears who uses the app, and a failure never gets in the way', async () => {
  await setUserToAnalytics('golfer', { account_type: 'member' });
  expect(phone.analyticsUser).toMatchObject({
    id: 'golfer',
    properties: { account_type: 'member', account_email: null },
  });
  // No properties are sent with a null id, yet those of the golfer before must be gone.
  await setUserToAnalytics(null);
  expect(phone.analyticsUser).toEqual({ id: null, properties: {} });
  phone.set({ connected: false });
  await logEvent('registered_devices', {});
  expect(toasts()).toHaveLength(1);
});
