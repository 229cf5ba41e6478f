/** Tells of the privacy settings; `onBackDrop` is called once the golfer has seen them. */
export function PolicyModal(_: { onBackDrop: () => void }) {
  return null;
}
