/*
 * Collects the spoken texts in the simulated phone's state, in order.
 */
import { phone } from '@sandbox/phone';
import type { Speech } from './types';

export const speech: Speech = {
  speak: (text) => phone.set({ spoken: [...phone.spoken, text] }),
};
