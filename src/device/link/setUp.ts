import { AppConfig } from '@/core/AppConfig';
import { changeDevice, findDevice } from '@/device/deviceList';
import { type DeviceEntry, deviceState, type FirmwareOffer, hiddenFirmwarePopup } from '@/device/deviceState';
import {
  notifyDeviceAll,
  setDevieDateTime,
  turnOnDravikAnnouncementNotification,
  turnOnDravikHistoryNotification,
  turnOnDravikSettingNotification,
  turnOnKestrinHistoryNotification,
  turnOnKestrinSettingNotification,
  turnOnLumoraGOButtonNotification,
  writeWeatherDataToKestrin,
} from '@/device/link/devicePrimitives';
import { getDravikInfo, getKestrinPlusInfo } from '@/device/link/deviceReads';
import { handleDravikSetting, handleKestrinSetting, writeLumoraSettings } from '@/device/link/deviceSettings';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { getKestrinRoundStatus, hasLiveSync } from '@/device/liveRound/liveRound';
import { startBGService } from '@/device/phone/backgroundService';
import { checkDeviceConnectTime } from '@/device/storedRounds/pendingRounds';
import { getDravikKestrinServerVersion, getFirmwareFromServer } from '@/device/transfers/firmwareOffers';
import { translate } from '@/i18n/Localization';
import { platform } from '@/native/platform';

/** The batch numbers under which the server keeps the firmware of the Lumora models. */
const LUMORA_P_BATCH = 301;
const LUMORA_P2_BATCH = 302;

/** The one firmware there is for the Lumora GO. */
const LUMORA_GO_VERSION = '1.54';
const LUMORA_GO_FILE = 'corvane-app/lumora_go_1.54.bin';

/** Brings a device that has just connected in line with the golfer's settings, and looks for newer firmware. */
export async function prepareConnectedDevice(entry: DeviceEntry, name: string): Promise<void> {
  switch (entry.slug) {
    case 'lumora_p':
      await writeLumoraSettings(entry, name, entry.basicSetting);
      await setDevieDateTime(entry.peripheralId, name);
      return offerLumoraFirmware(entry.id, LUMORA_P_BATCH);
    case 'lumora_p2':
      await writeLumoraSettings(entry, name, entry.basicSetting);
      await setDevieDateTime(entry.peripheralId, name);
      return offerLumoraFirmware(entry.id, LUMORA_P2_BATCH);
    case 'lumora_go':
      return setUpLumoraGO(entry, name);
    case 'dravik':
      return setUpDravik(entry, name);
    case 'kestrin_plus':
      return setUpKestrin(entry, name);
  }
}

/** A Lumora has two firmwares, and its version text names both. */
async function offerLumoraFirmware(id: string, batchNumber: number): Promise<void> {
  const entry = findDevice({ id });
  if (!entry) return;
  const [speaker, display] = entry.osVersion.split('/');
  const offered: FirmwareOffer = {};
  const forSpeaker = await lumoraOffer(entry, speaker, batchNumber, 'speaker');
  if (forSpeaker) {
    offered.spk_firmwareVersion = forSpeaker.firmwareVersion;
    offered.spk_firmwareUrl = forSpeaker.firmwareUrl;
  }
  const forDisplay = await lumoraOffer(entry, display, batchNumber, 'lcd');
  if (forDisplay) {
    offered.lcd_firmwareVersion = forDisplay.firmwareVersion;
    offered.lcd_firmwareUrl = forDisplay.firmwareUrl;
  }
  if (forSpeaker || forDisplay) changeDevice(id, { deviceInfo: { updateAvailable: offered } });
  else if (entry.slug === 'lumora_p2') changeDevice(id, { deviceInfo: { updateAvailable: null } });
}

async function lumoraOffer({ product_id }: DeviceEntry, version = '', batchNumber: number, type: 'speaker' | 'lcd') {
  if (['', '-', '.'].includes(version)) return false;
  return getFirmwareFromServer(product_id, version, batchNumber, type);
}

