import type { ComponentPropsWithRef } from 'react';
import { Text as PlatformText } from 'react-native';
import { useShrinkToFit } from '@/ui/text/shrinkToFit';

export type TextProps = ComponentPropsWithRef<typeof PlatformText>;

/**
 * The app's texts: they keep their size whatever the phone's text-size setting. An iPhone breaks their lines as it does in
 * its own apps, so that Korean words stay whole.
 */
export function Text(props: TextProps) {
  const ref = useShrinkToFit(props);
  return <PlatformText lineBreakStrategyIOS="standard" {...props} ref={ref} allowFontScaling={false} />;
}
