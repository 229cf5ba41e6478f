import { tellConnection } from '@/api/connection';
import { AppConfig } from '@/core/AppConfig';
import { appState } from '@/native/appState';

/*
 * Out on a course connections die without the phone noticing, and what went out over them never gets an answer. Golfers
 * needn't wait out the minute that phones allow: while any request waits, the app looks whether the server answers at all.
 * Where one look has no answer and a later one does, the connection was dead, and what went out before is lost.
 */

/** After how long the app looks first, in milliseconds; each next look comes after twice as long … */
const FIRST_PAUSE = 5000;
/** … up to this. */
const LONGEST_PAUSE = 20_000;

type Waiting = {
  /** When some of it last came or went. */
  since: number;
  /** After how long it is lost although the server answers other requests, in milliseconds. */
  patience: number;
  onLost: () => void;
};

const waiting = new Set<Waiting>();
/** The looks without an answer, oldest first, with the time of each. */
const looks = new Map<AbortController, number>();
let next: { at: number; timer?: ReturnType<typeof setTimeout> } = { at: 0 };

/** Watches a request until the function that it gives is called, or it is lost. */
export function watchRequest(request: Waiting): () => void {
  waiting.add(request);
  lookIn(FIRST_PAUSE);
  return () => {
    waiting.delete(request);
    if (!waiting.size) forgetLooks([...looks.keys()]);
  };
}

function lookIn(pause: number): void {
  const now = Date.now();
  const isDueSooner = next.at > now && next.at <= now + pause;
  if (isDueSooner) return;
  clearTimeout(next.timer);
  const timer = setTimeout(() => {
    next = { at: 0 };
    if (!waiting.size) return;
    // Nobody waits for it while the app is out of sight.
    if (appState.current() === 'active') look();
    lookIn(Math.min(2 * pause, LONGEST_PAUSE));
  }, pause);
  next = { at: now + pause, timer };
}

async function look(): Promise<void> {
  const at = Date.now();
  const clock = new AbortController();
  looks.set(clock, at);
  // The welcome pages, which need no session. Whatever the server says will do.
  const isAnswered = await fetch(`${AppConfig.BASE_URL}/image/list`, { signal: clock.signal }).then(
    () => true,
    () => false,
  );
  const earlier = [...looks].slice(0, [...looks.keys()].indexOf(clock));
  if (!looks.delete(clock) || !isAnswered) return;
  const [, diedAt] = earlier.at(-1) ?? [];
  forgetLooks(earlier.map(([each]) => each));
  for (const request of [...waiting]) {
    const isDead = diedAt !== undefined && request.since <= diedAt;
    if (!isDead && at - request.since < request.patience) continue;
    waiting.delete(request);
    request.onLost();
  }
  if (diedAt !== undefined) tellConnection(true);
}

function forgetLooks(forgotten: readonly AbortController[]): void {
  for (const look of forgotten) {
    looks.delete(look);
    look.abort();
  }
}
