/*
 * Getters, so that each read follows the sandbox phone's present state.
 */
import { phone } from '@sandbox/phone';
import type { PlatformValue } from './types';

export const platform: PlatformValue = {
  get os() {
    return phone.os;
  },
  get version() {
    return phone.version;
  },
};
