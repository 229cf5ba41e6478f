import { lumoraGoParts, lumoraPlusParts } from '@/screens/devices/updates/lumoraParts';

const offer = {
  spk_firmwareVersion: '1.3',
  spk_firmwareUrl: 'spk',
  lcd_firmwareVersion: '3.4',
  lcd_firmwareUrl: 'lcd',
};
const speaker = { slug: 'lumora_p', serialnumber: 'S1', connected: true, peripheralName: 'lumora+ble', osVersion: '' };
const deviceInfo = { updateAvailable: offer };

test.each([
  ['1.2/3.4', 'FIRMWARE SPEAKER 1.3'],
  ['1.3/3.3', 'FIRMWARE LED 3.4'],
  ['1.3/3.4', ''],
  ['1.2', 'FIRMWARE LED 3.4, FIRMWARE SPEAKER 1.3'],
  ['', 'FIRMWARE LED 3.4, FIRMWARE SPEAKER 1.3'],
])('a Lumora+ with "%s" is offered "%s"', (osVersion, offered) => {
  const parts = lumoraPlusParts({ ...speaker, osVersion, deviceInfo });
  expect(parts.map(({ name, version }) => `${name} ${version}`).join(', ')).toBe(offered);
});

test("the updater knows a Lumora+2's parts by its own names", () => {
  expect(lumoraPlusParts({ ...speaker, slug: 'lumora_p2', deviceInfo }).map(({ request }) => request)).toEqual([
    { isConnected: false, type: 'lumora+2 le', firmwareURL: 'lcd', serialNumber: 'S1', deviceName: 'lumora+2 le' },
    { isConnected: true, type: 'lumora+2 ble', firmwareURL: 'spk', serialNumber: 'S1', deviceName: 'lumora+ble' },
  ]);
  expect(lumoraPlusParts({ ...speaker, deviceInfo: null })).toEqual([]);
});

test.each([
  ['1.53', 1],
  ['1.54', 0],
  ['', 1],
])('a Lumora GO with "%s" is offered %i part', (osVersion, count) => {
  const updateAvailable = { firmwareVersion: '1.54', firmwareUrl: 'go' };
  expect(lumoraGoParts({ ...speaker, osVersion, deviceInfo: { updateAvailable } })).toHaveLength(count);
});
