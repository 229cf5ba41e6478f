/*
 * Draws a tick box, either with its sentence or alone. Neither part remembers the tick: `CheckBox`
 * passes the opposite of `checked` to `onChange`, and the box changes once the caller hands down
 * the new value. `CheckMark` has no role and takes no presses, so a row that uses it alone must
 * tell screen readers its state itself.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { PageText } from '@/ui/text/PageText';

type CheckBoxProps = { checked: boolean; onChange: (checked: boolean) => void; label: string };

/** A sentence to agree to. */
export function CheckBox({ checked, onChange, label }: CheckBoxProps) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      onPress={() => onChange(!checked)}
      style={({ pressed }) => [styles.choice, { gap: normalize(10) }, pressed && styles.pressed]}
    >
      <CheckMark checked={checked} />
      <PageText style={styles.label}>{label}</PageText>
    </Pressable>
  );
}

/** The box alone, for a row that is ticked by a press anywhere. */
export function CheckMark({ checked, isRound = false }: { checked: boolean; isRound?: boolean }) {
  // For the open box; when ticked, `styles.checked` comes later in the list and turns the border
  // blue.
  const { text: borderColor } = useTheme();
  const side = normalize(20);
  const tick = normalize(12);
  return (
    <View
      style={[
        styles.box,
        { width: side, height: side, borderColor, borderRadius: isRound ? side / 2 : 4 },
        checked && styles.checked,
      ]}
    >
      {checked && (
        <Image
          source={Icons.tick}
          resizeMode="contain"
          tintColor={Colors.white}
          style={{ width: tick, height: tick }}
        />
      )}
    </View>
  );
}

/**
 * The least height of 44 keeps a sentence of one line easy to hit, and a longer one makes the row
 * grow.
 */
const styles = StyleSheet.create({
  choice: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 44 },
  box: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  checked: { backgroundColor: Colors.blue, borderColor: Colors.blue },
  label: { flex: 1, textAlign: 'left' },
  pressed: { opacity: 0.6 },
});
