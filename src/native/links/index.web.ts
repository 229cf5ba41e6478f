import { phone } from '@sandbox/phone';
import { systemAlert } from '@/native/systemAlert';
import { isOutsideAddress, type Links } from './types';

export const links: Links = {
  async open(address) {
    if (!isOutsideAddress(address)) return;
    phone.set({ opened: [...phone.opened, address] });
    if (typeof document !== 'undefined') window.open(address, '_blank', 'noopener');
  },
  openSettings: () => openSettings('settings', 'Settings', 'A phone now shows the page of this app in its settings.'),
  openBluetoothSettings: () =>
    openSettings('Bluetooth settings', 'Bluetooth', 'A phone now shows the devices to which it is linked.'),
};

async function openSettings(page: string, title: string, message: string): Promise<void> {
  phone.set({ opened: [...phone.opened, page] });
  if (typeof document !== 'undefined') systemAlert.show(title, message);
}
