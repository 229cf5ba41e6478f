import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { normalize } from '@/ui/look/normalize';
import { getClassicColor } from '@/ui/look/themeColors';
import { PageDots } from '@/ui/sliding/PageDots';
import { Pager } from '@/ui/sliding/Pager';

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

/** A `Pager` in a frame, with its dots apart. */
export function Slider<Entry>({
  data = [],
  renderItem = () => null,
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
  const [current, setCurrent] = useState(0);
  const count = data.length;

  const turnTo = useLasting((page: number) => {
    if (page === current) return;
    setCurrent(page);
    currnetIndex?.(page);
  });
  useEffect(() => {
    if (!automatic || count < 2) return;
    const timer = setTimeout(turnTo, REST, (current + 1) % count);
    return () => clearTimeout(timer);
  }, [automatic, count, current, turnTo]);

  return (
    <>
      <View style={[styles.frame, { marginTop: normalize(20), minHeight: normalize(120) }, sliderStyle]}>
        <Pager
          pages={data}
          renderPage={renderItem}
          page={current}
          onPage={turnTo}
          coverage={scroll / 100}
          snaps={pagination}
          bounces={bounces}
        />
      </View>
      {paginationShow && count > 1 ? (
        <PageDots
          count={count}
          current={current}
          onPress={turnTo}
          gap={normalize(8)}
          style={[{ marginTop: normalize(15), marginBottom: normalize(10) }, paginationStyle]}
          dotStyle={(isCurrent) => [
            styles.dot,
            { width: normalize(5), height: normalize(5) },
            paginationItemStyle,
            isCurrent && [{ backgroundColor: getClassicColor(theme, Colors.white_light), opacity: 1 }, active],
          ]}
        />
      ) : (
        <View style={{ width: normalize(2), height: normalize(8) }} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  dot: { borderRadius: 5, backgroundColor: Colors.black },
});
