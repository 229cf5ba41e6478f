import { phone } from '@sandbox/phone';
import type { Analytics } from './types';

export const analytics: Analytics = {
  async logScreenView({ screen_name }) {
    phone.set({ screenViews: [...phone.screenViews, screen_name] });
  },
};
