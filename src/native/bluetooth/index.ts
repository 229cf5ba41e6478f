import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import { listen } from '../events';
import type { AdapterState, Bluetooth } from './types';

const { BleReactModule, Counter } = NativeModules;

/** The kind of an "onBLEAction" event that tells the adapter's state. */
const ADAPTER_STATE = 252;

const android: Bluetooth = {
  adapterState: () =>
    new Promise((resolve) => {
      if (!BleReactModule) resolve('unsupported');
      else BleReactModule.checkIsBtON((on: boolean) => resolve(on ? 'poweredOn' : 'poweredOff'));
    }),
  onAdapterState: (handler) =>
    listen<{ event: number; state: AdapterState }>(BleReactModule, 'onBLEAction', ({ event, state }) => {
      if (event === ADAPTER_STATE) handler(state);
    }),
};

const iphone: Bluetooth = {
  adapterState: () =>
    new Promise((resolve) => {
      if (!Counter) resolve('unsupported');
      else Counter.bluetoothStatus({}, ({ state }: { state: AdapterState }) => resolve(state));
    }),
  onAdapterState: (handler) =>
    listen<{ state: AdapterState }>(Counter, 'bluetoothStatus', ({ state }) => handler(state)),
};

export const bluetooth: Bluetooth = platform.os === 'ios' ? iphone : android;
