/*
 * Checks the text field from outside: when it takes the keyboard, what it reports to its screen,
 * and how it changes typed text. The clock is fake, so the wait before focusing can be measured
 * exactly.
 */
import { phone } from '@sandbox/phone';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { TextInputWithButton } from '@/ui/fields/TextInputWithButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The number is how many times `focus` has been called 1 ms after the field was asked to take the
// keyboard.
test.each([
  ['android', 0],
  ['iphone', 1],
] as const)(
  'a field that asks for the keyboard gets it, on Android once its sheet has opened (%s)',
  (situation, atOnce) => {
    phone.restart(situation);
    const focus = jest.fn();
    render(<TextInputWithButton placeholder="Course" />);
    // The component focuses through its ref, so the mock has to be on that instance before the
    // rerender below sets `focus`.
    Object.assign(screen.getByPlaceholderText('Course').parent?.instance, { focus });
    act(() => jest.advanceTimersByTime(1000));
    expect(focus).not.toHaveBeenCalled();

    screen.rerender(<TextInputWithButton placeholder="Course" focus />);
    act(() => jest.advanceTimersByTime(1));
    expect(focus).toHaveBeenCalledTimes(atOnce);
    // 1 + 600 = 601 ms passes Android's delay of 600; on the iPhone the count must stay at one.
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
  // One handler serves both events and isn't told which of them happened.
  expect(handleSet).toHaveBeenCalledTimes(2);
  fireEvent.press(screen.getByRole('button', { name: 'Friend' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

/**
 * The input shows the `value` it is given, so something has to keep the typed text between key
 * presses.
 */
function Field({ keyboardType }: Pick<ComponentProps<typeof TextInputWithButton>, 'keyboardType'>) {
  const [text, setText] = useState('');
  return <TextInputWithButton value={text} onChangeText={setText} placeholder="Field" keyboardType={keyboardType} />;
}

const address = 'genevieve.van-der-westhuizen@members.alderhollow.org';

// The address has 52 characters: a default field cuts it at 40, an e-mail field with its limit of
// 254 keeps it whole. The numeric row expects Arabic-Indic digits as 1 and 2, and no blanks.
test.each([
  ['default', address, address.slice(0, 40)],
  ['email-address', address, address],
  ['numeric', ' \u0661\u0662 345 67', '1234567'],
] as const)('a field of the kind "%s" takes "%s" as "%s"', async (keyboardType, typed, taken) => {
  render(<Field keyboardType={keyboardType} />);
  const golfer = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await golfer.type(screen.getByPlaceholderText('Field'), typed);
  // Throws if no field shows this text, which makes it the check itself.
  screen.getByDisplayValue(taken);
});
