/*
 * Checks the credential by which a phone signs a golfer in: what `verifyBiometric` hands over, and
 * when `useBiometricSignIn` accepts the one in a profile. The second half makes a credential on
 * the sandbox phone, stores it in the profile, applies a change, and only then restarts the app
 * and renders the hook. That order matters because the hook looks at the phone and the storage
 * when it mounts, and again when the app becomes active.
 */
import { phone } from '@sandbox/phone';
import type { Situation } from '@sandbox/phone/situations';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppConfig } from '@/core/AppConfig';
import { decrypte } from '@/core/cipher';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { keepBiometricGolfer, useBiometricSignIn, verifyBiometric } from '@/device/phone/biometricSignIn';

const sandbox = sandboxForTests();

/** The credential that this phone makes, or why it makes none. */
async function verify(...names: Situation[]): Promise<string> {
  phone.restart(...names);
  let told = '';
  const hear = (text: string) => {
    told = text;
  };
  // One listener serves both callbacks, of which `verifyBiometric` calls just one, so the answer
  // is either a credential or a message.
  await verifyBiometric(hear, hear);
  return told;
}

test('a phone makes a credential that only it has, written anew each time', async () => {
  const [first, second] = [await verify(), await verify('iphone')];
  // The same id encrypts to another text each time, so credentials can't be compared as they are;
  // both have to be decrypted first, as the hook does too.
  expect(first).not.toBe(second);
  expect(decrypte(first, AppConfig.CRYPTSECRETKEY)).toBe(decrypte(second, AppConfig.CRYPTSECRETKEY));
});

test.each([
  ['no-biometrics', 'biometric not avaiable!'],
  ['fails-biometrics', 'biometric detection failed!'],
] as const)('%s: %s', async (situation, message) => {
  expect(await verify(situation)).toBe(message);
});

describe('a golfer whose profile holds a credential', () => {
  /** Starts the app anew with the golfer whose credential was made on this phone. */
  async function start() {
    const { regular } = sandbox.current.world;
    regular.profile.androidFaceId = await verify();
    return async (changes: () => unknown) => {
      await changes();
      run.restart();
      const { store } = await signedInStore(sandbox);
      const { result } = renderHook(useBiometricSignIn, {
        wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
      });
      // Until the phone has answered, the hook gives undefined, which must not pass for a refusal.
      await waitFor(() => expect(result.current).toBeDefined());
      return result;
    };
  }
  const keep = (golfer: string) => LocalStorageService.setItem(AppConfig.BIOMETRIC_GOLFER, golfer);

  test.each([
    ['of this phone', true, () => undefined],
    ['that they set up here last', true, () => keep(sandbox.current.world.regular.profile._id)],
    ['of another phone, or of this one before a new installation', false, () => phone.set({ id: 'another' })],
    ['of this phone, where another golfer set it up later', false, () => keep('another')],
    ['of this phone, which has forgotten all fingers', false, () => phone.set({ biometrics: 'none' })],
    [
      'that nobody can read',
      false,
      () => {
        sandbox.current.world.regular.profile.androidFaceId = 'U2FsdGVkX1';
      },
    ],
  ])('%s can sign in by it here: %s', async (_, expected, changes) => {
    const startWith = await start();
    expect((await startWith(changes)).current).toBe(expected);
  });

  test('finds it working again after a visit to the phone’s settings, and once it was set up anew', async () => {
    const startWith = await start();
    const result = await startWith(() => phone.set({ biometrics: 'none' }));
    phone.goAway();
    phone.set({ biometrics: 'fingerprint' });
    // Coming back makes the hook look at the phone again; the change of biometrics alone tells it
    // nothing.
    await act(async () => phone.comeBack());
    expect(result.current).toBe(true);
    // This sets the shared value at once, so the hook answers anew without another look at the
    // storage.
    act(() => keepBiometricGolfer('another'));
    expect(result.current).toBe(false);
    act(() => keepBiometricGolfer(sandbox.current.world.regular.profile._id));
    expect(result.current).toBe(true);
  });
});
