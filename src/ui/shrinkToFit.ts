import type { TextProps } from '@/ui/Text';

/** Phones shrink a text to its box themselves. */
export function useShrinkToFit({ ref }: TextProps): TextProps['ref'] {
  return ref;
}
