import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { nativeDriver } from '@/ui/motion/nativeDriver';

/** How long it takes to a new value, in milliseconds. */
const MOVE = 1000;

type ProgressBarProps = {
  /** What goes on, for screen readers. */
  label: string;
  /** Of several fills the longest shows. What exceeds the bar is cut off. */
  percent: number | readonly number[];
  /** In place of the accent, and of a faint track. */
  color?: string;
  trackColor?: string;
};

/** How far something has come. */
export function ProgressBar({ label, percent, color, trackColor }: ProgressBarProps) {
  const { accent, line } = useTheme();
  const filled = Math.max(0, Math.min(100, Math.max(...[percent].flat())));
  const [position] = useState(() => new Animated.Value(filled));
  const [width, setWidth] = useState(0);

  useEffect(() => {
    const move = Animated.timing(position, {
      toValue: filled,
      duration: MOVE,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: nativeDriver,
    });
    move.start();
    return () => move.stop();
  }, [position, filled]);

  const thickness = normalize(6);
  const shape = { height: thickness, borderRadius: thickness / 2 };
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuenow={Math.floor(filled)}
      aria-valuemin={0}
      aria-valuemax={100}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.track, shape, { backgroundColor: trackColor ?? line }]}
    >
      <Animated.View
        style={[
          shape,
          { width, backgroundColor: color ?? accent },
          { transform: [{ translateX: position.interpolate({ inputRange: [0, 100], outputRange: [-width, 0] }) }] },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ track: { width: '100%', overflow: 'hidden' } });
