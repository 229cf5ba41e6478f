import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { Colors, Fonts, Text, useTheme } from '@/ui';

/** In points, as all that follows. */
const SIZE = 110;
const RADIUS = 50;
const ROUND = 2 * Math.PI * RADIUS;
/** Of the bar in a battery that is full. */
const FULL = 28;

/** A battery's level in percent: as a ring that closes clockwise from its top, as a bar and in figures. */
export function BatteryRing({ level }: { level: number }) {
  const { text: color, line } = useTheme();
  const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: 8, fill: 'none' };
  return (
    <View accessible aria-label={`${level}%`} style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={StyleSheet.absoluteFill}>
        <Circle {...ring} stroke={line} />
        {level > 0 && (
          <Circle
            {...ring}
            stroke={Colors.strokeColor}
            strokeLinecap="round"
            strokeDasharray={[(ROUND * level) / 100, ROUND]}
            transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
          />
        )}
        <Rect x={36.4} y={25.9} width={33.4} height={16.3} rx={8.2} stroke={line} strokeWidth={2} fill="none" />
        <Path d="M73 31.5a3 3 0 0 1 0 5" stroke={line} strokeWidth={2} fill="none" />
        <Rect x={39} y={28.5} width={(FULL * level) / 100} height={11} rx={5} fill={Colors.strokeColor} />
      </Svg>
      <Text style={[styles.level, { color }]}>{`${level}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 25 },
  level: { fontFamily: Fonts.RobotoBold, fontSize: 20, lineHeight: 24 },
});
