type MissingScoreModalProps = {
  modalVisible: boolean;
  onModalClose: () => void;
  /** The golfer wants to enter the missing scores first. */
  onMissingScorePress: () => void;
  /** The round ends as it is. */
  onPostRoundPress: () => void;
};

/** Asks before a round ends whose holes lack scores. */
export function MissingScoreModal(_: MissingScoreModalProps) {
  return null;
}
