import type { ComponentType, ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Photo } from '../photos/types';

/** A picture that the golfer's keyboard put in, such as a sticker or a GIF, or that was pasted. */
export type InsertedPicture = Photo & {
  /** As "image/gif". */
  type: string;
};

/**
 * Stands around one text field and hears of the pictures inserted there, which the field itself can't take:
 * `<KeyboardPictures onPicture={send}><TextInput … /></KeyboardPictures>`.
 */
type KeyboardPicturesProps = {
  children: ReactElement;
  onPicture(picture: InsertedPicture): void;
  style?: StyleProp<ViewStyle>;
};

export type KeyboardPicturesView = ComponentType<KeyboardPicturesProps>;
