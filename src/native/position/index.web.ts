/*
 * Answers from the sandbox phone's state without any waiting, so a missing position fails at once
 * with the error that a timeout gives on a phone.
 */
import { phone } from '@sandbox/phone';
import type { PositionService } from './types';

export const position: PositionService = {
  async current() {
    if (phone.os === 'ios') await position.askPermission();
    if (phone.positionPermission !== 'granted') throw new Error('The position is not permitted');
    if (!phone.position) throw new Error('No position within the time');
    return { ...phone.position, time: Date.now() };
  },
  hasPermission: async () => phone.positionPermission === 'granted',
  async askPermission() {
    // Only the first question can change the answer; an earlier refusal stands.
    if (phone.positionPermission === 'unasked') phone.set({ positionPermission: 'granted' });
    return phone.positionPermission === 'granted';
  },
};
