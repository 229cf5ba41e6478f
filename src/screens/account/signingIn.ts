import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useDataContext } from '@/device';
import { useFriendsContext } from '@/social/useFriendsContext';
import { useAppSelector } from '@/store/hooks';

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

/** Whether the golfer has been let in and waits for the profile, which then opens the session. */
export const useOpeningSession = () => useAppSelector((state) => state.AuthReducer.isOpening);
