/*
 * Opens a SelectField with thirty choices, taps a row and checks that the choice is handed on,
 * shown in the field and followed by the sheet closing. A small parent holds the chosen value, as
 * a screen would.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { SelectField } from '@/ui/ChoiceSheet';

/**
 * Each label ends in its value, so the test can read the expected number back from the row it
 * tapped.
 */
const actions = Array.from({ length: 30 }, (_, value) => ({ value, label: `Action ${value}` }));

function Action({ stored, onChoose }: { stored: number; onChoose: (action: number) => void }) {
  const [action, setAction] = useState(stored);
  const choose = (value: number) => {
    setAction(value);
    onChoose(value);
  };
  return <SelectField label="Action button" choices={actions} chosen={action} onChoose={choose} />;
}

test.each([
  ['one of the list, which shows when the sheet opens', 25, 'Action button, Action 25', ['Action 25']],
  ['a code that the list lacks', 99, 'Action button, Select', []],
])('with %s, a tap on a row chooses it and closes the sheet', async (_, stored, field, marked) => {
  const onChoose = jest.fn();
  render(
    <Provider store={createStore()}>
      <Action stored={stored} onChoose={onChoose} />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: field }));
  expect(screen.queryAllByRole('radio', { checked: true }).map((row) => row.props['aria-label'])).toEqual(marked);
  // Takes whichever unmarked row is rendered, as a long list need not render its first rows when
  // it opens further down.
  const [row] = screen.getAllByRole('radio', { checked: false });
  const label: string = row?.props['aria-label'];
  fireEvent.press(screen.getByRole('radio', { name: label }));
  expect(onChoose.mock.calls).toEqual([[Number(label.split(' ')[1])]]);
  screen.getByRole('button', { name: `Action button, ${label}` });
  expect(screen.queryByRole('radio')).toBeNull();
  // The rows vanish for the golfer first and are unmounted later; this query also finds hidden
  // ones.
  await waitFor(() => expect(screen.UNSAFE_queryAllByProps({ role: 'radio' })).toEqual([]));
});
