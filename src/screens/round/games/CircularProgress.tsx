import { Image, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { Colors, Icons } from '@/ui';

/** Of the ring's width, both as shares of the whole. */
const RING = 0.05;
const ARROW = 0.35;

type CircularProgressProps = {
  /** A whole number from 0 to 100. */
  percent: number;
  /** In points. */
  size: number;
};

/** An arrow in a ring that closes clockwise, from its top. */
export function CircularProgress({ percent, size }: CircularProgressProps) {
  const strokeWidth = size * RING;
  const radius = (size - strokeWidth) / 2;
  const length = 2 * Math.PI * radius;
  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth, fill: 'none' };
  return (
    <View style={[styles.whole, { width: size, height: size }]}>
      <Svg width={size} height={size} style={styles.ring}>
        <Circle {...ring} stroke="#c7d6fc" />
        {percent > 0 && <Circle {...ring} stroke={Colors.blue} strokeDasharray={[(length * percent) / 100, length]} />}
      </Svg>
      <View style={[styles.disc, { backgroundColor: Colors.blue, borderRadius: size / 2 }]}>
        <Image
          source={Icons.rightarrow}
          resizeMode="contain"
          tintColor={Colors.white}
          style={{ width: size * ARROW, height: size * ARROW }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { alignItems: 'center', justifyContent: 'center' },
  // A circle is drawn from its right.
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  disc: { width: '80%', height: '80%', alignItems: 'center', justifyContent: 'center' },
});
