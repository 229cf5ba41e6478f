import type { Action, PayloadAction } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import { call, delay, fork, join, put, race, select, take } from 'redux-saga/effects';
import { endsSession, type Outcome, RequestError, wasAnswered } from '@/api/answers';
import { nextChance } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { authActions } from '@/store/auth/slice';
import type { StoreState } from '@/store/reducers';
import type { SagaGenerator } from '@/store/requestWorkers';

/** How long the golfer waits for what opens a session, in milliseconds. */
const PATIENCE = 15_000;

/** Asks for what opens a new session until the server has its say. The golfer isn't kept waiting for all of it. */
export function* untilAnswered<Data>(ask: () => Promise<Outcome<Data>>): SagaGenerator<Outcome<Data>> {
  let failure: unknown;
  const asking: Task<Outcome<Data>> = yield fork(function* () {
    for (let failures = 1; ; failures++) {
      const outcome: Outcome<Data> = yield call(ask);
      failure = outcome.failure;
      const isRefused = wasAnswered(failure) && !(failure instanceof RequestError);
      if (outcome.answer || isRefused || endsSession(failure)) return outcome;
      yield call(nextChance, failures);
    }
  });
  const { outcome }: { outcome?: Outcome<Data> } = yield race({ outcome: join(asking), tooLong: delay(PATIENCE) });
  if (outcome) return outcome;
  yield* stopWaiting(failure);
  return yield join(asking);
}

function* stopWaiting(failure: unknown): SagaGenerator {
  const { isLoading, isOpening }: StoreState['AuthReducer'] = yield select((state: StoreState) => state.AuthReducer);
  if (!isLoading && !isOpening) return;
  yield put(authActions.setLoading());
  // The server was reached, and couldn't answer.
  const isFault = failure !== undefined && wasAnswered(failure);
  showErrorAlert(
    isFault ? 'Getting error from server! please reopen the app' : translate('please connect with nternet'),
    true,
  );
}

const isRequest = ({ type }: Action) => /^Auth\/\w+Request$/.test(type);

/** Whether the golfer has begun to sign in anew, or out. */
export const beginsAnother = (action: Action) => isRequest(action) || authActions.enterSignIn.match(action);

/** Whether what the golfer has begun gets no answer: on a dead connection nobody shall lose the session by it. */
export function* cameToNothing(begun: Action): SagaGenerator<boolean> {
  const { type }: Action = isRequest(begun) ? begun : yield take(isRequest);
  const family = type.replace(/Request$/, '');
  const { payload }: PayloadAction<unknown> = yield take([`${family}Success`, `${family}Failure`]);
  return !wasAnswered(payload);
}
