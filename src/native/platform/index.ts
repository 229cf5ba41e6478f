/*
 * Read once at load; whatever isn't iOS counts as Android.
 */
import { Platform } from 'react-native';
import type { PlatformValue } from './types';

export const platform: PlatformValue = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  version: String(Platform.Version),
};
