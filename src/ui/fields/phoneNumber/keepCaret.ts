import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { TextInput } from '@/ui/text/TextInput';

/** What a browser's field tells of its caret; phones keep theirs in its place by themselves. */
type BrowserField = {
  value: string;
  selectionStart: number | null;
  setSelectionRange(start: number, end: number): void;
};

/**
 * For a field that formats a number while it is typed: a browser puts the caret to the end of each text that isn't the
 * typed one. Call `noteCaret` with each change; the caret then stands behind the same digit as before.
 */
export function useCaretBehindDigits() {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const digitsBefore = useRef<number | null>(null);

  function noteCaret() {
    const browserField = field.current as unknown as Partial<BrowserField> | null;
    const caret = browserField?.selectionStart;
    if (typeof caret !== 'number') return;
    digitsBefore.current = countDigits(browserField?.value?.slice(0, caret) ?? '');
  }

  useLayoutEffect(() => {
    if (digitsBefore.current === null) return;
    const browserField = field.current as unknown as BrowserField;
    const caret = placeBehind(digitsBefore.current, browserField.value);
    digitsBefore.current = null;
    browserField.setSelectionRange(caret, caret);
  });

  return { field, noteCaret };
}

const countDigits = (text: string) => text.replace(/\D/g, '').length;

/** The place right behind so many digits of a text. */
export function placeBehind(digits: number, text: string): number {
  let place = 0;
  for (let left = digits; left > 0 && place < text.length; place++) if (/\d/.test(text.charAt(place))) left--;
  return place;
}
