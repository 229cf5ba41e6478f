import { Linking } from 'react-native';
import { platform } from '@/native/platform';
import { isOutsideAddress, type Links } from './types';

export const links: Links = {
  async open(address) {
    if (isOutsideAddress(address)) await Linking.openURL(address).catch(() => undefined);
  },
  openSettings: () => Linking.openSettings().catch(() => undefined),
  openBluetoothSettings: () =>
    (platform.os === 'ios'
      ? Linking.openURL('App-Prefs:Bluetooth')
      : Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS')
    ).catch(() => undefined),
};
