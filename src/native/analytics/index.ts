import { NativeModules } from 'react-native';
import type { Analytics } from './types';

/** The analytics service, where the platform side brings one. */
const { AnalyticsModule } = NativeModules;

export const analytics: Analytics = {
  async logScreenView(view) {
    await AnalyticsModule?.logScreenView(view);
  },
};
