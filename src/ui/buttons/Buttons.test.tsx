/*
 * Draws a button or the busy layer inside a new store and checks what is shown and whether a press
 * gets through.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { Buttons } from '@/ui/buttons/Buttons';
import { Loader } from '@/ui/page/Loader';

const show = (part: React.ReactElement) => render(<Provider store={createStore()}>{part}</Provider>);

test.each([
  ['shows its name', {}, true, 1],
  ['that is busy shows a spinner and still takes presses', { isloading: true }, false, 1],
  ['that is switched off takes none', { disabled: true }, true, 0],
])('a button %s', (_, properties, named, presses) => {
  const onPress = jest.fn();
  show(<Buttons name="SAVE" text onPress={onPress} {...properties} />);
  expect(screen.queryByText('SAVE') !== null).toBe(named);
  // Found by its label, since a busy button has no text left to look for.
  fireEvent.press(screen.getByRole('button', { name: 'SAVE' }));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test('the busy layer shows for true alone', () => {
  // A string that counts as true, cast past the types: a `Loader` that tested mere truthiness
  // would fail here.
  show(<Loader visible={'Auth/loginRequest' as unknown as boolean} />);
  expect(screen.queryByRole('progressbar')).toBeNull();
  show(<Loader visible />);
  screen.getByRole('progressbar', { name: 'Loading' });
});
