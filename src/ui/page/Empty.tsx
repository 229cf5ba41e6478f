import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { PageText } from '@/ui/text/PageText';

type EmptyProps = {
  text: string;
  /** A button, where something can be done about it. */
  children?: ReactNode;
};

/** What stands where there is nothing to list yet. */
export function Empty({ text, children }: EmptyProps) {
  return (
    <View style={[styles.part, { gap: normalize(12), padding: normalize(20) }]}>
      <Image source={Icons.nodata} resizeMode="contain" style={{ width: normalize(90), height: normalize(60) }} />
      <PageText>{text}</PageText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ part: { width: '100%', alignItems: 'center' } });
