/*
 * Passes update progress and Lumora firmware requests to the platform's native module, picked once
 * when the app loads. A missing module turns each call into nothing, without an error.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { DeviceUpdater } from './types';

const { OtaReactModule, Counter } = NativeModules;

const android: DeviceUpdater = {
  showPercentage: (percentage) => OtaReactModule?.updatePercentage(percentage),
  showStatus: (status) => OtaReactModule?.updateStatus(status),
  // Android gets three texts by position, so their order matters; the peripheral id stays behind.
  updateLumora: ({ deviceName, serialNumber, firmwareURL }) =>
    OtaReactModule?.startUpdate(deviceName, serialNumber, firmwareURL),
};

const iphone: DeviceUpdater = {
  showPercentage: (percentage) => Counter?.updatePercentage({ percentage }),
  showStatus: (status) => Counter?.updateStatus({ status }),
  // The iPhone gets the whole record, peripheral id included.
  updateLumora: (update) => Counter?.lumoraOTA(update),
};

export const deviceUpdater: DeviceUpdater = platform.os === 'ios' ? iphone : android;
