import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { PageDots } from '@/ui/sliding/PageDots';
import { coveringPage, pageAfter } from '@/ui/sliding/pages';
import { useScrollRest } from '@/ui/sliding/scrollRest';

type PagerProps<Entry> = {
  pages: readonly Entry[];
  renderPage: (page: Entry, index: number) => ReactNode;
  /** The page that shows; a caller who turns the pages itself changes it. Without it the pager keeps it. */
  page?: number;
  /** Called when another page has come into view. */
  onPage?: (page: number) => void;
  /** How many stand beside each other. */
  inView?: number;
  /** Without it only buttons turn the pages. */
  canSwipe?: boolean;
  /** Under the pages, when there are several. */
  hasDots?: boolean;
  /** Beside the pages, when they don't all show. */
  hasArrows?: boolean;
  /** It is as high as the page that shows, in place of the highest one. */
  followsHeight?: boolean;
  /** What share of the frame a page covers when it comes into view. */
  coverage?: number;
  /** It stops at whole pages only. */
  snaps?: boolean;
  bounces?: boolean;
};

/** Pages side by side. */
export function Pager<Entry>({
  pages,
  renderPage,
  page: wanted,
  onPage,
  inView = 1,
  canSwipe = true,
  hasDots = false,
  hasArrows = false,
  followsHeight = false,
  coverage = 0.5,
  snaps = true,
  bounces = false,
}: PagerProps<Entry>) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  const pageWidth = width / inView;
  const [kept, keep] = useState(0);
  const last = Math.max(0, pages.length - inView);
  const current = Math.min(wanted ?? kept, last);
  const [heights, setHeights] = useState<Record<number, number>>({});

  function show(page: number) {
    if (page === current) return;
    keep(page);
    onPage?.(page);
  }

  /** Where the strip stands, which the golfer may have moved. */
  const stands = useRef({ page: 0, pageWidth });
  function follow(offset: number) {
    const page = coveringPage(offset / pageWidth, coverage);
    if (page === undefined || page > last) return;
    stands.current = { page, pageWidth };
    show(page);
  }
  const { scrolling, moveTo } = useScrollRest({ horizontal: true, onMove: follow, onRest: follow });

  useEffect(() => {
    const before = stands.current;
    if (before.page === current && before.pageWidth === pageWidth) return;
    stands.current = { page: current, pageWidth };
    moveTo(current * pageWidth, { animated: before.pageWidth === pageWidth });
  }, [current, pageWidth, moveTo]);

  const turn = (step: 1 | -1) => show(pageAfter(current, step, last));
  const withArrows = hasArrows && last > 0;
  return (
    <View style={styles.pager}>
      <View style={styles.row}>
        {withArrows && <Arrow name={translate('back')} isBack onPress={() => turn(-1)} />}
        <View style={styles.frame}>
          <ScrollView
            {...scrolling}
            // In a browser a covered page measures nothing.
            onLayout={({ nativeEvent }) => setWidth((known) => nativeEvent.layout.width || known)}
            scrollEnabled={canSwipe}
            pagingEnabled={snaps}
            bounces={bounces}
            overScrollMode={bounces ? 'auto' : 'never'}
            showsHorizontalScrollIndicator={false}
            style={followsHeight && { height: heights[current] }}
            contentContainerStyle={followsHeight && styles.ownHeights}
          >
            {pages.map((entry, index) => (
              <View
                // biome-ignore lint/suspicious/noArrayIndexKey: a page is known by its place.
                key={index}
                // The focus brings a page into view without being asked.
                onFocus={() => {
                  if (index < current || index >= current + inView) show(Math.min(index, last));
                }}
                onLayout={({ nativeEvent: { layout } }) => {
                  if (followsHeight && layout.height) setHeights((others) => ({ ...others, [index]: layout.height }));
                }}
                style={{ width: pageWidth, paddingHorizontal: inView > 1 ? normalize(4) : 0 }}
              >
                {renderPage(entry, index)}
              </View>
            ))}
          </ScrollView>
        </View>
        {withArrows && <Arrow name={translate('next')} onPress={() => turn(1)} />}
      </View>
      {hasDots && last > 0 && (
        <PageDots
          count={last + 1}
          current={current}
          onPress={show}
          gap={8}
          style={{ paddingTop: normalize(12) }}
          dotStyle={(isCurrent) => [styles.dot, { backgroundColor: color, opacity: isCurrent ? 1 : 0.3 }]}
        />
      )}
    </View>
  );
}

type ArrowProps = { name: string; isBack?: boolean; onPress: () => void };

function Arrow({ name, isBack = false, onPress }: ArrowProps) {
  const { text: color } = useTheme();
  const side = normalize(12);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.arrow, isBack && styles.back, pressed && styles.pressed]}
    >
      <Image source={Icons.rightarrow} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pager: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center' },
  frame: { flex: 1, minWidth: 0 },
  ownHeights: { alignItems: 'flex-start' },
  arrow: { width: 32, height: 44, alignItems: 'center', justifyContent: 'center' },
  back: { transform: [{ rotate: '180deg' }] },
  pressed: { opacity: 0.6 },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
