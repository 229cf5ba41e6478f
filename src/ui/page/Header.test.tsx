import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { Keyboard } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { Header } from '@/ui/page/Header';

function show(header: React.ReactElement) {
  const goBack = jest.fn();
  render(
    <Provider store={createStore()}>
      <NavigationContext.Provider value={{ goBack } as unknown as ContextType<typeof NavigationContext>}>
        {header}
      </NavigationContext.Provider>
    </Provider>,
  );
  return { goBack, arrow: () => screen.queryByRole('button', { name: 'BACK' }) };
}

test('the arrow closes the keyboard and goes back, or does what the screen wants instead', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  // An explicit undefined still takes the default of true, so the arrow shows.
  const { goBack, arrow } = show(<Header isBack={undefined} />);
  fireEvent.press(arrow());
  expect(goBack).toHaveBeenCalledTimes(1);

  const onPress = jest.fn();
  const other = show(<Header onPress={onPress} />);
  fireEvent.press(other.arrow());
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(other.goBack).not.toHaveBeenCalled();
  // One call from each press, since the keyboard closes before either way is chosen.
  expect(dismiss).toHaveBeenCalledTimes(2);

  expect(show(<Header isBack={false} />).arrow()).toBeNull();
});
