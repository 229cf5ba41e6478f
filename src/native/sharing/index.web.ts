/*
 * Simulates the share sheet and the saving of pictures. `openSheet` notes what was shared and
 * shows an alert whose buttons settle its promise. Saving on the simulated Android adds to the
 * phone's pictures instead and, in a browser, also downloads the file.
 */
import { phone } from '@sandbox/phone';
import { OPEN_STORAGE, readDataUri, type Sharing } from './types';

/** The share sheet shows as an alert, which tests answer like any other: `phone.answerAlert('Copy')`. */
export const sharing: Sharing = {
  async shareText(message, title) {
    const answer = openSheet({ title, message });
    // Only an iPhone waits for the golfer's choice; on Android the sheet stays open while the
    // caller already has its answer.
    return phone.os === 'ios' ? answer : 'shared';
  },
  async sharePicture(picture, title) {
    // Not awaited, so this resolves as soon as the sheet is open, whatever the golfer then
    // presses.
    openSheet({ title, message: '', picture });
  },
  async savePicture(picture, name) {
    if (phone.os === 'ios') {
      openSheet({ title: name, message: '', picture });
      return;
    }
    phone.set({ savedPictures: [...phone.savedPictures, { name, picture }] });
    // Without a DOM there is nothing to download with; the picture is already noted in the state.
    if (typeof document === 'undefined') return;
    const download = document.createElement('a');
    download.href = picture;
    // A web address has no readable type, so its file ends in "png".
    download.download = `${name}.${readDataUri(picture)?.type.split('/')[1] ?? 'png'}`;
    download.click();
  },
  async maySave() {
    if (phone.os === 'ios' || Number(phone.version) >= OPEN_STORAGE) return true;
    // Asking grants the permission at once; a permission that was already refused stays refused.
    if (phone.storagePermission === 'unasked') phone.set({ storagePermission: 'granted' });
    return phone.storagePermission === 'granted';
  },
};

type Shared = (typeof phone.shared)[number];
type Answer = Awaited<ReturnType<Sharing['shareText']>>;

function openSheet(shared: Shared): Promise<Answer> {
  phone.set({ shared: [...phone.shared, shared] });
  return new Promise((resolve) => {
    const buttons = [
      { text: 'Cancel', style: 'cancel' as const, onPress: () => resolve('dismissed') },
      {
        text: 'Copy',
        onPress() {
          // A picture comes with an empty message, so "Copy" leaves the clipboard as it was but
          // still answers "copied".
          if (shared.message) phone.set({ clipboard: shared.message });
          resolve('copied');
        },
      },
      { text: 'Send', onPress: () => resolve('shared') },
    ];
    // The promise stays open until one of the buttons is pressed.
    phone.set({ alerts: [...phone.alerts, { ...shared, buttons }] });
  });
}
