import { type ReactNode, useEffect } from 'react';
import { BackHandler, Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';

/** What lies above what, when several overlays show. */
const heights = { firmware: 1000, pendingRounds: 1001, sync: 1002, liveRound: 1003 };

type OverlayProps = {
  kind: keyof typeof heights;
  /** What a screen reader calls it. */
  label: string;
  children: ReactNode;
};

/** Dims the whole app below it and takes all presses, the back button's too. */
export function Overlay({ kind, label, children }: OverlayProps) {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
    return () => subscription.remove();
  }, []);

  return (
    <View
      role="alertdialog"
      aria-label={label}
      aria-modal
      accessibilityViewIsModal
      style={[styles.layer, { zIndex: heights[kind] }]}
    >
      {children}
    </View>
  );
}

/** The dark card on which the device link says what it does. */
export function StatusCard({ children }: { children: ReactNode }) {
  return <View style={[styles.card, { padding: normalize(20), gap: normalize(14) }]}>{children}</View>;
}

export function Heading({ text }: { text: string }) {
  return (
    <Text role="heading" style={[styles.heading, { fontSize: normalize(18) }]}>
      {text}
    </Text>
  );
}

export function Message({ text }: { text: string }) {
  return <Text style={[styles.message, { fontSize: normalize(12), lineHeight: normalize(17) }]}>{text}</Text>;
}

const looks = {
  white: { backgroundColor: Colors.white, color: Colors.black },
  dark: { backgroundColor: Colors.lDark, color: Colors.white },
  blue: { backgroundColor: Colors.blue, color: Colors.white },
};

/** Side by side, the buttons share the width. Without `onPress` one shows that it waits. */
export function OverlayButton({
  name,
  look,
  onPress,
}: {
  name: string;
  look: keyof typeof looks;
  onPress?: () => void;
}) {
  const { backgroundColor, color } = looks[look];
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor, opacity: pressed || !onPress ? 0.6 : 1 }]}
    >
      <Text style={[styles.name, { color, fontSize: normalize(12) }]}>{name}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(1,1,1,.8)',
  },
  card: { width: '90%', maxWidth: 480, alignItems: 'center', borderRadius: 18, backgroundColor: Colors.darkgrey },
  heading: { color: Colors.white, fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  button: { flexGrow: 1, flexBasis: 0, minWidth: 120, minHeight: 44, justifyContent: 'center', borderRadius: 22 },
  name: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  message: { color: Colors.white, fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
