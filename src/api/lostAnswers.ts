import { type Answer, getApi, jsonHeaders, RequestError } from '@/api/ApiService';
import { appState } from '@/native/appState';

/*
 * Out on a course connections die without the phone noticing, and what went out over them never gets an answer. Golfers
 * needn't wait out the minute that phones allow: a new request gets through as soon as there is coverage again.
 */

/** How long the server may be at work on one save, in milliseconds: with large ones it takes its time … */
const PATIENCE = 30_000;
/** … and after how long the app asks again, or looks whether the server answers anything. */
const PAUSE = 10_000;
/** The welcome pages, which need no session. */
const askAnything = () => getApi('image/list', jsonHeaders(null));

/** The answer to a save, or its failure once it must be lost: the server answers something else. It isn't sent twice. */
export const answerOrLoss = (send: () => Promise<Answer>) =>
  whileWaiting(send(), PATIENCE, async () => {
    const { status } = await askAnything();
    return status === undefined ? undefined : new RequestError();
  });

/** The answer to a question, which does no harm when it is asked again: the first one counts. */
export const firstAnswer = (ask: () => Promise<Answer>) => whileWaiting(ask(), PAUSE, ask);

/** What comes first: the answer, or what is learned by asking meanwhile. */
async function whileWaiting(
  answer: Promise<Answer>,
  patience: number,
  askMeanwhile: () => Promise<Answer | RequestError | undefined>,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const sooner = new Promise<Answer>((resolve, reject) => {
    const look = () => {
      timer = setTimeout(look, PAUSE);
      // Nobody waits for it while the app is out of sight.
      if (appState.current() !== 'active') return;
      askMeanwhile().then(
        (other) => {
          if (other instanceof RequestError) reject(other);
          // Without a connection nothing was sent.
          else if (other?.status !== undefined) resolve(other);
        },
        () => undefined,
      );
    };
    timer = setTimeout(look, patience);
  });
  try {
    return await Promise.race([answer, sooner]);
  } finally {
    clearTimeout(timer);
  }
}
