import { type ReactElement, useContext } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { platform } from '@/native/platform';
import { ModalContent, ModalLayer } from '@/ui/ModalLayer';
import { normalize } from '@/ui/normalize';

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
}: PickerProps<Entry>) {
  const insetBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const ios = platform.os === 'ios';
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
          // Android draws apps behind its navigation bar.
          { paddingBottom: ios ? normalize(16) : insetBottom },
        ]}
      >
        <ModalContent>
          <FlatList
            data={dataList}
            renderItem={renderData}
            keyExtractor={(_, index) => String(index)}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingTop: normalize(12), paddingBottom: ios ? normalize(15) : 0 }}
            style={styles.list}
          />
        </ModalContent>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  sheet: { width: '100%', flexShrink: 1, overflow: 'hidden' },
  list: { flexGrow: 0, flexShrink: 1 },
});
