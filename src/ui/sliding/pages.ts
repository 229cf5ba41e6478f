/** The first page that covers this share of the frame when the strip has moved this many pages; none may. */
export function coveringPage(moved: number, share: number): number | undefined {
  const left = Math.floor(moved);
  if (left + 1 - moved >= share) return Math.max(0, left);
  return moved - left >= share ? left + 1 : undefined;
}

/** The page one further, or one back when `step` is -1; after the last one comes the first. */
export function pageAfter(page: number, step: 1 | -1, last: number): number {
  const next = page + step;
  if (next < 0) return last;
  return next > last ? 0 : next;
}
