/*
 * Describes the server call behind each device request family and adds a worker of its own for
 * saving settings. The families need only a method, a path, a check of the answer and their
 * toasts. Settings take two calls: the device's present settings are read from the server, the
 * choices that still stand are laid over them, and the whole is sent back. Only after the server
 * has accepted it does the slice learn of the result.
 */
import { put, select } from 'redux-saga/effects';
import { getApi, jsonHeaders, putApi } from '@/api/ApiService';
import { holdsList, holdsListOrNothing, messageOf, type Outcome } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { selectSessionToken } from '@/store/auth/selectors';
import type { UserDevice } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { pendingFields } from '@/store/pending/saveChoice';
import { requestWorkers, type SagaGenerator, sendInSession, type Workers } from '@/store/requestWorkers';

/**
 * Ids are escaped before they go into a path, so one with a slash stays a single segment: "a/b"
 * becomes "a%2Fb".
 */
const encoded = encodeURIComponent;

export const devicesWorkers: Workers = {
  ...requestWorkers<typeof devicesActions>(devicesActions, {
    productList: { method: 'GET', path: 'product/list', usable: holdsListOrNothing },
    deviceList: { method: 'GET', path: 'user-device/list', usable: holdsList },
    // The capital is the server's.
    registerDevice: { method: 'POST', saves: true, path: 'User-device/register', toasts: { error: true } },
    tutorialList: {
      method: 'GET',
      path: ({ id, lang }) => `tutorials/list/${encoded(id)}?lang=${encoded(lang)}`,
      usable: holdsListOrNothing,
    },
    deleteDevice: {
      method: 'DELETE',
      saves: true,
      path: (id) => `user-device/delete/${encoded(id)}`,
      toasts: { success: true, error: true },
    },
    updateDeviceData: {
      method: 'PUT',
      path: ({ id }) => `user-device/update/${encoded(id)}`,
      // The id is already in the path, so only the changes themselves are sent.
      body: ({ data }) => data,
      toasts: { error: 'answered' },
    },
    defaultDevice: { method: 'PUT', saves: true, path: 'user-device/set/default', toasts: { error: true } },
    warrantyList: { method: 'GET', path: 'warranty/list', usable: holdsListOrNothing, toasts: { error: true } },
    warrantyApply: {
      method: 'POST',
      saves: true,
      path: 'warranty/create',
      onSuccess: function* (answer) {
        // With its own `onSuccess` the worker puts the Success itself, then shows the server's
        // message.
        yield put(devicesActions.warrantyApplySuccess(answer));
        showErrorAlert(messageOf(answer));
      },
      toasts: { error: true },
    },
    registerFleetDevice: { method: 'POST', saves: true, path: 'fleet-device/check/register' },
  }),
  [devicesActions.saveSettings.type]: Object.assign(saveSettings, { sideBySide: true }),
};

type Settings = ReturnType<typeof devicesActions.saveSettings>['payload'];

/** The server takes a device's settings only as a whole, and another phone may have changed some. */
function* saveSettings({ payload }: { payload?: unknown }): SagaGenerator<Outcome> {
  const { id, basicSetting: changes } = payload as Settings;
  // Read once and used for both calls, so the list and the save belong to the same session.
  const token: string | null = yield select(selectSessionToken);
  const headers = jsonHeaders(token);
  const list = yield* sendInSession<UserDevice[]>(() => getApi('user-device/list', headers), {
    token,
    usable: holdsList,
  });
  // That the list can't be had says nothing against the settings.
  if (!list.answer) return { failure: null };
  const device = list.answer.data.find(({ _id }) => _id === id);
  // Nothing is left to save of one that isn't registered any more.
  if (!device) return list;
  // The golfer may have chosen something else while the list was on its way.
  const pending = pendingFields(id);
  // A change survives only while the same value is still pending. With changes { a: 1, b: 2 } and
  // pending { a: 1, b: 3 }, only `a` is sent. The comparison is by identity, so an object has to
  // be the very same one.
  const wanted = Object.entries(changes).filter(([name, value]) => pending[name] === value);
  if (!wanted.length) return { failure: null };
  // The order matters: the wanted values come last and win. { a: 0, c: 5 } with { a: 1 } gives {
  // a: 1, c: 5 }, so what another phone changed in `c` is kept.
  const basicSetting = { ...device.basicSetting, ...Object.fromEntries(wanted) };
  const save = () => putApi(`user-device/update/${encoded(id)}`, { basicSetting }, headers);
  const outcome = yield* sendInSession(save, { token });
  // Carries the merged settings, not just the changes, because the slice replaces the device's
  // entry with them. It also marks the device as saved, so a list asked for before this save can't
  // bring the old settings back.
  if (outcome.answer) yield put(devicesActions.settingsSaved({ id, basicSetting }));
  return outcome;
}
