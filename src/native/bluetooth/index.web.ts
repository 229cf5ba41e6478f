import { phone } from '@sandbox/phone';
import type { Bluetooth } from './types';

export const bluetooth: Bluetooth = {
  adapterState: async () => phone.adapter,
  onAdapterState(handler) {
    let last = phone.adapter;
    return phone.on('change', () => {
      if (phone.adapter === last) return;
      last = phone.adapter;
      handler(last);
    });
  },
};
