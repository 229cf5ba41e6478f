import { Directory, File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { platform } from '@/native/platform';
import { askInTurn } from '../permissions';
import { middlePart, type Photo, type PhotoAnswer, type PhotoSize, type Photos } from './types';

export const photos: Photos = {
  async take(size) {
    if (!(await askInTurn(requestCameraPermissionsAsync)).granted) return 'refused';
    return answer(await launchCameraAsync(options(size)), size);
  },
  // The system's own chooser hands over the photo alone, which needs no permission.
  choose: async (size) => answer(await launchImageLibraryAsync(options(size)), size),
  async keep({ uri }) {
    const photo = new File(uri);
    try {
      const folder = new Directory(Paths.document, FOLDER);
      folder.create({ intermediates: true, idempotent: true });
      const copy = new File(folder, `${Date.now()}-${Math.random()}${photo.extension}`);
      await photo.copy(copy);
      return copy.name;
    } catch {
      // Where the phone is full, the photo lasts as long as the system leaves it alone.
      return uri;
    }
  },
  kept(name) {
    const file = fileOf(name);
    return file.exists ? { uri: file.uri, file } : null;
  },
  drop(name) {
    const file = fileOf(name);
    if (file.exists) file.delete();
  },
};

/** In the app's documents, whose own place changes when an iPhone updates the app. */
const FOLDER = 'photos';
const fileOf = (name: string) => (name.includes('/') ? new File(name) : new File(Paths.document, FOLDER, name));

function options({ width, height }: PhotoSize): ImagePickerOptions {
  return { mediaTypes: ['images'], allowsEditing: true, aspect: [width, height] };
}

function answer({ assets }: ImagePickerResult, size: PhotoSize): Promise<PhotoAnswer> | 'cancelled' {
  return assets?.[0] ? cut(assets[0], size) : 'cancelled';
}

/** An iPhone has the golfer choose a square, whatever the proportions asked for; and photos come in any size. */
async function cut(picture: ImagePickerAsset, size: PhotoSize): Promise<Photo> {
  const part = middlePart(picture, size);
  const context = ImageManipulator.manipulate(picture.uri).crop(part);
  if (part.width > size.width) context.resize(size);
  const image = await context.renderAsync();
  const { uri } = await image.saveAsync({ format: SaveFormat.JPEG, compress: platform.os === 'ios' ? 0.8 : 1 });
  return { uri, file: new File(uri) };
}
