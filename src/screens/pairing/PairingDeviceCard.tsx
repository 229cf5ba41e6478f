import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import type { Product } from '@/store/devices/records';
import { Card, Icons, normalize } from '@/ui';

type Pictured = Pick<Product, 'slug'> & Partial<Pick<Product, 'image'>>;

type PairingDeviceCardProps = {
  product: Pictured;
  onPress?: () => void;
  /** What a screen reader calls a card to press. */
  label?: string;
  /** Stand below each other, beside the picture. */
  children: ReactNode;
};

/** A device that is being set up: its picture and what is known of it. */
export function PairingDeviceCard({ product, onPress, label, children }: PairingDeviceCardProps) {
  return (
    <Card onPress={onPress} label={label}>
      <View style={[styles.row, { gap: normalize(12) }]}>
        <DevicePicture product={product} size={70} />
        <View style={[styles.facts, { gap: normalize(4) }]}>{children}</View>
      </View>
    </Card>
  );
}

/** A model of the catalogue, its side as drawn 320 wide. */
export function DevicePicture({ product: { slug, image }, size }: { product: Pictured; size: number }) {
  const side = normalize(size);
  const [picture] = image ?? [];
  const catalogued = picture ? { uri: AppConfig.IMAGE_URL + picture } : undefined;
  const source = slug === 'kestrin_plus' ? Icons.kestrin : catalogued;
  return <Image source={source} resizeMode="contain" style={{ width: side, height: side }} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, minWidth: 0 },
});
