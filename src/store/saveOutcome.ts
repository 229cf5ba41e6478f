import type { Action } from '@reduxjs/toolkit';
import { call, select } from 'redux-saga/effects';
import { type Answer, type ApiResponse, RequestError } from '@/api/ApiService';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { answerOrLoss } from '@/store/lostAnswers';
import { isSuccess, jsonHeaders, NO_ANSWER, type SagaGenerator, wordOf } from '@/store/requestWorkers';
import { errorMessage, isOutdated, isRefusal, unAuthorizedAccess, wasAnswered } from '@/store/unAuthorizedAccess';

/** How a save ended: with the server's answer, or with its refusal or the error that came in place of one. */
export type SaveOutcome<Data = unknown> = { answer?: ApiResponse<Data>; failure?: unknown };

/** Dispatches a request whose worker returns such an outcome. */
export async function outcomeOf(store: Store, request: Action): Promise<SaveOutcome> {
  const outcome = store.running.answerTo(request);
  store.dispatch(request);
  return ((await outcome) as SaveOutcome | null) ?? {};
}

/** What the golfer is told of a save that failed. */
export function complaintOf(failure: unknown, word = wordOf): string {
  const isUnknown = failure instanceof RequestError && !wasAnswered(failure);
  const complaint = isUnknown ? translate(NO_ANSWER) : errorMessage(failure, word);
  return complaint || (isRefusal(failure) ? translate('Something went wrong') : '');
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
    const { data }: Answer = tells ? yield call(answerOrLoss, request) : yield call(request);
    const answer = data as ApiResponse<Data>;
    if (typeof answer?.type !== 'string') throw new RequestError();
    if (!isSuccess(answer)) {
      yield* tell(answer);
      return { failure: answer };
    }
    if (usable?.(answer) === false) throw new RequestError();
    return { answer };
  } catch (error) {
    yield* tell(error);
    yield* unAuthorizedAccess(error, { sentToken: token });
    return { failure: error };
  }
}
