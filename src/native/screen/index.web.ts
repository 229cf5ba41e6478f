/*
 * Notes in the simulated phone's state whether the screen stays on.
 */
import { phone } from '@sandbox/phone';
import type { Screen } from './types';

export const screen: Screen = {
  stayOn: (screenStaysOn) => phone.set({ screenStaysOn }),
};
