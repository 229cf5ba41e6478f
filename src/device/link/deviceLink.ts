import { BLEController } from '@/device/BLEController';
import { buildUserDevices, differs, learnProductNames, showSettings } from '@/device/buildDeviceList';
import { changeDevices, findDevice, liveEntries } from '@/device/deviceList';
import { deviceState, emptySyncLoader, hiddenFirmwarePopup } from '@/device/deviceState';
import { hanleReadValueResponse } from '@/device/link/characteristicValues';
import {
  abandonRoundsOf,
  connectWaitingDevices,
  handleBluetoothStatusResponse,
  handleConnectDisconnectResponse,
} from '@/device/link/connecting';
import { writeSettings } from '@/device/link/deviceSettings';
import { dropReading } from '@/device/liveRound/liveRound';
import { closeQuestion } from '@/device/liveRound/submitRound';
import { stopBGService } from '@/device/phone/backgroundService';
import { forgetPendingRounds } from '@/device/storedRounds/pendingRounds';
import { watchApp } from '@/native/watchApp';
import type { Store } from '@/store';
import type { UserDevice } from '@/store/devices/records';
import { followChoices } from '@/store/pending/saveChoice';
import { followStatus } from '@/store/statuses';

/**
 * Links the golfer's devices as long as the app runs: what the server says about them makes the device list, and what
 * Bluetooth reports changes it.
 */
export function startDeviceLink(store: Store): () => void {
  BLEController.onBluetoothStatus((record) => {
    deviceState.set('bluetoothStatus', record);
    handleBluetoothStatusResponse(record);
  });
  BLEController.onBleConnectDisConnect(handleConnectDisconnectResponse);
  BLEController.onReadValue(hanleReadValueResponse);

  const stopFollowing = followStatus(store, 'device link', 'DevicesReducer', (status, slice) => {
    const { productList, deviceList, refusedDevice } = slice;
    if (status === 'Devices/productListSuccess') takeProducts(productList?.data);
    if (status === 'Devices/settingsRefused' && refusedDevice) writeSettings(refusedDevice);
    if (status === 'Devices/settingsSaved') takeOver(showSettings);
    // A reload that failed says nothing about the devices: on the course the phone is often offline.
    const devices = deviceList?.data ?? [];
    if (status === 'Devices/deviceListSuccess' && Array.isArray(devices)) takeDevices(devices);
    if (status === 'Devices/deviceListFailure') connectWaitingDevices();
  });

  let before = store.getState().DevicesReducer.deviceList;
  const stopWatching = store.subscribe(() => {
    const { deviceList } = store.getState().DevicesReducer;
    const isSignedOut = before && !deviceList;
    before = deviceList;
    if (!isSignedOut) return;
    // Other phones find them again, and they tell of rounds that weren't read once they are linked anew.
    if (findDevice({ connected: true })) BLEController.disconnectAll();
    abandonRoundsOf(liveEntries());
    dropReading();
    buildUserDevices([]);
    stopBGService();
    closeOverlays();
  });

  const stopShowing = followChoices(() => showSettings());

  return () => {
    stopShowing();
    stopFollowing();
    stopWatching();
  };
}

/** Nothing of a golfer's devices shows once that golfer has signed out. */
function closeOverlays(): void {
  deviceState.set('syncLoader', emptySyncLoader);
  deviceState.set('roundLoader', { loading: false });
  closeQuestion();
  deviceState.set('firmwarePopup', hiddenFirmwarePopup);
  forgetPendingRounds();
}

function takeProducts(products: Parameters<typeof learnProductNames>[0]): void {
  const isFirst = deviceState.get('productByBleName').size === 0;
  learnProductNames(products);
  if (isFirst) connectWaitingDevices();
}

/** Takes over what the account has, and brings the devices what was changed on another phone. */
function takeOver(change: () => void): void {
  const before = liveEntries();
  change();
  for (const { id, basicSetting = {} } of before) {
    const entry = findDevice({ id, connected: true });
    if (entry && differs(entry.basicSetting ?? {}, basicSetting)) writeSettings(id);
  }
}

function takeDevices(devices: readonly UserDevice[]): void {
  takeOver(() => buildUserDevices(devices));
  // Without the catalogue no device is recognised; they connect when it arrives.
  if (deviceState.get('productByBleName').size) connectWaitingDevices();
  else changeDevices(() => true, { loading: false });
  watchApp.askForState();
  const watch = findDevice({ slug: 'watch' });
  if (watch) watchApp.update(watch);
}
