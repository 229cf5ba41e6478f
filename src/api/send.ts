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
  const copies: Waiting[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let giveUp = () => {};
  const isOver = new Promise<never>((_, reject) => {
    giveUp = () => reject(new RequestError());
  });
  const goOut = (timesLeft: number): Promise<Answer> => {
    const breakOff = new AbortController();
    const copy: Waiting = {
      since: 0,
      patience: PATIENCE[request.manner],
      mayRest: timesLeft > 0,
      breakOff,
      onLost() {},
    };
    const goOn = () => {
      copy.since = Date.now();
      clearTimeout(timer);
      timer = setTimeout(giveUp, STANDSTILL);
    };
    goOn();
    let isLost = false;
    const again = new Promise<boolean>((resolve) => {
      copy.onLost = resolve;
    }).then(async (isTold) => {
      isLost = true;
      if (!timesLeft) throw new RequestError();
      const next = await goOut(timesLeft - 1);
      // The server was there all the while: what went out first met a dead connection.
      if (!isTold) tellConnection({ hasDied: true });
      return next;
    });
    copies.push(copy);
    watch(copy);
    const first = exchange(request, breakOff.signal, goOn).catch((failure: RequestError) => {
      if (isLost || breakOff.signal.aborted) return again;
      forget(copy);
      // The connection broke, as when a phone leaves the reach of a Wi-Fi.
      if (!failure.response && timesLeft) return goOut(timesLeft - 1);
      throw failure;
    });
    // The first answer counts: the one to a question that was taken for lost may still come.
    return Promise.race([first, again]);
  };
  const answer = goOut(request.manner === 'asks' ? MOST_TIMES - 1 : 0);
  return Promise.race([answer, isOver]).finally(() => {
    clearTimeout(timer);
    copies.forEach(forget);
  });
}

/** Sends a request once; `onProgress` is called whenever some of it has gone out. */
async function exchange(
  { method, address, body, headers }: Request,
  signal: AbortSignal,
  onProgress: () => void,
): Promise<Answer> {
  const isForm = body instanceof FormData;
  const sentHeaders = { ...headers };
  // The client writes a form's content type itself, with the boundary that only it knows.
  if (isForm) delete sentHeaders['Content-Type'];
  const sent = { method, headers: sentHeaders, signal };
  let response: UploadAnswer;
  let data: unknown;
  try {
    response =
      isForm && holdsFile(body)
        ? await uploads.send(address(), { ...sent, body }, onProgress)
        : await fetch(address(), { ...sent, body: isForm ? body : JSON.stringify(body) });
    data = decodeBody(await response.text());
  } catch {
    throw new RequestError();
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

/** Once that a request has gone out and has no answer. */
type Waiting = {
  /** When some of it last came or went. */
  since: number;
  /** After how long it is lost although the server answers others, in milliseconds. */
  patience: number;
  /** It goes out again anyway. */
  mayRest: boolean;
  breakOff: AbortController;
  /** Hears whether all have been told that the connection had died. */
  onLost: (isTold: boolean) => void;
};

const run = createValues(() => ({
  watch: {
    waiting: new Set<Waiting>(),
    /** The last look, while it has no answer. */
    look: null as { at: number; breakOff: AbortController } | null,
    /** Before the next look; 0 while nothing waits. */
    pause: 0,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  },
}));

function watch(copy: Waiting): void {
  const { waiting, pause } = run.get('watch');
  waiting.add(copy);
  if (pause !== FIRST_PAUSE) lookAfter(FIRST_PAUSE);
}

function forget(copy: Waiting): void {
  const now = run.get('watch');
  copy.breakOff.abort();
  now.waiting.delete(copy);
  if (now.waiting.size) return;
  clearTimeout(now.timer);
  now.look?.breakOff.abort();
  Object.assign(now, { look: null, pause: 0, timer: undefined });
}

function lookAfter(pause: number): void {
  const now = run.get('watch');
  clearTimeout(now.timer);
  Object.assign(now, { pause, timer: setTimeout(look, pause) });
}

/** Nobody waits for it while the app is out of sight: what is due then comes when the golfer is back. */
function look(): void {
  const now = run.get('watch');
  now.timer = undefined;
  if (appState.current() !== 'active' || !now.waiting.size) return;
  lookForServer();
  lookAfter(Math.min(2 * now.pause, LONGEST_PAUSE));
}

appState.onChange(() => run.get('watch').timer ?? look());

async function lookForServer(): Promise<void> {
  const now = run.get('watch');
  const before = now.look;
  // Phones let only a few requests out at a time, and dead ones keep all others back.
  before?.breakOff.abort();
  for (const copy of now.waiting) {
    if (!before || !copy.mayRest) continue;
    copy.breakOff.abort();
    copy.since = 0;
  }
  const at = Date.now();
  const breakOff = new AbortController();
  now.look = { at, breakOff };
  // The welcome pages, which need no session. Whatever the server says will do.
  if (!(await fetch(`${AppConfig.BASE_URL}/image/list`, { signal: breakOff.signal }).catch(() => null))) return;
  now.look = null;
  const diedAt = before?.at ?? 0;
  for (const copy of [...now.waiting]) {
    const isAlive = copy.since > diedAt && at - copy.since < copy.patience;
    // What went out since the connection died may have met the dead one or the next.
    if (diedAt) copy.patience = Math.min(copy.patience, PATIENCE.asks);
    if (isAlive) continue;
    now.waiting.delete(copy);
    copy.onLost(diedAt > 0);
  }
  if (diedAt) tellConnection({ hasDied: true });
}
