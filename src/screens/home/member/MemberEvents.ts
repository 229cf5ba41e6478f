import { useNavigation } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { useDataContext } from '@/device';
import { platform } from '@/native/platform';
import { deviceActions, openAbove, roundActions, useGolfViewActions } from '@/screens/home/golfViewEvents';
import { useLinkCodes } from '@/screens/home/linkCodes';
import { useMemberStart } from '@/screens/home/member/useMemberStart';
import { useReturnToApp } from '@/screens/home/returnToApp';
import { devicesActions } from '@/store/devices/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/** In milliseconds: the golf view has to go first. */
const BEFORE_TOAST = 1000;

type MemberEventsProps = {
  refresh: () => void;
  lookForPausedRound: () => void;
  forgetPausedRound: () => void;
};

/**
 * Begins what goes on behind the home, and acts on what reaches a member from outside the app: from the golf view, from
 * links, and on coming back. A component of its own, so that news of the devices doesn't redraw the home.
 */
export function MemberEvents({ refresh, lookForPausedRound, forgetPausedRound }: MemberEventsProps) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  useMemberStart();

  useGolfViewActions({
    ...roundActions({ navigation, dispatch, refresh, forgetPausedRound }),
    ...deviceActions(useDataContext()),
    message({ toast }) {
      if (platform.os === 'ios' && typeof toast === 'string') setTimeout(showErrorAlert, BEFORE_TOAST, toast);
    },
    leaderboardWanted({ leaderboardID: id }) {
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

  const mayEnter = profile?.show_tournament_toggle === true || profile?.show_tournament_widget === true;
  useLinkCodes(mayEnter ? 'open' : 'refused');

  useReturnToApp(() => {
    lookForPausedRound();
    if (run.get('isInWarranty')) dispatch(devicesActions.warrantyListRequest());
  });

  return null;
}
