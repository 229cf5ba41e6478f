/*
 * Keeps crash attributes on the sandbox phone, newer values replacing older ones.
 */
import { phone } from '@sandbox/phone';
import type { CrashReports } from './types';

export const crashReports: CrashReports = {
  setAttributes: async (attributes) => phone.set({ crashAttributes: { ...phone.crashAttributes, ...attributes } }),
};
