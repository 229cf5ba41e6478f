import { connectionrequest } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { type DownloadedHistory, deviceState, deviceStore, emptySyncLoader, sessionToken } from '@/device/deviceState';
import { buildRounds } from '@/device/storedRounds/buildRounds';
import { getCourseInfo, getKestrinCourseInfo } from '@/device/storedRounds/courseInfo';
import { uploadRounds } from '@/device/storedRounds/upload';
import {
  lastDeletedRound,
  rememberDeletion,
  rememberUploaded,
  uploadedRounds,
} from '@/device/storedRounds/uploadedRounds';
import { translate } from '@/i18n/Localization';
import { masterActions } from '@/store/master/slice';

const REST_FOLLOWS =
  'Some rounds could not be synced yet. They are still on your device, and the app tries again the next time it connects.';
const STILL_SYNCING = 'Your rounds are still being synced. You can keep using the app.';
/** How long, in milliseconds, the golfer waits for the servers. */
const PATIENCE = 30_000;

/**
 * Brings a device's rounds to the server, takes them off the device once the server has every one, and has `syncLoader`
 * tell the outcome.
 */
export async function storeRounds(history: DownloadedHistory): Promise<void> {
  const session = sessionToken();
  const slow = setTimeout(() => {
    if (sessionToken() !== session) return;
    deviceState.set('syncLoader', emptySyncLoader);
    showErrorAlert(STILL_SYNCING, true);
  }, PATIENCE);
  const areAllStored = await bringToServer(history, session).finally(() => clearTimeout(slow));
  // Signing out has disconnected the device, which tells of its rounds again.
  if (sessionToken() !== session) return;
  if (!areAllStored) {
    deviceState.set('syncLoader', emptySyncLoader);
    // As the overlay does when the golfer closes it.
    deviceStore().dispatch(masterActions.summeryRequest());
    showErrorAlert(REST_FOLLOWS, true);
    return;
  }
  deviceState.set('syncLoader', {
    loading: false,
    done: true,
    heading1: 'CONGRATULATIONS',
    heading2: 'SYNC COMPLETED',
    text: 'Your all rounds information has been synced successfully!',
  });
  await history.deleteHistory();
}

/** True when the server has every round that the device holds. */
async function bringToServer(history: DownloadedHistory, session: string | null): Promise<boolean> {
  const { model, deviceId } = history;
  const { rounds, keys, last, areAll } = await buildRounds(history, {
    uploaded: new Set(await uploadedRounds(model)),
    lastDeleted: await lastDeletedRound(deviceId),
    courseOf: model === 'dravik' ? getCourseInfo : getKestrinCourseInfo,
    clubs: deviceStore().getState().MasterReducer.summeryDetails?.allClub ?? [],
  });
  if (rounds.length) {
    if (sessionToken() !== session || !(await uploadRounds(history, rounds, session))) return false;
    await rememberUploaded(model, keys);
    if (sessionToken() === session) reloadPermission();
  }
  // The device is told to delete them next.
  if (areAll && last) await rememberDeletion(deviceId, last);
  return areAll;
}

/** What the golfer may see of the analytics depends on the rounds. */
async function reloadPermission(): Promise<void> {
  try {
    await connectionrequest();
  } catch {
    return showErrorAlert(translate('please connect with internet'));
  }
  deviceStore().dispatch(masterActions.checkPermissionRequest());
}
