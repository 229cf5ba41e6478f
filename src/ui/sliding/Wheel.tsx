import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { adjustable } from '@/ui/sliding/adjustable';
import { useScrollRest } from '@/ui/sliding/scrollRest';
import { Text } from '@/ui/text/Text';

/** An item's height and the lines' are in points, the others as drawn 320 wide. */
const looks = {
  figures: { height: 350, itemHeight: 90, lineWidth: 3, size: 55, otherSize: 25, lineHeight: 65 },
  words: { height: 250, itemHeight: 50, lineWidth: 2, size: 14, otherSize: 13, lineHeight: 18 },
};

type WheelProps = {
  /** What is chosen, for screen readers. */
  label: string;
  items: readonly string[];
  /** The place of the item that it begins with; a later change doesn't move it. */
  start?: number;
  /**
   * Called with the item's place when the wheel comes to rest on another one than before. Where it began it is called as
   * soon as the golfer has chosen that, by a tap or by turning back to it.
   */
  onChange: (index: number) => void;
  /** "figures" are large. */
  look?: keyof typeof looks;
  /** Drawn 320 wide. */
  height?: number;
};

/** A list to turn; what stands between its two lines is chosen. */
export function Wheel({ label, items, start = 0, onChange, look = 'words', height: drawnHeight }: WheelProps) {
  const { text: color } = useTheme();
  const { itemHeight, lineWidth, height } = looks[look];
  const last = items.length - 1;
  const within = (index: number) => Math.max(0, Math.min(index, last));
  const [first] = useState(within(start));
  const [current, setCurrent] = useState(first);
  const hasChosen = useRef(false);
  const reported = useRef<number | null>(null);

  const itemAt = (offset: number) => within(Math.round(offset / itemHeight));
  const { scrolling, moveTo, finish } = useScrollRest({
    needsTouch: true,
    onMove(offset) {
      const index = itemAt(offset);
      setCurrent(index);
      if (index !== first) hasChosen.current = true;
    },
    onRest(offset) {
      const index = itemAt(offset);
      setCurrent(index);
      if (!hasChosen.current || index === reported.current) return;
      reported.current = index;
      onChange(index);
    },
  });
  // What was chosen just before it goes away counts too.
  useEffect(() => finish, [finish]);
  const choose = useCallback(
    (index: number) => {
      hasChosen.current = true;
      moveTo(index * itemHeight, { isStep: true });
    },
    [moveTo, itemHeight],
  );

  const whole = normalize(drawnHeight ?? height);
  const room = (whole - itemHeight) / 2;
  return (
    <View
      {...adjustable({
        label,
        text: items[current] ?? '',
        now: current,
        min: 0,
        max: last,
        onStep: (steps) => choose(within(current + steps)),
        onChoose: () => choose(current),
      })}
      style={[styles.wheel, { height: whole }]}
    >
      <ScrollView
        {...scrolling}
        tabIndex={-1}
        contentOffset={{ x: 0, y: first * itemHeight }}
        // A browser knows no offset to begin with.
        onContentSizeChange={() => moveTo(current * itemHeight, { animated: false })}
        snapToInterval={itemHeight}
        // Phones go by the interval; in a browser this makes the items what it snaps to.
        pagingEnabled
        decelerationRate="fast"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        // A browser would move the wheel when the size of its letters changes.
        style={{ scrollPaddingTop: room, overflowAnchor: 'none' } as ViewStyle}
        contentContainerStyle={{ paddingVertical: room }}
      >
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item is known by its place.
          <Item key={index} name={item} index={index} isCurrent={index === current} look={look} onPress={choose} />
        ))}
      </ScrollView>
      <View
        style={[
          styles.band,
          {
            top: room,
            height: itemHeight,
            borderColor: color,
            borderTopWidth: lineWidth,
            borderBottomWidth: lineWidth,
          },
        ]}
      />
    </View>
  );
}

type ItemProps = {
  name: string;
  index: number;
  isCurrent: boolean;
  look: keyof typeof looks;
  onPress: (index: number) => void;
};

const Item = memo(function Item({ name, index, isCurrent, look, onPress }: ItemProps) {
  const { text: color } = useTheme();
  const { itemHeight, size, otherSize, lineHeight } = looks[look];
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => onPress(index)}
      style={[styles.item, { height: itemHeight, opacity: isCurrent ? 1 : 0.5 }]}
    >
      <Text
        numberOfLines={1}
        style={[
          styles.name,
          { color, fontSize: normalize(isCurrent ? size : otherSize), lineHeight: normalize(lineHeight) },
        ]}
      >
        {name}
      </Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  wheel: { width: '100%' },
  item: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  name: { fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
