/*
 * Wraps its children in a View and turns image files, pasted there or put in through `phone`, into
 * `onPicture` calls. Both routes run through `take`, and the effect that joins them lasts from
 * mount to unmount.
 */
import { phone } from '@sandbox/phone';
import { createElement, useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { KeyboardPicturesView } from './types';

/** In a browser a pasted picture stands for one from the keyboard; elsewhere `phone.insertPicture` puts it in. */
export const KeyboardPictures: KeyboardPicturesView = ({ onPicture, ...view }) => {
  const place = useRef<View>(null);
  const latest = useRef(onPicture);
  // The effect runs only on mount, so it reads the callback through this ref; used directly, the
  // first render's `onPicture` would be called for good.
  latest.current = onPicture;

  useEffect(() => {
    const take = (file: Blob) => {
      const uri = typeof document === 'undefined' ? 'file:///inserted' : URL.createObjectURL(file);
      latest.current({ uri, type: file.type, file });
    };
    const stop = phone.on('pictureInserted', take);
    if (typeof document === 'undefined') return stop;

    const element = place.current as unknown as HTMLElement | null;
    const paste = (event: ClipboardEvent) => {
      const pictures = [...(event.clipboardData?.files ?? [])].filter(({ type }) => type.startsWith('image/'));
      // A paste without image files keeps its normal way into the field.
      if (pictures.length) event.preventDefault();
      for (const picture of pictures) take(picture);
    };
    element?.addEventListener('paste', paste);
    return () => {
      stop();
      element?.removeEventListener('paste', paste);
    };
  }, []);

  return createElement(View, { ref: place, ...view });
};
