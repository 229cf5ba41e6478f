import { BLEController } from '@/device/BLEController';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { type GattKey, type GattTable, getDeviceCharacteristic } from '@/device/link/gatt';
import type { ValueRecord } from '@/native/bluetooth/types';
import { platform } from '@/native/platform';

/*
 * What the device logic asks of a device. Nothing fails: what can't be done ends in the answer that its line names, so
 * that a chain of steps always goes on.
 */

type Place = [peripheralId: string, service: string, characteristic: string];

/** The record of the link, or false when nothing was to be disconnected or no answer came. */
export const disconnectDevice = BLEController.disconnect;
export const readDevice = BLEController.read;
/** False when nothing was sent; true doesn't tell whether the device took it. */
export const writeDeviceByte = BLEController.writeByte;
export const writeKestrinFWByte = BLEController.writeByteKestrinFWPkt;
export const writeWeatherDataToKestrin = BLEController.writeKestrinWeather;

/** Writes the code of one setting and answers with it, whether it was written or not. */
export async function writeDevice(...[peripheralId, service, characteristic, value]: [...Place, number]) {
  await BLEController.write(peripheralId, service, characteristic, String(value));
  return value;
}

/** True also when there was nothing to notify of. */
export const notifyDevice = (...place: Place) => BLEController.startNotification(...place).then(() => true);
export const notifyDeviceAll = (...places: Parameters<typeof BLEController.startNotificationAll>) =>
  BLEController.startNotificationAll(...places).then(() => true);

export async function setDevieDateTime(peripheralId: string, name: string): Promise<true | undefined> {
  const table = tableFor(name);
  if (!table) return undefined;
  await BLEController.writeBLETime(peripheralId, table.GolfDisplaySettingS, table.DateTime_C);
  return true;
}

export function isDeviceConnectd(peripheralId: string): boolean {
  const entries = deviceState.get('liveDevices') ?? [];
  return entries.some((entry) => !entry.isAd && entry.peripheralId === peripheralId && entry.connected === true);
}

/** The battery's percent, or "0" when it wasn't read. */
export function batteryHelper(record: Pick<ValueRecord, 'value'> | false | undefined): number | '0' {
  const value = record ? record.value : '';
  return value ? Number.parseInt(value, 16) : '0';
}

export function gertBLEName({ peripheralName }: Pick<DeviceEntry, 'peripheralName'>, name: string | undefined): string {
  return name || peripheralName;
}

function tableFor(name: string): GattTable | undefined {
  const table = getDeviceCharacteristic(name);
  if (!table) console.warn('No product advertises as', name);
  return table;
}

type ServiceKey = Extract<GattKey, `${string}S`>;

function enabler(...places: [ServiceKey, GattKey][]) {
  return async (peripheralId: string, name: string): Promise<void> => {
    const table = tableFor(name);
    if (!table) return;
    for (const [service, characteristic] of places) {
      await notifyDevice(peripheralId, table[service] ?? '', table[characteristic] ?? '');
    }
  };
}

export const turnOnDravikHistoryNotification = enabler(['History_S', 'History_C']);
export const turnOnDravikSettingNotification = enabler(['Setting_S', 'Setting_C']);
export const turnOnDravikAnnouncementNotification = enabler(['Announcement_S', 'Announcement_C']);
export const turnOnKestrinHistoryNotification = turnOnDravikHistoryNotification;
export const turnOnKestrinSettingNotification = turnOnDravikSettingNotification;
export const turnOnLumoraGOButtonNotification = enabler(['GolfDisplaySettingS', 'SinglePressC']);
export const sendGolfNotification = enabler(['GolfDisplaySettingS', 'SinglePressC'], ['GolfDisplay_S', 'HoleWrite_C']);

/** Writes one setting; the device tells by notifications when the golfer changes a reported one on it. */
function setter(characteristic: GattKey, isReported = false) {
  return async (peripheralId: string, name: string, value: number): Promise<void> => {
    const table = tableFor(name);
    if (!table) return;
    const place: Place = [peripheralId, table.GolfDisplaySettingS, table[characteristic] ?? ''];
    await writeDevice(...place, value);
    if (isReported) await notifyDevice(...place);
  };
}

export const setDevieColorMode = setter('DisplayModeWrite_C', true);
export const setDevieLowPowerMode = setter('LowPowerModeC', true);
export const setDevieUnit = setter('UnitWrite_C');
export const setDevieCenteryDistance = setter('CenterDistanceOnlyWrite_C');
export const setDevieLanguage = setter('LanguageC');
export const setDevieTimeFormat = setter('TimeFormatWrite_C');

/** No device takes these two from the app. */
export async function setDevieBrightness(_peripheralId: string, _name: string, _value: number): Promise<void> {}
export async function setDevieEQMode(_peripheralId: string, _name: string, _value: number): Promise<void> {}

/** Sets what the button of a Lumora does; a Lumora+2 wants the value in two bytes. */
export async function setDevieActionButton(
  peripheralId: string,
  name: string,
  value: number,
  asBytes = false,
): Promise<void> {
  const table = tableFor(name);
  if (!table) return;
  const place: Place = [peripheralId, table.GolfDisplaySettingS, table.ActionButtonC];
  if (asBytes === true) await writeDeviceByte(...place, [0, value]);
  else await writeDevice(...place, value);
}

/** Makes a device tell of presses and holes. The mode itself is written nowhere, and an iPhone needs nothing. */
export async function setDeviceMode(peripheralId: string, name: string, _mode: number): Promise<void> {
  if (platform.os === 'android') await sendGolfNotification(peripheralId, name);
}

export async function setDravikSetting(peripheralId: string, name: string, settings: object): Promise<void> {
  const table = tableFor(name);
  if (table) await BLEController.writeDravikSettings(peripheralId, table.Setting_S, table.Setting_C, settings);
}

export async function setKestrinSetting(peripheralId: string, name: string, settings: object): Promise<void> {
  const table = tableFor(name);
  if (table) await BLEController.writeKestrinSettings(peripheralId, table.Setting_S, table.Setting_C, settings);
}
