import type { TextProps } from '@/ui/text/Text';

/** Phones shrink a text to its box themselves. */
export function useShrinkToFit({ ref }: TextProps): TextProps['ref'] {
  return ref;
}
