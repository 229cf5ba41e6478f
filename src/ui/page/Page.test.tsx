import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { Page } from '@/ui/page/Page';

beforeEach(() => jest.useFakeTimers());

test('a page that waits for long lets the golfer go back', () => {
  const goBack = jest.fn();
  const navigation = { canGoBack: () => true, goBack };
  render(
    <Provider store={createStore()}>
      <NavigationContext value={navigation as never}>
        <Page busy />
      </NavigationContext>
    </Provider>,
  );
  expect(screen.queryByRole('button')).toBeNull();
  act(() => jest.advanceTimersByTime(5000));
  fireEvent.press(screen.getByRole('button', { name: 'BACK' }));
  expect(goBack).toHaveBeenCalledTimes(1);
});
