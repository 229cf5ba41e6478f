import { put, select } from 'redux-saga/effects';
import { getApi, putApi } from '@/api/ApiService';
import { holdsList, holdsListOrNothing, messageOf } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { selectSessionToken } from '@/store/auth/selectors';
import type { UserDevice } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { requestWorkers, type SagaGenerator, type Workers } from '@/store/requestWorkers';
import { outcomeOfSending, type SaveOutcome } from '@/store/saveOutcome';
import { isOutdated } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;

export const devicesWorkers: Workers = {
  ...requestWorkers<typeof devicesActions>(devicesActions, {
    productList: { method: 'GET', path: 'product/list', usable: holdsListOrNothing },
    deviceList: { method: 'GET', path: 'user-device/list', usable: holdsList },
    // The capital is the server's.
    registerDevice: { method: 'POST', saves: true, path: 'User-device/register', toasts: { error: 'before' } },
    tutorialList: {
      method: 'GET',
      path: ({ id, lang }) => `tutorials/list/${encoded(id)}?lang=${encoded(lang)}`,
      usable: holdsListOrNothing,
    },
    deleteDevice: {
      method: 'DELETE',
      saves: true,
      path: (id) => `user-device/delete/${encoded(id)}`,
      toasts: { success: true, error: 'before' },
    },
    updateDeviceData: {
      method: 'PUT',
      path: ({ id }) => `user-device/update/${encoded(id)}`,
      body: ({ data }) => data,
      toasts: { error: 'before' },
    },
    defaultDevice: { method: 'PUT', saves: true, path: 'user-device/set/default', toasts: { error: 'before' } },
    warrantyList: { method: 'GET', path: 'warranty/list', usable: holdsListOrNothing, toasts: { error: 'before' } },
    warrantyApply: {
      method: 'POST',
      saves: true,
      path: 'warranty/create',
      onSuccess: function* (answer) {
        yield put(devicesActions.warrantyApplySuccess(answer));
        showErrorAlert(messageOf(answer));
      },
      toasts: { error: 'before' },
    },
    registerFleetDevice: { method: 'POST', saves: true, path: 'fleet-device/check/register' },
  }),
  [devicesActions.saveSettings.type]: ({ payload }) => saveSettings(payload as Settings),
};

type Settings = ReturnType<typeof devicesActions.saveSettings>['payload'];

/** The server takes a device's settings only as a whole, and another phone may have changed some. */
function* saveSettings({ id, basicSetting: changes }: Settings): SagaGenerator<SaveOutcome> {
  const token: string | null = yield select(selectSessionToken);
  const list = yield* outcomeOfSending<UserDevice[]>({
    send: (headers) => getApi('user-device/list', headers),
    usable: holdsList,
  });
  if (!list.answer) return {};
  const device = list.answer.data.find(({ _id }) => _id === id);
  // Nothing is left to save of one that isn't registered any more.
  if (!device) return list;
  const basicSetting = { ...device.basicSetting, ...changes };
  const outcome = yield* outcomeOfSending({
    send: (headers) => putApi(`user-device/update/${encoded(id)}`, { basicSetting }, headers),
  });
  if (outcome.answer && !(yield* isOutdated(token))) yield put(devicesActions.settingsSaved({ id, basicSetting }));
  return outcome;
}
