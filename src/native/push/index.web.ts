import { phone } from '@sandbox/phone';
import type { Push } from './types';

let issued = 0;

function reachService(): void {
  if (phone.connected !== true) throw new Error('The push service cannot be reached');
}

export const push: Push = {
  onOpened: (handler) => phone.on('pushOpened', handler),
  onDeliveredInBackground: (handler) => phone.on('pushDelivered', handler),
  async askPermission() {
    if (phone.pushPermission === 'unasked') phone.set({ pushPermission: 'granted' });
    return phone.pushPermission === 'granted';
  },
  async token() {
    if (phone.pushToken === null) {
      reachService();
      phone.set({ pushToken: `sandbox-push-token-${++issued}` });
    }
    return phone.pushToken ?? '';
  },
  async deleteToken() {
    reachService();
    phone.set({ pushToken: null });
  },
};
