/*
 * Keeps the profile in the simulated phone's state, and null once forgotten.
 */
import { phone } from '@sandbox/phone';
import type { Marketing } from './types';

export const marketing: Marketing = {
  identify: (marketingProfile) => phone.set({ marketingProfile }),
  forget: () => phone.set({ marketingProfile: null }),
};
