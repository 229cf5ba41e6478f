import { getApi, jsonHeaders } from '@/api/ApiService';
import { sleep, within } from '@/core/sleep';
import { getKestrinCourseInfo } from '@/device/courses/courseInfo';
import { findDevice } from '@/device/deviceList';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { disconnectDevice, isDeviceConnectd, readDevice, writeDeviceByte } from '@/device/link/devicePrimitives';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { type ActiveRound, activeRound, type LiveRound } from '@/device/liveRound/activeRound';
import { HOLE, HOLE_FRAME_LENGTH, readHoleFrame } from '@/device/liveRound/holeFrame';
import { live, type Reading, stopReading } from '@/device/liveRound/liveState';
import { ANSWER_BEGINS, ROUND_BEGINS, ROUND_FRAME_LENGTH, readRoundFrame } from '@/device/liveRound/roundFrame';
import { readShotFrame, SHOT, SHOT_FRAME_LENGTH, SHOTS_PER_HOLE } from '@/device/liveRound/shotFrame';
import {
  closeQuestion,
  showRoundError,
  showServerError,
  submitFullRoundDataToDB,
} from '@/device/liveRound/submitRound';
import { getTeeBox } from '@/device/liveRound/teeBox';
import { golferClubs } from '@/device/storedRounds/clubs';
import { isReadingHistory, sendsHistory } from '@/device/storedRounds/history';
import type { ValueRecord } from '@/native/bluetooth/types';
import { golfView } from '@/native/golfView';
import { roundStore } from '@/native/roundStore';
import { sessionToken } from '@/store/appStore';

/*
 * How the app follows a round that runs on a Kestrin+, on the characteristic from which stored rounds come too:
 *
 *   device  a frame that a round has begun
 *   app     asks whether a round runs, as it does after connecting, and requests it
 *   device  a frame with the round's number, one for each hole, then five for each hole's shots
 *
 * Where some of them are missing when the watch falls silent, the app requests the round once more. The server then gets a
 * round that it knows anew; for another one the golfer first says who else plays.
 */

/** What a frame begins with; a request repeats what the one about the round's beginning had. */
const HEADER_LENGTH = 10;
/** Begins the requests for a round at whose beginning the app wasn't there. */
const OWN_HEADER = [1, 0, 0, 0, 0, 0, 0, 0, 17, 0];
const REQUEST = [7, 0];

/** Milliseconds of silence after which no more frames come. */
const QUIET = 5000;
/** Milliseconds in which the frames must begin, and in which the servers must say what belongs to them. */
const PATIENCE = 30_000;
/** Milliseconds after which a round counts as one that the server doesn't know. */
const SERVER_PATIENCE = 10_000;
const GOLF_VIEW_PATIENCE = 1000;
const BETWEEN_LOOKS = 1000;
/** In frames: more than a round needs that is told several times. */
const MOST_FRAMES = 1000;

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
  if (!hasLiveSync(entry) || live.get('reading')?.deviceId === entry.id) return;
  // The watch tells one thing at a time.
  if (isReadingHistory(entry)) return lookAgain(entry, name);
  const start = live.get('start');
  const header = start?.deviceId === entry.id ? start.header : OWN_HEADER;
  const answers = live.get('answers');
  await request(entry.peripheralId, name, header);
  await sleep(QUIET);
  // The frame with which an answer begins may have got lost.
  const isUnanswered = live.get('answers') === answers && isDeviceConnectd(entry.peripheralId);
  if (isUnanswered && !isReadingHistory(entry)) await request(entry.peripheralId, name, header);
}

async function request(peripheralId: string, name: string, header: readonly number[]): Promise<void> {
  const table = getDeviceCharacteristic(name);
  if (table) await writeDeviceByte(peripheralId, table.History_S, table.History_C, [...header, ...REQUEST]);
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
  const telling = reading?.deviceId === entry.id && !reading.isWhole ? reading : undefined;

  if (telling && ++telling.received > MOST_FRAMES) {
    // It never stops: the golfer would wait forever, and the phone's memory fill up.
    abandonLiveRound(entry);
    disconnectDevice(entry.peripheralId);
  } else if (isOf(ROUND_FRAME_LENGTH, ROUND_BEGINS)) {
    beginRound(entry, name, frame);
  } else if (isOf(ROUND_FRAME_LENGTH, ANSWER_BEGINS)) {
    beginAnswer(entry, name, frame);
  } else if (isOf(HOLE_FRAME_LENGTH, HOLE)) {
    telling?.holes.push(readHoleFrame(frame));
    if (telling) goOn(telling);
  } else if (isOf(SHOT_FRAME_LENGTH, SHOT)) {
    telling?.shots.push(readShotFrame(frame));
    if (telling) goOn(telling);
  } else {
    return false;
  }
  return true;
}

