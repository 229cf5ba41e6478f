import { showErrorAlert } from '@/core/ToastMessage';
import { createValues } from '@/core/values';
import { translate } from '@/i18n/Localization';
import { appState } from '@/native/appState';
import { reachability } from '@/native/reachability';

/** Asks once whether the phone is connected: resolves with true, else fails with what the phone says. */
export async function connectionrequest(): Promise<true> {
  let connected: boolean | null;
  try {
    connected = await reachability.isConnected();
  } catch {
    throw false;
  }
  if (!connected) throw connected;
  return true;
}

/** Does something that needs the network, or tells the golfer that it isn't there. Resolves with whether it was done. */
export async function whenConnected(action: () => unknown = () => undefined): Promise<boolean> {
  try {
    await connectionrequest();
  } catch {
    showErrorAlert(translate('please connect with nternet'));
    return false;
  }
  await action();
  return true;
}

type Listener = (news: { hasDied: boolean }) => void;
const listeners = new Set<Listener>();

/**
 * Calls back whenever requests may get through again, for who has something left to send. With `hasDied` what went out
 * before is lost, though the phone hasn't noticed.
 */
export function followConnection(listener: Listener): () => void {
  const mayPass = () => listener({ hasDied: false });
  const stops = [
    reachability.onReconnection(mayPass),
    appState.onChange((state) => state === 'active' && mayPass()),
    () => listeners.delete(listener),
  ];
  listeners.add(listener);
  return () => {
    for (const stop of stops) stop();
  };
}

const last = createValues(() => ({ news: 0 }));

/** For who has found out that the server can be reached again, and perhaps that the connection before was dead. */
export function tellConnection(news: { hasDied: boolean }): void {
  last.set('news', Date.now());
  for (const listener of [...listeners]) listener(news);
}

/** After how long something is tried again for the first time, in milliseconds; each next pause is twice as long … */
const FIRST_PAUSE = 5000;
/** … up to this: a round takes four hours, and the battery must last. */
const LONGEST_PAUSE = 320_000;

/**
 * Resolves when it is worth trying again what has failed so many times: after a pause, or once the connection is back. It
 * may have come back since the last try, at `triedAt`, which then was lost with the connection before.
 */
export function nextChance(failures: number, triedAt = Date.now()): Promise<void> {
  if (last.get('news') > triedAt) return Promise.resolve();
  return new Promise((resolve) => {
    const timer = setTimeout(end, Math.min(FIRST_PAUSE * 2 ** (failures - 1), LONGEST_PAUSE));
    const stop = followConnection(end);
    function end() {
      clearTimeout(timer);
      stop();
      resolve();
    }
  });
}
