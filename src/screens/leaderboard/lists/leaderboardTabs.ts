import type { Routes } from '@/core/navigation';
import type { Phrase } from '@/i18n/Localization';
import type { TournamentQuery } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';

export type LeaderboardTab = NonNullable<NonNullable<Routes['Leaderboard']>['tab']>;

/** Where the golfer is, or nothing while that isn't known. */
type Place = Pick<TournamentQuery<string>, 'latitude' | 'longitude'>;

/** In the order of their buttons. */
export const leaderboardTabs: readonly { value: LeaderboardTab; phrase: Phrase }[] = [
  { value: 'myLeaderboard', phrase: 'my leaderboard' },
  { value: 'inPlay', phrase: 'in play' },
  { value: 'upcoming', phrase: 'upcoming' },
  { value: 'recentlyPlayed', phrase: 'recently played' },
];

/** What loads the list of a tab. */
export const listRequests = {
  myLeaderboard: () => leaderboardActions.myLeaderBoardListRequest({ type: 'individual' }),
  inPlay: (place: Place) => leaderboardActions.inPlayListRequest({ type: 'inplay', ...place }),
  upcoming: (place: Place) => leaderboardActions.upComingListRequest({ type: 'upcoming', ...place }),
  recentlyPlayed: (place: Place) => leaderboardActions.recentPlayListRequest({ type: 'recentplay', ...place }),
};

/** The tab to show once the golfer's own leaderboards or those in play have changed; these two show only with entries. */
export function tabAfter(wanted: LeaderboardTab, own: number, inPlay: number): LeaderboardTab {
  if (own > 0 && inPlay > 0) return wanted;
  if (own > 0) return 'myLeaderboard';
  return inPlay > 0 ? 'inPlay' : 'upcoming';
}
