/*
 * Shows one warranty as a card with the device's name, serial number and expiry date. Below these,
 * `isPaid` decides between badges and a pending status, whose button opens the protection plan for
 * this line item.
 */
import { Image, StyleSheet, View } from 'react-native';
import { formatDate } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { PairingDeviceCard } from '@/screens/pairing/PairingDeviceCard';
import { openProtectionPlan } from '@/screens/pairing/warranty/protectionPlan';
import type { WarrantyRecord } from '@/store/devices/records';
import { CardTitle, Colors, DeviceFact, Icons, normalize, PageText, SmallButton } from '@/ui';

type WarrantyCardProps = {
  /**
   * The record carries its own product inside `line_item`, and the card takes the picture, name
   * and barcode from there.
   */
  warranty: WarrantyRecord;
  /** The name of a device to which the golfer has given none. */
  model: string;
};

/** A device's warranty; one that isn't settled yet leads to the maker's page for it. */
export function WarrantyCard({ warranty: { line_item, expiry_date, isPaid }, model }: WarrantyCardProps) {
  const translate = useTranslate();
  const { product } = line_item;
  // A paid warranty shows two badges if the device has a custom name and one if it has none; an
  // unpaid one shows the pending status either way. `Boolean` matters here: an empty name would
  // otherwise be rendered itself, as a string outside a text element, which React Native doesn't
  // allow.
  return (
    <PairingDeviceCard product={product}>
      <CardTitle title={product.custom_device_name || model} />
      <DeviceFact label={translate('serial number')} value={product.identifiers?.barcode} />
      <DeviceFact label={translate('Expiry of Warranty:')} value={formatDate(expiry_date, 'DD-MM-YYYY')} />
      <View style={[styles.row, { columnGap: normalize(12), rowGap: normalize(4) }]}>
        {isPaid ? (
          <>
            {Boolean(product.custom_device_name) && <Badge text={translate('registered')} />}
            <Badge text={translate('warranted')} />
          </>
        ) : (
          <>
            <PageText>{translate('Status: Pending')}</PageText>
            <SmallButton name={translate('Go to Website')} onPress={() => openProtectionPlan(line_item)} />
          </>
        )}
      </View>
    </PairingDeviceCard>
  );
}

/**
 * A green tick beside a text. The capitals come from the style, so the translation itself stays as
 * it is.
 */
function Badge({ text }: { text: string }) {
  const side = normalize(12);
  return (
    <View style={[styles.row, { gap: normalize(4) }]}>
      <Image source={Icons.tick} resizeMode="contain" tintColor={Colors.green} style={{ width: side, height: side }} />
      <PageText style={styles.capital}>{text}</PageText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  capital: { textTransform: 'uppercase' },
});
