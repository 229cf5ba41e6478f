import { authRequests } from './auth';
import { chatRequests } from './chat';
import { devicesRequests } from './devices';
import { friendsRequests } from './friends';
import { leaderboardRequests } from './leaderboard';
import { masterRequests } from './master';
import { profileRequests } from './profile';
import { promoRequests } from './promo';
import type { Rows } from './row';
import { usgaRequests } from './usga';

/** Every request that the app makes to the app server, a file for each slice. A row without `answer` waits for one. */
export const requestTable: Rows = {
  ...authRequests,
  ...profileRequests,
  ...masterRequests,
  ...devicesRequests,
  ...friendsRequests,
  ...chatRequests,
  ...usgaRequests,
  ...leaderboardRequests,
  ...promoRequests,
};
