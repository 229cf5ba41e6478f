import { BLEController } from '@/device/BLEController';
import { platform } from '@/native/platform';

/** Whether a search can begin. An iPhone tells the golfer by itself when it can't. */
export async function isBluetoothOn(): Promise<boolean> {
  return platform.os === 'ios' || new Promise((resolve) => BLEController.checkBlueTooth(resolve));
}
