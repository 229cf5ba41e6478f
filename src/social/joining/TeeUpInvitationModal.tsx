import type { TeeChoice } from '@/store/friends/records';

type TeeUpInvitationModalProps = {
  /** The group that invites. */
  teeingUpID: string;
  /** A yes brings the tee along from which the golfer plays. */
  callback: (joins: boolean, tee?: TeeChoice) => void;
};

/** Asks whether to join a group's round, and from which tee. */
export function TeeUpInvitationModal(_: TeeUpInvitationModalProps) {
  return null;
}
