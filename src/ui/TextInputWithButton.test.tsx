/*
 * Checks when a field takes the keyboard, what it reports to its screen, and how much text it
 * accepts. Fake timers run throughout, so waiting happens only where a test advances the clock.
 */
import { phone } from '@sandbox/phone';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { TextInputWithButton } from '@/ui/TextInputWithButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['android', 0],
  ['iphone', 1],
] as const)(
  'a field that asks for the keyboard gets it, on Android once its sheet has opened (%s)',
  (situation, atOnce) => {
    phone.restart(situation);
    const focus = jest.fn();
    render(<TextInputWithButton placeholder="Course" />);
    // The spy replaces focus on the mounted instance, so it must be in place before the rerender
    // asks for the keyboard.
    Object.assign(screen.getByPlaceholderText('Course').parent?.instance, { focus });
    act(() => jest.advanceTimersByTime(1000));
    expect(focus).not.toHaveBeenCalled();

    screen.rerender(<TextInputWithButton placeholder="Course" focus />);
    // After 1 ms the iPhone has had its call and Android has not; 600 ms later both stand at
    // exactly one.
    act(() => jest.advanceTimersByTime(1));
    expect(focus).toHaveBeenCalledTimes(atOnce);
    act(() => jest.advanceTimersByTime(600));
    expect(focus).toHaveBeenCalledTimes(1);
  },
);

test('the screen hears of each gain and loss of the keyboard, and of a press on the picture', () => {
  const handleSet = jest.fn();
  const onPress = jest.fn();
  render(
    <TextInputWithButton
      placeholder="Friend"
      handleSet={handleSet}
      isleftIconVisible
      leftimage={1}
      onPress={onPress}
    />,
  );
  fireEvent(screen.getByPlaceholderText('Friend'), 'focus');
  fireEvent(screen.getByPlaceholderText('Friend'), 'blur');
  expect(handleSet).toHaveBeenCalledTimes(2);
  fireEvent.press(screen.getByRole('button', { name: 'Friend' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

/**
 * Holds the text in state, so that each typed character comes back as the field's value.
 */
function Field({ keyboardType }: { keyboardType: 'default' | 'email-address' }) {
  const [text, setText] = useState('');
  return <TextInputWithButton value={text} onChangeText={setText} placeholder="Field" keyboardType={keyboardType} />;
}

test.each([
  ['default', 40],
  ['email-address', 52],
] as const)('a field takes 40 characters, and a whole e-mail address (%s)', async (keyboardType, taken) => {
  // 52 characters long, so the default keyboard's limit of 40 cuts it within the domain.
  const address = 'genevieve.van-der-westhuizen@members.alderhollow.org';
  render(<Field keyboardType={keyboardType} />);
  // userEvent pauses between keys, and under fake timers those pauses end only if it can advance
  // the clock.
  const golfer = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await golfer.type(screen.getByPlaceholderText('Field'), address);
  // Throws unless the whole value matches, so one character more or less fails too.
  screen.getByDisplayValue(address.slice(0, taken));
});
