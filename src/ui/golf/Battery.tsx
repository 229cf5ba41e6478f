import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Text } from '@/ui/text/Text';

/** "80%" or "80"; devices that tell nothing count as empty. */
export type BatteryLevel = string | number | null | undefined;

const percentOf = (level: BatteryLevel) => Number.parseInt(String(level), 10) || 0;

/** A linked device always has some; none means that the level hasn't been read. */
const isKnown = (level: BatteryLevel) => percentOf(level) > 0;

export const batteryText = (level: BatteryLevel) => (isKnown(level) ? `${percentOf(level)}%` : '-');

/** The colour of a battery's body and of what is written on it (0), or of its face (1). */
export function getBatteryColor(level: BatteryLevel, variant: number): string {
  const percent = percentOf(level);
  const isLow = percent >= 10 && percent < 20;
  if (variant !== 0) return isLow ? Colors.darkgrey : Colors.white;
  if (isLow) return Colors.yellow;
  return percent < 10 ? Colors.red : Colors.green;
}

type BatteryProps = {
  level: BatteryLevel;
  /** Grey while the level is an old one, or not known. */
  connected?: boolean;
};

/** A battery with its level written on it. */
export function Battery({ level, connected = true }: BatteryProps) {
  const isCurrent = connected && isKnown(level);
  const body = isCurrent ? getBatteryColor(level, 0) : Colors.grey;
  const face = isCurrent ? getBatteryColor(level, 1) : Colors.white;
  const color = isCurrent ? body : Colors.darkgrey;
  return (
    <View accessible style={styles.row}>
      <View
        style={[
          styles.body,
          { width: normalize(44), height: normalize(22), borderRadius: normalize(5), borderWidth: normalize(2.5) },
          { borderColor: body, backgroundColor: face },
        ]}
      >
        <Text style={{ color, fontFamily: Fonts.RobotoBold, fontSize: normalize(11) }}>{batteryText(level)}</Text>
      </View>
      <View
        style={[
          styles.tip,
          { width: normalize(3), height: normalize(9), borderRadius: normalize(2), backgroundColor: body },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  body: { alignItems: 'center', justifyContent: 'center' },
  tip: { marginLeft: 1 },
});
