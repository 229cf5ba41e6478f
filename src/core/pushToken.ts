import { marketing } from '@/native/marketing';
import { platform } from '@/native/platform';
import { push } from '@/native/push';

/** The token under which push messages reach this phone. */
export async function getDeviceToken(): Promise<string> {
  // An iPhone gives none before it has asked; what the golfer answers doesn't matter for the token.
  if (platform.os === 'ios') await push.askPermission();
  const token = await push.token().catch(() => '');
  if (!token) throw new Error('Token could not be generated');
  return token;
}

/** Ends push and marketing messages to this phone, as far as that can be done just now. */
export async function removeDeviceToken(): Promise<true> {
  try {
    await push.deleteToken();
    marketing.forget();
  } catch {
    // The golfer signs in or out all the same.
  }
  return true;
}
