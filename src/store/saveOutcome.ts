import type { Action } from '@reduxjs/toolkit';
import { call, select } from 'redux-saga/effects';
import { type Answer, type ApiResponse, jsonHeaders } from '@/api/ApiService';
import { complaintOf, isSuccess, readAnswer } from '@/api/answers';
import { answerOrLoss } from '@/api/lostAnswers';
import { showErrorAlert } from '@/core/ToastMessage';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import type { SagaGenerator } from '@/store/requestWorkers';
import { isOutdated, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

/** How a save ended: with the server's answer, or with its refusal or the error that came in place of one. */
export type SaveOutcome<Data = unknown> = { answer?: ApiResponse<Data>; failure?: unknown };

/** Dispatches a request whose worker returns such an outcome. */
export async function outcomeOf(store: Store, request: Action): Promise<SaveOutcome> {
  const outcome = store.running.answerTo(request);
  store.dispatch(request);
  return ((await outcome) as SaveOutcome | null) ?? {};
}

type Sending<Data> = {
  send: (headers: ReturnType<typeof jsonHeaders>) => Promise<Answer>;
  /** Whether a success holds what it must. One that doesn't is as good as no answer. */
  usable?: (answer: ApiResponse<Data>) => boolean;
  /** The golfer waits for the answer, and hears of a failure. */
  tells?: boolean;
};

/** Sends a save, in a worker. */
export function* outcomeOfSending<Data>({ send, usable, tells }: Sending<Data>): SagaGenerator<SaveOutcome<Data>> {
  const token: string | null = yield select(selectSessionToken);
  const tell = function* (failure: unknown): SagaGenerator {
    if (tells && !(yield* isOutdated(token))) showErrorAlert(complaintOf(failure));
  };
  try {
    const request = () => send(jsonHeaders(token));
    const answer = readAnswer(tells ? yield call(answerOrLoss, request) : yield call(request), usable);
    if (isSuccess(answer)) return { answer };
    yield* tell(answer);
    return { failure: answer };
  } catch (error) {
    yield* tell(error);
    yield* unAuthorizedAccess(error, { sentToken: token });
    return { failure: error };
  }
}
