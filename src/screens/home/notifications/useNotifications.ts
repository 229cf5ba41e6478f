import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import type { AppNotification } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';

const none: AppNotification[] = [];

/** The golfer's notifications, which count as seen from now on. */
export function useNotifications() {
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

  // Without an answer there is nothing to show; that is said once no answer is on its way any more.
  const notifications = known ?? (hasAsked && !isLoading ? none : undefined);
  return { notifications, busy, opened, setOpened };
}
