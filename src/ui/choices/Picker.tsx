import { type ReactElement, useContext } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { platform } from '@/native/platform';
import { ModalContent, ModalLayer } from '@/ui/dialogs/ModalLayer';
import { normalize } from '@/ui/look/normalize';

export type PickerProps<Entry> = {
  dataList?: readonly Entry[];
  modalVisible?: boolean;
  /** What a screen reader calls the sheet. */
  label?: string;
  /** Draws a row; what happens at a press on it is the row's own. */
  renderData?: (row: { item: Entry; index: number }) => ReactElement | null;
  /** Called by a tap beside the list and by the back button; the caller then hides it. */
  onBackdropPress?: () => void;
  backgroundColor?: string;
  /** The greatest height. */
  height?: number;
  paddingLeft?: number;
  /** For rows that are all as high, in points: the sheet opens with the row of this place in view. */
  rows?: { height: number; shown: number };
  /** In place of a list without entries. */
  empty?: ReactElement;
};

/** A sheet at the bottom with a list to choose from. */
export function Picker<Entry>({
  dataList,
  modalVisible = false,
  label,
  renderData,
  onBackdropPress,
  backgroundColor = 'white',
  height = normalize(400),
  paddingLeft = normalize(20),
  rows,
  empty,
}: PickerProps<Entry>) {
  const insetBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const ios = platform.os === 'ios';
  const paddingTop = normalize(12);
  return (
    <ModalLayer
      visible={modalVisible}
      onClose={onBackdropPress}
      label={label}
      position="bottom"
      animationInTiming={800}
      animationOutTiming={500}
    >
      <View
        style={[
          styles.sheet,
          { backgroundColor, maxHeight: height, paddingLeft },
          { borderTopLeftRadius: normalize(15), borderTopRightRadius: normalize(15) },
        ]}
      >
        <ModalContent>
          <FlatList
            data={dataList}
            renderItem={renderData}
            ListEmptyComponent={empty}
            keyExtractor={(_, index) => String(index)}
            {...(rows && {
              getItemLayout: (_, index) => ({ length: rows.height, offset: paddingTop + rows.height * index, index }),
              initialScrollIndex: firstRow(rows.shown, Math.floor(height / rows.height), dataList?.length ?? 0),
            })}
            showsVerticalScrollIndicator={false}
            // Android draws apps behind its navigation bar.
            contentContainerStyle={{ paddingTop, paddingBottom: ios ? normalize(31) : insetBottom }}
            style={styles.list}
          />
        </ModalContent>
      </View>
    </ModalLayer>
  );
}

/** The row at the top when one of them stands in the middle, as far as the list can scroll. */
function firstRow(shown: number, inView: number, count: number): number {
  return Math.max(0, Math.min(shown - Math.floor(inView / 2), count - inView));
}

const styles = StyleSheet.create({
  sheet: { width: '100%', flexShrink: 1, overflow: 'hidden' },
  list: { flexGrow: 0, flexShrink: 1 },
});
