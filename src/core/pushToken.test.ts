import { phone } from '@sandbox/phone';
import { getDeviceToken, removeDeviceToken } from '@/core/pushToken';

const golfer = { phone: '+12175550102', email: 'a@b.example', firstName: 'A' };

test('signing out ends push and marketing messages, once the push service can be reached', async () => {
  phone.set({ os: 'ios', marketingProfile: golfer });
  expect(await getDeviceToken()).toMatch(/./);
  expect(phone.pushPermission).toBe('granted');

  phone.set({ connected: false });
  expect(await removeDeviceToken()).toBe(true);
  expect(phone.marketingProfile).toBe(golfer);

  phone.set({ connected: true });
  expect(await removeDeviceToken()).toBe(true);
  expect(phone).toMatchObject({ pushToken: null, marketingProfile: null });

  phone.set({ pushToken: 'of the former golfer', connected: false });
  await removeDeviceToken();
  phone.set({ connected: true, storageFails: 'full' });
  const token = await getDeviceToken();
  expect(token).not.toBe('of the former golfer');
  expect(await getDeviceToken()).toBe(token);

  await removeDeviceToken();
  phone.set({ connected: false });
  await expect(getDeviceToken()).rejects.toThrow('Token could not be generated');
});
