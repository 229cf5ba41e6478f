import { NotificationList } from '@/screens/home/notifications/NotificationList';
import { useNotifications } from '@/screens/home/notifications/useNotifications';
import { ask, tellUnanswered } from '@/store/appStore';
import { friendsActions } from '@/store/friends/slice';
import { useIsRunning } from '@/store/requestHooks';

/** What others have asked of a guest, and other notifications. */
export function GuestRequests() {
  const { notifications, opened, setOpened } = useNotifications();
  return (
    <NotificationList
      {...{ notifications, opened, setOpened }}
      empty="No Request Found"
      onRefresh={() => ask(friendsActions.notificationRequest()).then(tellUnanswered)}
      refreshing={useIsRunning(friendsActions, 'notification')}
    />
  );
}
