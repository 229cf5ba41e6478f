import type { SliceKey, Status, StoreState } from '@/store/reducers';

type Handler = (status: never, slice: never) => void;
type Follower = { kind: string; key: SliceKey; handle: Handler; opened: number };
/** What happened to a slice's `status`, with the slice as that action left it; `number` counts them. */
type StatusEvent = { number: number; key: SliceKey; status: Status<SliceKey>; slice: StoreState[SliceKey] };
type StoreLike = { getState(): StoreState; subscribe(listener: () => void): () => void };

const watched = new WeakMap<StoreLike, { followers: Set<Follower>; happened: number }>();

/**
 * Watches the statuses of a new store. It must be the store's first subscriber: then it sees every action singly, also
 * those that later subscribers dispatch while they are being told of one.
 */
export function watchStatuses(store: StoreLike): void {
  const watch = { followers: new Set<Follower>(), happened: 0 };
  watched.set(store, watch);
  const waiting: StatusEvent[] = [];
  let before = store.getState();
  let telling = false;

  store.subscribe(() => {
    const now = store.getState();
    for (const key of Object.keys(now) as SliceKey[]) {
      const slice = now[key];
      if (slice.status !== before[key].status) {
        waiting.push({ number: ++watch.happened, key, status: slice.status, slice });
      }
    }
    before = now;
    if (telling) return;
    telling = true;
    for (let event = waiting.shift(); event; event = waiting.shift()) tell(watch.followers, event);
    telling = false;
  });
}

/** Of several screens of one kind only the one opened last acts, so that nothing is done twice. */
function tell(followers: Set<Follower>, event: StatusEvent): void {
  const latest = new Map<string, Follower>();
  for (const follower of followers) {
    if (follower.key === event.key && follower.opened < event.number) latest.set(follower.kind, follower);
  }
  for (const follower of latest.values()) {
    if (!followers.has(follower)) continue;
    try {
      follower.handle(event.status as never, event.slice as never);
    } catch (error) {
      console.error(`${follower.kind} failed to act on ${event.status}`, error);
    }
  }
}

/**
 * Calls back once for each new status of a slice, in order, from now on: the status found is taken as seen. `kind`
 * names the kind of screen that follows.
 */
export function followStatus<Key extends SliceKey>(
  store: StoreLike,
  kind: string,
  key: Key,
  handle: (status: Status<Key>, slice: StoreState[Key]) => void,
): () => void {
  const watch = watched.get(store);
  if (!watch) throw new Error('Nothing watches the statuses of this store');
  const follower: Follower = { kind, key, handle, opened: watch.happened };
  watch.followers.add(follower);
  return () => watch.followers.delete(follower);
}
