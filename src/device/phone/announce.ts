import { getDataFromHex } from '@/core/Utils';
import { speech } from '@/native/speech';

/** Speaks what a device wants the golfer to hear on the course. */
export function announce(frame: readonly string[]): void {
  const kind = frame[0]?.toUpperCase();
  if (kind === '0B') speech.speak('GPS signal is poor');
  if (kind !== '0A') return;
  const [front, center, back] = [1, 3, 5].map((at) => getDataFromHex(frame, at, at + 1));
  if (front === '' || center === '' || back === '') return;
  const unit = Number.parseInt(frame[7] ?? '0', 16) ? 'Meters' : 'Yards';
  speech.speak(`Front ${front} Center ${center} ${unit} Back ${back}`);
}
