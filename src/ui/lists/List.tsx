import { type Context, memo, type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { ActivityIndicator, FlatList, type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { type Refreshable, usePull } from '@/ui/lists/pulling';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Empty } from '@/ui/page/Empty';
import { usePage } from '@/ui/page/pageState';

type ListProps<Entry> = Refreshable & {
  /** None before they have been loaded; an empty list shows `empty`. */
  rows: readonly Entry[] | null | undefined;
  keyOf: (row: Entry, index: number) => string;
  /** One that stays the same function lets rows that haven't changed stand as they are. */
  renderRow: (row: Entry, index: number) => ReactNode;
  /**
   * In points, where all are equally high and no `head` stands above them: the list then finds any row without drawing
   * those before it.
   */
  rowHeight?: number;
  /** A sentence, or a part of its own. */
  empty: ReactNode;
  /** Called when the last row is less than a screen away, to load more. */
  onEnd?: () => void;
  /** More rows are on the way. */
  isLoadingMore?: boolean;
  /** Scroll along above and below the rows. */
  head?: ReactElement;
  foot?: ReactElement;
  /** Begins at the bottom, as a chat does. */
  inverted?: boolean;
  /** A part of a page that scrolls itself. */
  isNested?: boolean;
  /** The first row stays in view while the others are moved, as a table's heads do. */
  keepsFirstRow?: boolean;
  /** Told how far the list has been moved, in points, and whether that is its end. */
  onMove?: (offset: number, isAtEnd: boolean) => void;
  ref?: Ref<FlatList<Entry>>;
};

/** Until rows that come into view have been drawn, in milliseconds. */
const DRAWN = 100;

/** Rows of any number, of which only those near the screen are drawn. It takes the height that is left. */
export function List<Entry>({
  rows,
  keyOf,
  renderRow,
  rowHeight,
  empty,
  onEnd,
  isLoadingMore = false,
  head,
  foot,
  inverted,
  isNested = false,
  keepsFirstRow = false,
  onMove,
  ref,
  onRefresh,
  refreshing,
}: ListProps<Entry>) {
  const { coveredBelow } = usePage();
  const pull = usePull({ onRefresh, refreshing });
  const itself = useRef<FlatList<Entry>>(null);
  useImperativeHandle(ref, () => itself.current as FlatList<Entry>);
  const paddingBottom = isNested ? 0 : normalize(12) + coveredBelow;
  const list = (
    <FlatList
      ref={itself}
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => <Row row={item} index={index} render={renderRow as RenderRow} />}
      getItemLayout={rowHeight ? (_, index) => ({ length: rowHeight, offset: rowHeight * index, index }) : undefined}
      initialNumToRender={10}
      maxToRenderPerBatch={15}
      windowSize={11}
      onEndReached={() => {
        if (rows?.length && !isLoadingMore) onEnd?.();
      }}
      onEndReachedThreshold={1}
      // Rows far away have no place yet: they get one on the way there.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        itself.current?.scrollToOffset({ offset: averageItemLength * index, animated: false });
        setTimeout(() => itself.current?.scrollToIndex({ index, viewPosition: 0.5 }), DRAWN);
      }}
      inverted={inverted}
      // What is read stays in place when a new row comes in below it; at the bottom the new one shows.
      maintainVisibleContentPosition={
        inverted ? { minIndexForVisible: 0, autoscrollToTopThreshold: normalize(60) } : undefined
      }
      nestedScrollEnabled={isNested}
      // An iPhone pulls down only what bounces.
      bounces={!isNested || onRefresh !== undefined}
      onScroll={onMove && (({ nativeEvent }) => onMove(nativeEvent.contentOffset.y, isAtEnd(nativeEvent)))}
      scrollEventThrottle={32}
      refreshControl={onRefresh && <PullToRefresh {...pull} />}
      // The head counts as a row here.
      stickyHeaderIndices={keepsFirstRow ? [head ? 1 : 0] : undefined}
      ListHeaderComponent={head}
      ListEmptyComponent={rows ? <View>{typeof empty === 'string' ? <Empty text={empty} /> : empty}</View> : null}
      ListFooterComponent={
        <>
          {isLoadingMore && <LoadingMore />}
          {foot}
        </>
      }
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={inverted ? { paddingTop: paddingBottom } : { paddingBottom }}
      style={styles.list}
    />
  );
  return isNested ? <OwnScrolling>{list}</OwnScrolling> : list;
}

/** Hides the page's scrolling from a list that has a height of its own; phones would warn of the two while developing. */
function OwnScrolling({ children }: { children: ReactNode }) {
  // Browsers don't have it.
  const { Context: Scrolling } = ScrollView as unknown as { Context?: Context<unknown> };
  return Scrolling ? <Scrolling.Provider value={null}>{children}</Scrolling.Provider> : children;
}

function isAtEnd({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent): boolean {
  // Browsers and phones round differently.
  return contentOffset.y + layoutMeasurement.height >= contentSize.height - 2;
}

type RenderRow = (row: unknown, index: number) => ReactNode;

const Row = memo(function Row({ row, index, render }: { row: unknown; index: number; render: RenderRow }) {
  return render(row, index);
});

function LoadingMore() {
  const translate = useTranslate();
  const { text } = useTheme();
  return (
    <View style={{ padding: normalize(12) }}>
      <ActivityIndicator aria-label={translate('loading')} color={text} />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1, width: '100%' } });
