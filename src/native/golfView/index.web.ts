import { phone } from '@sandbox/phone';
import type { GolfView } from './types';

export const golfView: GolfView = {
  setIGolfBaseURL: (url) => phone.set({ golfViewAddress: url }),
  openTeam: (golfViewRound) => phone.set({ golfViewRound }),
  onAction: (handler) => phone.on('golfViewAction', handler),
};
