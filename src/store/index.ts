import { configureStore, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { RootSaga } from '@/store/RootSaga';
import { reducers } from '@/store/reducers';
import { watchStatuses } from '@/store/statuses';

/** Builds the slices and starts the request workers; the app has one store, each test its own. */
export function createStore() {
  const workers = createSagaMiddleware();
  // Payloads and slices may hold anything (forms, dates, errors), so nothing inspects them.
  const store = configureStore({ reducer: reducers, middleware: () => new Tuple(workers), devTools: false });
  watchStatuses(store);
  workers.run(RootSaga);
  return store;
}

export type Store = ReturnType<typeof createStore>;
export type { SliceKey, StoreState } from '@/store/reducers';
