import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useIsRunning, useStatus } from '@/store/requestHooks';

/** The golfer's notifications, which count as seen from now on. `screen` is the page that shows them. */
export function useNotifications(screen: string) {
  const dispatch = useAppDispatch();
  const notifications = useAppSelector((state) => state.FriendsReducer.notificationRes?.data);
  /** The one that has been dragged open. */
  const [opened, setOpened] = useState<string | null>(null);
  const isLoading = useIsRunning(friendsActions, 'notification');
  const busy = [
    useIsRunning(friendsActions, 'friendRequest'),
    useIsRunning(friendsActions, 'clearNotification'),
    useIsRunning(friendsActions, 'actionGroup'),
    useIsRunning(friendsActions, 'sentPostRoundEmail'),
    useIsRunning(friendsActions, 'deleteNotification'),
    isLoading && !notifications?.length,
  ].some(Boolean);

  useFocusEffect(
    useCallback(() => {
      whenConnected(() => {
        dispatch(friendsActions.notificationRequest());
        dispatch(friendsActions.viewNotificationRequest());
      });
    }, [dispatch]),
  );
  useStatus(
    screen,
    'FriendsReducer',
    (status) => {
      if (status === 'Friends/friendRequestSuccess') dispatch(friendsActions.friendsListRequest());
      const changes = ['Friends/clearNotificationSuccess', 'Friends/sentPostRoundEmailSuccess'];
      if (changes.includes(status)) dispatch(friendsActions.notificationRequest());
    },
    { whileFocused: true },
  );

  return {
    notifications,
    busy,
    opened,
    setOpened,
    clear: () => whenConnected(() => dispatch(friendsActions.clearNotificationRequest())),
    remove: (id: string) => whenConnected(() => dispatch(friendsActions.deleteNotificationRequest(id))),
  };
}
