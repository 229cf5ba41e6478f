import type { RoundStatistics } from '@/store/master/records';

type ScoreCardProps = {
  /** Null after the server refused them. */
  stats: Partial<RoundStatistics> | null;
  /** They are on the way. */
  busy: boolean;
};

/** How often the golfer made which score, and where drives and approaches end. */
export function ScoreCard(_: ScoreCardProps) {
  return null;
}
