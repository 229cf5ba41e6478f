import type { HistoryModel } from '@/device/deviceState';
import { type Occasion, readTime } from '@/device/storedRounds/scoreRecord';

/*
 * Where the ball lay in a stored round, little-endian: the course number (2), the number of holes (1), then for each of
 * 18 holes the number of its shots (1) and nine positions. The first position is where the hole began; each later one is
 * where a shot ended. A position has 14 bytes, on a Kestrin+ with the club before them:
 *
 *   0  time (6)
 *   6  latitude (4), in 10^-7 degrees
 *  10  longitude (4)
 */

const HEAD_LENGTH = 3;
const HOLES = 18;
const POSITIONS = 9;
const positionLengths = { dravik: 14, kestrin_plus: 15 };

export const shotRecordLengths = { dravik: 2289, kestrin_plus: 2451 };

/** Degrees; a position with a 0 in it is empty. */
export type BallPosition = { club: number; lat: number; long: number };

export type ShotRecord = {
  courseNumber: number;
  /** The positions of each hole, none where no shot was counted. */
  holes: BallPosition[][];
};

export function readShotRecord(model: HistoryModel, record: DataView): ShotRecord {
  const positionLength = positionLengths[model];
  const readPosition = model === 'dravik' ? readBallPosition : readClubPosition;
  const readHole = (at: number) =>
    record.getUint8(at) === 0
      ? []
      : Array.from({ length: POSITIONS }, (_, position) => readPosition(record, at + 1 + positionLength * position));
  const holeLength = 1 + POSITIONS * positionLength;
  return {
    courseNumber: record.getUint16(0, true),
    holes: Array.from({ length: HOLES }, (_, hole) => readHole(HEAD_LENGTH + holeLength * hole)),
  };
}

/** The time is that of the first known position, or no number where there is none. */
export function readShotOccasion(model: HistoryModel, record: DataView): Occasion {
  const courseNumber = record.getUint16(0, true);
  const positionLength = positionLengths[model];
  const club = positionLength - positionLengths.dravik;
  for (let hole = HEAD_LENGTH; hole < record.byteLength; hole += 1 + POSITIONS * positionLength) {
    for (let position = 0; position < POSITIONS; position++) {
      const at = hole + 1 + positionLength * position + club;
      const { lat, long } = readBallPosition(record, at);
      if (lat && long) return { courseNumber, time: readTime(record, at) };
    }
  }
  return { courseNumber, time: Number.NaN };
}

function readBallPosition(record: DataView, at: number): BallPosition {
  return { club: 0, lat: record.getInt32(at + 6, true) / 1e7, long: record.getInt32(at + 10, true) / 1e7 };
}

/** Fifteen bytes of a Kestrin+; the frames of a round that is being played hold the same. */
export function readClubPosition(record: DataView, at: number): BallPosition {
  return { ...readBallPosition(record, at + 1), club: clubNumber(record.getUint8(at)) };
}

/** The clubs 10 to 12 come as they are or as their decimal digits, 0x10 to 0x12. */
function clubNumber(byte: number): number {
  return byte >= 0x10 ? byte - 6 : byte;
}
