/*
 * Checks which rows a search leaves and when the search starts afresh, by typing into the field
 * and reading the rendered rows.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { SearchPicker } from '@/ui/choices/SearchPicker';
import { Text } from '@/ui/text/Text';

type Country = { name?: string; code?: string };

/**
 * Two entries lack a name or a code, so that the search has to cope with either gap.
 */
const countries: Country[] = [
  { name: 'Sweden', code: '+46' },
  { name: 'Spain', code: '+34' },
  { name: 'Germany', code: '+49' },
  { name: 'Atlantis' },
  { code: '+999' },
];
const store = createStore();

// Long lists draw more rows in quiet moments.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const picker = (dataList: Country[] | undefined, modalVisible = true) => (
  <Provider store={store}>
    <SearchPicker
      dataList={dataList}
      modalVisible={modalVisible}
      renderData={({ item }) => <Text testID="row">{item.name ?? item.code}</Text>}
    />
  </Provider>
);

/**
 * Each row has a single string as its child, so children is the text itself.
 */
const rows = () => screen.queryAllByTestId('row').map((row) => row.props.children);
const field = () => screen.getByLabelText('Search your country');
const everyRow = ['Sweden', 'Spain', 'Germany', 'Atlantis', '+999'];

// "9" is found in the middle of a code, as in "+49", but "many" doesn't find Germany, since names
// count from their beginning. Blanks alone are an empty search, which leaves every row.
test.each([
  ['s', ['Sweden', 'Spain']],
  [' GER ', ['Germany']],
  ['many', []],
  ['+4', ['Sweden', 'Germany']],
  ['9', ['Germany', '+999']],
  ['   ', everyRow],
])('a search for "%s" finds %j', (text, found) => {
  render(picker(countries));
  fireEvent.changeText(field(), text);
  expect(field().props.value).toBe(text);
  expect(rows()).toEqual(found);
  expect(screen.queryAllByText('No Record Found')).toHaveLength(found.length === 0 ? 1 : 0);
});

// A new list keeps the typed "g" but drops the filter. Reopening with the same array clears both.
test('each opening shows the whole list, and so does a new list', () => {
  render(picker(undefined));
  screen.getByText('No Record Found');
  fireEvent.changeText(field(), 'g');
  screen.rerender(picker(countries));
  expect([field().props.value, rows()]).toEqual(['g', everyRow]);

  fireEvent.changeText(field(), 'ge');
  screen.rerender(picker(countries, false));
  screen.rerender(picker(countries));
  expect([field().props.value, rows()]).toEqual(['', everyRow]);
});
