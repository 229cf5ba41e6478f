/*
 * Takes the app's state and its changes from the sandbox phone.
 */
import { phone } from '@sandbox/phone';
import type { AppStateService } from './types';

export const appState: AppStateService = {
  current: () => phone.appState,
  onChange: (handler) => phone.on('appState', handler),
};
