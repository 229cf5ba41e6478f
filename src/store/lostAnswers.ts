import { type Answer, getApi, RequestError } from '@/api/ApiService';

/** How long the server may take before the app looks whether it is still there, in milliseconds; then each time anew. */
const PATIENCE = 10_000;
/** How often it looks: after a minute phones give a request up. */
const LOOKS = 5;
/** The welcome pages, which need no session. */
const askAnything = () => getApi('image/list', { Accept: 'application/json', contenttype: 'application/json' });

/*
 * Out on a course connections die without the phone noticing, and what went out over them never gets an answer. Golfers
 * needn't wait out the minute that phones allow: a new request gets through as soon as there is coverage again.
 */

/** The answer to a save, or its failure once it must be lost: the server answers something else. It isn't sent twice. */
export const answerOrLoss = (send: () => Promise<Answer>) =>
  whileWaiting(send(), askAnything, () => Promise.reject(new RequestError()));

/** The answer to a question, which does no harm when it is asked again: the first one counts. */
export const firstAnswer = (ask: () => Promise<Answer>) => whileWaiting(ask(), ask, (answer) => answer);

/** What comes first: the answer, or what another one that came meanwhile stands for. */
async function whileWaiting(
  answer: Promise<Answer>,
  askMeanwhile: () => Promise<Answer>,
  meaning: (other: Answer) => Answer | Promise<never>,
): Promise<Answer> {
  let timer: ReturnType<typeof setInterval> | undefined;
  const sooner = new Promise<Answer>((resolve) => {
    let looks = 0;
    timer = setInterval(() => {
      if (++looks === LOOKS) clearInterval(timer);
      askMeanwhile().then(
        (other) => other.status !== undefined && resolve(meaning(other)),
        () => undefined,
      );
    }, PATIENCE);
  });
  try {
    return await Promise.race([answer, sooner]);
  } finally {
    clearInterval(timer);
  }
}
