type LeaderboardPasswordProps = {
  visible?: boolean;
  skipCode?: boolean;
  /** The round to join, 1 for the first. */
  roundSequence?: number;
  /** The server has let the golfer in with this passcode. */
  onSuccess: (passcode: string) => void;
  onBackdropPress: () => void;
};

/** Asks for the passcode of a tournament and joins it. */
export function LeaderboardPassword(_: LeaderboardPasswordProps) {
  return null;
}
