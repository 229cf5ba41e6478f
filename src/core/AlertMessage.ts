import { systemAlert } from '@/native/systemAlert';

/** Shows a text as a system alert; anything but a text shows nothing. */
export function showErrorAlert(message: unknown): void {
  if (typeof message === 'string' && message) systemAlert.show('', message);
}
