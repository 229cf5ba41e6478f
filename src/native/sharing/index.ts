/*
 * Shares texts and pictures through the system's sheet and saves pictures. A picture first becomes
 * a file in the cache, by `pictureFile`, because both the sheet and the photo library take a
 * file's address. Saving on an iPhone goes through the same sheet as sharing.
 */
import { File, Paths } from 'expo-file-system';
import { Asset } from 'expo-media-library';
import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { platform } from '@/native/platform';
import { askAndroid } from '../permissions';
import { OPEN_STORAGE, readDataUri, type Sharing } from './types';

const COPIED = 'com.apple.UIKit.activity.CopyToPasteboard';

export const sharing: Sharing = {
  async shareText(message, title) {
    // The title goes in twice because Android shows `dialogTitle` and an iPhone uses `subject`,
    // for example for an e-mail.
    const { action, activityType } = await Share.share({ message, title }, { dialogTitle: title, subject: title });
    if (action === Share.dismissedAction) return 'dismissed';
    return activityType === COPIED ? 'copied' : 'shared';
  },
  async sharePicture(picture, title) {
    // With one fixed name, a shared picture replaces the last one of its type in the cache instead
    // of piling up.
    await share(await pictureFile(picture, 'picture'), title);
  },
  async savePicture(picture, name) {
    const file = await pictureFile(picture, name);
    if (platform.os === 'ios') await share(file, name);
    else await Asset.create(file.uri);
  },
  async maySave(reason) {
    // Android 32 leads to a question, 33 doesn't; an iPhone passes without a look at its version.
    const isOpen = platform.os === 'ios' || Number(platform.version) >= OPEN_STORAGE;
    return isOpen || askAndroid('android.permission.WRITE_EXTERNAL_STORAGE', reason);
  },
};

const share = ({ uri }: File, dialogTitle: string) =>
  shareAsync(uri, { mimeType: 'image/*', UTI: 'public.image', dialogTitle });

/** Other apps take pictures as files. */
async function pictureFile(picture: string, name: string): Promise<File> {
  const data = readDataUri(picture);
  // Anything but a data URI counts as a web address. `idempotent` lets the download overwrite a
  // file of the same name, which would otherwise make it fail.
  if (!data) return File.downloadFileAsync(picture, new File(Paths.cache, `${name}.png`), { idempotent: true });
  // "image/jpeg" gives the ending "jpeg".
  const file = new File(Paths.cache, `${name}.${data.type.split('/')[1]}`);
  file.write(data.content, { encoding: 'base64' });
  return file;
}
