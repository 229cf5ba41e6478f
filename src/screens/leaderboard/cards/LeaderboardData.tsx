import type { Chip, LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';

type LeaderboardDataProps = LeaderboardCardProps & {
  badgesData: readonly Chip[];
  /** The golfer can answer the invitation. */
  isUpcoming?: boolean;
  /** It is the golfer's own, who can change it until it begins. */
  inMyLeaderboard?: boolean;
  /** The card was tapped, beside its buttons and players. */
  onPressComponent?: () => void;
};

/** A leaderboard with its players, its host and what the golfer can do with it. */
export function LeaderboardData(_: LeaderboardDataProps) {
  return null;
}
