import { formatHandicapText } from '@/core/Utils';

/** In strokes over par, those better than scratch negative. */
export const LOWEST = -9;
export const HIGHEST = 55;
const PAR = 72;

/** "score" counts whole strokes, as played on a course of par 72; "handicap" counts tenths. */
export type RulerKind = 'score' | 'handicap';

/** How many units the ruler has moved when it stands at a value. */
export function unitsAt(value: number): number {
  return within(value) - LOWEST;
}

/** What it reads after so many units: the whole strokes passed, or the nearest tenth. */
export function readingAt(units: number, shows: RulerKind): number {
  // A phone may report a little less than a whole unit.
  const strokes = shows === 'handicap' ? Math.round(units * 10) / 10 : Math.floor(units + 0.04);
  // 13.2 - 9 is 4.199999999999999.
  return within(Math.round((strokes + LOWEST) * 10) / 10);
}

/** Where it begins for a stored value. */
export function startFor(value: number, shows: RulerKind): number {
  return within(shows === 'handicap' ? value : Math.trunc(value));
}

/** A reading as it shows above the ruler; the stored value shows as it is until the golfer moves away from it. */
export function readingText(value: number, shows: RulerKind, isStored = false): string {
  if (shows === 'score') return String(PAR + value);
  return formatHandicapText(value === 0 || isStored ? String(value) : value.toFixed(1));
}

function within(value: number): number {
  // Adding 0 turns -0 into 0.
  return Math.max(LOWEST, Math.min(value, HIGHEST)) + 0;
}
