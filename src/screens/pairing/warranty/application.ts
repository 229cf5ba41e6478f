import { isEmail } from '@/core/Utils';
import type { Phrase } from '@/i18n/Localization';
import type { Product, UserDevice, WarrantyApplication, WarrantyRecord } from '@/store/devices/records';

/** Where devices are bought, as the server knows it and as it shows. */
export const places = [
  { value: 'Company Website', phrase: 'company website' },
  { value: 'Amazon', phrase: 'amazon' },
  { value: 'PGA Tour Super Store', phrase: 'pga tour super store' },
  { value: 'Other', phrase: 'other' },
] as const satisfies { value: string; phrase: Phrase }[];

/** What the golfer has entered for a warranty. */
export type WarrantyEntries = {
  first_name: string;
  last_name: string;
  email: string;
  phone: string;
  product?: Product;
  serialNumber: string;
  place?: (typeof places)[number]['value'];
};

/** What keeps an application from being sent. */
export function complaintAboutWarranty(entries: WarrantyEntries): Phrase | undefined {
  const { first_name, last_name, email, phone, product, serialNumber, place } = entries;
  if (!first_name.trim()) return 'enter first name';
  if (!last_name.trim()) return 'enter last name';
  if (!isEmail(email.trim())) return 'enter a valid email';
  if (!phone.trim()) return 'enter phone number';
  if (!product?.productId) return 'select device type';
  if (!serialNumber.trim()) return 'enter serial number';
  return place ? undefined : 'select location of purchase';
}

export function applicationOf(entries: WarrantyEntries): WarrantyApplication {
  return {
    first_name: entries.first_name.trim(),
    last_name: entries.last_name.trim(),
    email: entries.email.trim(),
    phone: entries.phone.trim(),
    product_name: entries.product?.title ?? '',
    productId: entries.product?.productId ?? '',
    serial_number: entries.serialNumber.trim(),
    city: entries.place ?? '',
  };
}

/** The serial numbers of the golfer's devices of a model, for the form to offer: three at most. */
export function serialNumbers(devices: readonly UserDevice[], model: Product | undefined): string[] {
  const known = devices
    .filter(({ product }) => model !== undefined && product?.productId === model.productId)
    .map(({ serialNumber }) => serialNumber)
    // A device that wasn't read has none.
    .filter((serialNumber) => serialNumber && serialNumber !== '-');
  return [...new Set(known)].slice(0, 3);
}

/** The golfer's warranty for what was applied for: it may be there though the answer was lost. */
export function warrantyFor(
  application: WarrantyApplication | undefined,
  warranties: readonly WarrantyRecord[] | null | undefined,
): WarrantyRecord | undefined {
  return warranties?.find(({ line_item }) => {
    const serialNumber = line_item?.product?.identifiers?.barcode;
    return serialNumber !== undefined && serialNumber === application?.serial_number;
  });
}
