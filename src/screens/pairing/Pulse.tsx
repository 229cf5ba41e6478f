import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { Icons, nativeDriver, normalize, useTheme } from '@/ui';

/** Of the way up, and of the way back, in milliseconds. */
const BEAT = 800;

type PulseProps = {
  /** A watch is looked for by radar. */
  isRadar?: boolean;
  /** Stands still in the middle. */
  children?: ReactNode;
};

/** A ring that beats for as long as the app looks for a device. */
export function Pulse({ isRadar = false, children }: PulseProps) {
  const { isLight, text } = useTheme();
  const side = normalize(200);
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const growTo = (toValue: number) =>
      Animated.timing(scale, {
        toValue,
        duration: BEAT,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: nativeDriver,
      });
    const beating = Animated.loop(Animated.sequence([growTo(1.1), growTo(1)]));
    beating.start();
    return () => beating.stop();
  }, [scale]);

  const ring = isLight ? Icons.lightspin : Icons.darkspin;
  return (
    <View style={[styles.box, { width: side, height: side, margin: side * 0.05 }]}>
      <Animated.View aria-hidden style={[StyleSheet.absoluteFill, { transform: [{ scale }] }]}>
        <Image
          source={isRadar ? Icons.radar : ring}
          resizeMode="contain"
          tintColor={isRadar ? text : undefined}
          style={{ width: side, height: side }}
        />
      </Animated.View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
