import { isRoute, run } from '@/core/run';
import type { PushMessage } from '@/native/push/types';

/** Opens the screen of a push message that the golfer tapped; before the member home has shown, the message waits. */
export function openPushMessage(message: PushMessage): void {
  if (!run.get('summeryLoaded')) {
    run.set('remoteMessage', message);
    return;
  }
  const route = message.data?.type === 'chat' ? 'ListMessage' : 'Notifications';
  if (isRoute(route)) run.get('staticNav')?.navigate(route, { data: message });
  run.set('remoteMessage', null);
}
