/*
 * Hands the wish to keep the screen on to the platform's native module; without that module
 * nothing happens.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { Screen } from './types';

const { BleReactModule, Counter } = NativeModules;

export const screen: Screen = {
  // An iPhone takes an object with a boolean, Android a bare 1 or 0.
  stayOn: (turn) => (platform.os === 'ios' ? Counter?.turnScreen({ turn }) : BleReactModule?.turnScreen(turn ? 1 : 0)),
};
