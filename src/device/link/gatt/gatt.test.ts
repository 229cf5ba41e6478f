/*
 * Checks the Bluetooth key tables in both directions: from a characteristic's text back to its
 * key, and from an advertised name to a whole table. Both lookups read the platform at call time,
 * so each check depends on which phone was started last.
 */
import { phone } from '@sandbox/phone';
import { products } from '@sandbox/server/world/products';
import { deviceState } from '@/device/deviceState';
import { characteristicKey, getDeviceCharacteristic } from './index';
import { gattTables } from './tables';

test('the tables have the keys that each platform knows', () => {
  const sizes = Object.fromEntries(
    Object.entries(gattTables).map(([os, tables]) => [
      os,
      Object.values(tables).map((table) => Object.keys(table).length),
    ]),
  );
  // Counts follow the order in which the tables are declared. A Dravik's 31 are the 18 shared keys
  // plus 13 custom ones; on Android a Kestrin+ also gains OSVersion_S, while its Device_info_S
  // only replaces a shared key.
  expect(sizes).toEqual({ android: [18, 20, 18, 31, 32], ios: [18, 20, 18, 31, 31] });
  expect(gattTables.ios.Dravik_P.Device_info_S).toBeUndefined();
});

// A slug without a table of its own, such as watch, falls back to Lumora_P.
test.each([
  ['android', 'lumora_p', '00002A19-0000-1000-8000-00805F9B34FB', 'BatteryLevel_C'],
  ['android', 'lumora_p', '00002a19-0000-1000-8000-00805f9b34fb', undefined],
  ['android', 'lumora_p', '2A19', undefined],
  ['iphone', 'lumora_p', '2A19', 'BatteryLevel_C'],
  ['iphone', 'lumora_go', '2E31421D-B466-4113-A1F7-B037EEA994A6', 'SinglePressC'],
  ['iphone', 'watch', 'A024CD9E-D51B-4101-B940-F3EB13192701', 'SinglePressC'],
  // Where keys share a text, the last one names it.
  ['iphone', 'dravik', '2A26', 'FirmwareVersion_C'],
  ['android', 'dravik', '2EB78B31-4DFF-419E-97D0-6E4BF9E46754', 'CourseUpdate_C'],
  ['android', 'dravik', '2EB78B30-4DFF-419E-97D0-6E4BF9E46754', 'ActiveRound_S'],
  ['android', 'dravik', '0000180a-0000-1000-8000-00805f9b34fb', 'Device_info_S'],
  ['android', 'kestrin_plus', '0000180A-0000-1000-8000-00805F9B34FB', 'FirmwareVersion_S'],
  ['android', 'kestrin_plus', 'D2D572DA-623E-494D-8C91-04FD603D3267', 'ActiveRound_C'],
] as const)('on %s a %s means by %s the key %s', (os, slug, text, key) => {
  phone.restart(os);
  expect(characteristicKey(slug, text)).toBe(key);
});

test('the advertised name picks the table', () => {
  // Must run before the names are stored below, while the lookup still finds no product.
  expect(getDeviceCharacteristic('Dravik')).toBeUndefined();
  const named = products.flatMap((product) => product.bluetoothDeviceName.map((name) => [name, product] as const));
  deviceState.set('productByBleName', new Map(named));
  const { Lumora_P, Lumora_P2, Lumora_Go, Dravik_P, Kestrin_P } = gattTables.android;
  const names = ['Lumora+', 'Lumora+2', 'Lumora GO', 'Dravik', 'Kestrin+', 'Headphones'];
  expect(names.map(getDeviceCharacteristic)).toEqual([Lumora_P, Lumora_P2, Lumora_Go, Dravik_P, Kestrin_P, undefined]);
  phone.restart('iphone');
  // The names aren't stored again, so they have to outlast the restart.
  expect(getDeviceCharacteristic('Dravik')).toBe(gattTables.ios.Dravik_P);
});
