/*
 * Reads the app's state from React Native; the function that `onChange` returns ends the
 * subscription.
 */
import { AppState } from 'react-native';
import type { AppStateService } from './types';

export const appState: AppStateService = {
  current: () => AppState.currentState,
  onChange(handler) {
    const subscription = AppState.addEventListener('change', handler);
    return () => subscription.remove();
  },
};
