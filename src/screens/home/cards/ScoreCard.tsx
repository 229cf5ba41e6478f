import type { RoundStatistics } from '@/store/master/records';

type ScoreCardProps = {
  /** Null until they have come for the first time. */
  stats: Partial<RoundStatistics> | null;
  /** They are on the way. */
  busy: boolean;
};

/** How often the golfer made which score, and where drives and approaches end. */
export function ScoreCard(_: ScoreCardProps) {
  return null;
}
