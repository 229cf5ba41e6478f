/*
 * Draws one setting as a row with a label, an optional note and a switch between the words for off
 * and on. The row takes the presses over its whole width and carries the role and state for screen
 * readers, while Switch is a mere drawing. No state is kept, so the knob moves once the caller
 * passes the new isOn.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type SwitchRowProps = {
  label: string;
  /** Under the label, smaller. */
  note?: string;
  isOn: boolean;
  /**
   * Gets the state asked for, the opposite of isOn.
   */
  onChange: (isOn: boolean) => void;
  /** Takes no presses, and looks the same. */
  disabled?: boolean;
  /** Parts it from the row above. */
  hasLine?: boolean;
};

/** A setting that is on or off. */
export function SwitchRow({ label, note = '', isOn, onChange, disabled, hasLine = false }: SwitchRowProps) {
  const translate = useTranslate();
  const { text: color, faint, line } = useTheme();
  // Shared by the note and both words. The word for the present state adds the label's colour
  // after it, and the later style wins.
  const caption = [styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }];
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      aria-label={[label, note].filter(Boolean).join(', ')}
      disabled={disabled}
      onPress={() => onChange(!isOn)}
      style={({ pressed }) => [
        styles.row,
        { gap: normalize(6), minHeight: normalize(50), paddingVertical: normalize(6) },
        { borderTopColor: line, borderTopWidth: hasLine ? 1 : 0 },
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.texts}>
        <Text style={[styles.label, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}>{label}</Text>
        {note !== '' && <Text style={caption}>{note}</Text>}
      </View>
      <Text style={[caption, !isOn && { color }]}>{translate('off')}</Text>
      <Switch isOn={isOn} />
      <Text style={[caption, isOn && { color }]}>{translate('on')}</Text>
    </Pressable>
  );
}

function Switch({ isOn }: { isOn: boolean }) {
  const height = normalize(22);
  // Leaves 2 points above and below the knob, matching the track's side padding of 2. A height of
  // 22 gives a knob of 18 and a picture of 11, rounded from 10.8.
  const knob = height - 4;
  const logo = Math.round(knob * 0.6);
  // The track is a column, so alignItems places the knob left or right.
  return (
    <View
      style={[
        styles.track,
        { width: normalize(42), height, borderRadius: height / 2 },
        { backgroundColor: isOn ? Colors.blue : Colors.grey2, alignItems: isOn ? 'flex-end' : 'flex-start' },
      ]}
    >
      <View style={[styles.knob, { width: knob, height: knob, borderRadius: knob / 2 }]}>
        <Image source={Icons.cross} resizeMode="contain" style={{ width: logo, height: logo }} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0, paddingRight: 6 },
  label: { fontFamily: Fonts.RobotoMedium },
  caption: { fontFamily: Fonts.RobotoRegular },
  track: { justifyContent: 'center', paddingHorizontal: 2 },
  knob: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.black },
  pressed: { opacity: 0.6 },
});
