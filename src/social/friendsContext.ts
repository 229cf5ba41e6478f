import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run, themeCode } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { centerToast } from '@/native/centerToast';
import { golfView } from '@/native/golfView';
import { forgetContacts } from '@/social/contacts';
import {
  acceptOrRejectGroupInv,
  closeInvitation,
  openInvitationModal,
  setGroupReqDt,
} from '@/social/invitations/invitations';
import { closeEntry, joinLeaderBoard, openLeaderBoard } from '@/social/joining/entry';
import {
  addGroupUser,
  forgetPlayers,
  setGroupUserKestrin,
  setGuest,
  setGuestUserKestrin,
} from '@/social/players/roundPlayers';
import { askForReview, isReviewAvailable } from '@/social/reviews';
import { downloadImage, shareApp, shareImage, shareRound, shareWithApp } from '@/social/sharing';
import { appStore } from '@/store/appStore';
import type { Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

/** What screens can have done on the social side of the app. Its functions last: effects may depend on them. */
export const friendsOperations = {
  clearState,
  getRandomId,
  shareApp,
  shareWithApp,
  shareImage,
  downloadImage,
  shareRound,
  setMyFriends,
  askForReview,
  isReviewAvailable,
  isGoalAnswerAvailable,
  addGroupUser,
  setGuest,
  setGroupReqDt,
  acceptOrRejectGroupInv,
  changeIOSTheme: golfView.setTheme,
  centerToast: showInTheMiddle,
  openLeaderBoard,
  openInvitationModal,
  setGroupUserKestrin,
  setGuestUserKestrin,
  setModalHideShow,
  joinLeaderBoard,
};

/** Forgets all that the app still shows of the last golfer's friends and contacts. */
function clearState(): void {
  appStore().dispatch(friendsActions.logout('logout'));
  forgetPlayers();
  closeInvitation();
  closeEntry();
  forgetContacts();
}

const characters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** An id of so many random characters and the time, which no other phone comes upon. */
function getRandomId(length = 10): string {
  const any = () => characters[Math.floor(Math.random() * characters.length)];
  return Array.from({ length }, any).join('') + Date.now();
}

function setMyFriends(friends: Friend[]): void {
  appStore().dispatch(friendsActions.friendsListSuccess({ type: 'success', message: '', data: friends }));
}

/** Calls back with whether the golfer has still to be asked for goals. */
async function isGoalAnswerAvailable(callback: (isAvailable: boolean) => void): Promise<void> {
  let given: string | undefined;
  try {
    given = await LocalStorageService.getItem(AppConfig.SETUP_GOAL_GIVEN);
  } catch {
    showErrorAlert(translate('Something went wrong'));
    return;
  }
  callback(given === undefined);
}

/** Shows a short text in the middle of the screen for a moment. */
function showInTheMiddle(text = ''): void {
  if (text) centerToast.show(text, themeCode(run.get('theme')));
}

function setModalHideShow(isShown: boolean): void {
  run.set('modalHideShow', isShown);
}
