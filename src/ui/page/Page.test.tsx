/*
 * Checks that a request running for 5000 ms stops blocking the app: the cover goes where there is
 * no way back, and a back button appears where there is one. `show` sets which case applies
 * through `canGoBack`.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { Loader } from '@/ui/page/Loader';
import { Page } from '@/ui/page/Page';

beforeEach(() => jest.useFakeTimers());

const goBack = jest.fn();
function show(busy: ReactElement, hasWayBack: boolean) {
  const navigation = { canGoBack: () => hasWayBack, goBack };
  render(
    <Provider store={createStore()}>
      <NavigationContext value={navigation as never}>{busy}</NavigationContext>
    </Provider>,
  );
}

test.each([
  ['the first page', <Page key="page" busy />],
  ['the whole app', <Loader key="loader" visible />],
])('%s is free again when a request takes long', (_, busy) => {
  show(busy, false);
  // Throws if the cover is missing, so its later absence proves that it went away.
  screen.getByRole('progressbar');
  // Reaches `PATIENCE` exactly, which fires the timer; `act` applies the state change before the
  // next check.
  act(() => jest.advanceTimersByTime(5000));
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('a page that waits for long lets the golfer go back', () => {
  show(<Page busy />, true);
  expect(screen.queryByRole('button')).toBeNull();
  act(() => jest.advanceTimersByTime(5000));
  fireEvent.press(screen.getByRole('button', { name: 'BACK' }));
  expect(goBack).toHaveBeenCalledTimes(1);
});
