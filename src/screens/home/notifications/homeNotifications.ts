import type { AppNotification } from '@/store/friends/records';

/** The home has room for no more. */
const MOST = 5;

/** How many the golfer has neither seen in the list nor read, for the bell. */
export function countNew(notifications: readonly AppNotification[]): number {
  return notifications.filter(({ isView, isRead }) => !isView && !isRead).length;
}

/** Those that the home itself shows until they are read. */
export function importantOnes(notifications: readonly AppNotification[]): AppNotification[] {
  return notifications.filter(({ isRead, priority }) => !isRead && priority === 'high').slice(0, MOST);
}
