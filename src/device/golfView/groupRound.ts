import { run } from '@/core/run';
import { getUserDevices } from '@/device/deviceList';
import { type DeviceEntry, deviceState, deviceStore, sessionToken } from '@/device/deviceState';
import { golfView } from '@/native/golfView';
import { platform } from '@/native/platform';
import { roundStore } from '@/native/roundStore';

/** The golf view's number for the round of a group. */
const GROUP_ROUND = 2;
const themeCodes: Record<string, number> = { light: 1, classic: 2 };

/** Yes: opens the round about which the golfer was asked. */
export function openPendingTeam(): void {
  const teamId = deviceState.get('pendingTeamId');
  if (!teamId) return;
  sendTeamViewer(teamId);
  deviceState.set('roundLoader', { loading: false });
  deviceState.set('pendingTeamId', '');
}

/** Opens the round of a group in the golf view. */
export function sendTeamViewer(teamId: string, isTeamResume = false): void {
  const state = deviceStore().getState();
  const profile = state.ProfileReducer.profileDetails?.data;
  const token = sessionToken();
  if (!token) return;
  roundStore.open();
  run.set('isInGolf', true);
  golfView.openTeam({
    teamId,
    devices: getUserDevices(false, true, true).map(golfViewDevice),
    token,
    golfMode: GROUP_ROUND,
    language: (profile?.language || 'en-US').replaceAll('-', '_').toLowerCase(),
    userId: profile?._id ?? '',
    isTeamResume,
    theme: themeCodes[profile?.theme ?? ''] ?? 0,
  });
}

/** A device as the golf view knows it: its settings lie beside what it is, and win where a name is taken. */
function golfViewDevice(entry: DeviceEntry): object {
  const { id, connected, peripheralId, basicSetting } = entry;
  return {
    _id: id,
    serialNumber: entry.serialnumber,
    deviceName: entry.name,
    title: entry.text,
    subTitle: entry.subtext,
    osVersion: entry.osVersion,
    battery: Number.parseInt(entry.battery, 10) || 0,
    androidSerialNumber: platform.os === 'android' ? peripheralId : '',
    iosSerialNumber: platform.os === 'ios' ? peripheralId : '',
    image: entry.pic,
    slug: entry.slug,
    peripheralName: entry.peripheralName,
    bluetoothDeviceName: entry.bluetoothDeviceName,
    firmwareUpdate: connected && !!entry.deviceInfo?.updateAvailable,
    courseUpdate: false,
    firmwareVersion: '',
    connected,
    ...basicSetting,
  };
}
