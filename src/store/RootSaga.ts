import { put, spawn, takeEvery, takeLatest } from 'redux-saga/effects';
import type { Outcome } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { authWorkers } from '@/store/auth/workers';
import { chatWorkers } from '@/store/chat/workers';
import { devicesWorkers } from '@/store/devices/workers';
import { friendsWorkers } from '@/store/friends/workers';
import { leaderboardWorkers } from '@/store/leaderboard/workers';
import { masterWorkers } from '@/store/master/workers';
import { profileWorkers } from '@/store/profile/workers';
import { promoWorkers } from '@/store/promo/workers';
import type { SagaGenerator, Worker, Workers } from '@/store/requestWorkers';
import type { RunningRequests } from '@/store/runningRequests';
import { usgaWorkers } from '@/store/usga/workers';

/** Slice by slice, in the order in which their watchers start. */
const workers: Workers = {
  ...authWorkers,
  ...profileWorkers,
  ...masterWorkers,
  ...devicesWorkers,
  ...friendsWorkers,
  ...chatWorkers,
  ...usgaWorkers,
  ...leaderboardWorkers,
  ...promoWorkers,
};

/**
 * Starts one watcher for each watched type. A newer action of a type takes the place of the worker still running for
 * it: that one's request has gone out, and its answer is dropped, but for those that save or go side by side.
 */
export function* RootSaga(running: RunningRequests): SagaGenerator {
  for (const [type, worker] of Object.entries(workers)) {
    yield spawn(function* () {
      const take = worker.saves || worker.sideBySide ? takeEvery : takeLatest;
      yield take(type, guarded(worker, running));
    });
  }
}

/** No odd answer may silence a watcher: what a worker throws ends in its Failure. */
function guarded(worker: Worker, running: RunningRequests): Worker {
  return function* (action) {
    const same = worker.saves && running.find({ type: action.type, payload: action.payload });
    running.begin(action);
    if (same) {
      // The page may no longer show that it is under way. Whoever has sent this one hears how that one ends.
      showErrorAlert(translate('please wait'));
      running.outcomeOf(same).then((outcome) => running.end(action, outcome));
      return;
    }
    // Stays so when a newer action ends this worker.
    let outcome: Outcome = {};
    try {
      outcome = (yield* worker(action)) ?? {};
    } catch (error) {
      outcome = { failure: error };
      if (__DEV__)
        console.error(`The worker of ${action.type} failed`, error instanceof Error ? error.stack : typeof error);
      if (action.type.endsWith('Request')) {
        yield put({ type: action.type.replace(/Request$/, 'Failure'), payload: error });
      }
    } finally {
      running.end(action, outcome);
    }
  };
}
