import { useTranslate } from '@/i18n/Localization';
import { ProtectionOffer } from '@/screens/pairing/warranty/ProtectionOffer';
import { useWayOn } from '@/screens/pairing/waysOn';

/** Tells of the protection plan in the set-up of a device. Only a notification leads here. */
export function ProtectYourProduct() {
  const translate = useTranslate();
  const goOn = useWayOn();
  return <ProtectionOffer isInSetUp name={translate('learn more')} onPress={goOn} onDecline={goOn} />;
}
