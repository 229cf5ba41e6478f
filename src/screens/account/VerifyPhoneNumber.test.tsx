/*
 * Takes the resend button through its countdown on fake timers, with store actions standing in for
 * the server's answers.
 */
import { act, screen } from '@testing-library/react-native';
import { openScreen } from '@/screens/account/screenForTests';
import { VerifyPhoneNumber } from '@/screens/account/VerifyPhoneNumber';
import { createStore } from '@/store';
import { authActions } from '@/store/auth/slice';

test('another code can be asked for after a minute, and again a minute after each one sent', () => {
  jest.useFakeTimers();
  const store = createStore();
  const params = { _id: '1', countryCode: '+1', phone: '(217) 555-0102' };
  openScreen(VerifyPhoneNumber, store, params);
  const resend = () => screen.getByRole('button', { name: /^resend/i });
  const after = (seconds: number) => {
    // In steps, since the screen redraws in between.
    for (let second = 0; second < seconds; second++) act(() => jest.advanceTimersByTime(1000));
  };

  // The count starts at 61 but is shown as 60 at most, so one second later it still reads 60.
  // Another 59 leave 1, and the last one frees the button.
  after(1);
  expect(screen.getByText(/ 60s$/)).toBeTruthy();
  after(59);
  expect(screen.getByText(/ 1s$/)).toBeTruthy();
  expect(resend()).toBeDisabled();
  after(1);
  expect(resend()).toBeEnabled();
  // A failure must not start a new pause, or the golfer would wait for a code that never went out.
  act(() => void store.dispatch(authActions.resendOtpverificationFailure(null)));
  expect(resend()).toBeEnabled();
  act(() => void store.dispatch(authActions.resendOtpverificationSuccess(null)));
  expect(resend()).toBeDisabled();
});
