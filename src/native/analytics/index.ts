/*
 * Hands analytics calls to the native module. Where the platform has none, optional chaining lets
 * each call resolve with nothing done; a rejection by the module reaches the caller through the
 * await.
 */
import { NativeModules } from 'react-native';
import type { Analytics } from './types';

/** The analytics service, where the platform side brings one. */
const { AnalyticsModule } = NativeModules;

export const analytics: Analytics = {
  async logScreenView(view) {
    await AnalyticsModule?.logScreenView(view);
  },
  async setUserId(id) {
    await AnalyticsModule?.setUserId(id);
  },
  async setUserProperties(properties) {
    await AnalyticsModule?.setUserProperties(properties);
  },
  async logEvent(name, parameters) {
    await AnalyticsModule?.logEvent(name, parameters);
  },
};
