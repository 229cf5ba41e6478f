import { call, cancel, put, select } from 'redux-saga/effects';
import { RequestError } from '@/api/ApiService';
import { run } from '@/core/run';
import { translate } from '@/i18n/Localization';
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

const statusOf = (failure: unknown) => (failure instanceof RequestError ? failure.response?.status : undefined);

/** Whether a request failed because the server refuses the session, or is being worked on. */
export const endsSession = (failure: unknown) => [401, 503].includes(statusOf(failure) ?? 0);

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

/**
 * Whether the server had its say in what a Failure carries: it hadn't when the connection was lost, nor when a proxy's
 * page came in its place. What ends the session says enough by its status.
 */
export function wasAnswered(failure: unknown): boolean {
  if (failure instanceof RequestError) return endsSession(failure) || answerOf(failure) !== undefined;
  return (failure as { type?: unknown } | null | undefined)?.type !== 'faild';
}

/** Whether the server won't ever take it: after the end of the session, or of its maintenance, it may. */
export function isRefusal(failure: unknown): boolean {
  return failure !== undefined && !endsSession(failure) && wasAnswered(failure);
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

/** What a golfer is told of an error: the server's word where it had its say, else that the connection is missing. */
export function errorMessage(error: unknown, wordOf: (error: unknown) => string = errorText): string {
  return wasAnswered(error) ? wordOf(error) : translate('please connect with nternet');
}

function showServerError(error: unknown, message: string): void {
  run.set('serverError', {
    message: errorText(error) || message,
    title1: errorText(error, 'title1') || 'Server',
    title2: errorText(error, 'title2') || 'Error',
  });
}
