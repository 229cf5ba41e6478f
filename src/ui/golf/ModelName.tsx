/*
 * Draws a model's name in up to three pieces that partsOf cuts from it: the word, an outlined plus
 * and a pill. Screen readers get the name as it came in, not the pieces.
 */
import { StyleSheet, View } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';
import { TextStroke } from '@/ui/text/TextStroke';

type ModelNameProps = {
  /** The product's title, such as "Lumora+2" or "Lumora GO". */
  name: string | null | undefined;
  /** Drawn 320 wide. */
  size?: number;
};

/** The name of a device's model as it stands on the device: its plus outlined, its "GO" in a pill. */
export function ModelName({ name, size = 24 }: ModelNameProps) {
  const { text: color, ground } = useTheme();
  // A missing name becomes an empty word without plus or pill.
  const { word, plus, isGo } = partsOf(name ?? '');
  const letters = { color, fontSize: normalize(size), lineHeight: normalize(size * 1.2) };
  const go = { color: ground, fontSize: normalize(size * 0.6), lineHeight: normalize(size * 0.8) };
  return (
    <View accessible aria-label={name ?? ''} style={[styles.row, { gap: normalize(size / 5) }]}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.word, letters]}>
        {word}
      </Text>
      {plus !== '' && (
        <TextStroke stroke={1} color={color}>
          <Text style={[styles.plus, letters, { color: ground }]}>{plus}</Text>
        </TextStroke>
      )}
      {isGo && (
        <View
          style={[
            styles.pill,
            { backgroundColor: color, borderRadius: normalize(size), paddingHorizontal: normalize(size / 3) },
          ]}
        >
          <Text style={[styles.go, go]}>GO</Text>
        </View>
      )}
    </View>
  );
}

/** "Lumora+2" is the word "LUMORA" and the plus "+2". */
function partsOf(name: string) {
  const capitals = name.trim().toUpperCase();
  // The word matches as little as it can, so a closing plus with its digits goes to the second
  // group; a plus further forward stays in the word. The s flag lets the dot take line breaks too.
  const [, word = '', plus = ''] = /^(.*?)(\+\d*)?$/s.exec(capitals) ?? [];
  // Tested after the plus is cut off, so "Lumora GO+2" has both a pill and "+2".
  const isGo = word.endsWith('GO');
  // "LUMORA GO" loses its last two letters and then the space: "LUMORA".
  return { word: isGo ? word.slice(0, -2).trim() : word, plus, isGo };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  word: { flexShrink: 1, fontFamily: Fonts.RobotoBlack, letterSpacing: 1 },
  plus: { fontFamily: Fonts.RobotoBlack },
  pill: { alignItems: 'center', justifyContent: 'center' },
  go: { fontFamily: Fonts.RobotoBlack },
});
