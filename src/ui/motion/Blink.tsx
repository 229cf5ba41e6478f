import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';
import { nativeDriver } from '@/ui/motion/nativeDriver';
import { useDrawsAttention } from '@/ui/motion/useDrawsAttention';

type BlinkProps = {
  /** Of the way down, and of the way back, in milliseconds. */
  duration?: number;
  /** As long as it is to draw attention unless given. */
  repeat_count?: number;
  /** Of the box around what blinks. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Fades its content to half and back. */
export function Blink({ duration = 1000, repeat_count = -1, style, children }: BlinkProps) {
  // Above 1 it shows whole, so that it rests before each fading.
  const [opacity] = useState(() => new Animated.Value(2));
  const moves = useDrawsAttention();
  useEffect(() => {
    if (!moves) return;
    const fadeTo = (toValue: number) => Animated.timing(opacity, { toValue, duration, useNativeDriver: nativeDriver });
    const fading = Animated.loop(Animated.sequence([fadeTo(0.5), fadeTo(1)]), { iterations: repeat_count });
    fading.start();
    return () => {
      fading.stop();
      opacity.setValue(2);
    };
  }, [moves, opacity, duration, repeat_count]);
  return (
    <View style={style}>
      <Animated.View style={{ opacity }}>{children}</Animated.View>
    </View>
  );
}
