import { WarrantyOffer } from '@/screens/pairing/warranty/WarrantyOffer';

/** Offers a warranty for any device. Only a notification leads here. */
export function WarrantyDetails() {
  return <WarrantyOffer />;
}
