import { run } from '@/core/run';
import { findDevice, updateOSInformation } from '@/device/deviceList';
import { deviceState, sessionToken } from '@/device/deviceState';
import { sleep } from '@/device/link/devicePrimitives';
import { getBatteryStatus } from '@/device/link/deviceReads';
import { isReadingHistory } from '@/device/storedRounds/history';
import { checkUnsyncedRound, ENOUGH_BATTERY } from '@/device/storedRounds/pendingRounds';
import { firmwareHeader } from '@/device/transfers/header';
import { demandLink, refuseDuringRound, withImageLink } from '@/device/transfers/imageLink';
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

/** In milliseconds: how long a download may take, and how long nothing may come meanwhile. */
const DOWNLOAD_TIME = 600_000;
const SILENCE = 60_000;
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
  const transmit = async ({ status, progress }: TransferReports) => {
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
      // With the last packet the link may go down: the device restarts, and tells its version once it is linked again.
      await sendImage(link, image, mtu, progress);
    });
  };
  await runTransfer(peripheralId, transfer, transmit, () => {
    const entry = findDevice({ peripheralId });
    if (entry) updateOSInformation(entry.id, firmwareVersion);
  });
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
  // One that is away has no level.
  demandLink(peripheralId);
  if (level < ENOUGH_BATTERY) throw new TransferRefusal(transferStatus.lowBattery, level);
}

/** What isn't firmware (an error, the log-in page of a hotel's network) must not reach a device. */
async function download(address: string): Promise<Uint8Array> {
  const clock = new AbortController();
  const giveUp = () => clock.abort();
  const end = setTimeout(giveUp, DOWNLOAD_TIME);
  let silence = setTimeout(giveUp, SILENCE);
  try {
    const response = await fetch(address, { signal: clock.signal });
    const type = response.headers.get('content-type') ?? '';
    const reader = response.body?.getReader();
    if (!response.ok || /html|json|xml/i.test(type) || !reader) {
      throw new Error(`No firmware but "${type}" with status ${response.status}`);
    }
    const parts: Uint8Array[] = [];
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      clearTimeout(silence);
      silence = setTimeout(giveUp, SILENCE);
      parts.push(part.value);
    }
    if (!parts.length) throw new Error('The firmware is empty');
    return joined(parts);
  } finally {
    clearTimeout(end);
    clearTimeout(silence);
  }
}

function joined(parts: readonly Uint8Array[]): Uint8Array {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}
