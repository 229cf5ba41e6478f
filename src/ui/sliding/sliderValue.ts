type Range = { min: number; max: number; step: number };

/** The value at a share of the way from the least to the greatest, on a whole step. */
export function valueAt(share: number, { min, max, step }: Range): number {
  const value = min + Math.round((share * (max - min)) / step) * step;
  // Three steps of 0.1 are 0.30000000000000004.
  return Math.max(min, Math.min(Number(value.toPrecision(12)), max));
}

export function shareOf(value: number, { min, max }: Range): number {
  return Math.max(0, Math.min((value - min) / (max - min), 1));
}
