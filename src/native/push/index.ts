import * as Notifications from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { AppState, NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import { askInTurn } from '../permissions';
import type { Push, PushMessage } from './types';

/** What an iPhone's project has for Firebase, whose own library gets in the way of `expo-notifications` there. */
type FirebaseToken = {
  /** The token under which Firebase reaches the phone that Apple knows by the other one. */
  getToken(appleToken: string): Promise<string>;
  deleteToken(): Promise<void>;
};
const firebaseToken: FirebaseToken | undefined = NativeModules.FirebaseToken;

const DELIVERED = 'push-delivered';

const deliveryHandlers = new Set<(message: PushMessage) => void>();

// The system runs the task for messages in the foreground and for pressed notification buttons too.
defineTask<Notifications.NotificationTaskPayload>(DELIVERED, async ({ data: payload }) => {
  if (AppState.currentState === 'active' || 'actionIdentifier' in payload) return;
  for (const handler of [...deliveryHandlers]) handler({ data: payload.data });
});
Notifications.registerTaskAsync(DELIVERED).catch(() => undefined);

/** The tap that started the app; the phone may report it once more to whoever listens first. */
const startingTap = Notifications.getLastNotificationResponse()?.notification;

function startedTheApp({ date, request }: Notifications.Notification): boolean {
  return startingTap?.date === date && startingTap.request.identifier === request.identifier;
}

/** An iPhone keeps the fields of a message beside its content. */
function pushMessage({ request: { content, trigger } }: Notifications.Notification): PushMessage {
  const fields = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return { data: content.data ?? fields };
}

export const push: Push = {
  onOpened(handler) {
    const subscription = Notifications.addNotificationResponseReceivedListener(({ notification }) => {
      if (!startedTheApp(notification)) handler(pushMessage(notification));
    });
    return () => subscription.remove();
  },
  onDeliveredInBackground(handler) {
    deliveryHandlers.add(handler);
    return () => deliveryHandlers.delete(handler);
  },
  askPermission: async () => (await askInTurn(Notifications.requestPermissionsAsync)).granted,
  async token() {
    const { data } = await Notifications.getDevicePushTokenAsync();
    if (platform.os === 'android') return data;
    // The server can do nothing with Apple's.
    return (await firebaseToken?.getToken(data)) ?? '';
  },
  async deleteToken() {
    // An iPhone takes no more messages from then on, also where Firebase can't be reached.
    await Notifications.unregisterForNotificationsAsync();
    await firebaseToken?.deleteToken();
  },
  clearTray: Notifications.dismissAllNotificationsAsync,
};
