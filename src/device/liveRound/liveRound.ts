import { getApi } from '@/api/ApiService';
import { createValues } from '@/core/values';
import { BLEController, type ValueRecord } from '@/device/BLEController';
import { type DeviceEntry, deviceState, deviceStore, sessionToken } from '@/device/deviceState';
import { showRoundError, submitFullRoundDataToDB } from '@/device/golfView/groupRound';
import { readDevice, sleep, writeDeviceByte } from '@/device/link/devicePrimitives';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { type ActiveRound, activeRound, type LiveRound } from '@/device/liveRound/activeRound';
import { HOLE, HOLE_FRAME_LENGTH, type LiveHole, readHoleFrame } from '@/device/liveRound/holeFrame';
import { ANSWER_BEGINS, ROUND_BEGINS, ROUND_FRAME_LENGTH, readRoundFrame } from '@/device/liveRound/roundFrame';
import { type LiveShot, readShotFrame, SHOT, SHOT_FRAME_LENGTH } from '@/device/liveRound/shotFrame';
import { getTeeBox } from '@/device/liveRound/teeBox';
import { getKestrinCourseInfo } from '@/device/storedRounds/courseInfo';
import { isReadingHistory, sendsHistory } from '@/device/storedRounds/history';
import { jsonHeaders } from '@/store/requestWorkers';

/*
 * How the app follows a round that runs on a Kestrin+, on the characteristic from which stored rounds come too:
 *
 *   device  a frame that a round has begun
 *   app     asks whether a round runs, as it does after connecting, and requests it
 *   device  a frame with the round's number, one for each hole, then five for each hole's shots
 *
 * The watch's silence ends the frames. The server then gets a round that it knows once more; for another one the golfer
 * first says who else plays.
 */

/** What a frame begins with; a request repeats what the one about the round's beginning had. */
const HEADER_LENGTH = 10;
/** Begins the requests for a round at whose beginning the app wasn't there. */
const OWN_HEADER = [1, 0, 0, 0, 0, 0, 0, 0, 17, 0];
const REQUEST = [7, 0];

/** Milliseconds of silence that end the frames. */
const QUIET = 5000;
/** Milliseconds in which the frames must begin, and in which the servers must say what belongs to them. */
const PATIENCE = 30_000;
const GOLF_VIEW_PATIENCE = 1000;
const BETWEEN_LOOKS = 1000;

type Reading = LiveRound & {
  deviceId: string;
  holes: LiveHole[];
  shots: LiveShot[];
  /** All frames are there: the round no longer needs the watch. */
  isWhole: boolean;
  /** Whether the server knows the round. */
  isKnown?: Promise<boolean>;
  timer?: ReturnType<typeof setTimeout>;
};

const live = createValues(() => ({
  reading: null as Reading | null,
  /** What the last round on a watch began with, until the round was read. */
  start: null as { deviceId: string; header: readonly number[] } | null,
  /** A watch is asked for its round once its stored ones are here. */
  looksAgain: false,
}));

const isCurrent = (reading: Reading) => live.get('reading') === reading;

/** The switch is on; the golf view stores it as a number. */
export const hasLiveSync = ({ basicSetting }: DeviceEntry) => Number(basicSetting?.live_sync) === 1;

/** Asks a watch whether a round runs on it. When one does, the answer also has the round requested. */
export async function getKestrinRoundStatus(peripheralId: string, name: string): Promise<ValueRecord | false | '0'> {
  const table = getDeviceCharacteristic(name);
  return table ? readDevice(peripheralId, table.ActiveRound_S, table.ActiveRound_C) : '0';
}

/** A round runs on the watch: requests it. */
export async function requestLiveRound(entry: DeviceEntry, name: string): Promise<void> {
  const table = getDeviceCharacteristic(name);
  if (!table || !hasLiveSync(entry) || live.get('reading')?.deviceId === entry.id) return;
  // The watch tells one thing at a time.
  if (isReadingHistory(entry)) return lookAgain(entry, name);
  const start = live.get('start');
  const header = start?.deviceId === entry.id ? start.header : OWN_HEADER;
  await writeDeviceByte(entry.peripheralId, table.History_S, table.History_C, [...header, ...REQUEST]);
}

