import { deviceState } from '@/device/deviceState';
import { platform } from '@/native/platform';
import { type GattKey, type GattTable, gattTables, inverseOf, tableNameOf } from './tables';

export type { GattKey, GattTable } from './tables';

/** Where a device's values lie, by the name under which it advertises; nothing for a name that no product has. */
export function getDeviceCharacteristic(name: string): GattTable | undefined {
  const product = deviceState.get('productByBleName').get(name);
  return product && gattTables[platform.os][tableNameOf(product.slug)];
}

const keysByTable = new Map<GattTable, ReadonlyMap<string, GattKey>>();

/** The key of the characteristic that a value event of a device names; texts match letter for letter. */
export function characteristicKey(slug: string, characteristicId: string): GattKey | undefined {
  const table = gattTables[platform.os][tableNameOf(slug)];
  const keys = keysByTable.get(table) ?? inverseOf(table);
  keysByTable.set(table, keys);
  return keys.get(characteristicId);
}
