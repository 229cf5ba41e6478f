import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';
import { TextInput } from '@/ui/TextInput';
import { getClassicColor } from '@/ui/Utils';

export const CODE_LENGTH = 6;
const cells = Array.from({ length: CODE_LENGTH }, (_, cell) => cell);

/** Six cells for a one-time code, which phones may fill in by themselves from the text message. */
export function CodeInput({ value, onChangeText }: { value: string; onChangeText: (code: string) => void }) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const color = getClassicColor(theme, Colors.white_light, 'W');
  const digit = { color, fontFamily: Fonts.RobotoBold, fontSize: normalize(22), lineHeight: normalize(34) };
  return (
    <View style={[styles.row, { gap: normalize(10), marginVertical: normalize(20) }]}>
      {cells.map((cell) => (
        <View key={cell} aria-hidden style={{ width: normalize(32) }}>
          <Text style={[styles.digit, digit]}>{value[cell] ?? ' '}</Text>
          <View style={{ height: 3, borderRadius: 2, backgroundColor: value[cell] ? Colors.green : color }} />
        </View>
      ))}
      <TextInput
        value={value}
        onChangeText={(text) => onChangeText(text.replace(/\D/g, '').slice(0, CODE_LENGTH))}
        aria-label={translate('enter code')}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        autoFocus
        caretHidden
        // One field lies over the cells, so that a code can be pasted and corrected as a whole.
        style={[StyleSheet.absoluteFill, styles.field]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  digit: { textAlign: 'center' },
  field: { color: 'transparent', backgroundColor: 'transparent', outlineStyle: 'solid', outlineWidth: 0 },
});
