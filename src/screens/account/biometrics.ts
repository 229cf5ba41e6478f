import { showErrorAlert } from '@/core/ToastMessage';
import { deviceOperations } from '@/device';
import { links } from '@/native/links';
import { platform } from '@/native/platform';
import { systemAlert } from '@/native/systemAlert';
import { Icons } from '@/ui';

/** How golfers prove on this phone who they are. */
export function biometricMethod() {
  return platform.os === 'ios'
    ? { name: 'Face ID', picture: Icons.faceId }
    : { name: 'Fingerprint Biometric', picture: Icons.fingerprint };
}

/** What golfers are told on a phone that knows neither their face nor their finger. */
type UnknownTexts = { message: string; settings: string; cancel: string; ok: string };

/** Has the golfer prove who it is and hands over the phone's credential, or says why that can't be. */
export function useBiometricProof(unknown: UnknownTexts) {
  function tellThatUnknown() {
    const ways = [{ text: unknown.settings, onPress: links.openSettings }, { text: unknown.cancel }];
    systemAlert.show('', unknown.message, platform.os === 'ios' ? ways : [{ text: unknown.ok }]);
  }

  return async (onProven: (credential: string) => void) => {
    let available = false;
    await deviceOperations.checkBiometricAvailable((answer) => {
      available = answer;
    });
    if (available) await deviceOperations.verifyBiometric(onProven, (message) => showErrorAlert(message, true));
    else tellThatUnknown();
  };
}
