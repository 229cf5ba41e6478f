import { put, select } from 'redux-saga/effects';
import { RequestError } from '@/api/ApiService';
import { run } from '@/app/run';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import type { SagaGenerator } from '@/store/saga';

type SliceName = 'Auth' | 'Profile' | 'Devices' | 'Master' | 'Friends' | 'Chat' | 'Usga' | 'Leaderboard';

/** What a family of workers empties when the session ends, and what the server-error page says by default. */
export type SessionEnd = { empties: readonly SliceName[]; message: string };

const MAINTENANCE = 'Server is under maintenance.\nPlease try after sometime.';
const signedIn = ['Auth', 'Profile', 'Devices', 'Master', 'Friends'] as const;

export const sessionEnds = {
  account: { empties: signedIn, message: MAINTENANCE },
  social: { empties: signedIn, message: ' Server Error' },
  chat: { empties: [...signedIn, 'Chat'], message: MAINTENANCE },
  handicap: { empties: [...signedIn, 'Chat', 'Usga'], message: MAINTENANCE },
  leaderboard: { empties: [...signedIn, 'Chat', 'Usga', 'Leaderboard'], message: MAINTENANCE },
} satisfies Record<string, SessionEnd>;

/**
 * Sorts what a request threw: 401 signs the golfer out, 503 puts the server-error page in place of the app, and
 * `fallback` handles everything else. An answer to an earlier session's request ends neither.
 */
export function* unAuthorizedAccess(
  error: unknown,
  fallback: (error: unknown) => SagaGenerator,
  { end = sessionEnds.account as SessionEnd, sentToken }: { end?: SessionEnd; sentToken?: string | null } = {},
): SagaGenerator {
  const status = error instanceof RequestError ? error.response?.status : undefined;
  if ((status !== 401 && status !== 503) || (yield* isOutdated(sentToken))) {
    yield* fallback(error);
    return;
  }
  if (status === 503) showServerError(error, end.message);
  yield put(authActions.getTokenSuccess(null));
  if (status === 401) yield put(authActions.logoutRequest());
  yield* emptySlices(end.empties);
}

/** Whether a request was sent under another session than the one that is open now. */
export function* isOutdated(sentToken: string | null | undefined): SagaGenerator<boolean> {
  const token: string | null = yield select(selectSessionToken);
  return Boolean(sentToken && token && sentToken !== token);
}

export function* emptySlices(names: readonly SliceName[] = signedIn): SagaGenerator {
  for (const name of names) yield put({ type: `${name}/logout`, payload: 'logout' });
}

/** The body that came with an error's HTTP status, when it is a record. */
export function answerOf(error: unknown): Record<string, unknown> | undefined {
  const data = error instanceof RequestError ? error.response?.data : undefined;
  return typeof data === 'object' && data !== null ? (data as Record<string, unknown>) : undefined;
}

/** A text of an error's body, or "" when it holds none. */
export function errorText(error: unknown, field = 'message'): string {
  const text = answerOf(error)?.[field];
  return typeof text === 'string' ? text : '';
}

function showServerError(error: unknown, message: string): void {
  run.set('serverError', {
    message: errorText(error) || message,
    title1: errorText(error, 'title1') || 'Server',
    title2: errorText(error, 'title2') || 'Error',
  });
}
