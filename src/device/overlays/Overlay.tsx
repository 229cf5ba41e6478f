import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useRunValue } from '@/core/run';
import { OverlayWindow } from '@/device/overlays/OverlayWindow';
import { useHighestLayer } from '@/device/overlays/useHighestLayer';
import { platform } from '@/native/platform';
import { Colors, Fonts, LayerAround, normalize, Text, ToastLayer } from '@/ui';

/** What lies above what, when several overlays show. */
const heights = { firmware: 1, pendingRounds: 2, sync: 3, liveRound: 4 };

type OverlayProps = {
  kind: keyof typeof heights;
  /** What a screen reader calls it. */
  label: string;
  children: ReactNode;
};

/** Dims everything else, dialogs too, and keeps it out of reach until the overlay has gone. */
export function Overlay(props: OverlayProps) {
  const isInGolf = useRunValue('isInGolf');
  // It would lie above an iPhone's golf view too, and so waits until that has closed.
  return isInGolf && platform.os === 'ios' ? null : <OpenOverlay {...props} />;
}

function OpenOverlay({ kind, label, children }: OverlayProps) {
  const layer = useHighestLayer(heights[kind]);
  if (!layer) return null;
  return (
    <OverlayWindow key={layer.key}>
      <LayerAround.Provider value={layer}>
        {/* In a browser the focus begins here, not at a button. */}
        <View role="alertdialog" aria-label={label} tabIndex={-1} style={styles.layer}>
          {children}
        </View>
        <ToastLayer />
      </LayerAround.Provider>
    </OverlayWindow>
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
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  card: { width: '90%', maxWidth: 480, alignItems: 'center', borderRadius: 18, backgroundColor: Colors.darkgrey },
  heading: { color: Colors.white, fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  button: { flexGrow: 1, flexBasis: 0, minWidth: 120, minHeight: 44, justifyContent: 'center', borderRadius: 22 },
  name: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  message: { color: Colors.white, fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
