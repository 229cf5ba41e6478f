/*
 * Plays the device updater on the sandbox phone: display values go into its state, and a Lumora
 * update runs in the sandbox's own updater.
 */
import { phone } from '@sandbox/phone';
import { updateLumora } from '@sandbox/phone/devices/lumoraUpdater';
import type { DeviceUpdater } from './types';

export const deviceUpdater: DeviceUpdater = {
  // Spreading the old display keeps the status when only the percentage changes.
  showPercentage: (percentage) => phone.set({ updateDisplay: { ...phone.updateDisplay, percentage } }),
  showStatus: (status) => phone.set({ updateDisplay: { ...phone.updateDisplay, status } }),
  updateLumora(update) {
    // Must come before the updater starts, since isWanted compares with this stored record.
    phone.set({ lumoraUpdate: update });
    updateLumora(update, {
      device: phone.devices.withNumber(update.serialNumber),
      isOnline: () => phone.connected === true,
      // Compares by identity, so a later request, even with equal fields, ends the earlier one's
      // claim.
      isWanted: () => phone.lumoraUpdate === update,
      report: phone.actInGolfView,
    });
  },
};
