import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { PageDots } from '@/ui/PageDots';
import { getClassicColor } from '@/ui/themeColors';

/** How long a page rests before the next one comes by itself, in milliseconds. */
const REST = 4000;

type SliderProps<Entry> = {
  data?: readonly Entry[];
  renderItem?: (entry: Entry, index: number) => ReactNode;
  /** The list stops at whole pages only. */
  pagination?: boolean;
  /** Shows a dot for each page when there are several. */
  paginationShow?: boolean;
  /** Of the row of dots, of each dot, and of the current page's. */
  paginationStyle?: StyleProp<ViewStyle>;
  paginationItemStyle?: StyleProp<ViewStyle>;
  active?: StyleProp<ViewStyle>;
  sliderStyle?: StyleProp<ViewStyle>;
  /** Called with each new current page. */
  currnetIndex?: (index: number) => void;
  /** How much of the frame a page must cover to become the current one, in percent. */
  scroll?: number;
  bounces?: boolean;
  /** The pages follow each other by themselves. */
  automatic?: boolean;
};

/** Pages side by side, each as wide as the frame. */
export function Slider<Entry>({
  data = [],
  renderItem,
  pagination = false,
  paginationShow = false,
  paginationStyle,
  paginationItemStyle,
  active,
  sliderStyle,
  currnetIndex,
  scroll = 20,
  bounces = true,
  automatic = false,
}: SliderProps<Entry>) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const list = useRef<FlatList<Entry>>(null);
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  const [current, setCurrent] = useState(0);

  const scrollTo = useCallback((index: number) => list.current?.scrollToOffset({ offset: index * width }), [width]);

  function follow(offset: number) {
    const page = coveringPage(offset / width, scroll / 100);
    if (page === undefined || page === current || page >= data.length) return;
    setCurrent(page);
    currnetIndex?.(page);
  }

  const count = data.length;
  useEffect(() => {
    if (!automatic || count < 2) return;
    const timer = setTimeout(() => scrollTo((current + 1) % count), REST);
    return () => clearTimeout(timer);
  }, [automatic, count, current, scrollTo]);

  return (
    <>
      <View
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || window.width)}
        style={[styles.frame, sliderStyle]}
      >
        <FlatList
          ref={list}
          horizontal
          data={data}
          renderItem={({ item, index }) => <View style={{ width }}>{renderItem?.(item, index)}</View>}
          keyExtractor={(_, index) => String(index)}
          getItemLayout={(_, index) => ({ length: width, offset: index * width, index })}
          initialNumToRender={2}
          pagingEnabled={pagination}
          bounces={bounces}
          overScrollMode={bounces ? 'auto' : 'never'}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
        />
      </View>
      {paginationShow && count > 1 ? (
        <PageDots
          count={count}
          current={current}
          onPress={scrollTo}
          gap={8}
          style={[styles.dots, paginationStyle]}
          dotStyle={(isCurrent) => [
            styles.dot,
            paginationItemStyle,
            isCurrent && [{ backgroundColor: getClassicColor(theme, Colors.white_light), opacity: 1 }, active],
          ]}
        />
      ) : (
        <View style={styles.spacer} />
      )}
    </>
  );
}

/** The first page that covers this share of the frame when the list has moved this many pages; none may. */
function coveringPage(moved: number, share: number): number | undefined {
  const left = Math.floor(moved);
  if (left + 1 - moved >= share) return Math.max(0, left);
  return moved - left >= share ? left + 1 : undefined;
}

const styles = StyleSheet.create({
  frame: { marginTop: 20, minHeight: 120, overflow: 'hidden' },
  dots: { marginTop: 15, marginBottom: 10 },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: Colors.black },
  spacer: { width: 2, height: 8 },
});
