import type { Action } from '@reduxjs/toolkit';
import type { Outcome } from '@/api/answers';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';

let current: Store | null = null;

/** The app has one store; of several in a test the last one counts. */
export function setAppStore(store: Store): void {
  current = store;
}

/** The app's store, for what runs outside the screens. */
export function appStore(): Store {
  if (!current) throw new Error('There is no store yet');
  return current;
}

/** Whose session it is; what began in one must not end in the next. */
export const sessionToken = () => selectSessionToken(appStore().getState());

/** Sends a request and resolves with how it ended. */
export async function ask<Data>(request: Action): Promise<Outcome<Data>> {
  const { running, dispatch } = appStore();
  const outcome = running.outcomeOf(request);
  dispatch(request);
  return (await outcome) as Outcome<Data>;
}
