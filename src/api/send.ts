import { type Answer, RequestError } from '@/api/answers';
import { connectionrequest } from '@/core/connectionrequest';
import { readJson } from '@/native/readJson';
import { requests } from '@/native/requests';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

type Request = { method: Method; address: string; body?: unknown; headers: Record<string, string> };

/** After how long a request counts as lost of which nothing comes or goes, in milliseconds: Android would wait for ever. */
export const STANDSTILL = 60_000;

/** For each request on its way, the oldest first, what starts its clock anew. */
const clocks = new Set<() => void>();

/**
 * Sends a request once and waits for its answer, however long that takes: what was lost on the way in a dead spot the phone
 * sends again by itself. What counts as lost is broken off before anybody hears of it.
 */
export async function send({ method, address, body, headers }: Request): Promise<Answer> {
  try {
    await connectionrequest();
  } catch {
    return { data: { type: 'faild', message: '' } };
  }
  const isForm = body instanceof FormData;
  const sentHeaders = { ...headers };
  // The client writes a form's content type itself, with the boundary that only it knows.
  if (isForm) delete sentHeaders['Content-Type'];
  const breakOff = new AbortController();
  let clock: ReturnType<typeof setTimeout> | undefined;
  const startClock = () => {
    clearTimeout(clock);
    clock = setTimeout(() => breakOff.abort(), STANDSTILL);
  };
  clocks.add(startClock);
  startClock();
  // Phones let only a few requests out at a time: those behind this one may be waiting for it.
  const goOn = () => {
    let isBehind = false;
    for (const start of clocks) {
      isBehind ||= start === startClock;
      if (isBehind) start();
    }
  };
  const sent = { method, headers: sentHeaders, body: isForm ? body : JSON.stringify(body), signal: breakOff.signal };
  const { status, text } = await requests
    .send(address, sent, goOn)
    .catch(() => {
      throw new RequestError();
    })
    .finally(() => {
      clocks.delete(startClock);
      clearTimeout(clock);
    });
  const data = decodeBody(text);
  if (status < 200 || status > 299) throw new RequestError({ status, data });
  return { status, data };
}

/** What isn't JSON (a proxy's HTML page, an empty body) is handed on as the text it is. */
function decodeBody(text: string): unknown {
  const data = readJson(text);
  return data === undefined ? text : data;
}
