import { put } from 'redux-saga/effects';
import { showErrorAlert } from '@/core/ToastMessage';
import { devicesActions } from '@/store/devices/slice';
import { holdsList, holdsListOrNothing, messageOf, requestWorkers } from '@/store/requestWorkers';

const encoded = encodeURIComponent;

export const devicesWorkers = requestWorkers<typeof devicesActions>(devicesActions, {
  productList: { method: 'GET', path: 'product/list', usable: holdsListOrNothing },
  deviceList: { method: 'GET', path: 'user-device/list', usable: holdsList },
  // The capital is the server's.
  registerDevice: { method: 'POST', path: 'User-device/register', toasts: { error: 'before' } },
  tutorialList: {
    method: 'GET',
    path: ({ id, lang }) => `tutorials/list/${encoded(id)}?lang=${encoded(lang)}`,
    usable: holdsListOrNothing,
  },
  deleteDevice: {
    method: 'DELETE',
    path: (id) => `user-device/delete/${encoded(id)}`,
    toasts: { success: true, error: 'before' },
  },
  updateDeviceData: {
    method: 'PUT',
    path: ({ id }) => `user-device/update/${encoded(id)}`,
    body: ({ data }) => data,
    toasts: { error: 'before' },
  },
  defaultDevice: { method: 'PUT', path: 'user-device/set/default', toasts: { error: 'before' } },
  warrantyList: { method: 'GET', path: 'warranty/list', usable: holdsListOrNothing, toasts: { error: 'before' } },
  warrantyApply: {
    method: 'POST',
    path: 'warranty/create',
    onSuccess: function* (answer) {
      yield put(devicesActions.warrantyApplySuccess(answer));
      showErrorAlert(messageOf(answer));
    },
    toasts: { error: 'before' },
  },
  registerFleetDevice: { method: 'POST', path: 'fleet-device/check/register' },
});
