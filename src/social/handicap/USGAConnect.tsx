type USGAConnectProps = {
  visible?: boolean;
  /** The sheet wants to be hidden; false says that the golfer has been linked. */
  onBackPress?: (closed?: false) => void;
};

/** Links the golfer to the handicap service. */
export function USGAConnect(_: USGAConnectProps) {
  return null;
}
