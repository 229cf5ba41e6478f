import { NativeModules } from 'react-native';
import type { CrashReports } from './types';

/** The crash-reporting service, where the platform side brings one. */
const { CrashReportsModule } = NativeModules;

export const crashReports: CrashReports = {
  async setAttributes(attributes) {
    await CrashReportsModule?.setAttributes(attributes);
  },
};
