import type { Routes } from '@/core/navigation';

export type LeaderboardTab = NonNullable<NonNullable<Routes['Leaderboard']>['tab']>;

type LeaderboardSectionProps = {
  /** The tab to begin with. */
  currentTab?: LeaderboardTab;
  /** Told the tab when the section first shows and whenever it changes. */
  onChangeActiveTab?: (tab: LeaderboardTab) => void;
  /** Of a line below the tabs; without it there is none. */
  horizontalLineColor?: string;
  /** Of the cards. */
  leaderboardBgColor?: string;
};

/** The golfer's leaderboards, those that are being played, those to come and those that are over. */
export function LeaderboardSection(_: LeaderboardSectionProps) {
  return null;
}
