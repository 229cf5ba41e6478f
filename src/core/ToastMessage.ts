import { run } from '@/core/run';

/** Messages that come within this time tell of one thing and show together, in milliseconds. */
const AT_ONCE = 500;

let lastId = 0;
let firstShown = 0;

/**
 * Tells the golfer something for a moment, whichever screen shows; an empty message shows nothing. It takes the place of
 * an earlier one, which may say the opposite.
 */
export function showErrorAlert(message: string | null | undefined, long = false): void {
  if (!message) return;
  const now = Date.now();
  const isNews = Math.abs(now - firstShown) > AT_ONCE;
  if (isNews) firstShown = now;
  const others = isNews ? [] : run.get('toasts').filter((shown) => shown.message !== message);
  run.set('toasts', [...others, { id: ++lastId, message, long }]);
}
