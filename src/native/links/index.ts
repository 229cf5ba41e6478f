/*
 * Opens addresses and settings pages through React Native's Linking, and turns a rejected promise
 * into an alert or into silence, so that callers needn't catch it.
 */
import { Linking } from 'react-native';
import { platform } from '@/native/platform';
import { systemAlert } from '@/native/systemAlert';
import { isOutsideAddress, type Links, UNOPENED } from './types';

export const links: Links = {
  async open(address) {
    const tell = () => systemAlert.show(UNOPENED, '');
    if (isOutsideAddress(address)) await Linking.openURL(address).catch(tell);
    else tell();
  },
  openSettings: () => Linking.openSettings().catch(() => undefined),
  // `sendIntent` works on Android only, so iOS goes by an address.
  openBluetoothSettings: () =>
    (platform.os === 'ios'
      ? Linking.openURL('App-Prefs:Bluetooth')
      : Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS')
    ).catch(() => undefined),
};
