/*
 * Opens the biometric screen on a sandbox phone with a signed-in golfer and follows where it
 * leads: on to another page after skipping or enabling, or nowhere when opened with `isBack`,
 * where its button changes between enabling and removing. Outcomes are read from visited pages,
 * toasts, alerts and the golfer's profile on the sandbox server. The phone's kind, id and
 * biometric answers are set through `phone`, before the press that depends on them.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { switchLanguage } from '@/i18n/Localization';
import { BiometricSetup } from '@/screens/account/BiometricSetup';
import { openScreen } from '@/screens/screenForTests';
import { authActions } from '@/store/auth/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
const SAVED = 'Your profile has been updated.';
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// Without `firstTime` the next page is Summary, even with `show_connect_btn` on. For a first-timer
// that flag chooses between ConnectDevice and Register, and `fromEdit` leads to Summary where
// Register would come otherwise.
test.each([
  ['signed in', false, true, false, 'Summary'],
  ['signed up and may connect a device', true, true, false, 'ConnectDevice'],
  ['signed up', true, false, false, 'Register'],
  ['signed up and comes from home', true, false, true, 'Summary'],
])('a golfer who %s and skips goes on (%s, %s, %s) to %s', async (_, firstTime, show_connect_btn, fromEdit, next) => {
  const { store } = await signedInStore(sandbox);
  const answer = store.getState().ProfileReducer.profileDetails;
  store.dispatch(authActions.setFirstTime(firstTime));
  store.dispatch(profileActions.setFromEdit(fromEdit));
  // Only `show_connect_btn` is replaced; the spreads keep the rest of the answer, so the screen
  // still finds a whole profile.
  store.dispatch(profileActions.profiledetailsSuccess({ ...answer, data: { ...answer?.data, show_connect_btn } }));
  const page = openScreen({ BiometricSetup }, store);
  press('SKIP');
  await waitFor(() => expect(page.pages()).toEqual([[next]]));
  // Skipping leaves this mark in the local storage besides changing the page.
  expect(await LocalStorageService.getItem('BIOMETRIC_VERIFY')).toBe('Yes');
});

test("it speaks the profile's language, whatever the phone's is", async () => {
  // Set before signing in, so that the profile arrives with it.
  sandbox.current.world.regular.profile.language = 'ko-US';
  const { store } = await signedInStore(sandbox);
  openScreen({ BiometricSetup }, store);
  await screen.findByRole('button', { name: '건너뛰기' });
  // The language isn't tied to the rendered screen, so it is set back for the tests below, which
  // look for English names.
  await act(() => switchLanguage('enUS'));
});

test('opened from home, it turns face sign-in on and off and stays', async () => {
  phone.restart('iphone');
  const { store } = await signedInStore(sandbox);
  const { profile } = sandbox.current.world.regular;
  const page = openScreen({ BiometricSetup }, store, { isBack: true });
  expect(screen.queryByText('SKIP')).toBeNull();

  // A failed check must leave the button in place, so that the second press can succeed.
  phone.set({ passesBiometrics: false });
  press('ENABLE');
  await waitFor(() => expect(toasts()).toEqual(['biometric detection failed!']));
  phone.set({ passesBiometrics: true });
  press('ENABLE');
  await screen.findByText('REMOVE BIOMETRIC');
  // The credential goes only to the field of this system, and just its beginning is compared.
  expect(profile).toMatchObject({ faceId: expect.stringMatching(/^U2FsdGVkX1/), androidFaceId: '' });
  press('REMOVE BIOMETRIC');
  await screen.findByText('ENABLE');
  // The list still holds nothing but the opening entry: with `isBack`, neither enabling nor
  // removing leads elsewhere.
  expect([profile.faceId, page.pages()]).toEqual(['', [['BiometricSetup', { isBack: true }]]]);
  await waitFor(() => expect(toasts()).toContain(SAVED));
});

test('a golfer whose credential is another phone’s sets it up on this one, until the next golfer does', async () => {
  const { regular, newcomer } = sandbox.current.world;
  // Passes only if the screen offers ENABLE at first and the removal afterwards. Unmounting keeps
  // this golfer's buttons out of the next round's queries.
  const setUp = async (golfer: typeof regular) => {
    const { store } = await signedInStore(sandbox, golfer);
    openScreen({ BiometricSetup }, store, { isBack: true });
    await act(async () => press('ENABLE'));
    await screen.findByText('REMOVE BIOMETRIC');
    screen.unmount();
  };
  await setUp(regular);
  // The new id makes this another phone, while the profile on the server keeps the credential from
  // the first round.
  phone.set({ id: 'new phone' });
  run.restart();
  // The order matters: the first golfer sets up the new phone, the newcomer takes it over, and the
  // first must then be offered ENABLE once more.
  await setUp(regular);
  await setUp(newcomer);
  await setUp(regular);
});

test.each([
  ['iphone' as const, ['Go to settings', 'Cancel']],
  ['android' as const, ['Ok']],
])('without biometrics an %s offers %j', async (name, buttons) => {
  // The phone starts anew without biometrics before the screen opens, so that the press finds
  // none.
  phone.restart(name, 'no-biometrics');
  const { store } = await signedInStore(sandbox);
  openScreen({ BiometricSetup }, store);
  press('ENABLE');
  await waitFor(() => expect(phone.alerts).toHaveLength(1));
  expect(phone.alerts[0]?.buttons.map(({ text }) => text)).toEqual(buttons);
});

test('a server that fails says why, and the button works again', async () => {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ BiometricSetup }, store);
  // Broken only after signing in, which needs a server that answers.
  sandbox.play('broken');
  press('ENABLE');
  await waitFor(() =>
    expect(phone.alerts).toMatchObject([{ title: 'Failed', message: expect.stringContaining('wrong') }]),
  );
  // The alert is closed and the server works again before the second press, which then has to go
  // the whole way to Summary.
  act(() => phone.answerAlert('OK'));
  sandbox.play('');
  press('ENABLE');
  await waitFor(() => expect(page.pages()).toEqual([['Summary']]));
  await waitFor(() => expect(toasts()).toContain(SAVED));
});
