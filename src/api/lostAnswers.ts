import { type Answer, getApi, jsonHeaders, RequestError } from '@/api/ApiService';
import { appState } from '@/native/appState';

/** How long the server may be at work on one save, in milliseconds: with large ones it takes its time … */
const PATIENCE = 30_000;
/** … and how often the app then looks whether it answers something else. */
const BETWEEN_LOOKS = 10_000;
/** The welcome pages, which need no session. */
const askAnything = () => getApi('image/list', jsonHeaders(null));

/**
 * The answer to a save, or its failure once it must be lost. Out on a course connections die without the phone noticing:
 * where there is coverage again the golfer hears of it, and needn't wait out the minute that phones allow.
 */
export async function answerOrLoss(send: () => Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const loss = new Promise<never>((_, reject) => {
    const look = () => {
      timer = setTimeout(look, BETWEEN_LOOKS);
      // Nobody waits for it while the app is out of sight.
      if (appState.current() !== 'active') return;
      askAnything().then(
        ({ status }) => status !== undefined && reject(new RequestError()),
        () => undefined,
      );
    };
    timer = setTimeout(look, PATIENCE);
  });
  try {
    return await Promise.race([send(), loss]);
  } finally {
    clearTimeout(timer);
  }
}
