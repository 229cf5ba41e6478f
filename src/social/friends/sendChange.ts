import type { Action } from '@reduxjs/toolkit';
import { whenConnected } from '@/core/connectionrequest';
import { ask } from '@/store/appStore';

/** Sends what changes a list of the server's, and ends once `reload` has brought that list anew. */
export function sendChange(request: Action, reload: () => Promise<unknown>): Promise<unknown> {
  return whenConnected(async () => {
    const { answer } = await ask(request);
    // One that failed may have arrived all the same.
    const reloading = reload();
    if (answer) await reloading;
  });
}
