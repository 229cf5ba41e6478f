/*
 * Gives the connection of the simulated phone and finds reconnections among all changes of its
 * state.
 */
import { phone } from '@sandbox/phone';
import type { Reachability } from './types';

export const reachability: Reachability = {
  async isConnected() {
    if (phone.connected === 'unreadable') throw new Error('The network state cannot be read');
    return phone.connected;
  },
  onReconnection(handler) {
    let before = phone.connected;
    return phone.on('change', () => {
      // "unreadable" is truthy, so going from it to true calls nobody; going from false to true
      // does.
      if (phone.connected === true && !before) handler();
      before = phone.connected;
    });
  },
};
