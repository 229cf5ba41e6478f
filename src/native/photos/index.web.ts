/*
 * Gets photos from a file chooser, or from the sandbox phone where there is no document. A chosen
 * picture is cut on a canvas before it is answered. Keeping one turns its bytes into a data URL
 * that serves as its name, so nothing is stored here and whoever holds the name holds the photo.
 */
import { phone } from '@sandbox/phone';
import { middlePart, type PhotoAnswer, type PhotoSize, type Photos } from './types';

/** In a browser the golfer chooses a file for both; elsewhere the phone's own photo answers. */
export const photos: Photos = {
  async take(size) {
    if (phone.cameraPermission === 'refused') return 'refused';
    return answer(size);
  },
  choose: answer,
  // The name is the photo itself.
  async keep({ file }) {
    // One character for each byte, with codes 0 to 255, because btoa throws on anything higher.
    const bytes = new Uint8Array(await file.arrayBuffer());
    return `data:${file.type};base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`;
  },
  kept(name) {
    // A name of another form leaves content undefined and gives null, while an empty photo still
    // matches with an empty string.
    const [, type, content] = /^data:(.*);base64,(.*)$/.exec(name) ?? [];
    if (content === undefined) return null;
    const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
    return { uri: name, file: new Blob([bytes], { type }) };
  },
  drop: () => undefined,
};

async function answer(size: PhotoSize): Promise<PhotoAnswer> {
  if (typeof document === 'undefined')
    return phone.photo ? { uri: 'file:///photo.jpg', file: phone.photo } : 'cancelled';
  const chosen = await chooseFile();
  if (!chosen) return 'cancelled';
  const file = await cut(chosen, size);
  return { uri: URL.createObjectURL(file), file };
}

function chooseFile(): Promise<File | undefined> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.onchange = () => resolve(input.files?.[0]);
    // Without this, closing the chooser would leave take and choose waiting for ever.
    input.oncancel = () => resolve(undefined);
    input.click();
  });
}

async function cut(file: File, size: PhotoSize): Promise<File> {
  const picture = await createImageBitmap(file);
  const { originX, originY, width, height } = middlePart(picture, size);
  const canvas = document.createElement('canvas');
  // Shrinks but never enlarges. For 300 x 300, a picture of 4000 x 3000 gives its middle 3000 x
  // 3000 from x 500, drawn at 300 x 300.
  canvas.width = Math.min(width, size.width);
  canvas.height = Math.min(height, size.height);
  canvas.getContext('2d')?.drawImage(picture, originX, originY, width, height, 0, 0, canvas.width, canvas.height);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8));
  return new File([blob ?? file], file.name, { type: 'image/jpeg' });
}
