import { useCallback, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, type Text } from 'react-native';
import type { TextProps } from '@/ui/text/Text';

const USUAL_SIZE = 14;

/** Does for one-line texts with `adjustsFontSizeToFit` what phones do and browsers don't: shrinks them to their box. */
export function useShrinkToFit(props: TextProps): TextProps['ref'] {
  const text = useRef<Text>(null);
  useImperativeHandle(props.ref, () => text.current as Text);

  const shrinks = props.adjustsFontSizeToFit === true && props.numberOfLines === 1;
  const size = StyleSheet.flatten(props.style)?.fontSize ?? USUAL_SIZE;
  const smallest = size * (props.minimumFontScale ?? 0);
  const fit = useCallback(() => {
    if (shrinks && text.current) shrink(text.current as unknown as HTMLElement, size, smallest);
  }, [shrinks, size, smallest]);

  useLayoutEffect(fit);
  useEffect(() => {
    if (!shrinks || !text.current) return;
    // A page has no size while another covers it, and what changes there fits once it shows again.
    const observer = new ResizeObserver(() => requestAnimationFrame(fit));
    observer.observe(text.current as unknown as HTMLElement);
    // The letters change their widths when their font arrives.
    document.fonts.addEventListener('loadingdone', fit);
    return () => {
      observer.disconnect();
      document.fonts.removeEventListener('loadingdone', fit);
    };
  }, [shrinks, fit]);

  return text;
}

function shrink(element: HTMLElement, size: number, smallest: number): void {
  element.style.textOverflow = 'clip';
  element.style.fontSize = `${size}px`;
  // Letter spacing and insets don't shrink with the letters, so that one step may not be enough.
  for (let step = 0; step < 6 && size > smallest && element.scrollWidth > element.clientWidth; step++) {
    size = Math.max(smallest, size * Math.min(0.98, element.clientWidth / element.scrollWidth));
    element.style.fontSize = `${size}px`;
  }
}