function goOn(reading: Reading): void {
  if (isComplete(reading)) endAnswer(reading);
  else restartTimer(reading, QUIET, endAnswer);
}

function isComplete({ holeNumber, holes, shots }: Reading): boolean {
  const numbers = new Set(holes.map(({ hole }) => hole));
  return numbers.size === holeNumber && shots.length === holeNumber * SHOTS_PER_HOLE;
}

function beginRound(entry: DeviceEntry, name: string, frame: DataView): void {
  dropReading();
  closeQuestion();
  const data = readRoundFrame(frame);
  if (data.courseId) deviceState.set('startRoundData', data);
  const header = Array.from({ length: HEADER_LENGTH }, (_, at) => frame.getUint8(at));
  live.set('start', { deviceId: entry.id, header });
  getKestrinRoundStatus(entry.peripheralId, name);
}

function beginAnswer({ id }: DeviceEntry, name: string, frame: DataView): void {
  const { roundId, holeNumber } = readRoundFrame(frame);
  live.set('answers', live.get('answers') + 1);
  const other = live.get('reading');
  if (other?.deviceId === id && other.roundId === roundId) {
    if (other.isWhole) return;
    Object.assign(other, { holes: [], shots: [] });
    restartTimer(other, PATIENCE, endAnswer);
    return;
  }
  const hasJustBegun = live.get('start')?.deviceId === id;
  dropReading();
  if (live.get('lastRead')?.roundId !== roundId) closeQuestion();
  if (!roundId || live.get('underWay').includes(roundId)) return;
  const start = deviceState.get('startRoundData');
  // A round may begin before it has its number. What was told about an earlier round says nothing about this one.
  const isItsStart = start?.roundId === roundId || (start?.roundId === 0 && hasJustBegun);
  deviceState.set('startRoundData', start && isItsStart ? { ...start, roundId } : null);
  const reading: Reading = {
    deviceId: id,
    name,
    roundId,
    holeNumber,
    received: 0,
    holes: [],
    shots: [],
    isWhole: false,
  };
  live.set('reading', reading);
  reading.isKnown = announce(reading);
  restartTimer(reading, PATIENCE, endAnswer);
}

