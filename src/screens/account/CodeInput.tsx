import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { plainDigits } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { Colors, Fonts, normalize, Text, TextInput, useTheme } from '@/ui';

const CODE_LENGTH = 6;
const cells = Array.from({ length: CODE_LENGTH }, (_, cell) => cell);

/** What keeps a code from being sent. */
export function complaintAboutCode(code: string): Phrase | undefined {
  return code.length === CODE_LENGTH ? undefined : 'please enter valid otp';
}

type CodeInputProps = { value: string; onChangeText: (code: string) => void };

/** Six cells for a one-time code, which phones may fill in by themselves from the text message. */
export function CodeInput({ value, onChangeText }: CodeInputProps) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const digit = { color, fontFamily: Fonts.RobotoBold, fontSize: normalize(22), lineHeight: normalize(34) };
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const [focused, setFocused] = useState(false);
  const empty = value === '';

  // Also when a wrong code was taken out of it.
  useEffect(() => {
    if (empty) field.current?.focus();
  }, [empty]);

  function change(text: string) {
    const code = plainDigits(text).replace(/\D/g, '').slice(0, CODE_LENGTH);
    onChangeText(code);
    // On small phones it covers the button that comes next.
    if (code.length === CODE_LENGTH) Keyboard.dismiss();
  }

  return (
    <View style={[styles.row, { gap: normalize(10), marginVertical: normalize(10) }]}>
      {cells.map((cell) => (
        <View key={cell} aria-hidden style={{ width: normalize(32) }}>
          <Text style={[styles.digit, digit]}>{value[cell] ?? ' '}</Text>
          {focused && cell === value.length && <View style={[styles.caret, { backgroundColor: color }]} />}
          <View style={[styles.bar, { backgroundColor: value[cell] ? Colors.green : color }]} />
        </View>
      ))}
      <TextInput
        ref={field}
        value={value}
        onChangeText={change}
        aria-label={translate('enter code')}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        autoFocus
        caretHidden
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        // One field lies over the cells, so that a code can be pasted and corrected as a whole.
        style={[StyleSheet.absoluteFill, styles.field]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  digit: { textAlign: 'center' },
  caret: { position: 'absolute', top: '20%', height: '50%', width: 2, alignSelf: 'center' },
  bar: { height: 3, borderRadius: 2 },
  field: { color: 'transparent', backgroundColor: 'transparent', outlineStyle: 'solid', outlineWidth: 0 },
});
