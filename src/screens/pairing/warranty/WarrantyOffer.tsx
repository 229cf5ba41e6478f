import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { ProtectionOffer } from '@/screens/pairing/warranty/ProtectionOffer';
import type { Product } from '@/store/devices/records';

/** Leads a golfer without a warranty to the form for one; a `product` is then chosen there. */
export function WarrantyOffer({ product, busy }: { product?: Product; busy?: boolean }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  return (
    <ProtectionOffer
      busy={busy}
      name={translate('register')}
      onPress={() => navigation.replace('WorrantyForm', { data: product })}
      onDecline={navigation.goBack}
    />
  );
}
