/*
 * Written answers below each other as a radio group, and the ring that marks the chosen one, which
 * the picture options use as well. RadioRows keeps no state: it compares each value with the one
 * the caller passes and hands a press back through onChoose, so the dot moves once the caller
 * renders with the new value.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { PageText } from '@/ui/text/PageText';

type RadioRowProps = {
  label: string;
  isChosen: boolean;
  /** Also called for what is chosen already. */
  onPress: () => void;
};

/** One of several answers below each other, of which one counts. */
function RadioRow({ label, isChosen, onPress }: RadioRowProps) {
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.row, { gap: normalize(10) }, pressed && styles.pressed]}
    >
      <RadioMark isChosen={isChosen} />
      <PageText style={styles.label}>{label}</PageText>
    </Pressable>
  );
}

/** A ring, which holds a dot where the answer is chosen. */
export function RadioMark({ isChosen }: { isChosen: boolean }) {
  const { text } = useTheme();
  // Half the side as radius makes the square a circle, and the same goes for the dot. The ring's
  // size is fixed, so the text beside it stays in place when the dot comes or goes.
  const side = normalize(18);
  const dot = normalize(10);
  return (
    <View style={[styles.ring, { width: side, height: side, borderRadius: side / 2, borderColor: text }]}>
      {isChosen && <View style={{ width: dot, height: dot, borderRadius: dot / 2, backgroundColor: text }} />}
    </View>
  );
}

type RadioRowsProps<Value> = {
  /** What is asked, for screen readers. */
  label: string;
  /**
   * The values are the React keys and must differ; labels may repeat.
   */
  options: readonly { value: Value; label: string }[];
  /**
   * While undefined, no row holds a dot.
   */
  chosen: Value | undefined;
  onChoose: (value: Value) => void;
};

export function RadioRows<Value extends string | number>({ label, options, chosen, onChoose }: RadioRowsProps<Value>) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.rows}>
      {options.map((option) => (
        <RadioRow
          key={option.value}
          label={option.label}
          isChosen={option.value === chosen}
          onPress={() => onChoose(option.value)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 44 },
  label: { flex: 1, textAlign: 'left' },
  ring: { alignItems: 'center', justifyContent: 'center', borderWidth: 1.5 },
  pressed: { opacity: 0.6 },
});
