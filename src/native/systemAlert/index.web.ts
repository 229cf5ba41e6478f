/*
 * Appends each alert to the phone's list, where the earlier ones stay.
 */
import { phone } from '@sandbox/phone';
import type { SystemAlert } from './types';

export const systemAlert: SystemAlert = {
  show: (title, message, buttons = [{ text: 'OK' }]) =>
    phone.set({ alerts: [...phone.alerts, { title, message, buttons }] }),
};
