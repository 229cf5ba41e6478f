/** What the home tells of the referral campaign. */
export type Campaign = {
  /** How many the golfer has invited, and how many of them came. */
  invitationsSent: number;
  invitationsAccepted: number;
  hasStarted: boolean;
  /** The day it starts, in capitals; "N/A" while the server names none. */
  startLabel: string;
};
