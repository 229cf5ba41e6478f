type FeedbackPopupProps = {
  modalVisible: boolean;
  /** The golfer has answered: false. */
  passData: (isVisible: boolean) => void;
  /** The golfer has put the question aside. */
  onBackdropPress: () => void;
};

/** Asks whether the golfer enjoys the app. */
export function FeedbackPopup(_: FeedbackPopupProps) {
  return null;
}
