import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import type { AppNotification } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useIsRunning, useStatus } from '@/store/requestHooks';

const none: AppNotification[] = [];

/** The golfer's notifications, which count as seen from now on. `screen` is the page that shows them. */
export function useNotifications(screen: string) {
  const dispatch = useAppDispatch();
  const known = useAppSelector((state) => state.FriendsReducer.notificationRes?.data);
  /** The one that has been dragged open. */
  const [opened, setOpened] = useState<string | null>(null);
  const [hasAsked, setHasAsked] = useState(false);
  const isLoading = useIsRunning(friendsActions, 'notification');
  const busy = [
    useIsRunning(friendsActions, 'friendRequest'),
    useIsRunning(friendsActions, 'clearNotification'),
    useIsRunning(friendsActions, 'actionGroup'),
    useIsRunning(friendsActions, 'sentPostRoundEmail'),
    useIsRunning(friendsActions, 'deleteNotification'),
    isLoading && !known?.length,
  ].some(Boolean);

  useFocusEffect(
    useCallback(() => {
      whenConnected(() => {
        dispatch(friendsActions.notificationRequest());
        dispatch(friendsActions.viewNotificationRequest());
      }).then(() => setHasAsked(true));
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

  const clear = () => whenConnected(() => dispatch(friendsActions.clearNotificationRequest()));
  const remove = useCallback(
    (id: string) => void whenConnected(() => dispatch(friendsActions.deleteNotificationRequest(id))),
    [dispatch],
  );
  // Without an answer there is nothing to show; that is said once no answer is on its way any more.
  const notifications = known ?? (hasAsked && !isLoading ? none : undefined);
  return { notifications, busy, opened, setOpened, clear, remove };
}
