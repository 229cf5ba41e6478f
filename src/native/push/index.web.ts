/*
 * Plays the push service on the simulated phone. Permission and token live in the shared `phone`
 * state, and its events stand for messages that are tapped or arrive. Getting a new token or
 * deleting one first passes `reachService`, so both reject without a working network and leave the
 * state as it was.
 */
import { phone } from '@sandbox/phone';
import type { Push } from './types';

let issued = 0;

/** How long it takes the phone's system to give up where nothing gets through, in milliseconds. */
const STANDSTILL = 30_000;

async function reachService(): Promise<void> {
  if (phone.connected === true && phone.traffic === 'all') return;
  // Connected but without full traffic, a call hangs for 30 seconds before it fails; without a
  // connection it fails at once.
  if (phone.connected === true) await new Promise((resolve) => setTimeout(resolve, STANDSTILL));
  throw new Error('The push service cannot be reached');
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
      await reachService();
      // The counter isn't reset when a token is deleted, so the next one differs:
      // "sandbox-push-token-1", then "sandbox-push-token-2".
      phone.set({ pushToken: `sandbox-push-token-${++issued}` });
    }
    return phone.pushToken ?? '';
  },
  async deleteToken() {
    if (phone.pushToken === null) return;
    await reachService();
    phone.set({ pushToken: null });
  },
  async clearTray() {
    phone.set({ tray: [] });
  },
};
