import { deviceState } from '@/device/deviceState';
import { isDeviceConnectd } from '@/device/link/devicePrimitives';

/** Follows the link that a device has now. Once that was down it stays so, even when the device is back at once. */
export function followLink(peripheralId: string): { isUp(): boolean; stop(): void } {
  let isUp = isDeviceConnectd(peripheralId);
  const stop = deviceState.subscribe(() => {
    isUp &&= isDeviceConnectd(peripheralId);
  });
  return { isUp: () => isUp, stop };
}
