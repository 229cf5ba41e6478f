/*
 * Answers for the watch of a simulated iPhone by sending actions into the golf view, the
 * connection first; on another system both methods do nothing.
 */
import { phone } from '@sandbox/phone';
import type { WatchApp } from './types';

export const watchApp: WatchApp = {
  askForState() {
    const { os, smartWatch } = phone;
    if (os !== 'ios') return;
    const tell = (action: string, data: unknown) => phone.actInGolfView({ name: 'watchApp', action, data });
    tell('watch_connection', smartWatch ? 1 : 0);
    // Without a watch, a connection of 0 is all that is told.
    if (!smartWatch) return;
    tell('watch_battery', smartWatch.battery);
    tell('watch_osVersion', smartWatch.osVersion);
  },
  update(watchEntry) {
    if (phone.os === 'ios') phone.set({ watchEntry });
  },
};
