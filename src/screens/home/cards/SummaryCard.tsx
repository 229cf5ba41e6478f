import type { RoundStatistics } from '@/store/master/records';

type SummaryCardProps = {
  /** Null until they have come for the first time. */
  stats: Partial<RoundStatistics> | null;
  /** They are on the way. */
  busy: boolean;
};

/** The golfer's longest drive, last and best round. */
export function SummaryCard(_: SummaryCardProps) {
  return null;
}
