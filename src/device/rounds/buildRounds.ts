import { bytesToBase64 } from '@/api/base64';
import type { DownloadedHistory } from '@/device/deviceState';
import { readScoreRecord, SCORE_RECORD_LENGTH } from '@/device/records/scoreRecord';
import { readShotRecord, shotRecordLengths } from '@/device/records/shotRecord';
import type { CourseInfo } from '@/device/rounds/courseInfo';
import { type DeviceRound, deviceRound } from '@/device/rounds/deviceRound';
import { crc32 } from '@/device/transfers/crc32';
import type { GolferClub } from '@/store/master/records';

type Surroundings = {
  /** The keys of the rounds that the server has. */
  uploaded: ReadonlySet<string>;
  courseOf(courseNumber: number): Promise<CourseInfo | undefined>;
  clubs: readonly GolferClub[];
};

type BuiltRounds = {
  rounds: DeviceRound[];
  /** The rounds' keys, in the same order. */
  keys: string[];
  /** Whether these and the uploaded rounds are all that the device holds. */
  areAll: boolean;
};

/** Decodes the rounds that the server lacks, one at a time, so that the screen can be drawn in between. */
export async function buildRounds(
  { model, scoreBytes, shotBytes }: Pick<DownloadedHistory, 'model' | 'scoreBytes' | 'shotBytes'>,
  { uploaded, courseOf, clubs }: Surroundings,
): Promise<BuiltRounds> {
  const courses = new Map<number, CourseInfo | undefined>();
  const stored = Math.ceil(scoreBytes.length / SCORE_RECORD_LENGTH);
  const shotLength = shotRecordLengths[model];
  const shotless = shotlessRounds(stored - shotBytes.length / shotLength, keysOf(scoreBytes), uploaded);
  const built: BuiltRounds = { rounds: [], keys: [], areAll: shotBytes.length === (stored - shotless) * shotLength };
  for (let position = 0; position < stored; position++) {
    await nextTurn();
    const scoreRecord = recordAt(scoreBytes, SCORE_RECORD_LENGTH, position);
    const key = scoreRecord && keyOf(scoreRecord);
    if (key && uploaded.has(key)) continue;
    const shotRecord = recordAt(shotBytes, shotLength, position - shotless);
    if (!key || !shotRecord) {
      built.areAll = false;
      continue;
    }
    const score = readScoreRecord(new DataView(scoreRecord.buffer));
    if (!courses.has(score.courseNumber)) courses.set(score.courseNumber, await courseOf(score.courseNumber));
    const course = courses.get(score.courseNumber);
    if (!course) {
      built.areAll = false;
      continue;
    }
    const shots = readShotRecord(model, new DataView(shotRecord.buffer));
    built.rounds.push(deviceRound(model, score, shots, course, clubs));
    built.keys.push(key);
  }
  return built;
}

/**
 * How many rounds stand before the first that has shots. A deletion that broke off took the shots of rounds that the
 * server has; otherwise the shots that are missing are those of the last rounds, and didn't arrive.
 */
function shotlessRounds(missing: number, keys: readonly string[], uploaded: ReadonlySet<string>): number {
  const isBrokenDeletion = Number.isInteger(missing) && keys.slice(0, missing).every((key) => uploaded.has(key));
  return isBrokenDeletion ? Math.max(0, missing) : 0;
}

/** The keys of the rounds that these bytes hold. */
export function keysOf(scoreBytes: readonly number[]): string[] {
  const rounds = Math.floor(scoreBytes.length / SCORE_RECORD_LENGTH);
  return Array.from({ length: rounds }, (_, round) =>
    keyOf(recordAt(scoreBytes, SCORE_RECORD_LENGTH, round) as Uint8Array),
  );
}

/** Devices number no rounds, and one without a satellite knows no time: the scores themselves tell rounds apart. */
const keyOf = (scoreRecord: Uint8Array) => bytesToBase64(scoreRecord.subarray(0, 8)) + crc32(scoreRecord).toString(36);

/** The record at a position; nothing when it isn't there whole. */
function recordAt(bytes: readonly number[], length: number, position: number): Uint8Array<ArrayBuffer> | undefined {
  const record = Uint8Array.from(bytes.slice(length * position, length * (position + 1)));
  return record.length === length ? record : undefined;
}

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));
