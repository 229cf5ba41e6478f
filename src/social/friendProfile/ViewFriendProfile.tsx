type ViewFriendProfileProps = {
  isVisible?: boolean;
  onBackdropPress?: () => void;
  /** The golfer to show. */
  userId?: string;
};

/** Sums up how another golfer plays. */
export function ViewFriendProfile(_: ViewFriendProfileProps) {
  return null;
}
