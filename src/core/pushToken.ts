import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { marketing } from '@/native/marketing';
import { platform } from '@/native/platform';
import { push } from '@/native/push';

let removing: Promise<unknown> = Promise.resolve();

/** The token under which push messages reach this phone: never one that a former golfer had. */
export async function getDeviceToken(): Promise<string> {
  await removing;
  if (await LocalStorageService.getItem(AppConfig.PUSH_TOKEN_LEFT).catch(() => undefined)) await removeDeviceToken();
  // An iPhone gives none before it has asked; what the golfer answers doesn't matter for the token.
  if (platform.os === 'ios') await push.askPermission();
  const token = await push.token().catch(() => '');
  if (!token) throw new Error('Token could not be generated');
  return token;
}

/** Ends push and marketing messages to this phone; where that can't be done just now, before the next token is asked for. */
export async function removeDeviceToken(): Promise<true> {
  const removal = removing.then(remove);
  removing = removal;
  await removal;
  return true;
}

async function remove(): Promise<void> {
  try {
    await push.deleteToken();
    marketing.forget();
    await LocalStorageService.removeItem(AppConfig.PUSH_TOKEN_LEFT);
  } catch {
    // The golfer signs in or out all the same.
    await LocalStorageService.setItem(AppConfig.PUSH_TOKEN_LEFT, 'Yes').catch(() => undefined);
  }
}
