/*
 * Runs one fixed scan, matched against the sandbox's products, past several profiles to see which
 * devices are offered and what record each begins with.
 */
import { products } from '@sandbox/server/world/products';
import { devicesToPair } from '@/screens/pairing/foundDevices';

/**
 * One entry for each advertised name, so a product with several names is found by any of them.
 */
const productByName = new Map(
  products.flatMap((product) => product.bluetoothDeviceName.map((name) => [name, product] as const)),
);
/**
 * The ids follow the position in the list. 'Toaster' belongs to no product, 'Lumora GO' comes
 * twice and both must be kept, and index 4, 'Dravik', has no serial number.
 */
const items = ['Kestrin+', 'Toaster', 'Lumora+2', 'Lumora GO', 'Dravik', 'Lumora GO'].map((peripheralName, index) => ({
  peripheralName,
  peripheralId: `id ${index}`,
  serialNo: index === 4 ? '' : `SN${index}`,
  peripheralStatus: 'disconnected',
}));

// The Lumora GO needs the word 'yes': true in the second row doesn't bring up ids 3 and 5.
test.each([
  [{}, ['id 4']],
  [{ enable_lumora_plus_2: 1, controls: { display_lumora_go: true } }, ['id 2', 'id 4']],
  [{ enable_kestrin_plus: true, controls: { display_lumora_go: 'yes' } }, ['id 0', 'id 3', 'id 4', 'id 5']],
])('a golfer with %j can pair the devices %j, in the order of the scan', (profile, ids) => {
  const found = devicesToPair(items, productByName, profile);
  expect(found.map(({ device }) => device.peripheralId)).toEqual(ids);
});

test('a device is known by its peripheral on this platform, and by no number where it advertises none', () => {
  expect(devicesToPair(items, productByName, {})[0]?.device).toEqual({
    serialNumber: '-',
    osVersion: '1.0',
    battery: '0',
    productId: 'product-dravik',
    peripheralName: 'Dravik',
    peripheralId: 'id 4',
    androidSerialNumber: 'id 4',
    deviceName: '',
  });
});
