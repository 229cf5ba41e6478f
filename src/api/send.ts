import { type Answer, RequestError } from '@/api/answers';
import { AppConfig } from '@/core/AppConfig';
import { connectionrequest, tellConnection } from '@/core/connectionrequest';
import { createValues } from '@/core/values';
import { appState } from '@/native/appState';
import { readJson } from '@/native/readJson';
import { uploads } from '@/native/uploads';
import type { UploadAnswer } from '@/native/uploads/types';

/*
 * How a request goes out, how long it waits, whether it goes out again, and when it counts as lost. All of this is decided
 * here: callers only say whether they ask or save.
 */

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
    const again = isLost.then(async (isTold) => {
      if (!timesLeft) {
        breakOff.abort();
        return answer;
      }
      const next = await goOut(timesLeft - 1);
      // The server was there all the while: what went out first met a dead connection.
      if (!isTold) tellConnection(true);
      return next;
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

/*
 * Out on a course connections die without the phone noticing, and what went out over them never gets an answer. Golfers
 * needn't wait out the minute that phones allow: while any request waits, the app looks whether the server answers at all.
 * Where one look has no answer and a later one does, the connection was dead, and what went out before is lost.
 */

/** After how long the app looks first, in milliseconds; each next look comes after twice as long … */
const FIRST_PAUSE = 5000;
/** … up to this. */
const LONGEST_PAUSE = 20_000;

const watch = createValues(() => ({
  /** The requests without an answer; `since` is when some of one last came or went. */
  waiting: new Set<{ since: number; patience: number; onLost: (isTold: boolean) => void }>(),
  /** When the looks went out that have no answer, oldest first. */
  unanswered: [] as readonly number[],
  /** Before the next look; 0 while nothing waits. */
  pause: 0,
  timer: undefined as ReturnType<typeof setTimeout> | undefined,
}));

/**
 * Watches a request that goes out just now, until it is to `end`. With all the `patience` gone, in milliseconds, it counts
 * as lost although the server answers others.
 */
function watchRequest(patience: number) {
  const request = { since: Date.now(), patience, onLost: (_isTold: boolean) => {} };
  /** With whether all have been told that the connection had died. */
  const isLost = new Promise<boolean>((resolve) => {
    request.onLost = resolve;
  });
  const waiting = watch.get('waiting').add(request);
  if (watch.get('pause') !== FIRST_PAUSE) lookAfter(FIRST_PAUSE);
  return {
    isLost,
    goesOn() {
      request.since = Date.now();
    },
    end() {
      waiting.delete(request);
      if (waiting.size) return;
      clearTimeout(watch.get('timer'));
      watch.set('pause', 0);
      watch.set('unanswered', []);
    },
  };
}

function lookAfter(pause: number): void {
  clearTimeout(watch.get('timer'));
  watch.set('pause', pause);
  watch.set('timer', setTimeout(look, pause));
}

/** Nobody waits for it while the app is out of sight: what is due then comes when the golfer is back. */
function look(): void {
  watch.set('timer', undefined);
  if (appState.current() !== 'active' || !watch.get('waiting').size) return;
  lookForServer();
  lookAfter(Math.min(2 * watch.get('pause'), LONGEST_PAUSE));
}

appState.onChange(() => watch.get('timer') ?? look());

async function lookForServer(): Promise<void> {
  const at = Date.now();
  watch.set('unanswered', [...watch.get('unanswered'), at]);
  // The welcome pages, which need no session. Whatever the server says will do.
  if (!(await fetch(`${AppConfig.BASE_URL}/image/list`).catch(() => null))) return;
  const unanswered = watch.get('unanswered');
  const diedAt = unanswered.filter((earlier) => earlier < at).at(-1) ?? 0;
  watch.set(
    'unanswered',
    unanswered.filter((later) => later > at),
  );
  for (const request of [...watch.get('waiting')]) {
    const isAlive = request.since > diedAt && at - request.since < request.patience;
    // What went out since the connection died may have met the dead one or the next.
    if (diedAt) request.patience = Math.min(request.patience, PATIENCE.asks);
    if (isAlive) continue;
    watch.get('waiting').delete(request);
    request.onLost(diedAt > 0);
  }
  if (diedAt) tellConnection(true);
}
