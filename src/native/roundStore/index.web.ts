/*
 * Collects handed-over rounds in the simulated phone's state and takes the other store methods
 * from its golf view.
 */
import { phone } from '@sandbox/phone';
import type { RoundStore } from './types';

export const roundStore: RoundStore = {
  open: () => undefined,
  insert: (round = {}) => phone.set({ roundsHandedOver: [...phone.roundsHandedOver, round] }),
  ...phone.golfView.store,
};
