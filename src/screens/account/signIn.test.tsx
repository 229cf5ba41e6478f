/*
 * Runs the ways into an account against the sandbox server: sign-up, sign-in by code or
 * biometrics, the guest's id and the missing e-mail address. Each test opens one page with a store
 * of its own, fills fields by their labels and presses buttons by their names. Results are read
 * from toasts, from the requests that the sandbox received, and from the pages that the screen
 * moved to.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts, untilStatus } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { LocalStorageService } from '@/core/LocalStorageService';
import { EmailRegister } from '@/screens/account/EmailRegister';
import { GuestLogin } from '@/screens/account/GuestLogin';
import { Login } from '@/screens/account/Login';
import { Signup } from '@/screens/account/Signup';
import { VerifyPhoneNumber } from '@/screens/account/VerifyPhoneNumber';
import { openScreen } from '@/screens/screenForTests';
import { createStore } from '@/store';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
// The search for the phone's position would outlast the tests.
beforeEach(() => phone.set({ position: null }));

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text);
const paths = () => sandbox.current.requests.map(({ path }) => path);
/**
 * A page counts as busy while it shows a progress bar.
 */
const busy = () => screen.queryByRole('progressbar') !== null;

/**
 * The keys are the labels of the fields. The spaces around the first name are there to show that
 * they are trimmed before sending.
 */
const golfer = {
  'First Name': ' Ann ',
  'Last Name': "O'Neil",
  Phone: '2175550199',
  'ENTER YOUR EMAIL': 'ann@club.com',
};

function fillSignUp(changes: Partial<typeof golfer> = {}) {
  // Every field is typed anew, so a wrong value from an earlier round is gone unless `changes`
  // brings it back.
  for (const [field, text] of Object.entries({ ...golfer, ...changes })) type(field, text);
}

test('a sign-up is checked field by field, and what is wrong is said', async () => {
  openScreen({ Signup }, createStore());
  // Where a row spoils two fields, the complaint is about the one that comes first on the page: a
  // short number together with an empty address brings up the number.
  const complaints = [
    [{ 'First Name': ' ', 'Last Name': '' }, 'Enter first name'],
    [{ 'Last Name': '  ' }, 'Enter last name'],
    [{ Phone: '1234567', 'ENTER YOUR EMAIL': '' }, 'Enter a valid phone number'],
    [{ 'ENTER YOUR EMAIL': 'ann@golfers.example' }, 'Please enter valid email!'],
  ] as const;
  for (const [changes, complaint] of complaints) {
    fillSignUp(changes);
    press('JOIN THE MOVEMENT');
    // Toasts pile up over the rounds, so only the latest is compared.
    await waitFor(() => expect(toasts().at(-1)).toBe(complaint));
  }
  // None of the four attempts may have reached the server.
  expect(paths()).toEqual([]);
});

