import { sleep } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues } from '@/core/values';
import { findDevice } from '@/device/deviceList';
import { type DeviceEntry, deviceState, emptySyncLoader, type HistoryModel } from '@/device/deviceState';
import { disconnectDevice, isDeviceConnectd, writeDeviceByte } from '@/device/link/devicePrimitives';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { SCORE_RECORD_LENGTH } from '@/device/storedRounds/scoreRecord';
import { shotRecordLengths } from '@/device/storedRounds/shotRecord';
import { storeRounds } from '@/device/storedRounds/storeRounds';
import { translate } from '@/i18n/Localization';
import { sessionToken } from '@/store/appStore';

/*
 * How stored rounds leave a Dravik or a Kestrin+, all on one characteristic:
 *
 *   device  a frame of type 04: rounds are stored
 *   app     score read       device  a 40-byte frame of type 01, then data frames
 *   app     shot read        device  a 40-byte frame of type 05, then data frames
 *   app     the deletions, once the server has the rounds
 *
 * A device doesn't say when it is done: its silence ends the data. A download that fails changes nothing on the device,
 * which announces its rounds again at the next connection.
 */

/** What a frame or a command begins with; a command repeats what the device's announcement began with. */
const HEADER_LENGTH = 10;
/** Begins the commands that answer no announcement. */
const OWN_HEADER = [1, 0, 0, 0, 0, 0, 0, 0, 8, 0];
/** The length of the frames before data. The last of the data can have it too. */
export const CONTROL_FRAME = 40;

const SCORES = 1;
const SHOTS = 5;
const READ = 1;
const ASK = 2;
const DELETE = 3;

/** Milliseconds of silence that end the data. */
const quietTimes = {
  dravik: { scores: 2000, shots: 2000 },
  kestrin_plus: { scores: 2000, shots: 5000 },
} as const;
/** Milliseconds in which a device must begin to send what it was asked for. */
const PATIENCE = 30_000;
const BETWEEN_DELETIONS = 1000;
/** In bytes, with all frames' headers: more than a hundred rounds need. No device holds as many. */
const MOST_BYTES = 300_000;

const INTERRUPTED =
  'The sync was interrupted. Your rounds are still on your device and will follow the next time it connects.';

type Announcement = {
  deviceId: string;
  peripheralId: string;
  name: string;
  header: readonly number[];
  /** The golfer has asked for the rounds, or sees that they come. */
  isAwaited: boolean;
};

type Download = Announcement & {
  model: HistoryModel;
  /** What the device was asked for or sends; "storing" once it has sent everything. */
  phase: 'asked' | 'scores' | 'shots' | 'storing';
  /** The link that brought the rounds still stands. Over a later one, the device may have stored more than was read. */
  isLinked: boolean;
  /** How many bytes the device has sent. */
  received: number;
  scoreBytes: number[];
  shotBytes: number[];
  scoreFrameLog: string[];
  shotFrameLog: string[];
  timer?: ReturnType<typeof setTimeout>;
};

/** One download at a time for each model; other devices of the model wait for their turn. */
const histories = createValues(() => ({
  running: {} as Partial<Record<HistoryModel, Download>>,
  waiting: [] as readonly Announcement[],
}));

const modelOf = ({ slug }: DeviceEntry): HistoryModel => (slug === 'dravik' ? 'dravik' : 'kestrin_plus');

const isRunning = (download: Download) => histories.get('running')[download.model] === download;

/** Whether rounds are being read from this device just now. */
export function isReadingHistory(entry: DeviceEntry): boolean {
  return histories.get('running')[modelOf(entry)]?.deviceId === entry.id;
}

/** Whether what the device sends just now are data of its stored rounds. */
export function sendsHistory(entry: DeviceEntry): boolean {
  const download = histories.get('running')[modelOf(entry)];
  return download?.deviceId === entry.id && (download.phase === 'scores' || download.phase === 'shots');
}

function historyCommand(header: readonly number[], type: number, operation: number): number[] {
  return [...header.slice(0, HEADER_LENGTH), type, 0, operation, 0, 0, 0];
}

