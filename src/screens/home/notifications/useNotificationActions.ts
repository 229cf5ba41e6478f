import { AppConfig } from '@/core/AppConfig';
import { useNavigation } from '@/core/navigation';
import { isRoute } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { sendTeamViewer } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { platform } from '@/native/platform';
import { changeNotifications } from '@/screens/home/notifications/changeNotifications';
import { friendsOperations } from '@/social/friendsContext';
import type { AppNotification } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppStore } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/** The code of a leaderboard in the text that tells of it. */
const getTournamentCode = (description: string | undefined) => /[A-Z0-9]{8}/.exec(description ?? '')?.[0] ?? '';

/** What a golfer can do about a notification; what asks the server ends with its answer. */
export function useNotificationActions({ _id, notification_type, description, isRead, ...rest }: AppNotification) {
  const navigation = useNavigation();
  const store = useAppStore();
  const { dispatch } = store;
  const translate = useTranslate();
  // A card of an older server may come without.
  const data = rest.notification_data ?? {};

  const markRead = () => changeNotifications(friendsActions.readNotificationRequest(_id));

  /** Where a tap leads: nowhere, if the server has left that out or names a route that this app lacks. */
  function wayOn(): (() => void) | undefined {
    const { team_id, screen } = data;
    const address = platform.os === 'ios' ? data.link_ios : data.link_android;
    if (notification_type === 'link' && address && address !== 'undefind') return () => void links.open(address);
    if (notification_type === 'screen' && isRoute(screen)) {
      return () => {
        // Pages that belong to a first sign-in go back to the home from here.
        dispatch(profileActions.setFromEdit(true));
        navigation.navigate(screen as 'Notifications', undefined, { pop: true });
      };
    }
    if (notification_type === 'round_request_received' && isRead && team_id) return () => sendTeamViewer(team_id);
  }

  function open() {
    if (!isRead) markRead();
    wayOn()?.();
  }

  function joinTournament() {
    const profile = store.getState().ProfileReducer.profileDetails?.data;
    if (!profile?.show_tournament_toggle && !profile?.show_tournament_widget) {
      showErrorAlert(translate("You don't have permission to join the Tournament"));
      return;
    }
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.popTo('Summary');
    friendsOperations.joinLeaderBoard(getTournamentCode(description), false);
  }

  return {
    open,
    leadsOn: wayOn() !== undefined,
    markRead,
    joinTournament,
    joinRound: () => data.team_id && friendsOperations.openInvitationModal(data.team_id),
    answerFriend: (accept: boolean) =>
      changeNotifications(
        friendsActions.friendRequestRequest({ id: data.friend_id ?? '', accept }),
        friendsActions.friendsListRequest(),
      ),
    viewReport: () => data.round_id && links.open(AppConfig.CORV_POST_ROUND_URL),
    sendReport: () =>
      changeNotifications(
        friendsActions.sentPostRoundEmailRequest({ round_id: data.round_id ?? '', notification_id: _id }),
      ),
  };
}
