/*
 * Tests the two pages that take a code, one for signing in and one for a changed phone number,
 * against the sandbox server. Its `world` holds accounts and codes, `printed` collects the
 * messages with the codes, and `play` makes answers go wrong. The tests of the pause switch to
 * fake timers; the others run in real time.
 */
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PhoneNumberChangeVerify } from '@/screens/account/PhoneNumberChangeVerify';
import { VerifyPhoneNumber } from '@/screens/account/VerifyPhoneNumber';
import { openScreen } from '@/screens/screenForTests';
import { createStore, type Store } from '@/store';

const sandbox = sandboxForTests();
afterEach(() => jest.useRealTimers());

const number = { countryCode: '+1', phone: '2175550199' };
const resend = () => screen.getByRole('button', { name: /^resend/i });
/**
 * The async form lets promises settle between timers, which requests need in order to move on.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

test('another code can be asked for after a minute', async () => {
  // These three stay real, because pending promises and requests would otherwise stand still along
  // with the clock.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const store = createStore();
  openScreen({ VerifyPhoneNumber }, store, { _id: '1', countryCode: '+1', isSignup: false });
  expect(screen.getByText(/ 60s$/)).toBeTruthy();
  // From 61 seconds, 60 leave 1, and the button is still locked.
  await pass(60_000);
  expect(screen.getByText(/ 1s$/)).toBeTruthy();
  expect(resend()).toBeDisabled();
  await pass(1000);
  expect(resend()).toBeEnabled();
});

test('another code for a changed phone number goes to the new number, and the next has to wait again', async () => {
  const { regular } = sandbox.current.world;
  // The number that the account is about to change to; the profile keeps the old one until a code
  // has proven the new.
  regular.nextAccount = { country_code: '+1', phone: '2175550199' };
  const { store } = await signedInStore(sandbox);
  // Faked only after the sign-in, which thus runs on real timers.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  openScreen({ PhoneNumberChangeVerify }, store, number);
  await pass(61_000);
  fireEvent.press(resend());
  // How long the answer takes isn't fixed, so time passes in small slices until the countdown is
  // back.
  while (!screen.queryByRole('button', { name: /^resend verification code in/i })) await pass(100);
  expect(resend()).toBeDisabled();
  // One message, and it went to the new number, while the profile below still has the old one.
  expect(sandbox.printed).toEqual([expect.stringContaining('5550199')]);
  expect(regular.profile.phone).toBe('2175550102');
});

test('a new phone number whose code was right counts as changed, though the answer got lost', async () => {
  const { regular, codes } = sandbox.current.world;
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ PhoneNumberChangeVerify }, store, number);
  regular.nextAccount = { country_code: '+1', phone: number.phone };
  // Puts a code for this change into the sandbox directly; its six digits are then read from the
  // end of the printed message.
  codes.send(`phone change of ${regular.profile._id}`, '');
  fireEvent.changeText(screen.getByLabelText('Enter code here to verify'), sandbox.printed.at(-1)?.slice(-6));
  // Kept before the spy goes in, so that the replacement can still reach the real one.
  const { fetch } = globalThis;
  // The request does arrive and the server changes the number; only the answer is thrown away.
  // This holds for one call, so whatever the page asks next is answered normally.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    await fetch(...request);
    throw new TypeError('The network is gone');
  });
  fireEvent.press(screen.getByRole('button', { name: 'VERIFY' }));
  await waitFor(() => expect(page.pages()).toEqual([['Summary']]));
});

test('opened by a notification, the page for a new number takes the code without naming one', async () => {
  const { store } = await signedInStore(sandbox);
  // Without parameters there is no number to send another code to, hence no resend button.
  openScreen({ PhoneNumberChangeVerify }, store);
  screen.getByText('Enter code here to verify');
  expect(screen.queryByRole('button', { name: /^resend/i })).toBeNull();
  screen.getByRole('button', { name: 'BACK' });
});

test.each([
  ['a sign-in', (store: Store) => openScreen({ VerifyPhoneNumber }, store, { _id: '1', isSignup: false, ...number })],
  ['a new phone number', (store: Store) => openScreen({ PhoneNumberChangeVerify }, store, number)],
])('a code for %s that never reached the server stays, a wrong one is taken out', async (_, open) => {
  const { store } = await signedInStore(sandbox);
  open(store);
  const code = () => screen.getByLabelText('Enter code here to verify').props.value;
  const verify = () => fireEvent.press(screen.getByRole('button', { name: 'VERIFY' }));
  // The space is dropped on input, which is why `123456` is expected further down.
  fireEvent.changeText(screen.getByLabelText('Enter code here to verify'), '123 456');
  // A page of HTML doesn't count as an answer about the code, so the code must survive it.
  sandbox.play('html');
  verify();
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  // The button can be pressed again only when the page is no longer busy.
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(code()).toBe('123456');
  sandbox.play('');
  verify();
  await waitFor(() => expect(code()).toBe(''));
});
