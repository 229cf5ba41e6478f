import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { deviceOperations } from '@/device';
import { translate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch } from '@/store/hooks';
import { leaderboardActions } from '@/store/leaderboard/slice';

/** Asks the golfer first. `closeThen` lets what shows close before the session ends. */
export function useSignOut() {
  const dispatch = useAppDispatch();

  function signOut(): void {
    deviceOperations.setUserToAnalytics(null);
    dispatch(authActions.logoutRequest());
    dispatch(leaderboardActions.leaderboardStateClear());
    showErrorAlert(translate('user logged out successfully'));
    // Without a connection the golfer's push messages end later.
    whenConnected();
  }

  return (closeThen = (act: () => void) => act()): void =>
    systemAlert.show(translate('are you sure'), `${translate('you want to sign out')}?`, [
      { text: translate('yes'), onPress: () => closeThen(signOut) },
      { text: translate('no'), style: 'cancel' },
    ]);
}
