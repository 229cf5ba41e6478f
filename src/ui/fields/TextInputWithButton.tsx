import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import {
  type ColorValue,
  type DimensionValue,
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  View,
} from 'react-native';
import { plainDigits } from '@/core/Utils';
import { platform } from '@/native/platform';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { TextInput } from '@/ui/text/TextInput';

/** Until a sheet has opened, Android shows no keyboard for a field on it. */
const ANDROID_FOCUS_DELAY = 600;
/** No e-mail address is longer. */
const LONGEST_EMAIL = 254;

type TextInputWithButtonProps = {
  value?: string;
  onChangeText?: (text: string) => void;
  /** The hint in the empty field, and what a screen reader calls the field. */
  placeholder?: string;
  /** What a screen reader calls the field where the hint is an example. */
  label?: string;
  placeholderTextColor?: ColorValue;
  maxLength?: number;
  keyboardType?: 'default' | 'numeric' | 'email-address';
  autoCapitalize?: 'none' | 'words';
  textColor?: ColorValue;
  fontFamily?: string;
  fontSize?: number;
  letterSpacing?: number;
  width?: DimensionValue;
  height?: number;
  borderWidth?: number;
  borderColor?: ColorValue;
  borderRadius?: number;
  backgroundColor?: ColorValue;
  /** The top margin; 0 gives the usual one too. */
  marginTTop?: number;
  marginBottom?: number;
  /** Draws `leftimage` before the text. */
  isleftIconVisible?: boolean;
  leftimage?: ImageSourcePropType;
  tintColor?: ColorValue;
  leftimageheight?: number;
  leftimagewidth?: number;
  /** Behind the text. */
  rightPart?: ReactNode;
  /** The picture was pressed. */
  onPress?: () => void;
  /** The field gained or lost the keyboard. */
  handleSet?: () => void;
  /** Takes the keyboard when the field shows, or when this turns true. */
  focus?: boolean;
};

/** The app's text field of one line in a rounded box. */
export function TextInputWithButton({
  value = '',
  onChangeText,
  placeholder = '',
  label = placeholder,
  placeholderTextColor,
  keyboardType = 'default',
  maxLength = keyboardType === 'email-address' ? LONGEST_EMAIL : 40,
  autoCapitalize = 'none',
  textColor = Colors.black,
  fontFamily = Fonts.RobotoRegular,
  fontSize = normalize(12),
  letterSpacing = 0,
  width = '100%',
  height = normalize(42),
  borderWidth = 0,
  borderColor = '#DDDDDD',
  borderRadius = normalize(25),
  backgroundColor,
  marginTTop,
  marginBottom = normalize(15),
  isleftIconVisible = false,
  leftimage,
  tintColor,
  leftimageheight = normalize(20),
  leftimagewidth = normalize(20),
  rightPart,
  onPress,
  handleSet,
  focus = false,
}: TextInputWithButtonProps) {
  const field = useRef<ComponentRef<typeof TextInput>>(null);

  useEffect(() => {
    if (!focus) return;
    const timer = setTimeout(() => field.current?.focus(), platform.os === 'android' ? ANDROID_FOCUS_DELAY : 0);
    return () => clearTimeout(timer);
  }, [focus]);

  function change(text: string) {
    // Numbers are pasted with blanks, and typed in the digits of any keyboard.
    onChangeText?.(keyboardType === 'numeric' ? plainDigits(text).replace(/\s/g, '') : text);
  }

  const box = {
    width,
    height,
    borderWidth,
    borderColor,
    borderRadius,
    backgroundColor,
    marginTop: marginTTop || normalize(10),
    marginBottom,
    paddingHorizontal: normalize(15),
  };
  return (
    <View style={[fieldStyles.box, box]}>
      {isleftIconVisible && leftimage !== undefined && (
        <Pressable
          // Without a purpose of its own it is a part of the field.
          role={onPress && 'button'}
          aria-label={onPress && placeholder}
          accessible={onPress !== undefined}
          tabIndex={onPress ? 0 : -1}
          onPress={onPress ?? (() => field.current?.focus())}
          hitSlop={normalize(10)}
          style={{ marginRight: normalize(10) }}
        >
          <Image
            source={leftimage}
            resizeMode="contain"
            tintColor={tintColor}
            // The names say it the other way round.
            style={{ width: leftimageheight, height: leftimagewidth }}
          />
        </Pressable>
      )}
      <TextInput
        ref={field}
        value={value}
        onChangeText={change}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        aria-label={label}
        maxLength={maxLength}
        keyboardType={keyboardType}
        autoCapitalize={autoCapitalize}
        autoCorrect={false}
        spellCheck={false}
        onFocus={handleSet}
        onBlur={handleSet}
        style={[fieldStyles.text, { color: textColor, fontFamily, fontSize, letterSpacing }]}
      />
      {rightPart}
    </View>
  );
}

/** Of a box with rounded ends and of the text field in it, which a press anywhere in the box reaches. */
export const fieldStyles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  text: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    textAlign: 'left',
    // Browsers would frame the field across the round ends.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
