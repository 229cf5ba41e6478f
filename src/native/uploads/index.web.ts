/*
 * Plays an upload's duration in steps of a second before it calls `fetch`, with `onProgress` after
 * each step.
 */
import { phone } from '@sandbox/phone';
import type { Uploads } from './types';

export const uploads: Uploads = {
  async send(address, request, onProgress) {
    // An `uploadTime` of 2500 gives three steps. Without traffic or after an abort the waiting
    // ends early, and `fetch` decides the outcome.
    for (let left = phone.uploadTime; left > 0 && phone.traffic !== 'none' && !request.signal.aborted; left -= 1000) {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      onProgress();
    }
    return fetch(address, request);
  },
};
