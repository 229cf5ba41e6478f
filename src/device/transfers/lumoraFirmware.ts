import { createValues } from '@/core/values';
import { BLEController } from '@/device/BLEController';
import { disconnectDevice } from '@/device/link/devicePrimitives';
import type { LumoraUpdate } from '@/native/deviceUpdater/types';
import { platform } from '@/native/platform';

type Report = (value: number) => void;

/** The screen that started the last update. */
const listener = createValues(() => ({ progress: null as Report | null, status: null as Report | null }));

/** Has the platform's side put firmware on a Lumora. Its reports come by way of the home screen. */
export async function setupLumoraPFirmwareUpdate(
  peripheralId: string,
  _name: string,
  update: Omit<LumoraUpdate, 'peripheralId'>,
  progressCb: Report,
  statusCb: Report,
): Promise<void> {
  listener.set('progress', progressCb);
  listener.set('status', statusCb);
  // Android's side makes a link of its own.
  if (platform.os === 'android') await disconnectDevice(peripheralId);
  BLEController.firmwareUpdateLumoraP({ peripheralId, ...update });
}

export const slumoraPFirmwareUpdateProgress = (percent: number): void => listener.get('progress')?.(percent);
export const slumoraPFirmwareUpdateStatus = (state: number): void => listener.get('status')?.(state);
