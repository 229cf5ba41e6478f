import type { LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';

type JoinNearbyLeaderBoardProps = LeaderboardCardProps & {
  /** How the golfer stands to it. */
  isHost: boolean;
  isInvited: boolean;
  hasAccepted: boolean;
};

/** A leaderboard that is played near the golfer. */
export function JoinNearbyLeaderBoard(_: JoinNearbyLeaderBoardProps) {
  return null;
}
