import type { UserProfile } from '@/core/UserProfile';
import type { ScanItem } from '@/native/bluetooth/types';
import { platform } from '@/native/platform';
import type { PairingRecord, Product } from '@/store/devices/records';

/** A device nearby, with what is known of it so far. */
export type FoundDevice = { device: PairingRecord; product: Product };

/** What a device has whose own isn't known. */
export const unread = { serialNumber: '-', osVersion: '1.0', battery: '0' };

/** Those of the maker's devices among what a scan found whose models the golfer may have. */
export function devicesToPair(
  items: readonly ScanItem[],
  productByName: ReadonlyMap<string, Product>,
  profile: UserProfile | undefined,
): FoundDevice[] {
  return items.flatMap((item) => {
    const product = productByName.get(item.peripheralName);
    return product && mayHave(product, profile) ? [{ product, device: recordOf(item, product) }] : [];
  });
}

function mayHave({ slug }: Product, profile: UserProfile | undefined): boolean {
  switch (slug) {
    case 'lumora_p2':
      return Boolean(profile?.enable_lumora_plus_2);
    case 'kestrin_plus':
      return Boolean(profile?.enable_kestrin_plus);
    case 'lumora_go':
      return profile?.controls?.display_lumora_go === 'yes';
    default:
      return true;
  }
}

function recordOf({ peripheralName, peripheralId, serialNo }: ScanItem, { _id: productId }: Product): PairingRecord {
  return {
    ...unread,
    serialNumber: serialNo || unread.serialNumber,
    productId,
    peripheralName,
    peripheralId,
    [platform.os === 'ios' ? 'iosSerialNumber' : 'androidSerialNumber']: peripheralId,
    deviceName: '',
  };
}
