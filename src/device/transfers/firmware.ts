import { run } from '@/core/run';
import { findDevice, updateOSInformation } from '@/device/deviceList';
import { deviceState, sessionToken } from '@/device/deviceState';
import { sleep } from '@/device/link/devicePrimitives';
import { getBatteryStatus } from '@/device/link/deviceReads';
import { isReadingHistory } from '@/device/storedRounds/history';
import { checkUnsyncedRound, ENOUGH_BATTERY } from '@/device/storedRounds/pendingRounds';
import { firmwareHeader } from '@/device/transfers/header';
import { refuseDuringRound, withImageLink } from '@/device/transfers/imageLink';
import {
  runTransfer,
  TransferRefusal,
  type TransferReports,
  transferStatus,
} from '@/device/transfers/runningTransfers';
import { sendImage } from '@/device/transfers/sendImage';

type Update = { peripheralId: string; name: string; mtu: number; firmwareUrl: string; firmwareVersion: string };

const models = {
  dravik: { fileName: 'FW.bin', pace: 'usual' },
  kestrin_plus: { fileName: 'FW.pkg', pace: 'kestrinFirmware' },
} as const;

/** In milliseconds. */
const DOWNLOAD_TIME = 600_000;
/** In milliseconds: a watch that announces its rounds again and again is never done. */
const READING_TIME = 300_000;

export function updateDravikFirmware(
  peripheralId: string,
  name: string,
  mtu: number,
  firmwareUrl: string,
  firmwareVersion: string,
  statusCb: (status: number) => void,
  progressCb: (packet: number, of: number) => void,
): Promise<void> {
  const update = { peripheralId, name, mtu, firmwareUrl, firmwareVersion };
  return replaceFirmware('dravik', update, { status: statusCb, progress: progressCb });
}

/** `batteryCb` hears the battery's percent when it is too low. */
export function updateKestrinplusFirmware(
  peripheralId: string,
  name: string,
  mtu: number,
  firmwareUrl: string,
  firmwareVersion: string,
  statusCb: (status: number) => void,
  progressCb: (packet: number, of: number) => void,
  batteryCb: (level: number) => void,
): Promise<void> {
  const update = { peripheralId, name, mtu, firmwareUrl, firmwareVersion };
  return replaceFirmware('kestrin_plus', update, {
    status(status, battery) {
      statusCb(status);
      if (battery !== undefined) batteryCb(battery);
    },
    progress: progressCb,
  });
}

async function replaceFirmware(
  model: keyof typeof models,
  { peripheralId, name, mtu, firmwareUrl, firmwareVersion }: Update,
  reports: TransferReports,
): Promise<void> {
  const { fileName, pace } = models[model];
  const session = sessionToken();
  const transfer = { kind: 'firmware', item: firmwareVersion, reports } as const;
  const isDone = await runTransfer(peripheralId, transfer, async ({ status, progress }) => {
    await refuseDuringRound(peripheralId, name);
    // False once the golfer has said that the watch's rounds may go.
    const keepsRounds = model === 'kestrin_plus' && run.get('batteryVal') !== false;
    if (keepsRounds) {
      await refuseWithUnsyncedRounds(peripheralId, name);
      await refuseOnLowBattery(peripheralId, name);
    }
    status(transferStatus.running);
    const image = await download(firmwareUrl);
    if (sessionToken() !== session) throw new Error('The golfer has signed out');
    if (keepsRounds) await refuseWithUnsyncedRounds(peripheralId, name);
    await withImageLink(peripheralId, name, pace, async (link) => {
      await link.write(firmwareHeader(image, fileName));
      status(transferStatus.running);
      await sendImage(link, image, mtu, progress);
    });
  });
  const entry = isDone && findDevice({ peripheralId });
  if (entry) updateOSInformation(entry.id, firmwareVersion);
}

async function refuseWithUnsyncedRounds(peripheralId: string, name: string): Promise<void> {
  const isReading = () => {
    const entry = findDevice({ peripheralId });
    return !!entry && isReadingHistory(entry);
  };
  const end = Date.now() + READING_TIME;
  const waits = () => isReading() && Date.now() < end;
  // Rounds that are on their way to the server are no reason; those that stay on the watch are.
  do {
    while (waits()) await sleep(1000);
    await checkUnsyncedRound(peripheralId, name);
  } while (waits());
  if (isReading() || deviceState.get('pendingRoundsPrompt')) throw new TransferRefusal(transferStatus.unsyncedRounds);
}

async function refuseOnLowBattery(peripheralId: string, name: string): Promise<void> {
  const level = Number(await getBatteryStatus(peripheralId, name)) || 0;
  if (level < ENOUGH_BATTERY) throw new TransferRefusal(transferStatus.lowBattery, level);
}

/** What isn't firmware (an error, the log-in page of a hotel's network) must not reach a device. */
async function download(address: string): Promise<Uint8Array> {
  const clock = new AbortController();
  const timer = setTimeout(() => clock.abort(), DOWNLOAD_TIME);
  try {
    const response = await fetch(address, { signal: clock.signal });
    const type = response.headers.get('content-type') ?? '';
    const image = new Uint8Array(await response.arrayBuffer());
    if (!response.ok || /html|json|xml/i.test(type) || !image.length) {
      throw new Error(`No firmware but ${image.length} bytes of "${type}" with status ${response.status}`);
    }
    return image;
  } finally {
    clearTimeout(timer);
  }
}
