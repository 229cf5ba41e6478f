/*
 * Presses the buttons of a group one after another and compares the values that reach `onChoose`;
 * a locked button shows as a gap in that list.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { OptionButtons } from '@/ui/choices/OptionButtons';

const nines = [
  { value: 'FRONT 9', label: 'Front 9' },
  { value: 'BACK 9', label: 'Back 9', disabled: true },
  { value: '', label: '18 holes' },
];

/**
 * The given props come last, so a test can replace `chosen` or lock the whole group.
 */
const draw = (props: Partial<Parameters<typeof OptionButtons<string>>[0]>) => {
  const onChoose = jest.fn();
  render(
    <Provider store={createStore()}>
      <OptionButtons label="Holes" options={nines} chosen="" onChoose={onChoose} {...props} />
    </Provider>,
  );
  // The mock changes nothing, so `chosen` stays as drawn during all the presses. `flat` turns the
  // argument lists of the calls into one list of values.
  const press = (role: 'radio' | 'checkbox') => {
    for (const button of screen.getAllByRole(role)) fireEvent.press(button);
    return onChoose.mock.calls.flat();
  };
  return press;
};

test('what is chosen can be pressed again, what is locked can not', () => {
  const press = draw({});
  screen.getByRole('radio', { name: '18 holes', checked: true });
  expect(press('radio')).toEqual(['FRONT 9', '']);
});

test('a list has several chosen', () => {
  const press = draw({ chosen: ['FRONT 9', ''] });
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(2);
  expect(press('checkbox')).toEqual(['FRONT 9', '']);
});

test('a locked question takes no presses', () => {
  // `getAllByRole` throws when it finds no button, so the empty list does come from presses that
  // were ignored.
  expect(draw({ disabled: true })('radio')).toEqual([]);
});
