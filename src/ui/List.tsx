import { memo, type ReactElement, type ReactNode, type Ref } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Empty } from '@/ui/Empty';
import { normalize } from '@/ui/normalize';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { usePage } from '@/ui/pageState';
import { type Refreshable, usePull } from '@/ui/pulling';
import { useTheme } from '@/ui/theme';

type ListProps<Entry> = Refreshable & {
  /** None before they have been loaded; an empty list shows `empty`. */
  rows: readonly Entry[] | null | undefined;
  keyOf: (row: Entry) => string;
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
  ref?: Ref<FlatList<Entry>>;
};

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
  ref,
  onRefresh,
  refreshing,
}: ListProps<Entry>) {
  const { coveredBelow } = usePage();
  const pull = usePull({ onRefresh, refreshing });
  const paddingBottom = normalize(12) + coveredBelow;
  return (
    <FlatList
      ref={ref}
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
      inverted={inverted}
      refreshControl={onRefresh && <PullToRefresh {...pull} />}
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
