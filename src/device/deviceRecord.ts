import type { BasicSetting } from '@/device/deviceState';
import { platform } from '@/native/platform';
import { appStore } from '@/store/appStore';
import type { DeviceChanges } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { keepChoice } from '@/store/pending/saveChoice';

/** Changes settings of a device for good, though it or the server can't be reached now. */
export function updateDeviceSettings(id: string, changes: BasicSetting): void {
  keepChoice(id, changes);
}

function updateRecord(id: string, data: DeviceChanges): void {
  appStore().dispatch(devicesActions.updateDeviceDataRequest({ id, data }));
}

/** Tells the server under which name and id this phone's Bluetooth knows the device. */
export function updateDeviceInformation(id: string, peripheralId: string, name: string): void {
  const field = platform.os === 'ios' ? 'iosSerialNumber' : 'androidSerialNumber';
  updateRecord(id, { ...(name && { peripheralName: name }), ...(peripheralId && { [field]: peripheralId }) });
}

export function updateOSInformation(id: string, osVersion: string): void {
  updateRecord(id, { osVersion });
}

export function updateDeviceBatchIDVal(id: string, { productId }: { productId?: number }): void {
  updateRecord(id, productId ? { batch_no: productId } : {});
}
