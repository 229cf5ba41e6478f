import { Linking } from 'react-native';
import { isOutsideAddress, type Links } from './types';

export const links: Links = {
  async open(address) {
    if (isOutsideAddress(address)) await Linking.openURL(address).catch(() => undefined);
  },
  openSettings: () => Linking.openSettings().catch(() => undefined),
};
