import { whenConnected } from '@/core/connectionrequest';
import { removeDeviceToken } from '@/core/pushToken';
import { showErrorAlert } from '@/core/ToastMessage';
import { setUserToAnalytics } from '@/device/phone/phoneServices';
import { translate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import type { Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { leaderboardActions } from '@/store/leaderboard/slice';

/** Asks the golfer first. `closeThen` lets what shows close before the session ends. */
export function askToSignOut(dispatch: Store['dispatch'], closeThen = (act: () => void) => act()): void {
  systemAlert.show(translate('are you sure'), `${translate('you want to sign out')}?`, [
    { text: translate('yes'), onPress: () => closeThen(() => signOut(dispatch)) },
    { text: translate('no'), style: 'cancel' },
  ]);
}

function signOut(dispatch: Store['dispatch']): void {
  setUserToAnalytics(null);
  dispatch(authActions.logoutRequest());
  dispatch(leaderboardActions.leaderboardStateClear());
  showErrorAlert(translate('user logged out successfully'));
  whenConnected(removeDeviceToken);
}
