import type { TournamentMember } from '@/store/leaderboard/records';

type BoardJoineeListCompProps = {
  renderData: readonly TournamentMember[];
  /** False while the list is being touched: the sheet around it must not move then. */
  gestureHandler?: (isFree: boolean) => void;
};

/** Who plays in a leaderboard, for a sheet. */
export function BoardJoineeListComp(_: BoardJoineeListCompProps) {
  return null;
}
