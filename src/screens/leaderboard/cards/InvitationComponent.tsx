import type { Tournament } from '@/store/leaderboard/records';

/** The leaderboards of the day to which the golfer is invited, one beside the other. */
export function InvitationComponent(_: { data: readonly Tournament[] }) {
  return null;
}
