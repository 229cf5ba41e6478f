/*
 * Carries out what the golf view and the smart-watch app ask for, by changing the device list and
 * passing work on to the link and the transfers. A request first has to find its device in the
 * list; if there is none it is dropped without a word. Settings are stored in the entry before
 * they are written to the device. Transfers report back through two callbacks that show their
 * status and percentage.
 */
import { changeDevice, findDevice } from '@/device/deviceList';
import { updateDeviceSettings } from '@/device/deviceRecord';
import type { DeviceEntry } from '@/device/deviceState';
import { connectDeviceManually, disconnectDeviceManually } from '@/device/link/connecting';
import { withLinkedScoring, writeSettings } from '@/device/link/deviceSettings';
import { checkDravikCourseCount } from '@/device/transfers/course';
import { updateDravikFirmware, updateKestrinplusFirmware } from '@/device/transfers/firmware';
import { deviceUpdater } from '@/native/deviceUpdater';
import type { BridgeRequest, DeviceUpdateRequest, WatchBridgeRequest } from '@/native/golfView/reports';

/** A speaker's settings of which the golf view may change one; the last five only the golf view itself reads. */
const speakerSettings = [
  'units',
  'centerDistance',
  'theme',
  'lowPowerMode',
  'timeFormat',
  'actionButton',
  'language',
  'announcementType',
  'clubSuggestions',
  'scoredisplay',
  'dynamic_audio',
  'dynamic_volume',
];

/** Does what the golf view asks for. Settings are kept even when the device can't be reached: it gets them later. */
export function handleBridgeRequest({ id, action, data }: BridgeRequest): void {
  const entry = findDevice({ id });
  if (!entry) return;
  const { peripheralId, peripheralName, serialnumber } = entry;
  // 'kestrin_live_sync' gives the model 'kestrin' and the setting 'live_sync'. A name without such
  // a prefix, like 'units', leaves the model undefined and is itself the setting.
  const [, model, setting = ''] = /^(dravik|kestrin)_(.+)$/.exec(action) ?? [undefined, undefined, action];
  // Connecting and disconnecting come before the settings, because any name with a model prefix
  // would otherwise be stored as a setting.
  if (setting === 'connect') {
    connectDeviceManually(peripheralId, id, serialnumber);
  } else if (setting === 'disconnect') {
    disconnectDeviceManually(peripheralId, id, peripheralName);
  } else if (action === 'watch') {
    // Null is an object to typeof as well, and spreads to no changes.
    const changes = typeof data === 'object' ? { ...data } : {};
    updateDeviceSettings(id, withLinkedScoring(changes));
  } else if (model || speakerSettings.includes(setting)) {
    // Empty data means 0, and '2' becomes 2; text that is no number ends the request below with
    // nothing stored.
    const code = data ? Number.parseInt(String(data), 10) : 0;
    if (Number.isNaN(code)) return;
    // Stored first, since writeSettings is told the setting's name but not its value.
    updateDeviceSettings(id, { [setting]: code });
    writeSettings(id, [setting]);
  }
}

/** Starts an update that the golfer chose in the golf view, which shows how far it is. */
export function bridgeUpdateDevice({ type, id, courseID = '' }: DeviceUpdateRequest): void {
  const entry = findDevice({ id });
  if (entry && type === 'course') updateCourse(entry, courseID);
  if (entry && type === 'firmware') updateFirmware(entry);
}

const showStatus = (status: number) => deviceUpdater.showStatus(status);
/**
 * Whole percentages, rounded down: 2 of 3 shows 66. A total of 0 shows 0 instead of dividing by
 * it.
 */
const showProgress = (sent: number, total: number) =>
  deviceUpdater.showPercentage(sent && total ? Math.trunc((sent * 100) / total) : 0);

function updateCourse({ peripheralId, peripheralName, deviceInfo }: DeviceEntry, id_course: string | number) {
  // The entry's deviceInfo holds a further deviceInfo, and either may be absent. The serial number
  // passed on is nandId, not the entry's own.
  const { courseCount, nandId } = deviceInfo?.deviceInfo ?? {};
  const update = { id_course, deviceCourseCount: courseCount, serialNumber: nandId };
  checkDravikCourseCount(peripheralId, peripheralName, update, showProgress, showStatus);
}

function updateFirmware({ peripheralId, peripheralName, deviceInfo, mtu }: DeviceEntry): void {
  const { firmwareUrl = '', firmwareVersion = '' } = deviceInfo?.updateAvailable ?? {};
  // The status callback comes before the progress one here, the reverse of the course check.
  const update = [peripheralId, peripheralName, mtu, firmwareUrl, firmwareVersion, showStatus, showProgress] as const;
  if (peripheralName === 'Dravik') updateDravikFirmware(...update);
  else updateKestrinplusFirmware(...update, () => undefined);
}

/** What an iPhone tells of the app on the smart watch. */
export function handleWatchBridgeRequest({ action, data }: WatchBridgeRequest): void {
  const watch = findDevice({ slug: 'watch' });
  if (!watch) return;
  // Only the number 1 means connected; the text '1' does not.
  if (action === 'watch_connection') changeDevice(watch.id, { connected: data === 1 });
  // Kept as text with a percent sign, '0%' when unreadable; openGolfView parses the number out
  // again.
  if (action === 'watch_battery') changeDevice(watch.id, { battery: `${Number.parseInt(String(data), 10) || 0}%` });
  if (action === 'watch_osVersion') changeDevice(watch.id, { osVersion: data ? String(data) : '-' });
}
