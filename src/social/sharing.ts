import * as AlertMessage from '@/core/AlertMessage';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { sharing } from '@/native/sharing';
import { appStore } from '@/store/appStore';

const INVITATION = 'Lets Play Golf Together';
const COPIED = 'Round link copied.';
/** Android doesn't tell what became of a text: what it says of the clipboard itself comes first. In milliseconds. */
const PAUSE = 3000;

const storageReason = {
  title: 'Storage permission required to download the QR Code',
  message: 'App needs access to storage to save QR code.',
};

/** The server's words of invitation; a code takes the place of "[[code]]" in them. */
function invitationText(): string {
  const text = appStore().getState().ProfileReducer.profileDetails?.data?.settings?.share_text;
  return typeof text === 'string' ? text : '';
}

async function share(message: string, title: string) {
  try {
    return await sharing.shareText(message, title);
  } catch (error) {
    AlertMessage.showErrorAlert((error as Error).message);
    return 'dismissed';
  }
}

/** Invites others to the round with this code, or somebody by name to the app. */
export async function shareApp(code: string): Promise<void> {
  // As a function: "$&" in a name means nothing.
  const outcome = await share(
    invitationText().replace('[[code]]', () => code),
    INVITATION,
  );
  if (outcome === 'copied') showErrorAlert(COPIED);
  else if (outcome === 'shared' && platform.os === 'android') setTimeout(() => showErrorAlert(COPIED), PAUSE);
}

/** The invitation without a code. */
export async function shareRound(_round?: unknown): Promise<void> {
  await share(invitationText(), INVITATION);
}

export async function shareWithApp(message: string): Promise<void> {
  await share(message, 'Corvane Game');
}

/** Shares the QR code of a leaderboard. */
export async function shareImage(_leaderboard: unknown, picture: string): Promise<void> {
  await withStorage(() => sharing.sharePicture(picture, 'Scan the QR code to join in leaderboard'));
}

/** Keeps the QR code of a leaderboard on the phone. */
export async function downloadImage(picture: string): Promise<void> {
  await withStorage(async () => {
    await sharing.savePicture(picture, platform.os === 'ios' ? 'QR - Code' : `QR_Code_${Date.now()}`);
    // An iPhone says so itself.
    if (platform.os === 'android') showErrorAlert('Download Complete');
  });
}

async function withStorage(act: () => Promise<void>): Promise<void> {
  try {
    if (await sharing.maySave(storageReason)) await act();
    else showErrorAlert(storageReason.message);
  } catch {
    showErrorAlert(translate('Something went wrong'));
  }
}
