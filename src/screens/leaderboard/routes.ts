import type { Pages } from '@/core/navigation';
import type { Friend } from '@/store/friends/records';
import type { Tournament, TournamentMember } from '@/store/leaderboard/records';

/** `id` is a leaderboard's. */
type LeaderboardRoutes = {
  Leaderboard: { tab?: 'myLeaderboard' | 'inPlay' | 'upcoming' | 'recentlyPlayed' } | undefined;
  /**
   * Makes a leaderboard or, with `editMode`, changes the one in `editPayload`. `persistGroup` puts the friend in
   * `gorupData` into the group that plays.
   */
  LeaderboardSteps:
    | { editMode?: boolean; editPayload?: Tournament; persistGroup?: boolean; gorupData?: Friend }
    | undefined;
  FinishNewLeaderboard: undefined;
  LeaderBoardDeatils: { id: string };
  MyLeaderboard: { tournamentData: Tournament };
  HeronfieldInvitational: { id: string };
  RecentlyPlayedScreen: { tournamentData: { data: Tournament } };
  /** `data` is the player, with the rounds in order; `currentRound` is the place of the first to show, from 0. */
  EditScores: { data: TournamentMember; currentRound: number };
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LeaderboardRoutes {}
  }
}

export const leaderboardRoutes: Pages<LeaderboardRoutes> = {
  Leaderboard: () => import('@/screens/leaderboard/lists/Leaderboard'),
  LeaderboardSteps: () => import('@/screens/leaderboard/wizard/LeaderboardSteps'),
  FinishNewLeaderboard: () => import('@/screens/leaderboard/wizard/FinishNewLeaderboard'),
  LeaderBoardDeatils: () => import('@/screens/leaderboard/details/LeaderBoardDeatils'),
  MyLeaderboard: () => import('@/screens/leaderboard/details/MyLeaderboard'),
  HeronfieldInvitational: () => import('@/screens/leaderboard/live/HeronfieldInvitational'),
  RecentlyPlayedScreen: () => import('@/screens/leaderboard/scores/RecentlyPlayedScreen'),
  EditScores: () => import('@/screens/leaderboard/scores/EditScores'),
};
