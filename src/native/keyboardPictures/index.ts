/*
 * Wraps a text input and reports each picture pasted into it; other pasted content is ignored.
 */
import { File } from 'expo-file-system';
import { TextInputWrapper } from 'expo-paste-input';
import { createElement } from 'react';
import type { InsertedPicture, KeyboardPicturesView } from './types';

export const KeyboardPictures: KeyboardPicturesView = ({ onPicture, ...view }) =>
  createElement(TextInputWrapper, {
    ...view,
    // Set after the spread, so this handler wins over one passed in.
    onPaste(inserted) {
      if (inserted.type === 'images') for (const uri of inserted.uris) onPicture(pictureAt(uri));
    },
  });

function pictureAt(uri: string): InsertedPicture {
  // "a.JPG" gives image/jpeg; an address without an ending counts as png.
  const ending = /\.(\w+)$/.exec(uri)?.[1]?.toLowerCase() ?? 'png';
  return { uri, type: `image/${ending === 'jpg' ? 'jpeg' : ending}`, file: new File(uri) };
}
