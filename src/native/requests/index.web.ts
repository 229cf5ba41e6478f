/*
 * Sends requests with `fetch`, after a wait that stands for the upload of a large body. Progress
 * is reported during that wait and for each piece of the answer.
 */
import { phone } from '@sandbox/phone';
import type { Requests } from './types';

/** Stored rounds, and forms, which can hold a photo. */
const isLarge = (body: string | FormData = '') => typeof body !== 'string' || body.length > 10_000;

export const requests: Requests = {
  async send(address, request, onProgress) {
    // With an `uploadTime` of 3000 this waits three times a second. An abort ends the loop after
    // the current second, and `fetch` then rejects because of the same signal.
    for (let left = isLarge(request.body) ? phone.uploadTime : 0; left > 0 && !request.signal.aborted; left -= 1000) {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      if (phone.traffic !== 'none') onProgress();
    }
    const { status, body } = await fetch(address, request);
    const parts = body?.pipeThrough(new TextDecoderStream()).getReader();
    let text = '';
    // At the end `value` is undefined, which stops the loop; an answer without a body gives "".
    for (let part = await parts?.read(); part?.value; part = await parts?.read()) {
      onProgress();
      text += part.value;
    }
    return { status, text };
  },
};
