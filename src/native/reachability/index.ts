import NetInfo from '@react-native-community/netinfo';
import type { Reachability } from './types';

export const reachability: Reachability = {
  isConnected: async () => (await NetInfo.fetch()).isConnected,
};
