/*
 * Answers from the simulated phone's settings; without biometrics `verify` is false whatever
 * `passesBiometrics` says.
 */
import { phone } from '@sandbox/phone';
import type { Biometrics } from './types';

export const biometrics: Biometrics = {
  isAvailable: async () => phone.biometrics !== 'none',
  verify: async () => phone.biometrics !== 'none' && phone.passesBiometrics,
};
