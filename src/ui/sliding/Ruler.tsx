import { memo, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { adjustable } from '@/ui/sliding/adjustable';
import { HIGHEST, LOWEST, type RulerKind, readingAt, readingText, startFor, unitsAt } from '@/ui/sliding/rulerScale';
import { useScrollRest } from '@/ui/sliding/scrollRest';
import { Text } from '@/ui/text/Text';

const UNITS = 68;
/** A unit, and what shows of the ruler; drawn 320 wide. */
const UNIT = 60;
const WINDOW = 233;
/** In milliseconds: how long it stands still before it reports, and how long it shows before it moves to its value. */
const REPORT = 700;
const START = 500;

type RulerProps = {
  /** What is set, for screen readers. */
  label: string;
  /** Strokes over par, from -9 to 55. */
  value: number;
  /**
   * Called once the golfer has moved it, or chosen by a tap where it stands, and 700 ms have passed since; what still waits
   * when the ruler goes away, with its sheet for instance, is told then.
   */
  onChange: (value: number) => void;
  shows: RulerKind;
};

/** A scale to pull along under a mark, with its reading in large figures above. */
export function Ruler({ label, value, onChange, shows }: RulerProps) {
  const { text: color, line } = useTheme();
  const stored = startFor(value, shows);
  /** None until the golfer moves it away from the stored value. */
  const [reading, setReading] = useState<number | null>(null);
  const shown = reading ?? stored;
  const text = readingText(shown, shows, reading === null);
  const unit = normalize(UNIT);

  const { scrolling, moveTo, isMoving, finish } = useScrollRest({
    horizontal: true,
    restsAfter: REPORT,
    needsTouch: true,
    onMove: (offset) => setReading(readingAt(offset / unit, shows)),
    onRest: (offset) => onChange(readingAt(offset / unit, shows)),
  });
  useEffect(() => finish, [finish]);

  const standsAt = useRef(reading);
  useEffect(() => {
    if (reading !== null) standsAt.current = reading;
  }, [reading]);
  useEffect(() => {
    if (standsAt.current === stored) return;
    const timer = setTimeout(() => {
      if (isMoving()) return;
      moveTo(unitsAt(stored) * unit);
      standsAt.current = stored;
      setReading(null);
    }, START);
    return () => clearTimeout(timer);
  }, [stored, unit, moveTo, isMoving]);

  function step(steps: number) {
    const size = shows === 'handicap' ? 0.1 : 1;
    moveTo(unitsAt(shown + steps * size) * unit, { isStep: true });
  }

  const choose = () => step(0);

  return (
    <View
      {...adjustable({ label, text, now: shown, min: LOWEST, max: HIGHEST, onStep: step, onChoose: choose })}
      style={[styles.ruler, { width: normalize(WINDOW), borderColor: line }]}
    >
      <Pressable accessible={false} tabIndex={-1} onPress={choose} style={styles.whole}>
        <Text style={[styles.reading, { color, fontSize: normalize(60), lineHeight: normalize(70) }]}>{text}</Text>
        <View style={[styles.mark, { backgroundColor: color, width: normalize(3), height: normalize(18) }]} />
        <ScrollView
          {...scrolling}
          tabIndex={-1}
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          style={styles.window}
        >
          <Scale unit={unit} color={color} />
        </ScrollView>
      </Pressable>
    </View>
  );
}

/** For each unit a long line and five short ones. */
const Scale = memo(function Scale({ unit, color }: { unit: number; color: string }) {
  const long = { width: normalize(3), height: normalize(35), backgroundColor: color };
  const short = { width: normalize(2), height: normalize(20), backgroundColor: color };
  const gap = (unit - long.width - 5 * short.width) / 6;
  return (
    // At every whole unit a long line stands under the mark.
    <View style={[styles.scale, { marginLeft: -normalize(11) / 2 }]}>
      {Array.from({ length: UNITS }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a unit is known by its place.
        <View key={index} style={[styles.scale, { width: unit, gap }]}>
          <View style={long} />
          <View style={short} />
          <View style={short} />
          <View style={short} />
          <View style={short} />
          <View style={short} />
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  ruler: { alignSelf: 'center', borderBottomWidth: 2 },
  whole: { alignItems: 'center' },
  reading: { fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  mark: { zIndex: 1 },
  window: { width: '100%', marginTop: -10, paddingBottom: 12 },
  scale: { flexDirection: 'row' },
});
