import { BLEController } from '@/device/BLEController';
import { changeDevice, findDevice } from '@/device/deviceList';

/** In bytes. */
const LARGEST = 512;

/** Agrees with a device on larger packets, which make updates faster. That holds for this link alone. */
export function enlargePackets(id: string): void {
  BLEController.getDeviceMTU(findDevice({ id })?.peripheralId ?? '', LARGEST, (mtu) => {
    if (findDevice({ id, connected: true })) changeDevice(id, { mtu });
  });
}
