/*
 * Shows that blinking stops by itself and starts again on focus, measured by the timers left on a
 * fake clock.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Blink } from '@/ui/motion/Blink';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('what blinks lets the phone rest after a while, until its page comes back to the front', () => {
  let comeBack = () => {};
  // Keeps the focus listener that `Blink` registers, so that the test can fire it.
  const addListener = (_event: 'focus', listener: () => void) => {
    comeBack = listener;
    return () => {};
  };
  render(
    <NavigationContext.Provider value={{ addListener } as never}>
      <Blink>{null}</Blink>
    </NavigationContext.Provider>,
  );
  const isMoving = () => {
    act(() => jest.advanceTimersByTime(2000));
    return jest.getTimerCount() > 0;
  };
  expect(isMoving()).toBe(true);
  // With the 2 seconds before, this passes the limit of 30.
  act(() => jest.advanceTimersByTime(30_000));
  expect(isMoving()).toBe(false);
  act(comeBack);
  expect(isMoving()).toBe(true);
});