test('a double press signs up once, and the next page gets what it needs', async () => {
  const page = openScreen({ Signup }, createStore());
  fillSignUp({ 'ENTER YOUR EMAIL': ' ann@club.com ' });
  fireEvent.press(screen.getByRole('checkbox'));
  press('JOIN THE MOVEMENT');
  // Pressed again while the first request is under way. The exact list of bodies below would show
  // a second one.
  press('JOIN THE MOVEMENT');
  await waitFor(() => expect(page.pages().at(-1)?.[0]).toBe('VerifyPhoneNumber'));
  expect(sandbox.current.requests.map(({ body }) => body)).toEqual([
    {
      first_name: 'Ann',
      last_name: "O'Neil",
      country_code: '+1',
      phone: '2175550199',
      want_newsletter: true,
      email: 'ann@club.com',
      deviceToken: 'sandbox-phone',
    },
  ]);
  // The id is made by the sandbox, so it is taken from there and not written into the test.
  const [signUp] = sandbox.current.world.signUps.values();
  // The request carried the bare digits, while the next page gets the number formatted for
  // display.
  const account = { _id: signUp?._id, countryCode: '+1', phone: '(217) 555-0199', email: 'ann@club.com' };
  expect(page.pages()).toEqual([['VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true }]]);
});

test.each([
  ['unauthorised', 'Your session has ended.'],
  ['broken', 'Something went wrong in the sandbox.'],
  ['refuse', 'The sandbox refuses this request.'],
  ['cut', 'Please connect with internet!'],
  ['html', 'Please connect with internet!'],
])('a sign-up that ends otherwise (%s) says so, keeps the fields and frees the button', async (situation, message) => {
  const page = openScreen({ Signup }, createStore());
  fillSignUp();
  sandbox.play(situation);
  press('JOIN THE MOVEMENT');
  await waitFor(() => expect(toasts()).toContain(message));
  // The button must be free as soon as the message is up, or the golfer couldn't try again.
  expect(busy()).toBe(false);
  sandbox.play('');
  // Nothing is typed in between, so this press succeeds only if the fields kept their text.
  press('JOIN THE MOVEMENT');
  await waitFor(() => expect(page.pages().at(-1)?.[0]).toBe('VerifyPhoneNumber'));
});

test.each([
  ['unauthorised', 'Your session has ended.'],
  ['cut', 'Please connect with internet!'],
])('a sign-in that fails (%s) shows why until the next try', async (situation, message) => {
  const page = openScreen({ Login }, createStore());
  type('Phone', '2175550102');
  sandbox.play(situation);
  press('SEND CODE');
  // Unlike the sign-up, this page writes the failure on itself, not only in a passing toast.
  await waitFor(() => expect(screen.getByText(message)).toBeTruthy());
  expect(busy()).toBe(false);
  sandbox.play('');
  press('SEND CODE');
  await waitFor(() => expect(page.pages().at(-1)?.[0]).toBe('VerifyPhoneNumber'));
  // Hidden elements are included, so the message has to be gone and not merely out of sight.
  expect(screen.queryByText(message, { includeHiddenElements: true })).toBeNull();
});

// The biometric button is matched by its beginning, since the rest of its name depends on the
// platform.
test.each(['SEND CODE', /^LOGIN WITH/])('a sign-in that the server refuses (%s) is told once', async (button) => {
  openScreen({ Login }, createStore());
  type('Phone', '2175550102');
  sandbox.play('refuse');
  press(button);
  // The whole list is compared, so a second toast with the same words would fail the test.
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  await waitFor(() => expect(busy()).toBe(false));
  // The refusal has been told by the toast and must not stand on the page as well.
  expect(screen.queryByText('The sandbox refuses this request.')).toBeNull();
});

test.each([
  ['signing in', { Login }],
  ['signing up', { Signup }],
  ['the way in for guests', { GuestLogin }],
])('on the page of %s, typing keeps a stored session from opening under the golfer', (_, page) => {
  const store = createStore();
  // The spy passes each action on to the real store, so the page works as usual while being
  // watched.
  const dispatched = jest.spyOn(store, 'dispatch');
  openScreen(page as { Login: typeof Login }, store);
  type('Phone', '217');
  expect(dispatched).toHaveBeenCalledWith(authActions.enterSignIn());
});

test('a code that an earlier page asked for, whose number is gone, leads nowhere', async () => {
  const store = createStore();
  const page = openScreen({ Login }, store);
  // Starts watching before the request is dispatched, so that a quick answer can't be missed.
  const sent = untilStatus(store, 'AuthReducer', 'Auth/loginSuccess');
  // Dispatched from outside the page, as if an earlier one had asked. The success has no request
  // of this page behind it, so the page has to stay where it is.
  act(() => void store.dispatch(authActions.loginRequest({ country_code: '+1', phone: '2175550102' })));
  await act(() => sent);
  expect(page.pages()).toEqual([['Login']]);
});

// The stored choice becomes `On` or `Off`, and the credential goes under a different key on each
// platform. Its value is the phone's own, so any text will do.
test.each([
  ['android' as const, 'true', { faceIdButton: 'On', androidFaceId: expect.any(String) }],
  ['ios' as const, 'false', { faceIdButton: 'Off', faceId: expect.any(String) }],
])('sign-in by biometrics on %s, with staying signed in set to %s, sends %j', async (os, staySigned, sent) => {
  phone.set({ os });
  // Stored before the page opens, so that the choice is there when the request is built.
  await LocalStorageService.setItem('STAY_SINED', staySigned);
  openScreen({ Login }, createStore());
  press(/^LOGIN WITH/);
  await waitFor(() => expect(sandbox.current.requests.map(({ body }) => body)).toEqual([sent]));
  // Waits for the sign-in to end, so that it doesn't run on into the next test.
  await waitFor(() => expect(busy()).toBe(false));
});

test.each([
  ['android' as const, ['OK']],
  ['ios' as const, ['Go to settings', 'CANCEL']],
])('without biometrics an alert says what to do on %s', async (os, buttons) => {
  phone.set({ os, biometrics: 'none' });
  openScreen({ Login }, createStore());
  press(/^LOGIN WITH/);
  await waitFor(() => expect(phone.alerts).toHaveLength(1));
  // Only the iOS alert offers a way to the settings; on Android it can just be closed.
  expect(phone.alerts[0]?.buttons.map(({ text }) => text)).toEqual(buttons);
  expect(paths()).toEqual([]);
});

test('a code that was right is not sent again while only the profile fails to come', async () => {
  const { world } = sandbox.current;
  const { _id } = world.regular.profile;
  // Puts a code for this account into the sandbox, to be read back from the end of the printed
  // message.
  world.codes.send(_id, '');
  const store = createStore();
  openScreen({ VerifyPhoneNumber }, store, { _id, countryCode: '+1', isSignup: false });
  fireEvent.changeText(screen.getByLabelText('Enter code here to verify'), sandbox.printed.at(-1)?.slice(-6));
  // Only the request for the profile fails, so the code itself is accepted and used up.
  sandbox.play('broken@user-details');
  // This status comes after the code was accepted, and watching for it has to begin before the
  // press.
  const letIn = untilStatus(store, 'AuthReducer', 'Auth/setFirstTimeBiometric');
  press('VERIFY');
  await act(() => letIn);
  // The session is still opening, so the page waits although the verification is over.
  expect(busy()).toBe(true);
  // Ends the waiting by hand and leaves the profile missing, which is the state that the second
  // press has to deal with.
  act(() => void store.dispatch(authActions.setLoading()));
  expect(busy()).toBe(false);
  sandbox.play('');
  // The same button now fetches the profile again, with the code still in the field.
  press('VERIFY');
  await waitFor(() => expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({ _id }));
  // One verification over both presses: a second one would send a used code.
  expect(paths().filter((path) => path.endsWith('verify-otp'))).toHaveLength(1);
});

test('an account without an e-mail address gets one before its code', async () => {
  // The number comes from the page before as plain digits and is passed on unchanged, whereas the
  // typed address is trimmed.
  const page = openScreen({ EmailRegister }, createStore(), { country_code: '+1', phone: '2175550198' });
  type('Enter Your Email', ' ann@club.com ');
  press('CONTINUE');
  await waitFor(() => expect(page.pages().at(-1)?.[0]).toBe('VerifyPhoneNumber'));
  expect(page.pages()).toMatchObject([['VerifyPhoneNumber', { phone: '2175550198', email: 'ann@club.com' }]]);
});

test('a guest signs in with the id as it was pasted', async () => {
  const { guest } = sandbox.current.world;
  const store = createStore();
  openScreen({ GuestLogin }, store);
  type('Phone', guest.profile.phone ?? '');
  // Small letters and spaces around the id must not keep the guest out.
  type('GUEST ID', ` ${guest.guestId?.toLowerCase()} `);
  press('CONTINUE');
  await waitFor(() => expect(store.getState().ProfileReducer.profileDetails?.data?._id).toBe(guest.profile._id));
});
