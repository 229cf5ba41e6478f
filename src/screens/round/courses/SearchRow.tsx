/*
 * Sets a back button beside whatever search control the page passes in, and gives that control the
 * rest of the width.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { HeaderButton, Icons, normalize } from '@/ui';

/** The header of a page that searches: the way back, and what is searched by. */
export function SearchRow({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  return (
    <View style={[styles.row, { gap: normalize(8) }]}>
      <HeaderButton name={translate('back')} picture={Icons.newBack} size={15} onPress={() => navigation.goBack()} />
      <View style={styles.field}>{children}</View>
    </View>
  );
}

/**
 * `minWidth: 0` lets the field shrink below the width of its content; without it a long text could
 * push past the row's edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
  field: { flex: 1, minWidth: 0 },
});
