import { AppConfig } from '@/core/AppConfig';
import { tellConnection } from '@/core/connectionrequest';
import { createValues } from '@/core/values';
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

const watch = createValues(() => ({
  /** The requests without an answer; `since` is when some of one last came or went. */
  waiting: new Set<{ since: number; patience: number; onLost: () => void }>(),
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
export function watchRequest(patience: number) {
  const request = { since: Date.now(), patience, onLost: () => {} };
  const isLost = new Promise<void>((resolve) => {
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
  const look = () => {
    // Nobody waits for it while the app is out of sight.
    if (appState.current() === 'active') lookForServer();
    lookAfter(Math.min(2 * pause, LONGEST_PAUSE));
  };
  watch.set('timer', setTimeout(look, pause));
}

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
    if (request.since > diedAt && at - request.since < request.patience) continue;
    watch.get('waiting').delete(request);
    request.onLost();
  }
  if (diedAt) tellConnection(true);
}
