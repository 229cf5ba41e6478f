import { bytesToBase64 } from '@/api/base64';
import type { DownloadedHistory } from '@/device/deviceState';
import { readScoreRecord, SCORE_RECORD_LENGTH } from '@/device/records/scoreRecord';
import { readShotRecord, shotRecordLengths } from '@/device/records/shotRecord';
import type { CourseInfo } from '@/device/rounds/courseInfo';
import { type DeviceRound, deviceRound } from '@/device/rounds/deviceRound';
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
  const built: BuiltRounds = { rounds: [], keys: [], areAll: shotBytes.length === stored * shotRecordLengths[model] };
  for (let position = 0; position < stored; position++) {
    await nextTurn();
    const scoreRecord = recordAt(scoreBytes, SCORE_RECORD_LENGTH, position);
    const shotRecord = recordAt(shotBytes, shotRecordLengths[model], position);
    const key = scoreRecord && keyOf(scoreRecord);
    if (key && uploaded.has(key)) continue;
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

/** The keys of the rounds that these bytes hold. */
export function keysOf(scoreBytes: readonly number[]): string[] {
  const rounds = Math.floor(scoreBytes.length / SCORE_RECORD_LENGTH);
  return Array.from({ length: rounds }, (_, round) =>
    keyOf(recordAt(scoreBytes, SCORE_RECORD_LENGTH, round) as Uint8Array),
  );
}

/** The record itself: devices number no rounds, and one without a satellite knows no time. */
const keyOf = bytesToBase64;

/** The record at a position; nothing when it isn't there whole. */
function recordAt(bytes: readonly number[], length: number, position: number): Uint8Array<ArrayBuffer> | undefined {
  const record = Uint8Array.from(bytes.slice(length * position, length * (position + 1)));
  return record.length === length ? record : undefined;
}

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));
