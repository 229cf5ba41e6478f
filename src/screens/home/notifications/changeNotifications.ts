import type { Action } from '@reduxjs/toolkit';
import { sendChange } from '@/social/friends/sendChange';
import { appStore } from '@/store/appStore';
import { friendsActions } from '@/store/friends/slice';
import { ask } from '@/store/requestHooks';

/** Sends what changes the golfer's notifications, and ends once they are here anew. `others` read what else it changes. */
export function changeNotifications(request: Action, ...others: Action[]): Promise<void> {
  const reading = [friendsActions.notificationRequest(), ...others];
  return sendChange(request, () => Promise.all(reading.map((each) => ask(appStore(), each))));
}
