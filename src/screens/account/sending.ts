import { Keyboard } from 'react-native';
import type { ApiResponse } from '@/api/ApiService';
import { translate } from '@/i18n/Localization';
import { whenConnected } from '@/ui/connectionrequest';
import { showErrorAlert } from '@/ui/ToastMessage';

/** Sends what the golfer typed, or says why not: a complaint (a phrase for `translate`), or no connection. */
export function submit(complaint: string | undefined, send: () => void): Promise<void> | undefined {
  Keyboard.dismiss();
  if (!complaint) return whenConnected(send);
  showErrorAlert(translate(complaint));
}

/** Says what the server answered to a success, or something else where it had nothing to say. */
export function tellAnswer(answer: ApiResponse | null, otherwise: string): void {
  const message: unknown = answer?.message;
  showErrorAlert(typeof message === 'string' ? message : translate(otherwise));
}
