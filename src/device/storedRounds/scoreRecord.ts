/*
 * The scores of a stored round, 128 bytes, little-endian; a Dravik and a Kestrin+ write the same:
 *
 *   0  year of the century, month, day, hour, minute, second
 *   6  course number (2)
 *   8  handicap
 *   9  number of holes
 *  10  total score (2)
 *  12  18 holes of 6 bytes
 * 120  seconds played (4)
 * 124  distance walked (4)
 */

export const SCORE_RECORD_LENGTH = 128;
const FIRST_HOLE = 12;
const HOLE_LENGTH = 6;
const MOST_HOLES = 18;

export type HoleScore = {
  par: number;
  /** The hole's handicap. */
  hcp: number;
  /** 0 for a hole that wasn't played. */
  strokes: number;
  putts: number;
  /** Where the tee shot went: 1 left, 2 centre, 3 right, 0 not given. */
  drive: number;
  /** Where the approach went: 1 long, 2 short, 3 left, 4 right, 5 on the green, 0 not given. */
  approach: number;
};

export type ScoreRecord = {
  /** When the round began, by the device's clock; the year is the one of the century. */
  time: { year: number; month: number; day: number; hour: number; minute: number; second: number };
  courseNumber: number;
  holes: HoleScore[];
  seconds: number;
};

export function readScoreRecord(record: DataView): ScoreRecord {
  const holes = Math.min(record.getUint8(9), MOST_HOLES);
  return {
    time: {
      year: record.getUint8(0),
      month: record.getUint8(1),
      day: record.getUint8(2),
      hour: record.getUint8(3),
      minute: record.getUint8(4),
      second: record.getUint8(5),
    },
    courseNumber: record.getUint16(6, true),
    holes: Array.from({ length: holes }, (_, hole) => readHoleScore(record, FIRST_HOLE + HOLE_LENGTH * hole)),
    seconds: record.getUint32(120, true),
  };
}

/** Where and when a round was played: what its scores and its shots have in common. */
export type Occasion = {
  courseNumber: number;
  /** In milliseconds, by the device's clock. */
  time: number;
};

export function readScoreOccasion(record: DataView): Occasion {
  return { courseNumber: record.getUint16(6, true), time: readTime(record, 0) };
}

/** Six bytes, from the year of the century to the second. */
export function readTime(record: DataView, at: number): number {
  return Date.UTC(
    2000 + record.getUint8(at),
    record.getUint8(at + 1) - 1,
    record.getUint8(at + 2),
    record.getUint8(at + 3),
    record.getUint8(at + 4),
    record.getUint8(at + 5),
  );
}

/** Six bytes; the frames of a round that is being played hold the same. */
export function readHoleScore(record: DataView, at: number): HoleScore {
  return {
    par: record.getUint8(at),
    hcp: record.getUint8(at + 1),
    strokes: record.getUint8(at + 2),
    // The two bits above tell whether the fairway was hit, which `drive` tells better.
    putts: record.getUint8(at + 3) & 0x3f,
    drive: record.getUint8(at + 4),
    approach: record.getUint8(at + 5),
  };
}
