import type { Action } from '@reduxjs/toolkit';
import { call, type Effect, put, select } from 'redux-saga/effects';
import {
  type ApiResponse,
  deleteApi,
  encipheredBody,
  getApi,
  jsonHeaders,
  postApi,
  putApi,
  type RequestHeaders,
} from '@/api/ApiService';
import {
  type Answer,
  complaintOf,
  errorMessage,
  messageOf,
  type Outcome,
  outcomeOf,
  RequestError,
  wasAnswered,
} from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { selectSessionToken } from '@/store/auth/selectors';
import type { FamilyName, RequestPayload } from '@/store/families';
import type { StoreState } from '@/store/reducers';
import { isOutdated, type SessionEnd, sessionEnds, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

/** A worker, or a step of one; what its effects answer is typed where it is read. */
// biome-ignore lint/suspicious/noExplicitAny: redux-saga hands an effect's answer back untyped.
export type SagaGenerator<Result = void> = Generator<Effect | Promise<unknown>, Result, any>;

/** Holds unless it, or what it makes of the Request's payload, is false. */
type Rule<Payload> = boolean | ((payload: Payload) => boolean);

/** What the worker of one family does; nearly all differ only in this. */
type RequestRow<Payload> = {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  path: string | ((payload: Payload) => string);
  /** What is sent with a POST or PUT; the Request's payload unless given. */
  body?: (payload: Payload) => unknown;
  /** The body goes out as `_pl`. */
  enciphered?: boolean;
  /** Whether the session token goes along. */
  session?: Rule<Payload>;
  /**
   * Saves what the golfer has entered or pressed, who takes it for done unless told: always of a missing connection, and
   * when no answer came. Each is sent once, however often it is pressed meanwhile, and none takes another's place.
   */
  saves?: boolean;
  /** Several run at the same time, each about something else; otherwise a newer one takes the place of the one before. */
  sideBySide?: boolean;
  /** Signs in: a session that was opened while the answer was on its way stays. */
  opensSession?: boolean;
  /** Whether a success holds what it must. One that doesn't is as good as no answer. */
  usable?: (answer: ApiResponse) => boolean;
  /** What a success must say besides its type; otherwise the server has refused. */
  succeeded?: (answer: ApiResponse) => boolean;
  /** What the Success carries; the whole answer unless given. */
  carries?: (answer: ApiResponse) => unknown;
  /** Replaces putting the Success. `before` is the state in which the request went out. */
  onSuccess?: (answer: ApiResponse, payload: Payload, before: StoreState) => SagaGenerator;
  /** Put after the Success. */
  followUp?: (answer: ApiResponse, payload: Payload) => Action[];
  /**
   * What the golfer hears of: a refusal unless told otherwise; a success, and an error or a missing connection, when told.
   * With "answered" a missing connection is no news, for the app also asks by itself.
   */
  toasts?: {
    success?: boolean;
    refusal?: Rule<Payload>;
    error?: boolean | 'answered';
    /** What the server has against the request; its message unless given. */
    word?: (failure: unknown) => string;
  };
};

type Rows<Actions> = { [Name in FamilyName<Actions>]?: RequestRow<RequestPayload<Actions, Name>> };

// biome-ignore lint/suspicious/noConfusingVoidType: what isn't a request ends without an outcome.
type Ending = Outcome | void;
export type Worker = {
  (action: { type: string; payload?: unknown }): SagaGenerator<Ending>;
  saves?: boolean;
  sideBySide?: boolean;
};
/** Workers by the type of the action that starts them. */
export type Workers = Record<string, Worker>;

/** Makes the workers of a slice's ordinary families from a table; name the type of its actions, so that rows are typed. */
export function requestWorkers<Actions extends object>(
  actions: Actions,
  rows: Rows<Actions>,
  end: SessionEnd = sessionEnds.account,
): Workers {
  const workers: Workers = {};
  for (const [name, row] of Object.entries(rows) as [string, RequestRow<unknown>][]) {
    const { type } = actions[`${name}Request` as keyof Actions] as Action;
    const worker: Worker = ({ payload }) => answerRequest(row, payload, type.replace(/Request$/, ''), end);
    workers[type] = Object.assign(worker, { saves: row.saves, sideBySide: row.sideBySide });
  }
  return workers;
}

function* answerRequest(
  row: RequestRow<unknown>,
  payload: unknown,
  family: string,
  end: SessionEnd,
): SagaGenerator<Outcome> {
  const success = (carried: unknown) => ({ type: `${family}Success`, payload: carried });
  const failure = (reason: unknown) => ({ type: `${family}Failure`, payload: reason });
  const before: StoreState = yield select((state: StoreState) => state);
  const session = selectSessionToken(before);
  const token = applies(row.session, payload) ? session : null;
  const outcome = yield* sendInSession(() => send(row, payload, jsonHeaders(token)), {
    token,
    usable: row.usable,
    end,
  });
  const { answer } = outcome;
  if (answer && row.opensSession && (yield select(selectSessionToken)) !== session) {
    yield put(failure(null));
    return { failure: null };
  }
  if (!answer || row.succeeded?.(answer) === false) {
    const reason = answer ?? outcome.failure;
    yield put(failure(reason));
    if (reason !== null) tell(reason, row, payload);
    return { failure: reason };
  }
  if (row.toasts?.success) showErrorAlert(messageOf(answer));
  if (row.onSuccess) yield* row.onSuccess(answer, payload, before);
  else yield put(success(row.carries ? row.carries(answer) : answer));
  for (const action of row.followUp?.(answer, payload) ?? []) yield put(action);
  return outcome;
}

type Sending = { token: string | null; usable?: (answer: ApiResponse) => boolean; end?: SessionEnd };

/** Sends something to the app server with the token of a session, which ends where the server says so. */
export function* sendInSession<Data>(
  send: () => Promise<Answer>,
  { token, usable, end }: Sending,
): SagaGenerator<Outcome<Data>> {
  const outcome: Outcome<Data> = yield call(() => outcomeOf(send(), usable));
  // The answer is another golfer's.
  if (yield* isOutdated(token)) return { failure: null };
  yield* unAuthorizedAccess(outcome.failure, { end, sentToken: token });
  return outcome;
}

function applies(rule: Rule<unknown> | undefined, payload: unknown): boolean {
  return typeof rule === 'function' ? rule(payload) : rule !== false;
}

function send(row: RequestRow<unknown>, payload: unknown, headers: RequestHeaders): Promise<Answer> {
  const path = typeof row.path === 'function' ? row.path(payload) : row.path;
  if (row.method === 'GET') return getApi(path, headers);
  if (row.method === 'DELETE') return deleteApi(path, headers);
  const record = row.body ? row.body(payload) : payload;
  const body = row.enciphered ? encipheredBody(record) : record;
  return row.method === 'POST' ? postApi(path, body, headers) : putApi(path, body, headers);
}

function tell(failure: unknown, { saves, toasts = {} }: RequestRow<unknown>, payload: unknown): void {
  let isWanted = toasts.error;
  if (!wasAnswered(failure)) isWanted = saves || toasts.error === true;
  else if (!(failure instanceof RequestError)) isWanted = applies(toasts.refusal, payload);
  if (isWanted) showErrorAlert((saves ? complaintOf : errorMessage)(failure, toasts.word));
}
