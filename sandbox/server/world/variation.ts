import { createHash } from 'node:crypto';

/** A number from 0 up to 1 that looks random and is the same at every start. */
export function variation(seed: number): number {
  const wave = Math.sin(seed * 12.9898) * 43758.5453;
  return wave - Math.floor(wave);
}

/** The id of something that the world begins with: the same at every start. */
export function idOf(name: string): string {
  return createHash('sha256').update(name).digest('hex').slice(0, 24);
}
