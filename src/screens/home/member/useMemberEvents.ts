/*
 * Turns messages of the golf view, codes from links and returns to the app into navigation and
 * store actions. The handlers of roundActions and deviceActions are spread first, so one written
 * below them under the same name would replace theirs. The caller lends the three callbacks and
 * gets nothing back.
 */
import { useNavigation } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { platform } from '@/native/platform';
import { deviceActions, openAbove, roundActions, useGolfViewActions } from '@/screens/home/golfViewEvents';
import { useLinkCodes } from '@/screens/home/linkCodes';
import { useReturnToApp } from '@/screens/home/returnToApp';
import { devicesActions } from '@/store/devices/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/** In milliseconds: the golf view has to go first. */
const BEFORE_TOAST = 1000;

type MemberHome = {
  refresh: () => void;
  lookForPausedRound: () => void;
  forgetPausedRound: () => void;
};

/** Acts on what reaches a member from outside the app: from the golf view, from links, and on coming back. */
export function useMemberEvents({ refresh, lookForPausedRound, forgetPausedRound }: MemberHome): void {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  // Either flag is enough, but only a strict true counts: until the profile has loaded both are
  // undefined, and 'refused' goes to useLinkCodes.
  const mayEnter = useAppSelector(({ ProfileReducer: { profileDetails } }) => {
    const { show_tournament_toggle, show_tournament_widget } = profileDetails?.data ?? {};
    return show_tournament_toggle === true || show_tournament_widget === true;
  });

  useGolfViewActions({
    ...roundActions({ navigation, dispatch, refresh, forgetPausedRound }),
    ...deviceActions(),
    message({ toast }) {
      // The text travels as the third argument of setTimeout, which hands it to showErrorAlert
      // after 1000 ms.
      if (platform.os === 'ios' && typeof toast === 'string') setTimeout(showErrorAlert, BEFORE_TOAST, toast);
    },
    leaderboardWanted({ leaderboardID: id }) {
      // An id that is missing, empty or not a string opens nothing.
      if (typeof id === 'string' && id) navigation.navigate('HeronfieldInvitational', { id });
    },
    homeOutdated: refresh,
    pairingWanted() {
      // Pairing then leads back here.
      dispatch(profileActions.setFromEdit(true));
      openAbove(navigation)('ConnectDevice');
    },
    notificationsWanted: () => navigation.navigate('Notifications'),
  });

  useLinkCodes(mayEnter ? 'open' : 'refused');

  useReturnToApp(() => {
    lookForPausedRound();
    if (run.get('isInWarranty')) dispatch(devicesActions.warrantyListRequest());
  });
}
