/*
 * Connects the shared notification list to the store for a guest: the hook supplies the rows and
 * the opened one, and pulling down asks for the notifications again, through the connection check.
 */
import { whenConnected } from '@/core/connectionrequest';
import { NotificationList } from '@/screens/home/notifications/NotificationList';
import { useNotifications } from '@/screens/home/notifications/useNotifications';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';

/** What others have asked of a guest, and other notifications. */
export function GuestRequests() {
  const dispatch = useAppDispatch();
  const { notifications, opened, setOpened } = useNotifications();
  // One of the props below calls a hook, so no early return may come before this.
  return (
    <NotificationList
      {...{ notifications, opened, setOpened }}
      empty="No Request Found"
      onRefresh={() => whenConnected(() => dispatch(friendsActions.notificationRequest()))}
      refreshing={useIsRunning(friendsActions, 'notification')}
    />
  );
}
