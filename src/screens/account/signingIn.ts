import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { deviceOperations } from '@/device';
import { friendsOperations } from '@/social/friendsContext';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useForm } from '@/ui';

/** Each time one of the ways in comes to the front, its fields and what the app still shows of a golfer are emptied. */
export function useFreshStart(emptyFields: () => void): void {
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw must not empty what the golfer is typing.
    useCallback(() => {
      emptyFields();
      deviceOperations.clearState();
      friendsOperations.clearState();
    }, []),
  );
}

/** The form of one of the ways in. Once the golfer enters something, no stored session opens under their hands. */
export function useSignInForm<Form extends object>(empty: Form) {
  const dispatch = useAppDispatch();
  const { form, change } = useForm(empty);
  const enter = (entries: Partial<Form>) => {
    dispatch(authActions.enterSignIn());
    change(entries);
  };
  return { form, change, enter };
}

/** Looks for the phone's position in good time: the home screen shows the courses nearby. */
export function usePosition(): void {
  useEffect(() => {
    deviceOperations.hasPermission((granted) => {
      if (granted) deviceOperations.fetchLocation();
    });
  }, []);
}

/** Whether the golfer has been let in and waits for the profile, which then opens the session. */
export const useOpeningSession = () => useAppSelector((state) => state.AuthReducer.isOpening);
