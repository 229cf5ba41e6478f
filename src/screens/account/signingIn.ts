import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useDataContext } from '@/device';
import { useFriendsContext } from '@/social/useFriendsContext';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning, useStatus } from '@/store/requestHooks';

/** Each time one of the ways in comes to the front, its fields and what the app still shows of a golfer are emptied. */
export function useFreshStart(emptyFields: () => void): void {
  const { clearState: clearDevices } = useDataContext();
  const { clearState: clearFriends } = useFriendsContext();
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw must not empty what the golfer is typing.
    useCallback(() => {
      emptyFields();
      clearDevices();
      clearFriends();
    }, []),
  );
}

/** Looks for the phone's position in good time: the home screen shows the courses nearby. */
export function usePosition(): void {
  const { hasPermission, fetchLocation } = useDataContext();
  useEffect(() => {
    hasPermission((granted) => {
      if (granted) fetchLocation();
    });
  }, [hasPermission, fetchLocation]);
}

/** Whether the golfer has been let in and the profile is on its way, which then opens the session. */
export function useOpeningSession(onFailure?: () => void): boolean {
  // Of several pages only the one in front tells.
  useStatus('useOpeningSession', 'ProfileReducer', (status) => {
    if (status !== 'Profile/profiledetailsFailure') return;
    // Only says so when the phone isn't connected; the worker tells the rest.
    whenConnected(() => undefined);
    onFailure?.();
  });
  return useIsRunning(profileActions, 'profiledetails');
}
