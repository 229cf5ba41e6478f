import type { Action } from '@reduxjs/toolkit';
import { call, type Effect, put, select } from 'redux-saga/effects';
import {
  type Answer,
  type ApiResponse,
  deleteApi,
  encipheredBody,
  getApi,
  jsonHeaders,
  postApi,
  putApi,
  type RequestHeaders,
} from '@/api/ApiService';
import { complaintOf, errorMessage, isSuccess, messageOf, readAnswer, wasAnswered } from '@/api/answers';
import { answerOrLoss, firstAnswer } from '@/api/lostAnswers';
import { showErrorAlert } from '@/core/ToastMessage';
import { selectSessionToken } from '@/store/auth/selectors';
import type { FamilyName, RequestPayload } from '@/store/families';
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
  /** Changes nothing, as a GET that doesn't save: where no answer comes, it is asked again. */
  asks?: boolean;
  /** Signs in: a session that was opened while the answer was on its way stays. */
  opensSession?: boolean;
  /** Whether a success holds what it must. One that doesn't is as good as no answer. */
  usable?: (answer: ApiResponse) => boolean;
  /** What a success must say besides its type; otherwise the server has refused. */
  succeeded?: (answer: ApiResponse) => boolean;
  /** What the Success carries; the whole answer unless given. */
  carries?: (answer: ApiResponse) => unknown;
  /** Put before the Success. */
  first?: (answer: ApiResponse, payload: Payload) => Action[];
  /** Replaces putting the Success. */
  onSuccess?: (answer: ApiResponse, payload: Payload) => SagaGenerator;
  /** Put after the Success. */
  followUp?: (answer: ApiResponse, payload: Payload) => Action[];
  /**
   * Which answers' messages the golfer sees: a refusal's unless told otherwise, a success's and an error's when told;
   * an error's shows before or after the session's end is dealt with.
   */
  toasts?: {
    success?: boolean;
    refusal?: Rule<Payload>;
    error?: 'before' | 'after';
    /** Says so when the connection went before anything was sent: for what the golfer takes for done. */
    offline?: boolean;
    /** What an error's toast says; the server's message unless given. */
    errorText?: (error: unknown) => string;
  };
};

// biome-ignore lint/suspicious/noExplicitAny: any slice's action creators, whatever they take.
type Creators = Record<string, (payload: any) => Action>;
type Rows<Actions> = { [Name in FamilyName<Actions>]?: RequestRow<RequestPayload<Actions, Name>> };

/** Returns the server's answer where the request succeeded, if anybody may wait for it. */
export type Worker = {
  (action: { type: string; payload?: unknown }): SagaGenerator<unknown>;
  saves?: boolean;
};
/** Workers by the type of the action that starts them. */
export type Workers = Record<string, Worker>;

/** Makes the workers of a slice's ordinary families from a table; name the type of its actions, so that rows are typed. */
export function requestWorkers<Actions extends object>(
  actions: Actions,
  rows: Rows<Actions>,
  end: SessionEnd = sessionEnds.account,
): Workers {
  const creators = actions as Creators;
  const workers: Workers = {};
  for (const [name, row] of Object.entries(rows) as [string, RequestRow<unknown>][]) {
    const creator = (ending: string) => {
      const found = creators[`${name}${ending}`];
      if (!found) throw new Error(`The slice has no action ${name}${ending}`);
      return found;
    };
    const success = row.onSuccess ? undefined : creator('Success');
    const failure = creator('Failure');
    const type = creator('Request')(undefined).type;
    const worker: Worker = ({ payload }) => answerRequest(row, payload, success, failure, end);
    workers[type] = Object.assign(worker, { saves: row.saves });
  }
  return workers;
}

function* answerRequest(
  row: RequestRow<unknown>,
  payload: unknown,
  success: Creators[string] | undefined,
  failure: Creators[string],
  end: SessionEnd,
): SagaGenerator<ApiResponse | undefined> {
  const sessionBefore: string | null = yield select(selectSessionToken);
  const token = applies(row.session, payload) ? sessionBefore : null;

  let answer: ApiResponse;
  try {
    const request = () => send(row, payload, jsonHeaders(token));
    const asks = row.asks ?? (row.method === 'GET' && !row.saves);
    // The golfer waits for what a press has sent; a photo may take its time.
    const patience = asks ? firstAnswer : !(payload instanceof FormData) && answerOrLoss;
    answer = readAnswer(yield patience ? call(patience, request) : call(request), row.usable);
  } catch (error) {
    const isUnknown = row.saves && !wasAnswered(error);
    const toast = (yield* isOutdated(token)) ? undefined : isUnknown ? 'after' : row.toasts?.error;
    const message = (row.saves ? complaintOf : errorMessage)(error, row.toasts?.errorText);
    if (toast === 'before') showErrorAlert(message);
    yield* unAuthorizedAccess(error, { end, sentToken: token });
    yield put(failure(error));
    if (toast === 'after') showErrorAlert(message);
    return;
  }

  const comesTooLate = row.opensSession && (yield select(selectSessionToken)) !== sessionBefore;
  if (comesTooLate || (yield* isOutdated(token))) {
    // The answer is another golfer's.
    yield put(failure(null));
  } else if (isSuccess(answer) && (row.succeeded?.(answer) ?? true)) {
    if (row.toasts?.success) showErrorAlert(messageOf(answer));
    for (const action of row.first?.(answer, payload) ?? []) yield put(action);
    if (row.onSuccess) yield* row.onSuccess(answer, payload);
    else if (success) yield put(success(row.carries ? row.carries(answer) : answer));
    for (const action of row.followUp?.(answer, payload) ?? []) yield put(action);
    return answer;
  } else {
    yield put(failure(answer));
    const isUnsent = row.saves && !wasAnswered(answer);
    const word = row.toasts?.offline ? errorMessage(answer, messageOf) : messageOf(answer);
    if (isUnsent || applies(row.toasts?.refusal, payload)) showErrorAlert(row.saves ? complaintOf(answer) : word);
  }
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