async function send(peripheralId: string, name: string, command: number[]): Promise<boolean> {
  const table = getDeviceCharacteristic(name);
  return (
    !!table &&
    isDeviceConnectd(peripheralId) &&
    writeDeviceByte(peripheralId, table.History_S, table.History_C, command)
  );
}

/** Asks a Kestrin+ whether it holds rounds; it answers with a control frame when it does. */
export function askForRounds(peripheralId: string, name: string): Promise<boolean> {
  return send(peripheralId, name, historyCommand(OWN_HEADER, SCORES, ASK));
}

/** Reads the stored rounds of a device, now or when its turn comes; without a frame of the device, of its own accord. */
export function getHistoryScore(peripheralId: string, name: string, frame: readonly number[] = OWN_HEADER): void {
  const entry = findDevice({ peripheralId });
  if (!entry) return;
  const announcement = {
    deviceId: entry.id,
    peripheralId,
    name,
    header: frame.slice(0, HEADER_LENGTH),
    isAwaited: frame === OWN_HEADER,
  };
  const others = histories.get('waiting').filter(({ deviceId }) => deviceId !== entry.id);
  if (histories.get('running')[modelOf(entry)]) histories.set('waiting', [...others, announcement]);
  else begin(entry, announcement);
}

function begin(entry: DeviceEntry, announcement: Announcement): void {
  const model = modelOf(entry);
  const download: Download = {
    ...announcement,
    model,
    phase: 'asked',
    isLinked: true,
    received: 0,
    scoreBytes: [],
    shotBytes: [],
    scoreFrameLog: [],
    shotFrameLog: [],
  };
  histories.set('running', { ...histories.get('running'), [model]: download });
  ask(download, SCORES);
}

/** Asks for the scores or the shots, and gives the device its time to begin. */
async function ask(download: Download, type: number): Promise<void> {
  download.phase = 'asked';
  // A deletion that broke off has left only the scores, of rounds that the server has.
  restartTimer(download, PATIENCE, type === SHOTS ? endShots : interrupt);
  const sent = await send(download.peripheralId, download.name, historyCommand(download.header, type, READ));
  if (!sent && isRunning(download)) interrupt(download);
}

/** Has something done once the device has sent nothing for so long. */
function restartTimer(download: Download, milliseconds: number, then: (download: Download) => void): void {
  clearTimeout(download.timer);
  download.timer = setTimeout(() => {
    if (isRunning(download)) then(download);
  }, milliseconds);
}

const bytesOf = (tokens: readonly string[]) => tokens.map((token) => Number.parseInt(token, 16));

/** Takes a frame from the history characteristic, as its hexadecimal tokens. */
export function takeHistoryFrame(entry: DeviceEntry, name: string, frame: readonly string[]): void {
  const type = frame[HEADER_LENGTH];
  const download = histories.get('running')[modelOf(entry)];
  const sendsData = sendsHistory(entry);
  const isControl = frame.length === CONTROL_FRAME && !(download && sendsData && completesRecord(download));

  // What a data frame holds at this place is data.
  if (type === '04' && (isControl || !sendsData)) {
    const isRepeated = download?.deviceId === entry.id && download.phase === 'asked';
    if (!isRepeated) getHistoryScore(entry.peripheralId, name, bytesOf(frame));
    return;
  }
  if (!download || download.deviceId !== entry.id || download.phase === 'storing') return;
  download.received += frame.length;
  if (download.received > MOST_BYTES) breakOff(entry);
  else if (isControl && type === '01') beginScores(download);
  else if (isControl && type === '05') beginShots(download);
  else if (sendsData) takeData(download, frame);
}

/** Whether as many bytes as a control frame has room for are all that the last record lacks: then they are its end. */
function completesRecord({ model, phase, scoreBytes, shotBytes }: Download): boolean {
  const [bytes, length] =
    phase === 'scores' ? [scoreBytes, SCORE_RECORD_LENGTH] : [shotBytes, shotRecordLengths[model]];
  return (bytes.length + CONTROL_FRAME - HEADER_LENGTH) % length === 0;
}

