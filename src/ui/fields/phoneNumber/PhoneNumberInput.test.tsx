/*
 * The phone number field is drawn inside a small form that keeps its number and code, and is then
 * typed into, pasted into and used to pick a country. Further tests check where the caret is
 * placed and which countries and codes are loaded, without drawing anything.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getCountries, getCountryCallingCode } from 'libphonenumber-js/min';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { loadCountries } from '@/ui/fields/phoneNumber/countries';
import { placeBehind } from '@/ui/fields/phoneNumber/keepCaret';
import { PhoneNumberInput } from '@/ui/fields/phoneNumber/PhoneNumberInput';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Shared by all tests, so `open` clears its calls before each drawing.
 */
const onVisible = jest.fn();

/**
 * Holds the number and the code as a screen would. The field shows only what it gets back through
 * `value`, so without this state typing would change nothing.
 */
function Form({ refresh }: { refresh?: boolean }) {
  const [number, setNumber] = useState('');
  const [code, setCode] = useState('+1');
  return (
    <PhoneNumberInput
      placeholder="Phone"
      value={number}
      onChangeText={setNumber}
      countryCode={code}
      onCountryCodeChange={setCode}
      onVisible={onVisible}
      refresh={refresh}
    />
  );
}

/**
 * Waiting for the countries lets the field's own loading finish too. Without them a pasted +44
 * wouldn't be recognised, and the picker would have nothing to list.
 */
async function open(form = <Form />) {
  onVisible.mockClear();
  render(<Provider store={createStore()}>{form}</Provider>);
  await act(() => loadCountries());
  return screen.getByPlaceholderText('Phone');
}

// With +1 chosen, "+44 20 7946 0102" loses its code and leaves 2079460102. "0049" has no plus, so
// its digits stay in the number. Twenty digits are cut to fifteen before they are formatted.
test.each([
  ['123', '123'],
  ['1234', '(123) 4'],
  ['(123 4', '(123) 4'],
  ['2175550102', '(217) 555-0102'],
  ['+1 (217) 555-0102', '(217) 555-0102'],
  ['+44 20 7946 0102', '(207) 946-0102'],
  ['\u0662\u0661\u0667 \u06f5\u06f5\u06f5 \uff10\uff11\uff10\uff12', '(217) 555-0102'],
  ['tel: 0049 / 1555 . 123 4567', '(004) 915-551234567'],
  ['12345678901234567890', '(123) 456-789012345'],
  ['none', ''],
])('"%s" typed or pasted shows as "%s"', async (typed, shown) => {
  const field = await open();
  fireEvent.changeText(field, typed);
  expect(field.props.value).toBe(shown);
});

test('a pasted country code takes the place of the chosen one', async () => {
  const field = await open();
  fireEvent.changeText(field, '+44 7700 900123');
  screen.getByText('+44');
  expect(field.props.value).toBe('(770) 090-0123');
});

// Four digits of "(217) 555-0112" end behind the first 5, at place 7. A text with fewer digits
// than asked for gives its end.
test.each([
  [3, '(217) 555-0112', 4],
  [4, '(217) 555-0112', 7],
  [0, '(217)', 0],
  [10, '217', 3],
])('the caret behind %i digits of "%s" stands at %i', (digits, text, place) => {
  expect(placeBehind(digits, text)).toBe(place);
});

test('a country picked from the list sets the code and closes the list, of which the screen hears', async () => {
  await open();
  fireEvent.press(screen.getByRole('button', { name: 'Select Country, +1' }));
  fireEvent.changeText(screen.getByPlaceholderText('Search your country'), 'germ');
  fireEvent.press(screen.getByText('[+49]  Germany'));
  screen.getByText('+49');
  // The number can be typed at once.
  expect(screen.queryByPlaceholderText('Search your country')).toBeNull();
  // The first call comes from drawing the closed list, the others from opening it and from
  // picking.
  expect(onVisible.mock.calls).toEqual([[false], [true], [false]]);

  // `open` has cleared the calls, so just the first one of this new field is left, although its
  // list opens too.
  await open(<Form refresh={false} />);
  fireEvent.press(screen.getByRole('button', { name: 'Select Country, +1' }));
  expect(onVisible.mock.calls).toEqual([[false]]);
});

test('every country has a code that its numbers are dialled with, and stands where its name is looked for', async () => {
  const countries = await loadCountries();
  const codes = Object.fromEntries(countries.map(({ cn, code }) => [cn, code]));
  // These cover shared codes whose area digits are cut off, as for BS, and codes that are
  // corrected, as for XK and VA.
  expect(codes).toMatchObject({
    US: '+1',
    BS: '+1',
    DO: '+1',
    CW: '+599',
    SJ: '+47',
    XK: '+383',
    VA: '+39',
    IE: '+353',
  });
  // Countries that the phone library doesn't know are left out. The comparison is with an empty
  // list, so that a failure names the countries that differ.
  const known = getCountries().filter((cn) => cn in codes);
  expect(known.filter((cn) => codes[cn] !== `+${getCountryCallingCode(cn)}`)).toEqual([]);
  const names = countries.map(({ name }) => name);
  expect(names).toEqual([...names].sort());
  expect(names.filter((name) => name.startsWith('Tu'))).toEqual([
    'Tunisia',
    'Turkey',
    'Turkmenistan',
    'Turks and Caicos Islands',
    'Tuvalu',
  ]);
});
