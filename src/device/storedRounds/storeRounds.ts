import { connectionrequest } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { getCourseInfo, getKestrinCourseInfo } from '@/device/courses/courseInfo';
import { type DownloadedHistory, deviceState } from '@/device/deviceState';
import { buildRounds } from '@/device/storedRounds/buildRounds';
import { golferClubs } from '@/device/storedRounds/clubs';
import type { DeviceRound } from '@/device/storedRounds/deviceRound';
import { remember, remembered } from '@/device/storedRounds/rememberedRounds';
import { findOnServer } from '@/device/storedRounds/roundsOnServer';
import { uploadRounds } from '@/device/storedRounds/upload';
import { translate } from '@/i18n/Localization';
import { appStore, sessionToken } from '@/store/appStore';
import { masterActions } from '@/store/master/slice';

const REST_FOLLOWS =
  'Some rounds could not be synced. They are still on your device. Disconnect it and connect it again to retry.';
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
    history.stopWaiting();
    showErrorAlert(translate(STILL_SYNCING), true);
  }, PATIENCE);
  const areAllStored = await bringToServer(history, session).finally(() => clearTimeout(slow));
  // Signing out has disconnected the device, which tells of its rounds again.
  if (sessionToken() !== session) return;
  if (!areAllStored) {
    history.stopWaiting();
    // As the overlay does when the golfer closes it.
    appStore().dispatch(masterActions.summeryRequest());
    showErrorAlert(translate(REST_FOLLOWS), true);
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

/** True when the server has every round that the device holds, and the app will know it: the device may delete them. */
async function bringToServer(history: DownloadedHistory, session: string | null): Promise<boolean> {
  const { model, deviceId } = history;
  const clubs = model === 'kestrin_plus' ? await golferClubs(session) : [];
  // The shots would lose theirs for good.
  if (!clubs) return false;
  const unpairedBefore = (await remembered('UNPAIRED_RECORDS', deviceId)) ?? [];
  const { rounds, areAll, newest, unpaired } = await buildRounds(history, {
    uploaded: new Set(await remembered('UPLOADED_ROUNDS', model)),
    deleted: (await remembered('DELETED_ROUNDS', deviceId)) ?? [],
    unpaired: unpairedBefore,
    courseOf: model === 'dravik' ? getCourseInfo : getKestrinCourseInfo,
    clubs,
  });
  if (unpaired.length || unpairedBefore.length) await remember('UNPAIRED_RECORDS', deviceId, unpaired);
  if (rounds.size && !(await sendRounds(history, rounds, session))) return false;
  // The device is told to delete them next.
  if (!areAll || !(await remember('DELETED_ROUNDS', deviceId, newest))) return false;
  return !unpaired.length || remember('UNPAIRED_RECORDS', deviceId, []);
}

/** True when the server has all of these rounds, each once, and the app remembers it. */
async function sendRounds(
  history: DownloadedHistory,
  rounds: ReadonlyMap<string, DeviceRound>,
  session: string | null,
): Promise<boolean> {
  const { model } = history;
  const sent = await remembered('SENT_ROUNDS', model);
  // The answer never came, or the app couldn't remember it.
  const unanswered = new Map([...rounds].filter(([id]) => sent?.includes(id) ?? true));
  const found = unanswered.size ? await findOnServer(model, unanswered, session) : [];
  const missing = [...rounds].flatMap(([id, round]) => (found.includes(id) ? [] : round));
  // The next sync would post them again; until then the device keeps them.
  if (!(await remember('SENT_ROUNDS', model, [...(sent ?? []), ...rounds.keys()]))) return false;
  if (sessionToken() !== session) return false;
  if (missing.length && !(await uploadRounds(history, missing, session))) return false;
  if (sessionToken() === session) reloadPermission();
  const uploaded = (await remembered('UPLOADED_ROUNDS', model)) ?? [];
  return remember('UPLOADED_ROUNDS', model, [...uploaded, ...rounds.keys()]);
}

/** What the golfer may see of the analytics depends on the rounds. */
async function reloadPermission(): Promise<void> {
  try {
    await connectionrequest();
  } catch {
    return showErrorAlert(translate('please connect with nternet'));
  }
  appStore().dispatch(masterActions.checkPermissionRequest());
}
