import { createValues } from '@/core/values';
import { findDevice } from '@/device/deviceList';
import { connectDevice } from '@/device/link/connecting';
import { disconnectDevice } from '@/device/link/devicePrimitives';
import { patience } from '@/device/transfers/patience';
import { isWithUpdater, runTransfer, TransferRefusal, type TransferReports } from '@/device/transfers/runningTransfers';
import { deviceUpdater } from '@/native/deviceUpdater';
import type { LumoraUpdate } from '@/native/deviceUpdater/types';
import { platform } from '@/native/platform';

type Report = (value: number) => void;

/** What the platform's updater says that it does, as golfers read it. A code that isn't here is a failure. */
export const updaterReports: ReadonlyMap<number, { label: string; step: 'running' | 'done' }> = new Map([
  [1, { label: 'Downloading', step: 'running' }],
  [3, { label: 'Downloading', step: 'running' }],
  [4, { label: 'Update', step: 'running' }],
  [6, { label: 'Complete', step: 'done' }],
  [7, { label: 'Scanning', step: 'running' }],
  [8, { label: 'Connecting', step: 'running' }],
  [10, { label: 'Connected', step: 'running' }],
]);
const FAILED = 5;
const COMPLETE = 6;
const SCANNING = 7;

/** In milliseconds: how long an update may take, and how long the updater may say nothing. */
const UPDATE_TIME = 3_600_000;
const SILENCE = 300_000;

/** The updater takes one speaker at a time, and its reports don't say which. */
const updater = createValues(() => ({
  speaker: null as string | null,
  listener: null as { status: Report; progress: Report } | null,
}));

/**
 * Has the platform's side put firmware on a Lumora, which the app leaves alone until that has ended. The reports come by
 * way of the home screen; whoever asks for an update that is under way hears of it from now on.
 */
export async function setupLumoraPFirmwareUpdate(
  peripheralId: string,
  _name: string,
  update: Omit<LumoraUpdate, 'peripheralId'>,
  progressCb: Report,
  statusCb: Report,
): Promise<void> {
  if (![null, peripheralId].includes(updater.get('speaker'))) return statusCb(FAILED);
  const reports: TransferReports = { status: (code) => statusCb(code), progress: (percent) => progressCb(percent) };
  const transfer = { kind: 'firmware', item: update.firmwareURL, byUpdater: { done: COMPLETE }, reports } as const;
  const transmit = async (passOn: TransferReports) => {
    updater.set('speaker', peripheralId);
    const last = lastReport(passOn);
    // Android's side makes a link of its own, and doesn't say at once what it does.
    if (platform.os === 'android') {
      passOn.status(SCANNING);
      await disconnectDevice(peripheralId);
    }
    deviceUpdater.updateLumora({ peripheralId, ...update });
    const code = await last;
    updater.set('speaker', null);
    if (code !== COMPLETE) throw new TransferRefusal(code);
  };
  await runTransfer(peripheralId, transfer, transmit, () => undefined);
  if (!isWithUpdater(peripheralId)) linkAgain(peripheralId);
}

/** Passes on what the updater reports, up to its last word; a long silence is one, too. */
function lastReport({ status, progress }: TransferReports): Promise<number> {
  return new Promise((resolve) => {
    const end = (code: number) => {
      clock.stop();
      // What still comes is for the page that shows the end.
      updater.set('listener', { status, progress: (percent) => progress(percent, 100) });
      resolve(code);
    };
    const clock = patience(UPDATE_TIME, SILENCE, () => end(FAILED));
    updater.set('listener', {
      status(code) {
        clock.heard();
        if (updaterReports.get(code)?.step === 'running') status(code);
        else end(code);
      },
      progress(percent) {
        clock.heard();
        progress(percent, 100);
      },
    });
  });
}

/** Also where an iPhone has kept the link: the speaker has missed the settings of this time, and tells its new version. */
function linkAgain(peripheralId: string): void {
  const entry = findDevice({ peripheralId });
  if (entry && !entry.manually) connectDevice(peripheralId, entry.serialnumber);
}

export const slumoraPFirmwareUpdateProgress = (percent: number): void => updater.get('listener')?.progress(percent);
export const slumoraPFirmwareUpdateStatus = (state: number): void => updater.get('listener')?.status(Number(state));
