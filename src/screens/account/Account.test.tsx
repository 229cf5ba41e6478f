/*
 * Tests the account screen and the functions behind its form against a sandbox server whose data
 * the tests change directly. The tables check complaints and the need for a code without
 * rendering; the other tests open the screen with a signed-in store, press its buttons and read
 * the outcome from fields, toasts, alerts, visited pages and the requests that arrived.
 * `sandbox.play` changes how the server behaves in the middle of a test, so it must be set back
 * before a press that should succeed.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Account } from '@/screens/account/Account';
import { type AccountForm, accountUpdate, changesNumber, complaintAbout, formOf } from '@/screens/account/accountForm';
import { openScreen } from '@/screens/screenForTests';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();

const field = (name: string) => screen.getByLabelText(name);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const sentTo = (path: string) => sandbox.current.requests.filter((request) => request.path === `/api/user/${path}`);

/**
 * In the last case below this address is left as it was, and the changed name alone must bring no
 * complaint.
 */
const saved = formOf({ first_name: 'Miles', last_name: 'Okafor', email: 'miles@golf.museum', phone: '2175550102' });

test.each([
  ['a name of blanks', { first_name: ' ' }, 'enter first name'],
  ['no last name', { last_name: '' }, 'enter last name'],
  ['no number', { phone: '', email: '' }, 'enter phone number'],
  ['an address taken away', { email: ' ' }, "Email id can't be empty!"],
  ['half an address', { email: 'miles@golf' }, 'please enter valid email'],
  ['half a number', { phone: '(217) 555' }, 'enter a valid phone number'],
  ['an address that only the server accepts, unchanged', { last_name: "O'Neil" }, undefined],
])('%s: %j gives %j', (_, change, complaint) => {
  // With number and address both empty, the complaint is about the number, so that one is judged
  // first.
  expect(complaintAbout({ ...saved, ...change }, saved)).toBe(complaint);
});

test.each([
  ['name', { first_name: 'Mo' }, false],
  ['number', { phone: '(217) 555-0199' }, true],
  ['country code', { country_code: '+44' }, true],
])('a new %s asks for a code: %j %s', (_, change: Partial<AccountForm>, asks) => {
  const withoutEmail = { ...saved, email: '' };
  expect(changesNumber({ ...withoutEmail, ...change }, withoutEmail)).toBe(asks);
  // Without a saved address, the update has to leave `email` out altogether instead of sending an
  // empty one.
  expect(accountUpdate(withoutEmail)).not.toHaveProperty('email');
});

test('a saved account is told to marketing; what is being typed outlasts a reload, not a change made elsewhere', async () => {
  const { store } = await signedInStore(sandbox);
  const { regular } = sandbox.current.world;
  const reload = async () => {
    // The wait is set up before the request goes out, so that a quick success can't be missed.
    const arrived = untilStatus(store, 'ProfileReducer', 'Profile/profiledetailsSuccess');
    act(() => void store.dispatch(profileActions.profiledetailsRequest()));
    await act(() => arrived);
  };
  openScreen({ Account }, store);
  fireEvent.changeText(field('First Name'), "D'Arcy ");
  // The handicap isn't part of the form: the reload brings a new profile with equal form values,
  // and the typed text stays.
  regular.profile.handicap = 3;
  await reload();
  expect(field('First Name').props.value).toBe("D'Arcy ");

  press('UPDATE');
  await waitFor(() => expect(phone.marketingProfile?.firstName).toBe("D'Arcy"));
  expect(phone.marketingProfile).toMatchObject({ phone: '+12175550102', email: 'miles@golfers.example.com' });
  // The blank typed after the name is gone here too, because the field is filled anew from the
  // saved account.
  expect(field('First Name').props.value).toBe("D'Arcy");
  await waitFor(() => expect(toasts()).toEqual(['Your account has been updated.']));

  fireEvent.changeText(field('First Name'), 'Dar');
  // The last name is part of the form, so this reload fills all fields anew and the unsaved `Dar`
  // is lost.
  regular.profile.last_name = 'Smith';
  await reload();
  expect([field('First Name').props.value, field('Last Name').props.value]).toEqual(["D'Arcy", 'Smith']);
});

test('a new number goes on to its code; a lost connection keeps it, and the button works again', async () => {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Account }, store);
  fireEvent.changeText(field('Phone no.'), '2175550199');
  sandbox.play('cut');
  press('UPDATE');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  // A press on a disabled button does nothing, so the test waits before it tries again.
  await waitFor(() => expect(screen.getByRole('button', { name: 'UPDATE' })).toBeEnabled());
  sandbox.play('');
  press('UPDATE');
  await waitFor(() =>
    expect(page.pages()).toEqual([['PhoneNumberChangeVerify', { countryCode: '+1', phone: '2175550199' }]]),
  );
  // A changed number goes by its own request; the ordinary update must not have been sent beside
  // it.
  expect(sentTo('update-profile')).toEqual([]);
});

test('an account is deleted only after a yes', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ Account }, store);
  press('DELETE');
  expect(phone.alerts).toMatchObject([{ title: 'ARE YOU SURE', message: 'You want to delete your account?' }]);
  await act(async () => phone.answerAlert('NO'));
  expect(sentTo('delete')).toEqual([]);
  press('DELETE');
  act(() => phone.answerAlert('YES'));
  // The null token shows that the deletion went through and ended the session.
  await waitFor(() => expect(store.getState().AuthReducer.getTokenResponse).toBeNull());
});