function beginScores(download: Download): void {
  Object.assign(download, { phase: 'scores', scoreBytes: [], scoreFrameLog: [], isAwaited: true });
  restartTimer(download, PATIENCE, interrupt);
  deviceState.set('syncLoader', {
    loading: true,
    done: false,
    heading1: 'SYNCING ROUND',
    heading2: 'INFORMATION',
    text: "Please wait...\nDo not close your app until it's completed.",
  });
}

function beginShots(download: Download): void {
  Object.assign(download, { phase: 'shots', shotBytes: [], shotFrameLog: [] });
  restartTimer(download, PATIENCE, endShots);
}

function takeData(download: Download, frame: readonly string[]): void {
  const bytes = bytesOf(frame.slice(HEADER_LENGTH));
  if (download.phase === 'scores') {
    download.scoreFrameLog.push(...frame);
    download.scoreBytes.push(...bytes);
    restartTimer(download, quietTimes[download.model].scores, endScores);
  } else {
    download.shotFrameLog.push(...frame);
    download.shotBytes.push(...bytes);
    restartTimer(download, quietTimes[download.model].shots, endShots);
  }
}

/** Lets go of a device that never stops sending: the golfer would wait forever, and the phone's memory fill up. */
function breakOff(entry: DeviceEntry): void {
  abandonHistoryOf(entry);
  disconnectDevice(entry.peripheralId);
}

function endScores(download: Download): void {
  if (download.scoreBytes.length < SCORE_RECORD_LENGTH) interrupt(download);
  else ask(download, SHOTS);
}

async function endShots(download: Download): Promise<void> {
  download.phase = 'storing';
  try {
    await storeRounds({
      ...download,
      deleteHistory: () => deleteStored(download),
      stopWaiting: () => stopWaiting(download),
    });
  } catch (error) {
    console.error('Rounds were not stored', error);
    stopWaiting(download);
  }
  end(download);
}

/** Whether the device may hold a round that wasn't read, which a deletion would take away. */
function mayHoldMore({ deviceId, isLinked }: Download): boolean {
  return !isLinked || histories.get('waiting').some((announcement) => announcement.deviceId === deviceId);
}

async function deleteStored(download: Download): Promise<void> {
  const { peripheralId, name, header } = download;
  const remove = async (type: number) =>
    !mayHoldMore(download) && (await send(peripheralId, name, historyCommand(header, type, DELETE)));
  if (!(await remove(SHOTS))) return;
  await sleep(BETWEEN_DELETIONS);
  await remove(SCORES);
}

/** Hides the overlay, unless the golfer still waits for another device's rounds. */
function stopWaiting(download: Download): void {
  download.isAwaited = false;
  const isOtherAwaited = Object.values(histories.get('running')).some((other) => other?.isAwaited);
  if (!isOtherAwaited) deviceState.set('syncLoader', emptySyncLoader);
}

function interrupt(download: Download): void {
  end(download);
  if (!download.isAwaited || !sessionToken()) return;
  if (deviceState.get('syncLoader').loading) stopWaiting(download);
  showErrorAlert(translate(INTERRUPTED), true);
}

/** Makes room for the next device of the model. */
function end(download: Download): void {
  clearTimeout(download.timer);
  histories.set('running', { ...histories.get('running'), [download.model]: undefined });
  const next = histories.get('waiting').find(({ deviceId }) => {
    const entry = findDevice({ id: deviceId });
    return entry && modelOf(entry) === download.model;
  });
  if (!next) return;
  histories.set(
    'waiting',
    histories.get('waiting').filter((announcement) => announcement !== next),
  );
  const entry = findDevice({ id: next.deviceId });
  if (entry) begin(entry, next);
}

/** The link to a device is gone. What it has sent whole is stored all the same. */
export function abandonHistoryOf({ id }: DeviceEntry): void {
  histories.set(
    'waiting',
    histories.get('waiting').filter(({ deviceId }) => deviceId !== id),
  );
  for (const download of Object.values(histories.get('running'))) {
    if (download?.deviceId !== id) continue;
    download.isLinked = false;
    if (download.phase !== 'storing') interrupt(download);
  }
}
