import { run } from '@/core/run';
import { createStore, type Store } from '@/store';
import { profileActions } from '@/store/profile/slice';
import type { SliceKey } from '@/store/reducers';
import { followStatus } from '@/store/statuses';
import { usgaActions } from '@/store/usga/slice';
import { pointAppAt } from './address';
import { openSession, type Sandbox, startSandbox } from './server';

/** Gives each test of a file a sandbox server of its own, which the app's clients then call. */
export function sandboxForTests(): { current: Sandbox; play(situations: string): void; printed: string[] } {
  const sandbox = {
    current: null as unknown as Sandbox,
    printed: [] as string[],
    /** Puts the server in the situations named ("maintenance", "broken@igolf"), from the next request on. */
    play: (situations: string) => sandbox.current.play(situations),
  };
  beforeEach(async () => {
    sandbox.printed = [];
    sandbox.current = await startSandbox({ print: (line) => sandbox.printed.push(line) });
    pointAppAt(sandbox.current.address);
  });
  afterEach(() => sandbox.current.close());
  return sandbox;
}

/** Resolves with the slice as it is when its status becomes the one named. */
export function untilStatus<Key extends SliceKey>(store: Store, key: Key, wanted: string) {
  return new Promise<ReturnType<Store['getState']>[Key]>((resolve) => {
    const stop = followStatus(store, `test ${wanted}`, key, (status, slice) => {
      if (status !== wanted) return;
      stop();
      resolve(slice);
    });
  });
}

/** Resolves once no worker is at the requests of this type any more. */
export function untilEnded({ running }: Store, type: string): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      if (running.find({ type })) return;
      stop();
      resolve();
    };
    const stop = running.subscribe(look);
    look();
  });
}

/** What the golfer has been told by toasts that still show. */
export const toasts = () => run.get('toasts').map(({ message }) => message);

/** A store in which a golfer of the sandbox is signed in. */
export async function signedInStore({ current: { world } }: { current: Sandbox }, golfer = world.regular) {
  const store = createStore();
  const { token } = openSession(world, golfer);
  store.dispatch(profileActions.profiledetailsRequest({ token }));
  await untilEnded(store, profileActions.profiledetailsRequest.type);
  // It follows by itself, and must not take the answer that a test has ready for something else.
  await untilEnded(store, usgaActions.loginRequest.type);
  return { store, token };
}
