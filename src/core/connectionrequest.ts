import { showErrorAlert } from '@/core/ToastMessage';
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

/** Calls back whenever the phone has found a connection, or the golfer is back in the app: something may get through again. */
export function followConnection(listener: () => void): () => void {
  const stopFollowing = reachability.onReconnection(listener);
  const stopWatching = appState.onChange((state) => state === 'active' && listener());
  return () => {
    stopFollowing();
    stopWatching();
  };
}

/** After how long something is tried again for the first time, in milliseconds; each next pause is twice as long … */
const FIRST_PAUSE = 5000;
/** … up to this: a round takes four hours, and the battery must last. */
const LONGEST_PAUSE = 320_000;

/** Resolves when it is worth trying again what has failed so many times: after a pause, or as soon as it may get through. */
export function nextChance(failures: number): Promise<void> {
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
