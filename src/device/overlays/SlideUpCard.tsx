/*
 * Draws a themed card with a cross, a title, a description and the caller's buttons, and slides it
 * up inside an `Overlay`. An effect drives the offset from its start down to 0 as the component
 * mounts. The card can't hide itself: the cross calls `onClose`, and the caller then has to stop
 * rendering it.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Image, Pressable, StyleSheet } from 'react-native';
import { Overlay } from '@/device/overlays/Overlay';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors, Fonts, getClassicColor, Icons, nativeDriver, normalize, Text } from '@/ui';

/**
 * The offset at which the card starts: 500 below its place, covered in `MOTION` milliseconds.
 */
const BELOW = 500;
const MOTION = 200;

type SlideUpCardProps = {
  /**
   * Both are keys of the heights in `Overlay`, 1 and 2, so a sync (3) or a live round (4) lies
   * above such a card.
   */
  kind: 'firmware' | 'pendingRounds';
  title: string;
  description: string;
  /** Called by the small cross at the corner. */
  onClose: () => void;
  /** The buttons. */
  children: ReactNode;
};

/** A card about a device that slides up over whichever screen shows. */
export function SlideUpCard({ kind, title, description, onClose, children }: SlideUpCardProps) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  // Made once per mount and kept outside `Overlay`. When a dialog opens and the overlay moves to a
  // new window, the offset stays at 0 and the card doesn't slide in again; a card that is closed
  // and shown anew starts at 500.
  const [offset] = useState(() => new Animated.Value(BELOW));
  useEffect(() => {
    const motion = Animated.timing(offset, { toValue: 0, duration: MOTION, useNativeDriver: nativeDriver });
    motion.start();
    // Ends a slide that is still under way when the card goes before its 200 milliseconds are
    // over.
    return () => motion.stop();
  }, [offset]);

  const color = getClassicColor(theme, Colors.white_light);
  const backgroundColor = getClassicColor(theme, Colors.dark2_light, 'W');
  return (
    <Overlay kind={kind} label={title}>
      <Animated.View style={[styles.card, { backgroundColor, transform: [{ translateY: offset }] }]}>
        <Pressable role="button" aria-label={translate('close')} hitSlop={12} onPress={onClose} style={styles.close}>
          <Image source={Icons.crossIcon} resizeMode="contain" style={[styles.cross, { tintColor: color }]} />
        </Pressable>
        <Text role="heading" style={[styles.title, { color, fontSize: normalize(15) }]}>
          {title}
        </Text>
        <Text style={[styles.description, { color, fontSize: normalize(12), lineHeight: normalize(17) }]}>
          {description}
        </Text>
        {children}
      </Animated.View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', maxWidth: 480, padding: 20, paddingTop: 44, gap: 14, borderRadius: 18 },
  close: { position: 'absolute', top: 14, right: 14 },
  cross: { width: 22, height: 22 },
  title: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  description: { fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
