import { BLEController } from '@/device/BLEController';
import { changeDevice, findDevice } from '@/device/deviceList';
import { followLink } from '@/device/link/followLink';

/** In bytes. */
const LARGEST = 512;

/** Agrees with a device on larger packets, which make updates faster. That holds for this link alone. */
export async function enlargePackets(id: string): Promise<void> {
  const peripheralId = findDevice({ id })?.peripheralId ?? '';
  const { isUp, stop } = followLink(peripheralId);
  const mtu = await BLEController.getDeviceMTU(peripheralId, LARGEST);
  stop();
  if (isUp()) changeDevice(id, { mtu });
}
