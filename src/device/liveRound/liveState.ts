import { createValues } from '@/core/values';
import type { LiveRound } from '@/device/liveRound/activeRound';
import type { LiveHole } from '@/device/liveRound/holeFrame';
import type { LiveShot } from '@/device/liveRound/shotFrame';

/** A round that a watch is telling. */
export type Reading = LiveRound & {
  deviceId: string;
  /** Under which the watch advertises. */
  name: string;
  /** How many frames the watch has sent meanwhile. */
  received: number;
  holes: LiveHole[];
  shots: LiveShot[];
  /** What the watch told first, when some of it was missing. */
  firstAnswer?: Pick<LiveRound, 'holes' | 'shots'>;
  /** Everything is there: the round no longer needs the watch. */
  isWhole: boolean;
  /** Whether the server knows the round. */
  isKnown?: Promise<boolean>;
  timer?: ReturnType<typeof setTimeout>;
};

export const live = createValues(() => ({
  reading: null as Reading | null,
  /** What the last round on a watch began with, until the round was read. */
  start: null as { deviceId: string; header: readonly number[] } | null,
  /** How many times a watch has begun to tell its round. */
  answers: 0,
  /** A watch is asked for its round once its stored ones are here. */
  looksAgain: false,
  /** The last round that was read: the one that the golfer is asked about. */
  lastRead: null as { deviceId: string; roundId: number } | null,
  /** The numbers of the rounds that are on their way to the server. */
  underWay: [] as readonly number[],
  /** The number of a round to which the golfer said yes, and which the server didn't get. */
  wanted: null as number | null,
}));

export function stopReading(): void {
  clearTimeout(live.get('reading')?.timer);
  live.set('reading', null);
  live.set('start', null);
}
