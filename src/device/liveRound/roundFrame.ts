/*
 * The frame in which a Kestrin+ tells of a round that runs on it, 27 bytes, little-endian:
 *
 *  10  3 when the round has just begun, 7 at the beginning of an answer
 *  12  course number (2)
 *  14  the watch's number for the round (4)
 *  18  number of holes, 0 for 18
 *  19  which of the course's tees, counted from 1; 0 when the watch doesn't know
 *  20  2 when the golfer walks
 *
 * At the beginning of an answer only the round's number and its holes count.
 */

export const ROUND_FRAME_LENGTH = 27;
export const ROUND_BEGINS = 3;
export const ANSWER_BEGINS = 7;

/** What the round-start modal shows of a round, under the names that it reads. */
export type StartRoundData = {
  /** The number by which devices know the course. */
  courseId: number;
  roundId: number;
  /** Counted from 1; -1 when the watch gave none. */
  teeIndex: number;
  /** 2 walking, otherwise driving. */
  drivingOrWalking: number;
  /** How many holes the round has. */
  holeNumber: number;
};

export function readRoundFrame(frame: DataView): StartRoundData {
  return {
    courseId: frame.getUint16(12, true),
    roundId: frame.getUint32(14, true),
    teeIndex: frame.getUint8(19) || -1,
    drivingOrWalking: frame.getUint8(20),
    holeNumber: frame.getUint8(18) || 18,
  };
}
