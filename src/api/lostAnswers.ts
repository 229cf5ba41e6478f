import { type Answer, getApi, jsonHeaders, RequestError } from '@/api/ApiService';

/** How long a save may take while the server answers something else, in milliseconds. */
const PATIENCE = 10_000;
/** The welcome pages, which need no session. */
const askAnything = () => getApi('image/list', jsonHeaders(null));

/**
 * The answer to a save, or its failure once it must be lost. Out on a course connections die without the phone noticing:
 * as soon as there is coverage again the golfer hears of it, and needn't wait out the minute that phones allow.
 */
export async function answerOrLoss(send: () => Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setInterval> | undefined;
  const loss = new Promise<never>((_, reject) => {
    const look = () =>
      askAnything().then(
        ({ status }) => status !== undefined && reject(new RequestError()),
        () => undefined,
      );
    timer = setInterval(look, PATIENCE);
  });
  try {
    return await Promise.race([send(), loss]);
  } finally {
    clearInterval(timer);
  }
}
