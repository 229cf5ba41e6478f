/*
 * Draws the gallery once and switches it through the three themes, so that a part which breaks in
 * one of them is noticed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { loadCountries } from '@/ui/fields/phoneNumber/countries';
import { Gallery } from '@/ui/gallery/Gallery';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('every shared part draws in every theme, without a complaint', async () => {
  // React reports its warnings through `console.error`, so a faulty prop or a missing key fails
  // the test too.
  const complaint = jest.spyOn(console, 'error');
  render(
    <Provider store={createStore()}>
      <Gallery />
    </Provider>,
  );
  await act(() => loadCountries());
  for (const theme of ['light', 'classic', 'dark']) {
    fireEvent.press(screen.getByRole('radio', { name: theme }));
    screen.getByRole('radio', { name: theme, checked: true });
  }
  expect(complaint).not.toHaveBeenCalled();
});
