import { phone } from '@sandbox/phone';
import type { WatchApp } from './types';

export const watchApp: WatchApp = {
  askForState: () => undefined,
  update(watchEntry) {
    if (phone.os === 'ios') phone.set({ watchEntry });
  },
};
