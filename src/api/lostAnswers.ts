import { type Answer, getApi, jsonHeaders, RequestError } from '@/api/ApiService';
import { appState } from '@/native/appState';

/*
 * Out on a course connections die without the phone noticing, and what went out over them never gets an answer. Golfers
 * needn't wait out the minute that phones allow: a new request gets through as soon as there is coverage again.
 */

/** After how long a question is asked again, in milliseconds … */
const PAUSE = 10_000;
/** … and how often the app looks whether the server answers anything while a save has no answer … */
const BETWEEN_LOOKS = 5000;
/** … which it may take its time for: only after so many looks that went well is the save lost. */
const MOST_LOOKS = 6;
/** The welcome pages, which need no session. */
const askAnything = () => getApi('image/list', jsonHeaders(null));

/**
 * The answer to a save, or its failure once it must be lost: the connection was dead, for an earlier look has no answer
 * either, and now the server answers. It isn't sent twice.
 */
export function answerOrLoss(send: () => Promise<Answer>): Promise<Answer> {
  let looks = 0;
  let unanswered = 0;
  return whileWaiting(send(), BETWEEN_LOOKS, async () => {
    const isLost = unanswered > 0 || ++looks >= MOST_LOOKS;
    unanswered++;
    const { status } = await askAnything();
    unanswered--;
    return status !== undefined && isLost ? new RequestError() : undefined;
  });
}

/** The answer to a question, which does no harm when it is asked again: the first one counts. */
export const firstAnswer = (ask: () => Promise<Answer>) => whileWaiting(ask(), PAUSE, ask);

/** What comes first: the answer, or what is learned by asking meanwhile. */
async function whileWaiting(
  answer: Promise<Answer>,
  pause: number,
  askMeanwhile: () => Promise<Answer | RequestError | undefined>,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const sooner = new Promise<Answer>((resolve, reject) => {
    const look = () => {
      timer = setTimeout(look, pause);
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
    timer = setTimeout(look, pause);
  });
  try {
    return await Promise.race([answer, sooner]);
  } finally {
    clearTimeout(timer);
  }
}
