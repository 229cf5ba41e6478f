import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Animation } from '@/ui/motion/Animation';

/** Covers a screen while its request runs. */
export function Loader({ visible = false }: { visible?: boolean }) {
  const { height } = useWindowDimensions();
  // Values from outside that merely count as true don't show it.
  if (visible !== true) return null;
  return (
    <View style={[styles.layer, { minHeight: height, paddingTop: normalize(10) }]}>
      <BusyAnimation />
    </View>
  );
}

/** The circle that plays wherever the golfer has to wait. */
export function BusyAnimation() {
  const translate = useTranslate();
  const size = normalize(120);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={translate('loading')}
      aria-busy
      style={[styles.circle, { width: size, height: size, borderRadius: normalize(150) }]}
    >
      <Animation source={Icons.crossTee} loop cover style={styles.animation} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(1,1,1,.8)',
  },
  circle: { overflow: 'hidden' },
  animation: { width: '100%', height: '100%' },
});
