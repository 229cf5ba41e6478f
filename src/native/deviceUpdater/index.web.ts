import { phone } from '@sandbox/phone';
import type { DeviceUpdater } from './types';

export const deviceUpdater: DeviceUpdater = {
  showPercentage: (percentage) => phone.set({ updateDisplay: { ...phone.updateDisplay, percentage } }),
  showStatus: (status) => phone.set({ updateDisplay: { ...phone.updateDisplay, status } }),
  updateLumora: (lumoraUpdate) => phone.set({ lumoraUpdate }),
};
