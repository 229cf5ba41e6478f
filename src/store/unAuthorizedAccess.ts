import { call, cancel, put, select } from 'redux-saga/effects';
import { endsSession, errorText, statusOf } from '@/api/answers';
import { run } from '@/core/run';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import type { SagaGenerator } from '@/store/requestWorkers';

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
 * Ends the session where what a request threw says so, and tells whether it did: 401 signs the golfer out, 503 puts the
 * server-error page in place of the app. An answer to an earlier session's request does neither, nor does a 401 where
 * `sentToken` is null: no session went along. The request's Failure is up to the worker in any case: a screen may wait
 * for it, or would when it opens again.
 */
export function* unAuthorizedAccess(
  error: unknown,
  { end = sessionEnds.account as SessionEnd, sentToken }: { end?: SessionEnd; sentToken?: string | null } = {},
): SagaGenerator<boolean> {
  const status = statusOf(error);
  if (!endsSession(error) || (status === 401 && sentToken === null) || (yield* isOutdated(sentToken))) return false;
  if (status === 503) showServerError(error, end.message);
  yield put(authActions.getTokenSuccess(null));
  if (status === 401) yield put(authActions.logoutRequest());
  yield* emptySlices(end.empties);
  return true;
}

/** Whether the session under which a request was sent has ended since. */
export function* isOutdated(sentToken: string | null | undefined): SagaGenerator<boolean> {
  const token: string | null = yield select(selectSessionToken);
  return Boolean(sentToken) && sentToken !== token;
}

/** Waits for something that concerns only the golfer who is signed in: after a sign-out the worker ends here. */
export function* inSession<Result>(work: () => Promise<Result> | SagaGenerator<Result>): SagaGenerator<Result> {
  const session: string | null = yield select(selectSessionToken);
  try {
    return yield call(work);
  } finally {
    if (session !== (yield select(selectSessionToken))) yield cancel();
  }
}

export function* emptySlices(names: readonly SliceName[] = signedIn): SagaGenerator {
  for (const name of names) yield put({ type: `${name}/logout`, payload: 'logout' });
}

function showServerError(error: unknown, message: string): void {
  run.set('serverError', {
    message: errorText(error) || message,
    title1: errorText(error, 'title1') || 'Server',
    title2: errorText(error, 'title2') || 'Error',
  });
}
