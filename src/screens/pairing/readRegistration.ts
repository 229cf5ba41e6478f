import { deviceOperations } from '@/device';
import { unread } from '@/screens/pairing/foundDevices';
import type { PairingRecord } from '@/store/devices/records';

/** Links a device for as long as it takes to read what its registration needs; null when there is no link to it. */
export async function readRegistration(device: PairingRecord): Promise<PairingRecord | null> {
  const { peripheralId, peripheralName } = device;
  if (!(await deviceOperations.connectDevice(peripheralId))) return null;
  const battery = await deviceOperations.getBattery(peripheralId, peripheralName);
  const osVersion = await deviceOperations.getOSVersion(peripheralId, peripheralName);
  const serialNumber = (await deviceOperations.getSerialNumber(peripheralId, peripheralName)).replace(/\W/g, '');
  await deviceOperations.disconnectDevice(peripheralId);
  return {
    ...device,
    serialNumber: serialNumber || unread.serialNumber,
    osVersion: osVersion || unread.osVersion,
    battery: battery || unread.battery,
  };
}