async function lookAgain(entry: DeviceEntry, name: string): Promise<void> {
  if (live.get('looksAgain')) return;
  live.set('looksAgain', true);
  do await sleep(BETWEEN_LOOKS);
  while (isReadingHistory(entry));
  live.set('looksAgain', false);
  await getKestrinRoundStatus(entry.peripheralId, name);
}

/** Takes a frame, as its hexadecimal tokens, if it is about a round that runs; false leaves it to the stored rounds. */
export function takeLiveFrame(entry: DeviceEntry, name: string, tokens: readonly string[]): boolean {
  if (!hasLiveSync(entry)) return false;
  const bytes = Uint8Array.from(tokens, (token) => Number.parseInt(token, 16));
  const frame = new DataView(bytes.buffer);
  const isOf = (length: number, type: number) => bytes.length === length && bytes[HEADER_LENGTH] === type;
  if (sendsHistory(entry)) {
    // Most likely; it may also be the end of the stored rounds' data.
    if (isOf(ROUND_FRAME_LENGTH, ROUND_BEGINS)) lookAgain(entry, name);
    return false;
  }
  const reading = live.get('reading');
  const isTelling = reading?.deviceId === entry.id && !reading.isWhole;

  if (isOf(ROUND_FRAME_LENGTH, ROUND_BEGINS)) {
    beginRound(entry, name, frame);
  } else if (isOf(ROUND_FRAME_LENGTH, ANSWER_BEGINS)) {
    beginAnswer(entry, frame);
  } else if (isOf(HOLE_FRAME_LENGTH, HOLE)) {
    if (!isTelling || reading.shots.length) return true;
    reading.holes.push(readHoleFrame(frame));
    inTime(reading, QUIET, endAnswer);
  } else if (isOf(SHOT_FRAME_LENGTH, SHOT)) {
    if (!isTelling) return true;
    reading.shots.push(readShotFrame(frame));
    inTime(reading, QUIET, endAnswer);
  } else {
    return false;
  }
  return true;
}

function beginRound(entry: DeviceEntry, name: string, frame: DataView): void {
  dropReading();
  const data = readRoundFrame(frame);
  if (data.courseId) deviceState.set('startRoundData', data);
  const header = Array.from({ length: HEADER_LENGTH }, (_, at) => frame.getUint8(at));
  live.set('start', { deviceId: entry.id, header });
  getKestrinRoundStatus(entry.peripheralId, name);
}

function beginAnswer({ id }: DeviceEntry, frame: DataView): void {
  const hasJustBegun = live.get('start')?.deviceId === id;
  dropReading();
  const { roundId, holeNumber } = readRoundFrame(frame);
  if (!roundId) return;
  const start = deviceState.get('startRoundData');
  // A round may begin before it has its number. What was told about an earlier round says nothing about this one.
  const isItsStart = start?.roundId === roundId || (start?.roundId === 0 && hasJustBegun);
  deviceState.set('startRoundData', start && isItsStart ? { ...start, roundId } : null);
  const reading: Reading = { deviceId: id, roundId, holeNumber, holes: [], shots: [], isWhole: false };
  live.set('reading', reading);
  reading.isKnown = announce(reading);
  inTime(reading, PATIENCE, endAnswer);
}

/** Tells the golfer what comes: the round itself when the server knows it, else the question who plays. */
async function announce(reading: Reading): Promise<boolean> {
  const isKnown = await getActiveRoundStatusFromServer(reading.roundId);
  if (!isCurrent(reading)) return isKnown;
  if (!isKnown) {
    deviceState.set('roundLoader', { loading: false });
    deviceState.set('activeRoundModalButtonStatus', false);
    deviceState.set('showRoundStartKestrinModal', true);
  } else if (!(await isGolfViewOpen()) && isCurrent(reading)) {
    deviceState.set('roundLoader', {
      loading: true,
      heading: 'Fetching Round Data',
      subText: 'Please wait while we fetching the active round information',
    });
  }
  return isKnown;
}

