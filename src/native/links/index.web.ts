import { phone } from '@sandbox/phone';
import { isOutsideAddress, type Links } from './types';

export const links: Links = {
  async open(address) {
    if (!isOutsideAddress(address)) return;
    phone.set({ opened: [...phone.opened, address] });
    if (typeof document !== 'undefined') window.open(address, '_blank', 'noopener');
  },
  async openSettings() {
    phone.set({ opened: [...phone.opened, 'settings'] });
    if (typeof document === 'undefined') return;
    const button = { text: 'OK' };
    const message = 'A phone now shows the page of this app in its settings.';
    phone.set({ alerts: [...phone.alerts, { title: 'Settings', message, buttons: [button] }] });
  },
};
