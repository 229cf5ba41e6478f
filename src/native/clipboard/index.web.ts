import { phone } from '@sandbox/phone';
import type { Clipboard } from './types';

export const clipboard: Clipboard = {
  async copy(text) {
    phone.set({ clipboard: text });
    // A browser refuses while its window isn't in front.
    if (typeof document !== 'undefined') await navigator.clipboard?.writeText(text).catch(() => undefined);
  },
};
