/*
 * Stands in for background running in a browser: both calls only set `runsInBackground` on the
 * simulated phone.
 */
import { phone } from '@sandbox/phone';
import type { BackgroundService } from './types';

export const backgroundService: BackgroundService = {
  start: async () => phone.set({ runsInBackground: true }),
  stop: async () => phone.set({ runsInBackground: false }),
};