/** Tells the golfer what comes: the round itself when the server knows it, else the question who plays. */
async function announce(reading: Reading): Promise<boolean> {
  const isKnown = (await within(SERVER_PATIENCE, getActiveRoundStatusFromServer(reading.roundId))) === true;
  if (!isCurrent(reading)) return isKnown;
  if (!isKnown) {
    if (isBeingAsked(reading)) return isKnown;
    deviceState.set('roundLoader', { loading: false });
    deviceState.set('activeRoundModalButtonStatus', false);
    deviceState.set('showRoundStartKestrinModal', true);
    return isKnown;
  }
  deviceState.set('showRoundStartKestrinModal', false);
  if (!(await isGolfViewOpen()) && isCurrent(reading)) {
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
async function isGolfViewOpen(): Promise<boolean> {
  return (await within(GOLF_VIEW_PATIENCE, golfView.isInRound())) === true;
}

/** The golfer can already answer, with what was read of the same round before. */
function isBeingAsked({ roundId }: Reading): boolean {
  const isOpen = deviceState.get('showRoundStartKestrinModal') && deviceState.get('activeRoundModalButtonStatus');
  return isOpen && live.get('lastRead')?.roundId === roundId;
}

function restartTimer(reading: Reading, milliseconds: number, then: (reading: Reading) => void): void {
  clearTimeout(reading.timer);
  reading.timer = setTimeout(then, milliseconds, reading);
}

async function endAnswer(reading: Reading): Promise<void> {
  const session = sessionToken();
  if (!isComplete(reading)) {
    if (!reading.firstAnswer) return askOnceMore(reading);
    // What is missing again isn't on the watch.
    if (!reading.shots.length || framesOf(reading) !== framesOf(reading.firstAnswer)) return fail(reading);
  }
  reading.isWhole = true;
  restartTimer(reading, PATIENCE, fail);
  const [isKnown, round] = await Promise.all([reading.isKnown, buildRound(reading)]);
  if (!isCurrent(reading)) return;
  if (!round) return fail(reading);
  stopReading();
  live.set('lastRead', { deviceId: reading.deviceId, roundId: reading.roundId });
  deviceState.set('finalRoundActiveData', round);
  deviceState.set('activeRoundModalButtonStatus', true);
  if (!isKnown) return;
  const isOpen = await isGolfViewOpen();
  if (sessionToken() !== session) return;
  if (isOpen) {
    deviceState.set('roundLoader', { loading: false });
    roundStore.insert(round);
  } else {
    await submitFullRoundDataToDB(round, true);
  }
}

const framesOf = ({ holes, shots }: Pick<LiveRound, 'holes' | 'shots'>) =>
  String([...holes, ...shots].map(({ hole }) => hole));

function askOnceMore(reading: Reading): void {
  const entry = findDevice({ id: reading.deviceId });
  if (!entry || isReadingHistory(entry)) {
    // Stored rounds have come in between.
    dropReading();
    if (entry) lookAgain(entry, reading.name);
    return;
  }
  reading.firstAnswer = { holes: reading.holes, shots: reading.shots };
  reading.holes = [];
  reading.shots = [];
  restartTimer(reading, QUIET, endAnswer);
  request(entry.peripheralId, reading.name, OWN_HEADER);
}

async function buildRound(reading: Reading): Promise<ActiveRound | undefined> {
  const courseNumber = reading.shots.find((shot) => shot.courseNumber)?.courseNumber;
  const course = courseNumber && (await getKestrinCourseInfo(courseNumber));
  if (!course) return undefined;
  const start = deviceState.get('startRoundData');
  const tee = start ? await getTeeBox(course.courseId, start.teeIndex) : undefined;
  const clubs = (await golferClubs(sessionToken())) ?? [];
  return activeRound(reading, { course, start, tee, clubs });
}

/** Ends what shows of a round that can't be had, with a message. */
function fail(reading: Reading): void {
  stopReading();
  if (isBeingAsked(reading)) return;
  if (!deviceState.get('showRoundStartKestrinModal') && !deviceState.get('roundLoader').loading) return;
  deviceState.set('showRoundStartKestrinModal', false);
  if (reading.isWhole) showServerError('Course fetch error');
  else if (reading.holes.length || reading.firstAnswer?.holes.length) showRoundError('Error to fetch Round Shot Data');
  else showRoundError('Score fetch error', 'Please disconnect and again connect\nthe device');
}

/** Gives up the round that was being told, with what shows of it. */
export function dropReading(): void {
  if (live.get('reading')) {
    deviceState.set('showRoundStartKestrinModal', false);
    deviceState.set('roundLoader', { loading: false });
  }
  stopReading();
}

/** The link to a watch is gone. What it has told whole goes its way all the same. */
export function abandonLiveRound({ id }: DeviceEntry): void {
  if (live.get('start')?.deviceId === id) live.set('start', null);
  const reading = live.get('reading');
  if (reading?.deviceId === id && !reading.isWhole) fail(reading);
}

/** The watch has stored a round, most likely the one that was being told: it comes with the stored ones. */
export function leaveLiveRound(entry: DeviceEntry, name: string): void {
  const isTold = live.get('reading')?.deviceId === entry.id;
  const isAsked = endLiveRound(entry);
  if (isTold) dropReading();
  if (isTold || isAsked) lookAgain(entry, name);
}

/** No round runs on the watch any more. True when the golfer was being asked about one. */
export function endLiveRound({ id }: DeviceEntry): boolean {
  if (live.get('lastRead')?.deviceId !== id) return false;
  const isAsked = deviceState.get('showRoundStartKestrinModal') || !!deviceState.get('roundLoader').reEnterRound;
  closeQuestion();
  return isAsked;
}
