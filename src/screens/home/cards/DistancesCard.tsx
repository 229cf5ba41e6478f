/** How far the golfer hits each club; `busy` while the summary that says so is on the way. */
export function DistancesCard(_: { busy: boolean }) {
  return null;
}
