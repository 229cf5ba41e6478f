/*
 * Opens the sheet from its field, taps a row and checks the mark, the reported value and the
 * closing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { SelectField } from '@/ui/choices/SelectField';

/**
 * More rows than a `FlatList` draws at first, which is ten by default. Actions 25 and 24 are there
 * at once because the list starts near the chosen row.
 */
const actions = Array.from({ length: 30 }, (_, value) => ({ value, label: `Action ${value}` }));

/**
 * Keeps the choice as a page would, so that the field can show the new one after the tap.
 */
function Action({ stored, onChoose }: { stored: number; onChoose: (action: number) => void }) {
  const [action, setAction] = useState(stored);
  const choose = (value: number) => {
    setAction(value);
    onChoose(value);
  };
  return <SelectField label="Action button" choices={actions} chosen={action} onChoose={choose} />;
}

test.each([
  ['the row that is chosen, however far down it stands', 25, 'Action button, Action 25', 1, 24],
  ['no row for a code that the list lacks', 99, 'Action button, Select', 0, 3],
])('the sheet marks %s; a tap on another chooses it and closes the sheet', (_, stored, field, marked, other) => {
  const onChoose = jest.fn();
  render(
    <Provider store={createStore()}>
      <Action stored={stored} onChoose={onChoose} />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: field }));
  expect(screen.queryAllByRole('radio', { checked: true })).toHaveLength(marked);
  fireEvent.press(screen.getByRole('radio', { name: `Action ${other}` }));
  // One call with the value itself, not the label.
  expect(onChoose.mock.calls).toEqual([[other]]);
  screen.getByRole('button', { name: `Action button, Action ${other}` });
  expect(screen.queryByRole('radio')).toBeNull();
});
