type TournamentModalProps = {
  visible?: boolean;
  onBackButton: () => void;
  /** The handicap to begin with; below 0 it is a plus handicap. */
  HDCP?: number | null;
  /** The event has set it, so that the golfer can only confirm it. */
  editableHDCP?: boolean;
  /** "app" speaks of strokes given in place of a handicap. */
  createdFrom?: string | null;
  /** The golfer has confirmed. */
  navigateToTScreen?: () => void;
};

/** Has the golfer confirm the handicap for a tournament, or set it. */
export function TournamentModal(_: TournamentModalProps) {
  return null;
}
