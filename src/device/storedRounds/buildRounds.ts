import { bytesToBase64 } from '@/core/base64';
import type { DownloadedHistory } from '@/device/deviceState';
import type { CourseInfo } from '@/device/storedRounds/courseInfo';
import { type DeviceRound, deviceRound } from '@/device/storedRounds/deviceRound';
import { readScoreRecord, SCORE_RECORD_LENGTH } from '@/device/storedRounds/scoreRecord';
import { readShotRecord, shotRecordLengths } from '@/device/storedRounds/shotRecord';
import { crc32 } from '@/device/transfers/crc32';
import type { GolferClub } from '@/store/master/records';

type Surroundings = {
  /** The keys of the rounds that the server has. */
  uploaded: ReadonlySet<string>;
  /** The key of the last round whose shots the device was told to delete. It may not have come to the scores. */
  lastDeleted?: string;
  courseOf(courseNumber: number): Promise<CourseInfo | undefined>;
  clubs: readonly GolferClub[];
};

type BuiltRounds = {
  rounds: DeviceRound[];
  /** The rounds' keys, in the same order. */
  keys: string[];
  /** The key of the last round on the device. */
  last?: string;
  /** Whether these and the uploaded rounds are all that the device holds. */
  areAll: boolean;
};

/** Decodes the rounds that the server lacks, one at a time, so that the screen can be drawn in between. */
export async function buildRounds(
  { model, scoreBytes, shotBytes }: Pick<DownloadedHistory, 'model' | 'scoreBytes' | 'shotBytes'>,
  { uploaded, lastDeleted, courseOf, clubs }: Surroundings,
): Promise<BuiltRounds> {
  const courses = new Map<number, Promise<CourseInfo | undefined>>();
  const lookUp = (courseNumber: number) => {
    const course = courses.get(courseNumber) ?? courseOf(courseNumber);
    courses.set(courseNumber, course);
    return course;
  };
  const shotLength = shotRecordLengths[model];
  const stored = scoreBytes.length / SCORE_RECORD_LENGTH;
  const scoreRecords = Array.from({ length: stored }, (_, at) => recordAt(scoreBytes, SCORE_RECORD_LENGTH, at));
  const keys = scoreRecords.map(keyOf);
  const withShots = shotBytes.length / shotLength;
  const missing = stored - withShots;
  // A frame was lost: rounds would get the bytes of others.
  if (!Number.isInteger(stored) || !Number.isInteger(missing) || missing < 0) {
    return { rounds: [], keys: [], areAll: false };
  }
  // A deletion that broke off took the shots of the first rounds; others that are missing are those of the last rounds.
  const deleted = lastDeleted ? keys.indexOf(lastDeleted) + 1 : 0;
  const shotless = deleted <= missing ? deleted : 0;
  const built: BuiltRounds = { rounds: [], keys: [], last: keys.at(-1), areAll: true };
  for (const [position, scoreRecord] of scoreRecords.entries()) {
    await nextTurn();
    const key = keys[position] as string;
    if (uploaded.has(key)) continue;
    const score = readScoreRecord(new DataView(scoreRecord.buffer));
    const hasShots = position - shotless < withShots;
    const course = hasShots && (await lookUp(score.courseNumber));
    if (!course) {
      built.areAll = false;
      continue;
    }
    const shotRecord = recordAt(shotBytes, shotLength, position - shotless);
    const shots = readShotRecord(model, new DataView(shotRecord.buffer));
    built.rounds.push(deviceRound(model, score, shots, course, clubs));
    built.keys.push(key);
  }
  return built;
}

/** Devices number no rounds, and one without a satellite knows no time: the scores themselves tell rounds apart. */
const keyOf = (scoreRecord: Uint8Array) => bytesToBase64(scoreRecord.subarray(0, 8)) + crc32(scoreRecord).toString(36);

function recordAt(bytes: readonly number[], length: number, position: number): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(bytes.slice(length * position, length * (position + 1)));
}

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));
