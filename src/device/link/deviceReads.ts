import { getDataFromHex, getHexToText } from '@/core/Utils';
import type { DeviceInfoRecord } from '@/device/deviceState';
import { batteryHelper, notifyDevice, readDevice } from '@/device/link/devicePrimitives';
import { getDeviceCharacteristic } from '@/device/link/gatt';

/** What a text read answers when the device gave none. */
const NO_TEXT = '-';

/** The firmware version; a Lumora gives its speaker's and its display's with "/" between them. */
export function getDeviceVersion(peripheralId: string, name: string): Promise<string> {
  return readText(peripheralId, name, 'OSVersion_C');
}

export function getDeviceSerialNumber(peripheralId: string, name: string): Promise<string> {
  return readText(peripheralId, name, 'SN_C');
}

async function readText(peripheralId: string, name: string, key: 'OSVersion_C' | 'SN_C'): Promise<string> {
  const table = getDeviceCharacteristic(name);
  const answer = table && (await readDevice(peripheralId, table.Device_info_S ?? '', table[key]));
  if (!answer) return NO_TEXT;
  return answer.value ? getHexToText(answer.value) : NO_TEXT;
}

/** The battery's percent, or "0" when it can't be read. From then on the device reports changes by itself. */
export async function getBatteryStatus(peripheralId: string, name: string): Promise<number | '0'> {
  const table = getDeviceCharacteristic(name);
  if (!table) return '0';
  const answer = await readDevice(peripheralId, table.Battery_S, table.BatteryLevel_C);
  await notifyDevice(peripheralId, table.Battery_S, table.BatteryLevel_C);
  return batteryHelper(answer);
}

export const getDravikInfo = (peripheralId: string, name: string) => readInfo(peripheralId, name, 0);
/** The watch's record is the Dravik's behind 17 bytes of its own. */
export const getKestrinPlusInfo = (peripheralId: string, name: string) => readInfo(peripheralId, name, 17);

async function readInfo(peripheralId: string, name: string, start: number): Promise<DeviceInfoRecord | false> {
  const table = getDeviceCharacteristic(name);
  const answer = table && (await readDevice(peripheralId, table.Setting_S, table.Setting_C));
  if (!answer) return false;
  return answer.valueArray !== '' && infoRecord(answer.valueArray.split(' '), start);
}

function infoRecord(tokens: readonly string[], start: number): DeviceInfoRecord {
  const number = (at: number) => Number(getDataFromHex(tokens, start + at, start + at + 1));
  return {
    mtu: number(4),
    courseCount: number(6),
    nandId: tokens
      .slice(start + 16, -2)
      .map((token) => token.padStart(2, '0'))
      .join(''),
    productId: number(32),
  };
}
