import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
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
