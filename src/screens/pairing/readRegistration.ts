import type { DataContextValue } from '@/device';
import { unread } from '@/screens/pairing/foundDevices';
import type { PairingRecord } from '@/store/devices/records';

/** Links a device for as long as it takes to read what its registration needs; null when there is no link to it. */
export async function readRegistration(
  device: PairingRecord,
  link: DataContextValue['DEVICE'],
): Promise<PairingRecord | null> {
  const { peripheralId, peripheralName } = device;
  if (!(await link.connectDevice(peripheralId))) return null;
  const battery = await link.getBattery(peripheralId, peripheralName);
  const osVersion = await link.getOSVersion(peripheralId, peripheralName);
  const serialNumber = (await link.getSerialNumber(peripheralId, peripheralName)).replace(/\W/g, '');
  await link.disconnectDevice(peripheralId);
  return {
    ...device,
    serialNumber: serialNumber || unread.serialNumber,
    osVersion: osVersion || unread.osVersion,
    battery: battery || unread.battery,
  };
}
