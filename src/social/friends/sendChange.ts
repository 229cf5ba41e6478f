import type { Action } from '@reduxjs/toolkit';
import { whenConnected } from '@/core/connectionrequest';
import { appStore } from '@/store/appStore';
import { ask } from '@/store/requestHooks';

/** Sends what changes a list of the server's, and ends once `reload` has brought that list anew. */
export function sendChange(request: Action, reload: () => Promise<unknown>): Promise<void> {
  return whenConnected(async () => {
    const isDone = await ask(appStore(), request);
    // One that failed may have arrived all the same.
    const reloading = reload();
    if (isDone) await reloading;
  });
}
