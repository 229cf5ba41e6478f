import type { Action, PayloadAction } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'redux-saga/effects';
import { endsSession, wasAnswered } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { authActions } from '@/store/auth/slice';
import type { StoreState } from '@/store/reducers';
import type { SagaGenerator } from '@/store/requestWorkers';

/** After how long without an answer the next request goes out, in milliseconds … */
const AGAIN = 5000;
/** … how many of them the golfer waits for … */
const AWAITED = 3;
/** … and which part of them may take its time, one in so many: an answer does on a slow connection. */
const PATIENT = 12;
/** After how long a server that answers with errors is asked again, once the golfer no longer waits. */
const REST = 60_000;

/**
 * Asks for what opens a new session until the server has its say. What was sent on a dead connection stays without an
 * answer, also once there is coverage again; therefore others follow. The golfer isn't kept waiting for all of them.
 */
export function* untilAnswered<Answer>(ask: (time?: number) => Promise<Answer>): SagaGenerator<Answer> {
  let failure: unknown;
  let send: (time?: number) => void = () => undefined;
  const answered = new Promise<Answer>((resolve, reject) => {
    send = (time) =>
      ask(time).then(
        (answer) => {
          if (wasAnswered(answer)) resolve(answer);
        },
        (error) => {
          failure = error;
          if (endsSession(error)) reject(error);
        },
      );
  });
  for (let sent = 1; ; sent++) {
    send(sent % PATIENT === 1 ? undefined : AGAIN);
    const pause = sent > AWAITED && isFault(failure) ? REST : AGAIN;
    const { answer }: { answer?: Answer } = yield race({ answer: call(() => answered), next: delay(pause) });
    if (answer) return answer;
    if (sent === AWAITED) yield* stopWaiting(failure);
  }
}

/** The server was reached, and couldn't answer. */
const isFault = (failure: unknown) => failure !== undefined && wasAnswered(failure);

function* stopWaiting(failure: unknown): SagaGenerator {
  const { isLoading, isOpening }: StoreState['AuthReducer'] = yield select((state: StoreState) => state.AuthReducer);
  if (!isLoading && !isOpening) return;
  yield put(authActions.setLoading());
  showErrorAlert(
    isFault(failure) ? 'Getting error from server! please reopen the app' : translate('please connect with nternet'),
    true,
  );
}

/** Whether the golfer has begun to sign in anew, or out. */
export const beginsAnother = ({ type }: Action) => /^Auth\/\w+Request$/.test(type);

/** Whether what the golfer has begun gets no answer: on a dead connection nobody shall lose the session by it. */
export function* cameToNothing({ type }: Action): SagaGenerator<boolean> {
  const family = type.replace(/Request$/, '');
  const { payload }: PayloadAction<unknown> = yield take([`${family}Success`, `${family}Failure`]);
  return !wasAnswered(payload);
}
