/*
 * Checks that one call on the device updater reaches each platform's module in its own form. Each
 * case lists the method name and arguments expected on Android, then those on the iPhone.
 */
import { callsOnPhones } from '../phoneSideForTests';
import type { DeviceUpdater } from './types';

const firmwareURL = 'https://firmware.example';
const update = { peripheralId: 'id', deviceName: 'Lumora+', serialNumber: 'S1', firmwareURL };

// Android takes bare values in a fixed order, the iPhone one record: 71 stays 71 there and becomes
// { percentage: 71 } here.
test.each<[string, (updater: DeviceUpdater) => unknown, unknown[], unknown[]]>([
  [
    'percentage',
    ({ showPercentage }) => showPercentage(71),
    ['updatePercentage', 71],
    ['updatePercentage', { percentage: 71 }],
  ],
  ['status', ({ showStatus }) => showStatus(2), ['updateStatus', 2], ['updateStatus', { status: 2 }]],
  [
    'start on a Lumora',
    ({ updateLumora }) => updateLumora(update),
    ['startUpdate', 'Lumora+', 'S1', firmwareURL],
    ['lumoraOTA', update],
  ],
])("an update's %s", (_, act, android, iphone) => {
  const calls = callsOnPhones<typeof import('./index')>('deviceUpdater', ({ deviceUpdater }) => act(deviceUpdater));
  // The outer lists also prove that exactly one call was made.
  expect(calls).toEqual({ android: [android], iphone: [iphone] });
});
