import type { AppNotification } from '@/store/friends/records';

/** The important notifications that the golfer hasn't read, one beside the other; at least one. */
export function NotificationsCard(_: { notifications: readonly AppNotification[] }) {
  return null;
}
