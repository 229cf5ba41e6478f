import { run } from '@/core/run';
import { changeDevice, findDevice } from '@/device/deviceList';
import { updateDeviceBatchIDVal } from '@/device/deviceRecord';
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
import { writeSettings } from '@/device/link/deviceSettings';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { getKestrinRoundStatus, hasLiveSync } from '@/device/liveRound/liveRound';
import { startBGService } from '@/device/phone/backgroundService';
import { checkDeviceConnectTime } from '@/device/storedRounds/pendingRounds';
import { getDravikKestrinServerVersion, getFirmwareFromServer, lumoraGoOffer } from '@/device/transfers/firmwareOffers';
import { isBeingUpdated } from '@/device/transfers/runningTransfers';
import { type Phrase, translate } from '@/i18n/Localization';
import { platform } from '@/native/platform';

/** The batch numbers under which the server keeps the firmware of the Lumora models. */
const LUMORA_P_BATCH = 301;
const LUMORA_P2_BATCH = 302;

/**
 * Brings a device that has just connected in line with the golfer's settings, and then looks for newer firmware: on a
 * course the server may take its time.
 */
export async function prepareConnectedDevice(entry: DeviceEntry, name: string): Promise<void> {
  switch (entry.slug) {
    case 'lumora_p':
      return setUpLumora(entry, name, LUMORA_P_BATCH);
    case 'lumora_p2':
      return setUpLumora(entry, name, LUMORA_P2_BATCH);
    case 'lumora_go':
      return setUpLumoraGO(entry, name);
    case 'dravik':
      return setUpDravik(entry, name);
    case 'kestrin_plus':
      return setUpKestrin(entry, name);
  }
}

async function setUpLumora({ id, peripheralId }: DeviceEntry, name: string, batchNumber: number): Promise<void> {
  await writeSettings(id);
  await setDevieDateTime(peripheralId, name);
  await offerLumoraFirmware(id, batchNumber);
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
  const offered = lumoraGoOffer();
  changeDevice(id, {
    deviceInfo: { updateAvailable: offered },
    notification: findDevice({ id })?.osVersion !== offered.firmwareVersion,
  });
  await writeSettings(id);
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
  await writeSettings(entry.id);
  await offerFirmware(entry, name, getDravikInfo);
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
  const linked = findDevice({ id: entry.id, connected: true });
  if (linked) startBGService();
  if (linked && hasLiveSync(linked)) await getKestrinRoundStatus(peripheralId, name);
  await writeSettings(entry.id);
  await offerFirmware(entry, name, getKestrinPlusInfo);
}

async function notifyOfEverything(peripheralId: string, name: string): Promise<void> {
  const table = getDeviceCharacteristic(name);
  if (!table) return;
  await notifyDeviceAll(peripheralId, table.History_S, [table.History_C, table.Setting_C, table.Announcement_C]);
}

/** Tells the server of which batch the device is, asks for a firmware other than its own, and tells the golfer of it. */
async function offerFirmware(
  { id, peripheralId, product_id }: DeviceEntry,
  name: string,
  readInfo: typeof getDravikInfo,
): Promise<void> {
  const info = await readInfo(peripheralId, name);
  if (!info || info.productId === 0) return;
  updateDeviceBatchIDVal(id, info);
  const offer = await getDravikKestrinServerVersion(peripheralId, name, product_id, info.productId);
  changeDevice(id, {
    deviceInfo: { deviceInfo: info, updateAvailable: offer || null },
    notification: !!offer && offer.firmwareVersion !== findDevice({ id })?.osVersion,
  });
  showFirmwareOffer(id);
}

const offerTexts: Record<string, readonly [title: Phrase, description: Phrase] | undefined> = {
  dravik: ['dravik firmware update available', 'we strongly suggest dravik'],
  kestrin_plus: ['kestrin+ firmware update available', 'we strongly suggest kestrin'],
};

/** Whether one of the device's own pages is in front: they say themselves what there is for it. */
function isPageOpenOf(id: string): boolean {
  const params = run.get('staticNav')?.getCurrentRoute()?.params;
  const { id: shown, data } = (params ?? {}) as { id?: unknown; data?: DeviceEntry };
  return [shown, data?.id].includes(id);
}

/** Shows that firmware waits for a device, or that none does. The Lumora models say so on their own cards only. */
function showFirmwareOffer(id: string): void {
  const device = findDevice({ id });
  if (!device?.notification) {
    // It may be telling of another device.
    if (deviceState.get('firmwarePopup').device?.id === id) deviceState.set('firmwarePopup', hiddenFirmwarePopup);
    return;
  }
  const texts = offerTexts[device.slug];
  // A golfer who is at it needn't be told.
  if (!texts || isBeingUpdated(device.peripheralId) || isPageOpenOf(id)) return;
  const [title, description] = texts;
  deviceState.set('firmwarePopup', {
    visible: true,
    title: translate(title),
    description: translate(description),
    device,
  });
}
