type GoalModalProps = {
  visible: boolean;
  /** On every way of closing. */
  onBackdropPress: () => void;
};

/** Asks a golfer who hasn't named any goals for them. */
export function GoalModal(_: GoalModalProps) {
  return null;
}
