import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fonts, normalize, Text, useTheme } from '@/ui';

/** A field whose name stands on its frame, so that it shows when the field is filled in, too. */
export function LabelledField({ label, children }: { label: string; children: ReactNode }) {
  const { text: color, ground: backgroundColor } = useTheme();
  const letters = { color, backgroundColor, fontSize: normalize(10), lineHeight: normalize(14) };
  return (
    <View style={styles.field}>
      {children}
      {/* The field says it to screen readers. */}
      <Text
        aria-hidden
        numberOfLines={1}
        style={[styles.label, letters, { top: -normalize(7), left: normalize(14), paddingHorizontal: normalize(4) }]}
      >
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { width: '100%' },
  label: { position: 'absolute', fontFamily: Fonts.RobotoRegular, pointerEvents: 'none' },
});
