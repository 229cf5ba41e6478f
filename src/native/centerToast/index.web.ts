/*
 * Appends each text to the simulated phone's `centerToasts`; the theme is ignored.
 */
import { phone } from '@sandbox/phone';
import type { CenterToast } from './types';

export const centerToast: CenterToast = {
  show: (text) => phone.set({ centerToasts: [...phone.centerToasts, text] }),
};
