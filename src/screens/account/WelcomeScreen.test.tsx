/*
 * Draws the welcome screen with a real store and a navigation object that can only `navigate`. An
 * answer put into the store beforehand plays the part of the last visit, and the simulated phone
 * decides whether a new one is asked for. What the carousel shows is read from its dots, which
 * have the role `tab`.
 */
import { NavigationContext } from '@react-navigation/native';
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { Provider } from 'react-redux';
import { WelcomeScreen } from '@/screens/account/WelcomeScreen';
import { createStore } from '@/store';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();
// Done after each test, so that fake timers can't leak into the next one even when a test fails
// halfway.
afterEach(() => jest.useRealTimers());

function openScreen({ answer = undefined as unknown } = {}) {
  const store = createStore();
  // Dispatched before the first drawing, so that the slides are there without waiting.
  if (answer !== undefined) store.dispatch(masterActions.welcomeSliderSuccess(answer));
  const navigate = jest.fn();
  const navigation = { navigate } as unknown as ContextType<typeof NavigationContext>;
  render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>
        <WelcomeScreen />
      </NavigationContext.Provider>
    </Provider>,
  );
  return { store, navigate };
}

const slides = (...images: unknown[]) => ({ type: 'success', data: images.map((image) => ({ image })) });
const dots = () => screen.queryAllByRole('tab');
/**
 * The selected dot may be marked in either of two ways, and both are read. Without a selected dot
 * the result is -1.
 */
const active = () => dots().findIndex((dot) => dot.props.accessibilityState?.selected || dot.props['aria-selected']);

test("shows the slides of the last visit at once, then the server's", async () => {
  // One dot comes from the stored answer; three can only come from the sandbox's.
  openScreen({ answer: slides('old.jpg') });
  expect(dots()).toHaveLength(1);
  await waitFor(() => expect(dots()).toHaveLength(3));
});

test('without a connection says so and keeps the slides', async () => {
  phone.set({ connected: false });
  openScreen({ answer: slides('a.jpg', 'b.jpg') });
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  expect(dots()).toHaveLength(2);
  // Nothing may be asked for while offline, not even in vain.
  expect(sandbox.current.requests).toEqual([]);
});

test.each([
  ['no data', { type: 'success' }],
  ['an empty list', slides()],
  ['no list', { type: 'success', data: 'odd' }],
  ['entries without a picture', { type: 'success', data: [null, {}, { image: 7 }, { image: '' }] }],
])('an answer with %s shows no slides, and both ways in work', (_, answer) => {
  phone.set({ connected: null });
  const { navigate } = openScreen({ answer });
  expect(dots()).toEqual([]);
  fireEvent.press(screen.getByRole('button', { name: 'JOIN' }));
  fireEvent.press(screen.getByRole('button', { name: 'LOG IN' }));
  // Exact calls in order: each button leads to its own page and does so once.
  expect(navigate.mock.calls).toEqual([['Signup'], ['Login']]);
});

test('the slides follow each other in a circle, and a dot brings its own', () => {
  jest.useFakeTimers();
  phone.set({ connected: false });
  openScreen({ answer: slides('a.jpg', 'b.jpg', 'c.jpg') });
  const after = (milliseconds: number) => {
    // In steps, since the screen redraws in between.
    for (let past = 0; past < milliseconds; past += 100) act(() => jest.advanceTimersByTime(100));
    return active();
  };
  // The calls run from left to right on one clock, so the readings are taken at 0, 2.9, 3.5, 6.9
  // and 10.3 seconds. The last one is back at the first slide.
  expect([active(), after(2900), after(600), after(3400), after(3400)]).toEqual([0, 0, 1, 2, 0]);
  fireEvent.press(screen.getByRole('tab', { name: '3 / 3' }));
  expect(after(500)).toBe(2);
  screen.unmount();
  jest.advanceTimersByTime(1000);
  // A timer left over here would go on turning slides of a carousel that is gone.
  expect(jest.getTimerCount()).toBe(0);
});
