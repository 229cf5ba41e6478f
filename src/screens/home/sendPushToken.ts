import { getDeviceToken } from '@/core/pushToken';
import { showErrorAlert } from '@/core/ToastMessage';
import { platform } from '@/native/platform';
import { push } from '@/native/push';
import type { Store } from '@/store';
import { sessionToken } from '@/store/appStore';
import { profileActions } from '@/store/profile/slice';

/** The first API level on which Android shows no notifications unless the golfer allows them. */
const ASKS_FOR_NOTIFICATIONS = 33;

/** Tells the server under which token push messages reach this phone; without one the golfer gets none. */
export async function sendPushToken(dispatch: Store['dispatch']): Promise<void> {
  const session = sessionToken();
  const token = await getDeviceToken().catch(() => '');
  if (!token || sessionToken() !== session) return;
  const field = platform.os === 'ios' ? 'fcm_token_ios' : 'fcm_token_android';
  dispatch(profileActions.saveFieldsRequest({ [field]: token }));
  if (platform.os === 'ios' || (await push.askPermission().catch(() => false))) return;
  if (Number(platform.version) >= ASKS_FOR_NOTIFICATIONS) {
    showErrorAlert('Please turn on your notification from app setting', true);
  }
}
