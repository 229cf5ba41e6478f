import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Animation } from '@/ui/motion/Animation';

/** How long a request may keep the golfer from going on, in milliseconds: without coverage no answer may ever come. */
const PATIENCE = 5000;

/** Whether something has been busy for longer than that. */
export function useIsLong(busy: boolean): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setIsLong(true), PATIENCE);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [busy]);
  return busy && isLong;
}

/** Covers the app while a request runs, unless that takes long. */
export function Loader({ visible = false }: { visible?: boolean }) {
  // Values from outside that merely count as true don't show it.
  const isBusy = visible === true;
  const isLong = useIsLong(isBusy);
  return isBusy && !isLong ? <Cover /> : null;
}

export function Cover() {
  const { height } = useWindowDimensions();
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
