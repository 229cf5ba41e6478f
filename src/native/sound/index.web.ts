import { phone } from '@sandbox/phone';
import type { Sound } from './types';

/** How long every sound of the simulated phone takes, in milliseconds. */
const LENGTH = 1000;

let ending: ReturnType<typeof setTimeout> | undefined;

export const sound: Sound = {
  play: (address) =>
    new Promise((resolve) => {
      clearTimeout(ending);
      phone.set({ sounds: [...phone.sounds, address] });
      ending = setTimeout(() => resolve(true), LENGTH);
    }),
  stop: () => clearTimeout(ending),
};
