import { createValues } from '@/core/values';
import { type BasicSetting, deviceState, deviceStore, sessionToken } from '@/device/deviceState';
import type { Store } from '@/store';
import { devicesActions } from '@/store/devices/slice';

type Save = { basicSetting: BasicSetting; session: string | null };

/** The settings that go to the server next, by the device's id. */
const waiting = createValues(() => ({ saves: new Map<string, Save>() }));

/**
 * Has the account keep a device's settings. They go to the server as one record each time, and one record after the
 * other: of two under way the older could arrive last. Of several that wait only the newest goes.
 */
export async function saveSettings(id: string, basicSetting: BasicSetting): Promise<void> {
  const saves = waiting.get('saves');
  const isUnderWay = saves.size > 0;
  saves.set(id, { basicSetting, session: sessionToken() });
  if (isUnderWay) return;
  const store = deviceStore();
  for (const next of saves.keys()) {
    while (isSaving(store)) await change(store);
    const isSameRun = deviceState.get('store') === store;
    if (!isSameRun) return;
    const save = saves.get(next);
    saves.delete(next);
    // The next golfer's account is none of its business.
    if (!save || save.session !== sessionToken()) continue;
    store.dispatch(devicesActions.updateDeviceDataRequest({ id: next, data: { basicSetting: save.basicSetting } }));
  }
}

const isSaving = ({ running }: Store) => running.ofType(devicesActions.updateDeviceDataRequest.type) !== undefined;

/** The next time that a worker begins or ends. */
function change({ running }: Store): Promise<void> {
  return new Promise((resolve) => {
    const stop = running.subscribe(() => {
      stop();
      resolve();
    });
  });
}
