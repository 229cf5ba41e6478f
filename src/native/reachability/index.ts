/*
 * Answers from NetInfo whether the phone is connected, and reports reconnections by comparing each
 * state with the one before.
 */
import NetInfo from '@react-native-community/netinfo';
import type { Reachability } from './types';

export const reachability: Reachability = {
  isConnected: async () => (await NetInfo.fetch()).isConnected,
  onReconnection(handler) {
    // Starting from true keeps the first report of a connected phone from counting as a
    // reconnection.
    let before: boolean | null = true;
    return NetInfo.addEventListener(({ isConnected }) => {
      if (isConnected && !before) handler();
      before = isConnected;
    });
  },
};
