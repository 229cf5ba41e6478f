import { whenConnected } from '@/core/connectionrequest';
import { createValues } from '@/core/values';
import { deviceState, deviceStore } from '@/device';
import type { TeeChoice } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

/** What the golfer said to an invitation to a group's round. */
export type InvitationAnswer = { team_id: string; action: boolean };

type Invitations = {
  /** The group to whose round the golfer is being invited just now. */
  teeingUpID: string | null;
  /** The answer that the server hasn't confirmed yet. */
  answer: InvitationAnswer | null;
};

export const invitations = createValues<Invitations>(() => ({ teeingUpID: null, answer: null }));

export const setGroupReqDt = (answer: InvitationAnswer | null) => invitations.set('answer', answer);
export const closeInvitation = () => invitations.set('teeingUpID', null);

/**
 * Asks the golfer over any page whether to join a group's round. One that comes while another question shows stays among
 * the notifications.
 */
export function openInvitationModal(team_id: string): void {
  if (invitations.get('teeingUpID') || deviceState.get('showRoundStartKestrinModal')) return;
  invitations.set('teeingUpID', team_id);
}

/** Sends the golfer's answer; once the server has a yes, the round opens in the golf view. */
export function acceptOrRejectGroupInv(team_id: string, action: boolean, tee?: TeeChoice): Promise<void> {
  return whenConnected(() => {
    setGroupReqDt({ team_id, action });
    deviceStore().dispatch(friendsActions.actionGroupRequest({ team_id, action, ...tee }));
  });
}
