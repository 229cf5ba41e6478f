import { useEffect } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { decrypte, encrypte } from '@/core/cipher';
import { LocalStorageService } from '@/core/LocalStorageService';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import { appState } from '@/native/appState';
import { biometrics } from '@/native/biometrics';
import { deviceId } from '@/native/deviceId';
import { platform } from '@/native/platform';
import { useAppSelector } from '@/store/hooks';

/** Holds the credential in profiles and requests. */
export const credentialField = () => (platform.os === 'ios' ? 'faceId' : 'androidFaceId');

const isAvailable = () => biometrics.isAvailable().catch(() => false);

export async function checkBiometricAvailable(callback: (available: boolean) => void): Promise<void> {
  callback(await isAvailable());
}

/** Has the golfer prove who it is, and hands over the credential with which this phone signs in by itself. */
export async function verifyBiometric(
  onSuccess: (credential: string) => void,
  onError: (message: string) => void,
): Promise<void> {
  if (!(await isAvailable())) {
    onError('biometric not avaiable!');
    return;
  }
  const credential = await provenCredential().catch(() => null);
  if (credential) onSuccess(credential);
  else onError('biometric detection failed!');
}

async function provenCredential(): Promise<string | null> {
  if (!(await biometrics.verify(translate('add face id to account')))) return null;
  const id = await deviceId();
  // Under an empty passphrase anybody could make it.
  return id && AppConfig.CRYPTSECRETKEY ? encrypte(id, AppConfig.CRYPTSECRETKEY) : null;
}

const here = createValues(() => ({
  /** This phone's id, "" while it knows neither a face nor a finger; null until it has been asked. */
  phone: null as string | null,
  /** Who set it up on this phone last; "" where that isn't known, as after an installation. */
  golfer: '',
}));

/**
 * Whether the golfer can sign in on this phone by face or fingerprint: the profile may hold another phone's credential.
 * Undefined until both are known.
 */
export function useBiometricSignIn(): boolean | undefined {
  const phone = useValue(here, 'phone');
  const owner = useValue(here, 'golfer');
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const golfer = profile?._id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what rests on the phone changes with the golfer.
  useEffect(() => {
    lookAtPhone();
    // The golfer may have been in the phone's settings.
    return appState.onChange((state) => {
      if (state === 'active') lookAtPhone();
    });
  }, [golfer]);

  const credential = profile?.[credentialField()];
  if (!credential) return credential === undefined ? undefined : false;
  if (phone === null) return undefined;
  return phone !== '' && phone === phoneOf(credential) && (owner === '' || owner === golfer);
}

async function lookAtPhone(): Promise<void> {
  const [canTell, id, golfer] = await Promise.all([
    isAvailable(),
    deviceId().catch(() => ''),
    LocalStorageService.getItem(AppConfig.BIOMETRIC_GOLFER).catch(() => undefined),
  ]);
  here.set('phone', canTell ? id : '');
  here.set('golfer', golfer ?? '');
}

/** The id of the phone on which a credential was made. */
function phoneOf(credential: string): string | null {
  try {
    return decrypte(credential, AppConfig.CRYPTSECRETKEY);
  } catch {
    return null;
  }
}

/** From now on this phone signs in this golfer, and none who set it up before. */
export function keepBiometricGolfer(golfer: string): void {
  here.set('golfer', golfer);
  LocalStorageService.setItem(AppConfig.BIOMETRIC_GOLFER, golfer).catch(() => undefined);
}
