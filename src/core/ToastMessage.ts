import { run } from '@/core/run';

let lastId = 0;

/** Tells the golfer something for a moment, whichever screen shows; an empty message shows nothing. */
export function showErrorAlert(message: string | null | undefined, long = false): void {
  if (!message) return;
  const others = run.get('toasts').filter((shown) => shown.message !== message);
  run.set('toasts', [...others, { id: ++lastId, message, long }]);
}
