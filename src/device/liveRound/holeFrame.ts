import { type HoleScore, readHoleScore } from '@/device/storedRounds/scoreRecord';

/*
 * One hole of a round that runs on a Kestrin+, 19 bytes: the type 2 at 10, the hole's number at 12, then its score as in
 * stored rounds.
 */

export const HOLE_FRAME_LENGTH = 19;
export const HOLE = 2;

export type LiveHole = HoleScore & { hole: number };

export function readHoleFrame(frame: DataView): LiveHole {
  return { hole: frame.getUint8(12), ...readHoleScore(frame, 13) };
}
