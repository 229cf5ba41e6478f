type PostRoundModalProps = {
  modalVisible: boolean;
  /** The question has been answered or put aside. */
  crossmodal: () => void;
};

/** Asks whether the golfer wants a report by e-mail after each round. */
export function PostRoundModal(_: PostRoundModalProps) {
  return null;
}
