import * as LocalAuthentication from 'expo-local-authentication';
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { Biometrics } from './types';

const { FaceReactModule } = NativeModules;

const android: Biometrics = {
  isAvailable: () =>
    new Promise((resolve) => {
      if (!FaceReactModule) resolve(false);
      else FaceReactModule.checkBiometricAvailable(resolve);
    }),
  verify: () =>
    new Promise((resolve) => {
      if (!FaceReactModule) resolve(false);
      else FaceReactModule.setUpBiometricLogin(resolve);
    }),
};

const iphone: Biometrics = {
  // A sensor is of no use while it knows nobody's face.
  isAvailable: () => LocalAuthentication.isEnrolledAsync(),
  async verify(prompt) {
    // Whoever merely knows the phone's passcode isn't let in.
    const options = { promptMessage: prompt, disableDeviceFallback: true, fallbackLabel: '' };
    return (await LocalAuthentication.authenticateAsync(options)).success;
  },
};

export const biometrics: Biometrics = platform.os === 'ios' ? iphone : android;
