import type { Pages } from '@/core/navigation';

/** `direct` says that the round has just ended: the way back leads home. */
type StatsRoutes = {
  SummaryStats: { rounndId: string; direct?: boolean };
  GameStats: { teamId: string; direct?: boolean };
  Rounds: undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends StatsRoutes {}
  }
}

export const statsRoutes: Pages<StatsRoutes> = {
  SummaryStats: () => import('@/screens/stats/round/SummaryStats'),
  GameStats: () => import('@/screens/stats/group/GameStats'),
  Rounds: () => import('@/screens/stats/list/Rounds'),
};
