import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type PageDotsProps = {
  count: number;
  current: number;
  /** The dot of this page was pressed. */
  onPress: (page: number) => void;
  /** Between the dots; a press there counts for the nearest one. */
  gap: number;
  /** Of the row. */
  style?: StyleProp<ViewStyle>;
  dotStyle: (isCurrent: boolean) => StyleProp<ViewStyle>;
};

/** A dot for each page of a row of pages. */
export function PageDots({ count, current, onPress, gap, style, dotStyle }: PageDotsProps) {
  return (
    <View role="tablist" aria-label={`${current + 1} / ${count}`} style={[styles.row, style]}>
      {Array.from({ length: count }, (_, page) => (
        <Pressable
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is known by its place.
          key={page}
          role="tab"
          aria-label={`${page + 1} / ${count}`}
          aria-selected={page === current}
          onPress={() => onPress(page)}
          style={[styles.target, { paddingHorizontal: gap / 2 }]}
        >
          <View style={dotStyle(page === current)} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  // Room for a finger above and below the dot, without room in the row.
  target: { paddingVertical: 12, marginVertical: -12 },
});
