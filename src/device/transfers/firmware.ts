import { sleep } from '@/core/sleep';
import { changeDevice, findDevice } from '@/device/deviceList';
import { updateOSInformation } from '@/device/deviceRecord';
import { deviceState, hiddenFirmwarePopup } from '@/device/deviceState';
import { getBatteryStatus } from '@/device/link/deviceReads';
import { isReadingHistory } from '@/device/storedRounds/history';
import { checkUnsyncedRound, pendingRoundsAnswer } from '@/device/storedRounds/pendingRounds';
import { firmwareHeader } from '@/device/transfers/header';
import { demandLink, refuseDuringRound, withImageLink } from '@/device/transfers/imageLink';
import { patience } from '@/device/transfers/patience';
import {
  runTransfer,
  TransferRefusal,
  type TransferReports,
  transferStatus,
} from '@/device/transfers/runningTransfers';
import { sendImage } from '@/device/transfers/sendImage';
import { sessionToken } from '@/store/appStore';

type Update = { peripheralId: string; name: string; firmwareUrl: string; firmwareVersion: string };

/** What becomes of rounds that the server lacks: new firmware takes them from the watch. */
type RoundsRule = 'keep' | 'giveUp';

const models = {
  dravik: { fileName: 'FW.bin', pace: 'usual' },
  kestrin_plus: { fileName: 'FW.pkg', pace: 'kestrinFirmware' },
} as const;

/** In milliseconds: how long a download may take, and how long nothing may come meanwhile. */
const DOWNLOAD_TIME = 600_000;
const SILENCE = 60_000;
/** In milliseconds: a watch that announces its rounds again and again is never done. */
const READING_TIME = 300_000;
/** The battery percent from which on a watch takes new firmware. */
const ENOUGH_BATTERY = 40;

/** How much fits into a packet, the link itself tells when sending begins; `_mtu` may be out of date by then. */
export function updateDravikFirmware(
  peripheralId: string,
  name: string,
  _mtu: number,
  firmwareUrl: string,
  firmwareVersion: string,
  statusCb: (status: number) => void,
  progressCb: (packet: number, of: number) => void,
): Promise<void> {
  const update = { peripheralId, name, firmwareUrl, firmwareVersion };
  return replaceFirmware('dravik', update, { status: statusCb, progress: progressCb });
}

/** The same for a watch. `batteryCb` hears the battery's percent when it is too low. */
export function updateKestrinplusFirmware(
  peripheralId: string,
  name: string,
  _mtu: number,
  firmwareUrl: string,
  firmwareVersion: string,
  statusCb: (status: number) => void,
  progressCb: (packet: number, of: number) => void,
  batteryCb: (level: number) => void,
  rounds: RoundsRule = 'keep',
): Promise<void> {
  const update = { peripheralId, name, firmwareUrl, firmwareVersion };
  const reports: TransferReports = {
    status(status, battery) {
      statusCb(status);
      if (battery !== undefined) batteryCb(battery);
    },
    progress: progressCb,
  };
  return replaceFirmware('kestrin_plus', update, reports, rounds);
}

async function replaceFirmware(
  model: keyof typeof models,
  { peripheralId, name, firmwareUrl, firmwareVersion }: Update,
  reports: TransferReports,
  rounds?: RoundsRule,
): Promise<void> {
  const { fileName, pace } = models[model];
  const session = sessionToken();
  const transfer = { kind: 'firmware', item: firmwareVersion, reports } as const;
  // The golfer has taken the offer.
  const { device: offered } = deviceState.get('firmwarePopup');
  if (offered?.peripheralId === peripheralId) deviceState.set('firmwarePopup', hiddenFirmwarePopup);
  const transmit = async ({ status, progress }: TransferReports) => {
    await refuseDuringRound(peripheralId, name);
    if (rounds === 'keep') await refuseWithUnsyncedRounds(peripheralId, name);
    if (model === 'kestrin_plus') await refuseOnLowBattery(peripheralId, name);
    status(transferStatus.running);
    const image = await download(firmwareUrl);
    if (sessionToken() !== session) throw new Error('The golfer has signed out');
    if (rounds === 'keep') await refuseWithUnsyncedRounds(peripheralId, name);
    await withImageLink(peripheralId, name, pace, async (link) => {
      await link.write(firmwareHeader(image, fileName));
      status(transferStatus.running);
      // With the last packet the link may go down: the device restarts, and tells its version once it is linked again.
      await sendImage(link, image, progress);
    });
  };
  await runTransfer(peripheralId, transfer, transmit, () => {
    const entry = findDevice({ peripheralId });
    if (!entry) return;
    updateOSInformation(entry.id, firmwareVersion);
    // The device says what it runs, and is asked about anew, once it has restarted.
    changeDevice(entry.id, { notification: false, deviceInfo: { ...entry.deviceInfo, updateAvailable: null } });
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
    // Whatever the golfer has answered already: the asker hears of it.
  } while (waits() && !pendingRoundsAnswer());
  if (isReading() || pendingRoundsAnswer()) throw new TransferRefusal(transferStatus.unsyncedRounds);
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
  const { heard, stop } = patience(DOWNLOAD_TIME, SILENCE, () => clock.abort());
  try {
    const response = await fetch(address, { signal: clock.signal });
    const type = response.headers.get('content-type') ?? '';
    const reader = response.body?.getReader();
    if (!response.ok || /html|json|xml/i.test(type) || !reader) {
      throw new Error(`No firmware but "${type}" with status ${response.status}`);
    }
    const parts: Uint8Array[] = [];
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      heard();
      parts.push(part.value);
    }
    if (!parts.length) throw new Error('The firmware is empty');
    return joined(parts);
  } finally {
    stop();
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
