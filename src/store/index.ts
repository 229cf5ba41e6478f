import { configureStore, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { run } from '@/core/run';
import { setAppStore } from '@/store/appStore';
import { selectSessionToken } from '@/store/auth/selectors';
import { startSending } from '@/store/pending/saveChoice';
import { RootSaga } from '@/store/RootSaga';
import { reducers } from '@/store/reducers';
import { createRunningRequests } from '@/store/runningRequests';
import { watchStatuses } from '@/store/statuses';

/** Builds the slices and starts the request workers; the app has one store, each test its own. */
export function createStore() {
  const workers = createSagaMiddleware();
  // Payloads and slices may hold anything (forms, dates, errors), so nothing inspects them.
  const store = configureStore({ reducer: reducers, middleware: () => new Tuple(workers), devTools: false });
  watchStatuses(store);
  // Before any page draws anew: its colours are read there.
  store.subscribe(() => run.set('theme', store.getState().ProfileReducer.theme || null));
  const running = createRunningRequests(() => selectSessionToken(store.getState()));
  workers.run(RootSaga, running);
  const whole = Object.assign(store, { running });
  setAppStore(whole);
  startSending(whole);
  return whole;
}

export type Store = ReturnType<typeof createStore>;
export type { SliceKey, Status, StoreState } from '@/store/reducers';
