import type { ComponentPropsWithRef } from 'react';
import { TextInput as PlatformTextInput } from 'react-native';

export type TextInputProps = ComponentPropsWithRef<typeof PlatformTextInput>;

/** The app's text fields: they keep their size whatever the phone's text-size setting. */
export function TextInput(props: TextInputProps) {
  return <PlatformTextInput {...props} allowFontScaling={false} />;
}
