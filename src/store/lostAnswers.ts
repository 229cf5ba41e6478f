import { type Answer, RequestError } from '@/api/ApiService';
import { createValues } from '@/core/values';

/** By how much a request must have been sent later than another to tell that the other's answer is lost, in milliseconds. */
const PATIENCE = 10_000;

/** When the latest of the requests went out that have their answers. */
const answered = createValues(() => ({ sentAt: 0 }));

/**
 * The answer to a request. Out on a course connections die without the phone noticing: one that `givesUp` then fails as
 * soon as a much later one is answered, so that the golfer needn't wait a minute once there is coverage again.
 */
export async function answerTo(send: () => Promise<Answer>, givesUp: boolean): Promise<Answer> {
  const sentAt = Date.now();
  let stop = () => {};
  const lost = new Promise<never>((_, reject) => {
    if (!givesUp) return;
    stop = answered.subscribe(() => {
      if (answered.get('sentAt') - sentAt > PATIENCE) reject(new RequestError());
    });
  });
  try {
    const answer = await Promise.race([send(), lost]);
    // Without a connection nothing was sent.
    if (answer.status !== undefined) answered.set('sentAt', Math.max(sentAt, answered.get('sentAt')));
    return answer;
  } finally {
    stop();
  }
}
