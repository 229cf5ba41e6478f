import { phone } from '@sandbox/phone';
import { waitFor } from '@testing-library/react-native';
import { BLEController } from '@/device/BLEController';
import {
  setupLumoraPFirmwareUpdate,
  slumoraPFirmwareUpdateProgress,
  slumoraPFirmwareUpdateStatus,
} from './lumoraFirmware';

test('the platform updates a speaker that the app has let go, and the last who asked hears of it', async () => {
  const speaker = phone.devices.add('lumora');
  await new Promise((resolve) => BLEController.connect(speaker.id, resolve));
  const update = { firmwareURL: 'https://files.example/speaker.bin', serialNumber: 'S', deviceName: speaker.name };
  slumoraPFirmwareUpdateProgress(1);
  const heard: unknown[] = [];
  await setupLumoraPFirmwareUpdate(speaker.id, speaker.name, update, jest.fn(), jest.fn());
  const hear = (value: number): void => void heard.push(value);
  await setupLumoraPFirmwareUpdate(speaker.id, speaker.name, update, hear, hear);
  expect(phone.lumoraUpdate).toEqual({ peripheralId: speaker.id, ...update });
  await waitFor(() => expect(speaker.linked).toBe(false));
  slumoraPFirmwareUpdateProgress(40);
  slumoraPFirmwareUpdateStatus(7);
  expect(heard).toEqual([40, 7]);
});