async function setUpLumoraGO({ id, peripheralId }: DeviceEntry, name: string): Promise<void> {
  await turnOnLumoraGOButtonNotification(peripheralId, name);
  const offered = { firmwareVersion: LUMORA_GO_VERSION, firmwareUrl: AppConfig.IMAGE_URL + LUMORA_GO_FILE };
  changeDevice(id, {
    deviceInfo: { updateAvailable: offered },
    notification: findDevice({ id })?.osVersion !== LUMORA_GO_VERSION,
  });
}

async function setUpDravik(entry: DeviceEntry, name: string): Promise<void> {
  const { peripheralId } = entry;
  if (platform.os === 'ios') {
    await notifyOfEverything(peripheralId, name);
  } else {
    await turnOnDravikHistoryNotification(peripheralId, name);
    await turnOnDravikSettingNotification(peripheralId, name);
    await turnOnDravikAnnouncementNotification(peripheralId, name);
  }
  await offerFirmware(entry, name, getDravikInfo);
  const settings = findDevice({ id: entry.id })?.basicSetting;
  if (settings) await handleDravikSetting(peripheralId, name, settings);
}

async function setUpKestrin(entry: DeviceEntry, name: string): Promise<void> {
  const { peripheralId } = entry;
  if (platform.os === 'ios') {
    await notifyOfEverything(peripheralId, name);
  } else {
    await turnOnKestrinHistoryNotification(peripheralId, name);
    await turnOnKestrinSettingNotification(peripheralId, name);
    await writeWeatherDataToKestrin(peripheralId);
    checkDeviceConnectTime(peripheralId, name);
  }
  // An iPhone asks the golfer first; the watch doesn't wait for the answer.
  if (findDevice({ id: entry.id, connected: true })) startBGService();
  if (hasLiveSync(entry)) await getKestrinRoundStatus(peripheralId, name);
  await offerFirmware(entry, name, getKestrinPlusInfo);
  const settings = findDevice({ id: entry.id })?.basicSetting;
  if (settings) await handleKestrinSetting(peripheralId, name, settings);
}

async function notifyOfEverything(peripheralId: string, name: string): Promise<void> {
  const table = getDeviceCharacteristic(name);
  if (!table) return;
  await notifyDeviceAll(peripheralId, table.History_S, [table.History_C, table.Setting_C, table.Announcement_C]);
}

/** Asks the server for a firmware other than the device's, and tells the golfer of it. */
async function offerFirmware(
  { id, peripheralId, product_id }: DeviceEntry,
  name: string,
  readInfo: typeof getDravikInfo,
): Promise<void> {
  const info = await readInfo(peripheralId, name);
  if (!info || info.productId === 0) return;
  const offer = await getDravikKestrinServerVersion(peripheralId, name, product_id, info.productId);
  changeDevice(id, {
    deviceInfo: { deviceInfo: info, updateAvailable: offer || null },
    notification: !!offer && offer.firmwareVersion !== findDevice({ id })?.osVersion,
  });
  showFirmwareOffer(id);
}

/** Shows that firmware waits for a device, or that none does. The Lumora models say so on their own cards only. */
export function showFirmwareOffer(id: string): void {
  const device = findDevice({ id });
  if (!device?.notification) {
    // It may be telling of another device.
    if (deviceState.get('firmwarePopup').device?.id === id) deviceState.set('firmwarePopup', hiddenFirmwarePopup);
  } else if (device.slug === 'kestrin_plus') {
    deviceState.set('firmwarePopup', {
      visible: true,
      title: translate('kestrin+ firmware update available'),
      description: translate('we strongly suggest kestrin'),
      device,
    });
  } else if (device.slug === 'dravik') {
    deviceState.set('firmwarePopup', {
      visible: true,
      title: translate('dravik firmware update available'),
      description: translate('we strongly suggest dravik'),
      device,
    });
  }
}
