/*
 * Checks that `useStatus` hears a request sent by the screen's own opening effect, and that its
 * callback uses the latest props.
 */
import { render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useStatus } from '@/store/hooks';

const seen: string[] = [];

function Screen({ draft }: { draft: string }) {
  const dispatch = useAppDispatch();
  // `void` drops the dispatched action, since React takes an effect's return value for its
  // cleanup.
  useEffect(() => void dispatch(authActions.setFirstTime(true)), [dispatch]);
  useStatus('Screen', 'AuthReducer', (status, { firstTime }) => seen.push(`${draft} ${status} ${firstTime}`));
  return null;
}

test('a screen sees the request that it sends while opening, and acts with what it drew last', () => {
  const store = createStore();
  const screen = (draft: string) => (
    <Provider store={store}>
      <Screen draft={draft} />
    </Provider>
  );
  const { rerender, unmount } = render(screen('first'));
  // Same store and element types, so the screen is updated, not mounted again, and its effect
  // doesn't repeat.
  rerender(screen('second'));
  store.dispatch(authActions.splashAnimation(true));
  unmount();
  // Comes after the unmount, so it must add nothing to `seen`.
  store.dispatch(authActions.setFirstTime(false));
  expect(seen).toEqual(['first Auth/setFirstTime true', 'second Auth/splashAnimation true']);
});