async function getActiveRoundStatusFromServer(roundId: number): Promise<boolean> {
  try {
    const headers = jsonHeaders(sessionToken());
    const { data } = await getApi(`golf-round/device/exists?kestrinRoundId=${roundId}`, headers);
    const answer = data as { exists?: boolean; data?: { exists?: boolean } } | null;
    return (answer?.data?.exists ?? answer?.exists) === true;
  } catch (error) {
    console.warn('The server was not asked for the live round', error);
    return false;
  }
}

/** The golf view can fail to answer; then no round is open in it. */
function isGolfViewOpen(): Promise<boolean> {
  return new Promise((resolve) => {
    setTimeout(resolve, GOLF_VIEW_PATIENCE, false);
    BLEController.isInRound(
      () => resolve(false),
      () => resolve(true),
    );
  });
}

function inTime(reading: Reading, milliseconds: number, then: (reading: Reading) => void): void {
  clearTimeout(reading.timer);
  reading.timer = setTimeout(then, milliseconds, reading);
}

async function endAnswer(reading: Reading): Promise<void> {
  const session = sessionToken();
  if (!reading.holes.length || !reading.shots.length) return fail(reading);
  reading.isWhole = true;
  inTime(reading, PATIENCE, fail);
  const [isKnown, round] = await Promise.all([reading.isKnown, buildRound(reading)]);
  if (!isCurrent(reading)) return;
  if (!round) return fail(reading);
  stopReading();
  deviceState.set('finalRoundActiveData', round);
  deviceState.set('activeRoundModalButtonStatus', true);
  if (!isKnown) return;
  const isOpen = await isGolfViewOpen();
  if (sessionToken() !== session) return;
  if (isOpen) {
    deviceState.set('roundLoader', { loading: false });
    BLEController.sendActiveRoundDatatoNativeEnd(round);
  } else {
    await submitFullRoundDataToDB(round, true);
  }
}

async function buildRound(reading: Reading): Promise<ActiveRound | undefined> {
  const courseNumber = reading.shots.find((shot) => shot.courseNumber)?.courseNumber;
  const course = courseNumber && (await getKestrinCourseInfo(courseNumber));
  if (!course) return undefined;
  const start = deviceState.get('startRoundData');
  const tee = start ? await getTeeBox(course.courseId, start.teeIndex) : undefined;
  const clubs = deviceStore().getState().MasterReducer.summeryDetails?.allClub ?? [];
  return activeRound(reading, { course, start, tee, clubs });
}

/** Ends what shows of a round that can't be had, with a message. */
function fail(reading: Reading): void {
  stopReading();
  if (!deviceState.get('showRoundStartKestrinModal') && !deviceState.get('roundLoader').loading) return;
  deviceState.set('showRoundStartKestrinModal', false);
  if (!reading.holes.length) showRoundError('Score fetch error', 'Please disconnect and again connect\nthe device');
  else showRoundError(reading.isWhole ? 'Course fetch error' : 'Error to fetch Round Shot Data');
}

/** Gives up the round that was being told, with what shows of it. */
export function dropReading(): void {
  if (live.get('reading')) {
    deviceState.set('showRoundStartKestrinModal', false);
    deviceState.set('roundLoader', { loading: false });
  }
  stopReading();
}

function stopReading(): void {
  clearTimeout(live.get('reading')?.timer);
  live.set('reading', null);
  live.set('start', null);
}

/** The link to a watch is gone. What it has told whole goes its way all the same. */
export function abandonLiveRound({ id }: DeviceEntry): void {
  if (live.get('start')?.deviceId === id) live.set('start', null);
  const reading = live.get('reading');
  if (reading?.deviceId === id && !reading.isWhole) fail(reading);
}

/** The watch has stored a round, most likely the one that was being told: it comes with the stored ones. */
export function leaveLiveRound(entry: DeviceEntry, name: string): void {
  deviceState.set('showRoundStartKestrinModal', false);
  if (live.get('reading')?.deviceId !== entry.id) return;
  dropReading();
  lookAgain(entry, name);
}
