import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { findDevice } from '@/device/deviceList';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { getBatteryStatus } from '@/device/link/deviceReads';
import { askForRounds, getHistoryScore, isReadingHistory } from '@/device/storedRounds/history';
import { translate } from '@/i18n/Localization';

/*
 * A Kestrin+ that was away for long is asked whether it holds rounds, and so is one before its firmware is replaced. When
 * it does, the golfer decides whether they are read.
 */

const DAY = 24 * 60 * 60 * 1000;
/** The battery percent from which on a watch takes new firmware. */
export const ENOUGH_BATTERY = 40;

/** Asks a Kestrin+ once a day at most, when it connects. */
export async function checkDeviceConnectTime(peripheralId: string, name: string): Promise<void> {
  try {
    const last = await LocalStorageService.getItem(AppConfig.DEVICE_CONNECT_TIME);
    if (last && Date.now() - Date.parse(last) >= DAY) await checkUnsyncedRound(peripheralId, name);
    else forgetPendingRounds();
    await LocalStorageService.setItem(AppConfig.DEVICE_CONNECT_TIME, new Date().toISOString());
  } catch {
    showErrorAlert('Something went wrong');
    forgetPendingRounds();
  }
}

/** Asks a Kestrin+ whether it holds rounds; when it does, `pendingRoundsPrompt` is set soon after. */
export async function checkUnsyncedRound(peripheralId: string, name: string): Promise<void> {
  const entry = findDevice({ peripheralId });
  // Its rounds are on their way already, and the answer would get lost among them.
  if (entry && isReadingHistory(entry)) return;
  deviceState.set('unsyncedQueryPending', true);
  if (!(await askForRounds(peripheralId, name))) forgetPendingRounds();
}

/** The watch holds rounds: the golfer is asked what to do with them. */
export function askAboutPendingRounds({ peripheralId }: DeviceEntry, peripheralName: string): void {
  deviceState.set('pendingRoundsPrompt', {
    title: translate('golf data found'),
    description: translate('we found golf data not yet'),
    peripheralId,
    peripheralName,
  });
  deviceState.set('pendingRoundsVisible', true);
}

export function forgetPendingRounds(): void {
  deviceState.set('unsyncedQueryPending', false);
  deviceState.set('pendingRoundsVisible', false);
  deviceState.set('pendingRoundsPrompt', null);
}

/** Yes: reads the rounds, in place of whatever the golfer was about to do with the watch. */
export function readPendingRounds(): void {
  const prompt = deviceState.get('pendingRoundsPrompt');
  forgetPendingRounds();
  run.set('initiateOTAUpdate', null);
  if (!prompt?.peripheralId || !prompt.peripheralName) return;
  getHistoryScore(prompt.peripheralId, prompt.peripheralName);
  run.get('staticNav')?.goBack();
}

/** No: the firmware screen, if it asked, goes on when the watch's battery lasts for it. */
export async function leavePendingRounds(): Promise<void> {
  const prompt = deviceState.get('pendingRoundsPrompt');
  if (!run.get('callfromSettings')) run.set('initiateOTAUpdate', null);
  else if (prompt?.peripheralId && prompt.peripheralName) {
    const level = Number(await getBatteryStatus(prompt.peripheralId, prompt.peripheralName)) || 0;
    // Meanwhile the golfer may have answered otherwise, or left the firmware screen.
    if (deviceState.get('pendingRoundsPrompt') !== prompt) return;
    if (run.get('callfromSettings')) {
      const isEnough = level >= ENOUGH_BATTERY;
      run.set('batteryVal', isEnough ? false : level);
      run.set('initiateOTAUpdate', isEnough || null);
    }
  }
  forgetPendingRounds();
}

/** The cross: leaves the firmware screen too, if it asked. */
export function closePendingRounds(): void {
  if (run.get('callfromSettings')) run.get('staticNav')?.goBack();
  forgetPendingRounds();
}
