import { AppConfig } from '@/core/AppConfig';
import { nextChance } from '@/core/connectionrequest';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { createValues } from '@/core/values';
import { marketing } from '@/native/marketing';
import { platform } from '@/native/platform';
import { push } from '@/native/push';

/*
 * As long as the phone keeps the token of a golfer who has signed out, whoever holds it next reads that golfer's messages.
 * Out of coverage the push service can't take it away, and the phone may not know that it is out of coverage: the app
 * tries until it is done, also after a restart. The next golfer gets a token only then.
 */

/** Done once no former golfer's token is left. Each start takes up what the last one couldn't finish. */
const removal = createValues(() => ({ ended: takeUp() }));

async function takeUp(): Promise<void> {
  if (await LocalStorageService.getItem(AppConfig.PUSH_TOKEN_LEFT).catch(() => undefined)) await remove();
}

/** Ends push and marketing messages to this phone, and takes away those that lie on it. */
export function removeDeviceToken(): void {
  const isNoted = LocalStorageService.setItem(AppConfig.PUSH_TOKEN_LEFT, 'Yes').catch(() => undefined);
  forgetMessages();
  // Now, for soon these messages may be the next golfer's.
  marketing.forget();
  removal.set('ended', Promise.all([removal.get('ended'), isNoted]).then(remove));
}

async function remove(): Promise<void> {
  const isDeleted = () =>
    push.deleteToken().then(
      () => true,
      () => false,
    );
  for (let failures = 1; !(await isDeleted()); failures++) await nextChance(failures);
  // More may have come meanwhile.
  forgetMessages();
  await LocalStorageService.removeItem(AppConfig.PUSH_TOKEN_LEFT).catch(() => undefined);
}

function forgetMessages(): void {
  run.set('remoteMessage', null);
  push.clearTray().catch(() => undefined);
}

/** The token under which push messages reach this phone: never one that a former golfer had. */
export async function getDeviceToken(): Promise<string> {
  await removal.get('ended');
  // An iPhone gives none before it has asked; what the golfer answers doesn't matter for the token.
  if (platform.os === 'ios') await push.askPermission();
  const token = await push.token().catch(() => '');
  if (!token) throw new Error('Token could not be generated');
  return token;
}
