/*
 * Sorts each value that a linked device sends to the code that handles it. The peripheral id gives
 * the device's entry, and the entry's slug together with the characteristic id gives the key to
 * switch on. Settings and battery level are kept for the device, while frames of rounds go to the
 * live round or to the stored ones, depending on what the device and the app are doing at that
 * moment.
 */
import { run } from '@/core/run';
import { hexToDecimal } from '@/core/Utils';
import { findDevice, takeBatteryLevel } from '@/device/deviceList';
import { updateDeviceSettings } from '@/device/deviceRecord';
import { type BasicSetting, type DeviceEntry, deviceState } from '@/device/deviceState';
import { batteryHelper, gertBLEName } from '@/device/link/devicePrimitives';
import { chosenOnDevice, reportedSettings } from '@/device/link/deviceSettings';
import { characteristicKey } from '@/device/link/gatt';
import { endLiveRound, leaveLiveRound, requestLiveRound, takeLiveFrame } from '@/device/liveRound/liveRound';
import { announce } from '@/device/phone/announce';
import { playCelebration } from '@/device/phone/soundPlayer';
import { CONTROL_FRAME, isReadingHistory, takeHistoryFrame } from '@/device/storedRounds/history';
import { askAboutPendingRounds, forgetPendingRounds } from '@/device/storedRounds/pendingRounds';
import type { ValueRecord } from '@/native/bluetooth/types';

const PRESSED = '00';
const ROUND_RUNS = '01';
/** The action of a Lumora GO's button that plays a celebration. */
const CELEBRATE = 2;

/** Takes every value that a device reports by itself or as the answer to a read. */
export function hanleReadValueResponse(record: ValueRecord): void {
  const entry = findDevice({ peripheralId: record.peripheralId });
  if (!entry) return;
  const name = gertBLEName(entry, record.peripheralName);
  // Splitting an empty string would give one empty token, so a record without bytes becomes an
  // empty list instead.
  const tokens = record.valueArray ? record.valueArray.split(' ') : [];
  switch (characteristicKey(entry.slug, record.characteristicId)) {
    case 'BatteryLevel_C':
      takeBatteryLevel(entry.id, batteryHelper(record));
      break;
    case 'DisplayModeWrite_C':
      keepSetting(entry, 'theme', record.value);
      break;
    case 'LowPowerModeC':
      keepSetting(entry, 'lowPowerMode', record.value);
      break;
    case 'Setting_C':
      keepSettings(entry, record.dictionary);
      break;
    case 'History_C':
      takeHistory(entry, name, tokens);
      break;
    case 'Announcement_C':
      announce(tokens);
      break;
    case 'SinglePressC':
      celebrate(entry, record.value);
      break;
    case 'ActiveRound_C':
      // The whole value has to be 01. Another one that isn't empty ends the live round, and an
      // empty one changes nothing.
      if (record.valueArray === ROUND_RUNS) requestLiveRound(entry, name);
      else if (record.valueArray) endLiveRound(entry);
      break;
  }
}

function keepSetting(entry: DeviceEntry, key: 'theme' | 'lowPowerMode', value: string): void {
  // An empty value counts as code 0, and that 0 is kept, since the check below drops only ''.
  const code = value ? hexToDecimal(value) : 0;
  if (code !== '') keepChosen(entry, { [key]: code });
}

/** Takes over all settings that a device reports. */
function keepSettings(entry: DeviceEntry, reported: ValueRecord['dictionary'] = {}): void {
  if (Object.keys(reported).length) keepChosen(entry, reportedSettings(entry.slug, reported));
}

function keepChosen(entry: DeviceEntry, reported: BasicSetting): void {
  const chosen = chosenOnDevice(entry, reported);
  if (Object.keys(chosen).length) updateDeviceSettings(entry.id, chosen);
}

function takeHistory(entry: DeviceEntry, name: string, frame: readonly string[]): void {
  // Live frames come first: what takeLiveFrame accepts goes no further and isn't taken for history
  // as well.
  if (entry.slug === 'kestrin_plus' && takeLiveFrame(entry, name, frame)) return;
  if (entry.slug === 'kestrin_plus' && !isReadingHistory(entry)) {
    // A frame with 04 at index 10 clears the pending rounds and leaves the live round, yet still
    // goes on to takeHistoryFrame below.
    if (frame[10] === '04') {
      forgetPendingRounds();
      leaveLiveRound(entry, name);
    } else if (deviceState.get('unsyncedQueryPending')) {
      // While the query for unsynced rounds is pending, other frames stop here, and only one of
      // CONTROL_FRAME tokens leads to the question.
      if (frame.length === CONTROL_FRAME) askAboutPendingRounds(entry, name);
      return;
    }
  }
  takeHistoryFrame(entry, name, frame);
}

function celebrate({ slug, basicSetting }: DeviceEntry, value: string): void {
  if (slug !== 'lumora_go' || value !== PRESSED || run.get('isInGolf')) return;
  // Without settings Number(undefined) gives NaN, which equals nothing, so no sound plays.
  if (Number(basicSetting?.actionButton) === CELEBRATE) playCelebration(Number(basicSetting?.announcementType));
}
