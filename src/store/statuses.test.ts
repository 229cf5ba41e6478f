/*
 * Checks in which order, and to whom, status changes are told, on a real store with the Auth slice
 * as the sample. Handlers run inside `dispatch` itself, so each expectation can follow it without
 * waiting. Each test has its own store, since followers and the event count are kept per store.
 */
import { createStore } from '@/store';
import { authActions } from '@/store/auth/slice';
import { followStatus } from '@/store/statuses';

test('two actions in one tick are both seen, in order, also when a screen answers one with another', () => {
  const store = createStore();
  const seen: string[] = [];
  followStatus(store, 'Home', 'AuthReducer', (status) => {
    seen.push(`Home ${status}`);
    // Dispatched while the first event is still being told, so the new one queues: Menu hears of
    // setFirstTime first, with the slice kept from then, where `splashAnimation` is false.
    if (status === 'Auth/setFirstTime') store.dispatch(authActions.splashAnimation(true));
  });
  followStatus(store, 'Menu', 'AuthReducer', (status, { splashAnimation }) => {
    seen.push(`Menu ${status} ${splashAnimation}`);
  });
  store.dispatch(authActions.setFirstTime(true));
  store.dispatch(authActions.setFirstTimeBiometric(true));
  expect(seen).toEqual([
    'Home Auth/setFirstTime',
    'Menu Auth/setFirstTime false',
    'Home Auth/splashAnimation',
    'Menu Auth/splashAnimation true',
    'Home Auth/setFirstTimeBiometric',
    'Menu Auth/setFirstTimeBiometric true',
  ]);
});

test('a screen opened later takes the old status as seen, and a closed one is left alone', () => {
  const store = createStore();
  const handle = jest.fn();
  store.dispatch(authActions.setFirstTime(true));
  const close = followStatus(store, 'Home', 'AuthReducer', handle);
  // Leaves `status` unchanged, so there is no event to tell.
  store.dispatch(authActions.setLoading());
  expect(handle).not.toHaveBeenCalled();
  store.dispatch(authActions.setFirstTimeBiometric(true));
  expect(handle).toHaveBeenCalledTimes(1);
  close();
  // The status does change here, so only `close` keeps the count at 1.
  store.dispatch(authActions.setFirstTime(true));
  expect(handle).toHaveBeenCalledTimes(1);
});

test('of two open screens of one kind the later one acts, and the earlier one again once it is alone', () => {
  const store = createStore();
  const acted: string[] = [];
  followStatus(store, 'Chat', 'AuthReducer', () => acted.push('below'));
  // Followers are picked by kind, and the later one replaces the earlier for as long as it is
  // open.
  const close = followStatus(store, 'Chat', 'AuthReducer', () => acted.push('above'));
  store.dispatch(authActions.setFirstTime(true));
  close();
  store.dispatch(authActions.setFirstTimeBiometric(true));
  expect(acted).toEqual(['above', 'below']);
});

test('a screen that opens while others are being told sees only what happens from then on', () => {
  const store = createStore();
  const seen: string[] = [];
  followStatus(store, 'Home', 'AuthReducer', (status) => {
    if (status !== 'Auth/setFirstTime') return;
    store.dispatch(authActions.splashAnimation(true));
    // With setFirstTime as event 1, the splash is already counted as 2 though not yet told. Menu
    // opens at 2 and needs a higher number, so event 3 is its first.
    followStatus(store, 'Menu', 'AuthReducer', (later) => seen.push(later));
  });
  store.dispatch(authActions.setFirstTime(true));
  expect(seen).toEqual([]);
  store.dispatch(authActions.setFirstTimeBiometric(true));
  expect(seen).toEqual(['Auth/setFirstTimeBiometric']);
});
