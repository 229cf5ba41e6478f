import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import type { Tournament } from '@/store/leaderboard/records';

type LeaderBoardTableProps = {
  data: Tournament;
  /** It is being played: "Live" stands in place of its days. */
  isLive?: boolean;
  badgesData: readonly Chip[];
  /** Without it there is no button to join. */
  onPressJoinBtn?: () => void;
  onPressLeaderboardTableComp?: () => void;
};

/** A leaderboard with its three leading players, which follows their scores. */
export function LeaderBoardTable(_: LeaderBoardTableProps) {
  return null;
}
