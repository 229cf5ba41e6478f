import type { Action } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import type { Store } from '@/store';

/** How a save ended: with the server's answer, or with its refusal or the error that came in place of one. */
export type SaveOutcome = { answer?: ApiResponse; failure?: unknown };

/** Dispatches a request whose worker returns such an outcome. */
export async function outcomeOf(store: Store, request: Action): Promise<SaveOutcome> {
  const outcome = store.running.answerTo(request);
  store.dispatch(request);
  return ((await outcome) as SaveOutcome | null) ?? {};
}
