import { type BallPosition, readClubPosition } from '@/device/storedRounds/shotRecord';

/*
 * One ball position of a round that runs on a Kestrin+, 30 bytes, little-endian: the type 6 at 10, the course number (2)
 * at 12, the hole's number at 14, then the position as in stored rounds. Each hole has five, the empty ones included.
 */

export const SHOT_FRAME_LENGTH = 30;
export const SHOT = 6;
export const SHOTS_PER_HOLE = 5;

export type LiveShot = BallPosition & { courseNumber: number; hole: number };

export function readShotFrame(frame: DataView): LiveShot {
  return { courseNumber: frame.getUint16(12, true), hole: frame.getUint8(14), ...readClubPosition(frame, 15) };
}
