/*
 * Records analytics calls in the sandbox phone's state, adding to copies of its lists.
 */
import { phone } from '@sandbox/phone';
import type { Analytics } from './types';

export const analytics: Analytics = {
  async logScreenView({ screen_name }) {
    phone.set({ screenViews: [...phone.screenViews, screen_name] });
  },
  async setUserId(id) {
    // Properties start empty again here, so those set before this call are lost.
    phone.set({ analyticsUser: { id, properties: {} } });
  },
  async setUserProperties(properties) {
    phone.set({ analyticsUser: { ...phone.analyticsUser, properties } });
  },
  async logEvent(name, parameters) {
    // Only events need the connection; the other methods record without it.
    if (phone.connected !== true) throw new Error('The analytics service cannot be reached');
    phone.set({ analyticsEvents: [...phone.analyticsEvents, { name, parameters }] });
  },
};
