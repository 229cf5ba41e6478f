import { findDevice } from '@/device/deviceList';
import { isDeviceConnectd, readDevice, writeDeviceByte, writeKestrinFWByte } from '@/device/link/devicePrimitives';
import { followLink } from '@/device/link/followLink';
import { type GattTable, getDeviceCharacteristic } from '@/device/link/gatt';
import { TransferRefusal, transferStatus } from '@/device/transfers/runningTransfers';
import type { ImageLink } from '@/device/transfers/sendImage';

/** How long a device needs for a packet depends on what it does with it. */
const writers = {
  usual: (...[peripheralId, service, characteristic, bytes]: Parameters<typeof writeKestrinFWByte>) =>
    writeDeviceByte(peripheralId, service, characteristic, bytes, false),
  kestrinFirmware: writeKestrinFWByte,
};

/**
 * Hands `transmit` the link to a device. Once that was down it stays closed, even when the device is back at once: a
 * device forgets what it had of an image, and the next link may carry less at a time.
 */
export async function withImageLink(
  peripheralId: string,
  name: string,
  pace: keyof typeof writers,
  transmit: (link: ImageLink & { isUp(): boolean }) => Promise<void>,
): Promise<void> {
  // One may have begun while the image was on its way to the phone.
  await refuseDuringRound(peripheralId, name);
  const mtu = findDevice({ peripheralId, connected: true })?.mtu;
  if (!mtu) throw new Error('The link is down');
  const { isUp, stop } = followLink(peripheralId);
  const write = async (bytes: Uint8Array) => {
    const { Firmware_Update_S, Firmware_Update_C } = tableOf(name);
    const isWritten = isUp() && (await writers[pace](peripheralId, Firmware_Update_S, Firmware_Update_C, [...bytes]));
    if (!isWritten) throw new Error('The link is down');
  };
  try {
    await transmit({ mtu, write, isUp });
  } finally {
    stop();
  }
}

/** Ends the transfer to a device that is away. */
export function demandLink(peripheralId: string): void {
  if (!isDeviceConnectd(peripheralId)) throw new Error('The link is down');
}

/** A device that is busy with a round takes nothing; one that doesn't say so does. */
export async function refuseDuringRound(peripheralId: string, name: string): Promise<void> {
  demandLink(peripheralId);
  const { ActiveRound_S, ActiveRound_C } = tableOf(name);
  const read = () => readDevice(peripheralId, ActiveRound_S, ActiveRound_C);
  // Another read may have taken the answer.
  const answer = (await read()) || (await read());
  if (answer && answer.valueArray === '01') throw new TransferRefusal(transferStatus.inRound);
}

function tableOf(name: string): GattTable {
  const table = getDeviceCharacteristic(name);
  if (!table) throw new Error(`No product advertises as ${name}`);
  return table;
}
