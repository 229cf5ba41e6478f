import { Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { ScrollingRow } from '@/ui/sliding/ScrollingRow';
import { Text } from '@/ui/text/Text';

type SegmentsProps<Value> = {
  /** What they part, for screen readers. */
  label: string;
  segments: readonly { value: Value; label: string }[];
  shown: Value | undefined;
  /** Also called for the one that shows. */
  onShow: (value: Value) => void;
  /** In one row, however long; "centred" while there is room. Else they share the width. */
  scrolling?: boolean | 'centred';
  /** The one that shows is blue, in place of the colour of the writing. */
  isBlue?: boolean;
  disabled?: boolean;
};

/** Switches between the parts of a page, of which one shows. */
export function Segments<Value extends string | number>({
  label,
  segments,
  shown,
  onShow,
  scrolling = false,
  isBlue = false,
  disabled = false,
}: SegmentsProps<Value>) {
  const { text, ground, frame, accent, onAccent } = useTheme();
  const height = normalize(32);
  const filled = isBlue ? { back: accent, letters: onAccent } : { back: text, letters: ground };
  const pills = segments.map(({ value, label: name }) => {
    const isShown = value === shown;
    return (
      <Pressable
        key={value}
        role="tab"
        aria-selected={isShown}
        aria-label={name}
        disabled={disabled}
        onPress={() => onShow(value)}
        hitSlop={{ top: 6, bottom: 6 }}
        style={({ pressed }) => [
          styles.pill,
          !scrolling && styles.equal,
          { height, borderRadius: height / 2, paddingHorizontal: normalize(scrolling ? 14 : 6) },
          isShown ? { backgroundColor: filled.back, borderColor: filled.back } : { borderColor: frame },
          pressed && styles.pressed,
        ]}
      >
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.name, { color: isShown ? filled.letters : text, fontSize: normalize(11) }]}
        >
          {name}
        </Text>
      </Pressable>
    );
  });
  return (
    <View role="tablist" aria-label={label} style={styles.whole}>
      {scrolling ? (
        <ScrollingRow current={segments.findIndex(({ value }) => value === shown)} isCentred={scrolling === 'centred'}>
          {pills}
        </ScrollingRow>
      ) : (
        <View style={[styles.row, { gap: normalize(8) }]}>{pills}</View>
      )}
    </View>
  );
}

/** Facts in one row, however long, that can't be pressed. */
export function Chips({ labels }: { labels: readonly string[] }) {
  const { text: color, frame: borderColor } = useTheme();
  const height = normalize(24);
  return (
    <ScrollingRow>
      {labels.map((label) => (
        <View
          key={label}
          style={[styles.pill, { height, borderRadius: height / 2, borderColor, paddingHorizontal: normalize(10) }]}
        >
          <Text style={[styles.name, { color, fontSize: normalize(10) }]}>{label}</Text>
        </View>
      ))}
    </ScrollingRow>
  );
}

const styles = StyleSheet.create({
  whole: { width: '100%' },
  row: { flexDirection: 'row' },
  equal: { flex: 1 },
  pill: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: Colors.transparent },
  name: { fontFamily: Fonts.RobotoMedium },
  pressed: { opacity: 0.6 },
});
