/*
 * Hands the profile to the platform's own module, with the side picked once at load. Android takes
 * three separate values, email first; iOS takes the whole object.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { Marketing } from './types';

const { BleReactModule, Counter } = NativeModules;

const android: Marketing = {
  identify: ({ email, phone, firstName }) => BleReactModule?.setProfileForNotification(email, phone, firstName),
  // Does nothing where the module or just this method is absent.
  forget: () => BleReactModule?.resetProfileForNotification?.(),
};

const iphone: Marketing = {
  identify: (profile) => Counter?.createKlavioEvent(profile),
  forget: () => Counter?.resetKlavio?.({}),
};

export const marketing: Marketing = platform.os === 'ios' ? iphone : android;
