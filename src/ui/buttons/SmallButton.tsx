/*
 * Draws a compact button in one of four looks, with a spinner over its name while `busy` is set.
 * It keeps no state: the caller sets `busy` and clears it again, and presses that come before it
 * is set all reach `onPress`.
 */
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type SmallButtonProps = {
  name: string;
  onPress?: () => void;
  /** Blue asks, grey is done or takes back, red deletes. */
  look?: 'blue' | 'grey' | 'red' | 'framed';
  /**
   * Takes no presses but looks the same; a caller that wants it to show must change `look` as
   * well.
   */
  disabled?: boolean;
  /** Its request runs: it turns and takes no presses. */
  busy?: boolean;
};

/** The button of a row or a card. */
export function SmallButton({ name, onPress, look = 'blue', disabled = false, busy = false }: SmallButtonProps) {
  const { text, frame } = useTheme();
  // Lower than a finger needs, so `hitSlop` adds 7 above and below: a height of 30 gives a target
  // of 44.
  const height = normalize(30);
  // Serves the name and the spinner. Filled looks have white on them; the framed one has no fill,
  // so its writing takes the theme's colour.
  const color = look === 'framed' ? text : Colors.white;
  const colors = {
    blue: { backgroundColor: Colors.blue },
    grey: { backgroundColor: Colors.grey2 },
    red: { backgroundColor: Colors.red },
    framed: { borderWidth: 1, borderColor: frame },
  };
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      hitSlop={{ top: 7, bottom: 7 }}
      style={({ pressed }) => [
        styles.button,
        { height, borderRadius: height / 2, paddingHorizontal: normalize(10) },
        colors[look],
        pressed && styles.pressed,
      ]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.name, busy && styles.hidden, { fontSize: normalize(10), color }]}
      >
        {name}
      </Text>
      {busy && <ActivityIndicator size="small" color={color} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  name: { fontFamily: Fonts.RobotoBold, letterSpacing: 0.5, textTransform: 'uppercase' },
  // Its room stays.
  hidden: { opacity: 0 },
  pressed: { opacity: 0.6 },
});
