/*
 * Plays the phone's part in a browser: notes accepted addresses and settings pages in
 * `phone.opened`, then opens a new tab or, for what a browser lacks, shows an alert in its place.
 */
import { phone } from '@sandbox/phone';
import { systemAlert } from '@/native/systemAlert';
import { isOutsideAddress, type Links, UNOPENED } from './types';

export const links: Links = {
  async open(address) {
    if (!isOutsideAddress(address)) {
      systemAlert.show(UNOPENED, '');
    } else if (/^(market|itms-apps):/i.test(address)) {
      await openElsewhere(address, 'App store', `A phone now shows ${address} there.`);
    } else {
      phone.set({ opened: [...phone.opened, address] });
      if (typeof document !== 'undefined') window.open(address, '_blank', 'noopener');
    }
  },
  openSettings: () => openElsewhere('settings', 'Settings', 'A phone now shows the page of this app in its settings.'),
  openBluetoothSettings: () =>
    openElsewhere('Bluetooth settings', 'Bluetooth', 'A phone now shows the devices to which it is linked.'),
};

/**
 * Without a `document` the page is still noted, but no alert shows.
 */
async function openElsewhere(page: string, title: string, message: string): Promise<void> {
  phone.set({ opened: [...phone.opened, page] });
  if (typeof document !== 'undefined') systemAlert.show(title, message);
}
