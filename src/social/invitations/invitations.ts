import { whenConnected } from '@/core/connectionrequest';
import { createValues } from '@/core/values';
import { deviceState, sendTeamViewer } from '@/device';
import { pageInFront } from '@/social/useEndWithPage';
import { appStore, ask } from '@/store/appStore';
import type { TeeChoice } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

/** What the golfer said to an invitation to a group's round. */
type InvitationAnswer = { team_id: string; action: boolean };

type Invitations = {
  /** The group to whose round the golfer is being invited just now. */
  teeingUpID: string | null;
  /** The page over which that is asked. */
  page: string | undefined;
  /** The last yes that the server hasn't confirmed yet: its round opens then. */
  answer: InvitationAnswer | null;
};

export const invitations = createValues<Invitations>(() => ({ teeingUpID: null, page: undefined, answer: null }));

export const setGroupReqDt = (answer: InvitationAnswer | null) => invitations.set('answer', answer);
export const closeInvitation = () => invitations.set('teeingUpID', null);

/**
 * Asks the golfer over any page whether to join a group's round. One that comes while another question shows stays among
 * the notifications.
 */
export function openInvitationModal(team_id: string): void {
  if (invitations.get('teeingUpID') || deviceState.get('showRoundStartKestrinModal')) return;
  invitations.set('page', pageInFront());
  invitations.set('teeingUpID', team_id);
}

/** Sends the golfer's answer; once the server has a yes, the round opens in the golf view. */
export function acceptOrRejectGroupInv(team_id: string, action: boolean, tee?: TeeChoice): Promise<unknown> {
  return whenConnected(() => void send({ team_id, action }, tee));
}

async function send(answer: InvitationAnswer, tee?: TeeChoice): Promise<void> {
  if (answer.action) setGroupReqDt(answer);
  const accepted = await ask(friendsActions.actionGroupRequest({ ...answer, ...tee }));
  appStore().dispatch(friendsActions.notificationRequest());
  if (invitations.get('answer') !== answer) return;
  setGroupReqDt(null);
  if (accepted.answer) sendTeamViewer(answer.team_id);
}
