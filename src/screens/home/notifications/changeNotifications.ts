import type { Action } from '@reduxjs/toolkit';
import { sendChange } from '@/social/friends/sendChange';
import { ask } from '@/store/appStore';
import { friendsActions } from '@/store/friends/slice';

/** Sends what changes the golfer's notifications, and ends once they are here anew. `others` read what else it changes. */
export function changeNotifications(request: Action, ...others: Action[]): Promise<unknown> {
  const reading = [friendsActions.notificationRequest(), ...others];
  return sendChange(request, () => Promise.all(reading.map((each) => ask(each))));
}

export const deleteNotification = (id: string) => changeNotifications(friendsActions.deleteNotificationRequest(id));
export const clearNotifications = () => changeNotifications(friendsActions.clearNotificationRequest());
