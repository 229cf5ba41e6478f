import type { AppNotification } from '@/store/friends/records';
import type { Tell } from '../realtime';
import { type Golfer, newId } from './golfers';
import type { World } from './index';

/** What changes that others see need: the world and the way to its golfers' phones. */
export type Reach = { world: World; tell: Tell };

export type News = Pick<AppNotification, 'notification_type' | 'title'> & Partial<AppNotification>;

export function newNotification(news: News): AppNotification {
  return {
    _id: newId(),
    description: '',
    icon: '',
    createdAt: new Date().toISOString(),
    isRead: false,
    isView: false,
    priority: 'normal',
    notification_data: {},
    ...news,
  };
}

/** Puts news into a golfer's list and nudges their phone; `event` is what follows their id in the nudge's name. */
export function notify({ tell }: Reach, { profile, notifications }: Golfer, news: News, event = 'notification'): void {
  const notification = newNotification(news);
  notifications.unshift(notification);
  tell(profile._id, `${profile._id}${event}`, notification);
}

/** Takes the buttons off the notification of a request that has been answered. */
export function settle(
  { tell }: Reach,
  { profile, notifications }: Golfer,
  data: AppNotification['notification_data'],
) {
  const settled = notifications.filter(
    ({ isRead, notification_data }) =>
      !isRead &&
      ((data.friend_id && notification_data.friend_id === data.friend_id) ||
        (data.team_id && notification_data.team_id === data.team_id)),
  );
  for (const notification of settled) notification.isRead = true;
  if (settled.length) tell(profile._id, `${profile._id}notification`);
}
