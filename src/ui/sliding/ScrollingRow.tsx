/*
 * Lays its children out in a horizontal scroll view and brings the one at `current` towards the
 * middle. Layout events store the row's width and the parts' places in refs, which `show` reads. A
 * new `current` scrolls with animation, a new measure without.
 */
import { Children, type ReactNode, useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { normalize } from '@/ui/look/normalize';

type ScrollingRowProps = {
  children: ReactNode;
  /** Scrolls into the middle: what is chosen, and its neighbours. */
  current?: number;
  isCentred?: boolean;
};

/** Parts beside each other, however many; a finger moves them. */
export function ScrollingRow({ children, current = -1, isCentred = false }: ScrollingRowProps) {
  const view = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef<{ x: number; width: number }[]>([]);

  const show = useCallback(
    (animated: boolean) => {
      // Nothing moves for the default -1 or while a measure is still lacking; the layout handlers
      // call again when it comes.
      const place = places.current[current];
      if (!place || !width.current) return;
      // In a row 300 wide, a part 100 wide at 400 scrolls to 400 - (300 - 100) / 2 = 300. Near the
      // start the result would be negative, so 0 is the least.
      view.current?.scrollTo({ x: Math.max(0, place.x - (width.current - place.width) / 2), animated });
    },
    [current],
  );
  useEffect(() => show(true), [show]);

  return (
    <ScrollView
      ref={view}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
        show(false);
      }}
      style={styles.row}
      contentContainerStyle={[{ gap: normalize(8) }, isCentred && styles.centred]}
    >
      {Children.map(children, (part, index) => (
        <View
          onLayout={({ nativeEvent }) => {
            places.current[index] = nativeEvent.layout;
            if (index === current) show(false);
          }}
        >
          {part}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, width: '100%' },
  centred: { flexGrow: 1, justifyContent: 'center' },
});
