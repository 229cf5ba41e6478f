import { watchRequest } from '@/api/lostRequests';
import { connectionrequest } from '@/core/connectionrequest';
import { readJson } from '@/native/readJson';
import { uploads } from '@/native/uploads';
import type { UploadAnswer } from '@/native/uploads/types';

/*
 * How a request goes out, how long it waits, whether it goes out again, and when it counts as lost. All of this is decided
 * here: callers only say whether they ask or save.
 */

/** `data` is the decoded body; no `status` means that the phone was offline and nothing was sent. */
export type Answer = { status?: number; data: unknown };

/** Thrown for a status outside 200 to 299, and without `response` when no answer came. */
export class RequestError extends Error {
  /** Private, since a log writes all other fields of an error along with it. */
  readonly #response?: { status: number; data: unknown };

  constructor(response?: { status: number; data: unknown }) {
    super(response ? `The server answered ${response.status}` : 'The server gave no answer');
    this.name = 'RequestError';
    this.#response = response;
  }

  get response() {
    return this.#response;
  }
}

/** What asks does no harm when it goes out again; what saves goes out once. */
export type Manner = 'asks' | 'saves';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

type Request = {
  method: Method;
  address: () => string;
  body?: unknown;
  headers: Record<string, string>;
  manner: Manner;
};

/** How often a question goes out at most. */
const MOST_TIMES = 3;
/** How long an answer may take while the server answers others, in milliseconds. */
const PATIENCE = { asks: 10_000, saves: 30_000 };
/** How long nothing may come or go at all: what phones allow by themselves. */
const STANDSTILL = 60_000;

export async function send(request: Request): Promise<Answer> {
  try {
    await connectionrequest();
  } catch {
    return { data: { type: 'faild', message: '' } };
  }
  const breakOff = new AbortController();
  const goOut = async (timesLeft: number): Promise<Answer> => {
    const { isLost, goesOn, end } = watchRequest(PATIENCE[request.manner]);
    const answer = exchange(request, breakOff, goesOn);
    // The first answer counts: the one to a question that was taken for lost may still come.
    const again = isLost.then(() => {
      if (timesLeft) return goOut(timesLeft - 1);
      breakOff.abort();
      return answer;
    });
    return Promise.race([answer, again]).finally(end);
  };
  return goOut(request.manner === 'asks' ? MOST_TIMES - 1 : 0).finally(() => breakOff.abort());
}

/** Sends a request once; `onProgress` is called whenever some of it has gone out. */
async function exchange(
  { method, address, body, headers }: Request,
  breakOff: AbortController,
  onProgress: () => void,
): Promise<Answer> {
  const isForm = body instanceof FormData;
  const sentHeaders = { ...headers };
  // The client writes a form's content type itself, with the boundary that only it knows.
  if (isForm) delete sentHeaders['Content-Type'];
  let timer: ReturnType<typeof setTimeout> | undefined;
  const goOn = () => {
    onProgress();
    clearTimeout(timer);
    timer = setTimeout(() => breakOff.abort(), STANDSTILL);
  };
  goOn();
  const sent = { method, headers: sentHeaders, signal: breakOff.signal };
  let response: UploadAnswer;
  let data: unknown;
  try {
    response =
      isForm && holdsFile(body)
        ? await uploads.send(address(), { ...sent, body }, goOn)
        : await fetch(address(), { ...sent, body: isForm ? body : JSON.stringify(body) });
    data = decodeBody(await response.text());
  } catch {
    throw new RequestError();
  } finally {
    clearTimeout(timer);
  }
  if (!response.ok) throw new RequestError({ status: response.status, data });
  return { status: response.status, data };
}

/** React Native's forms have their parts, the others their values. */
function holdsFile(form: FormData): boolean {
  const parts = (form as { getParts?: () => object[] }).getParts?.();
  if (parts) return parts.some((part) => !('string' in part));
  return [...(form as unknown as Map<string, unknown>).values()].some((value) => typeof value !== 'string');
}

/** What isn't JSON (a proxy's HTML page, an empty body) is handed on as the text it is. */
function decodeBody(text: string): unknown {
  const data = readJson(text);
  return data === undefined ? text : data;
}
