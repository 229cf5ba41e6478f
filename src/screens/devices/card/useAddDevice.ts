import { useNavigation } from '@/core/navigation';
import { useAppDispatch } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/** The way to connect one more device. */
export function useAddDevice(): () => void {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  return () => {
    // It then ends at home, not in the profile of a new account.
    dispatch(profileActions.setFromEdit(true));
    navigation.navigate('ConnectDevice');
  };
}
