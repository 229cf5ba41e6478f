import type { ComponentPropsWithRef } from 'react';
import { TextInput as PlatformTextInput } from 'react-native';

/** The app's text fields: they keep their size whatever the phone's text-size setting. */
export function TextInput(props: ComponentPropsWithRef<typeof PlatformTextInput>) {
  return <PlatformTextInput {...props} allowFontScaling={false} />;
}
