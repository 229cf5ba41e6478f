import { postApi } from '@/api/ApiService';
import { run } from '@/core/run';
import { getUserDevices } from '@/device/deviceList';
import { type DeviceEntry, deviceState, deviceStore, sessionToken } from '@/device/deviceState';
import { sleep } from '@/device/link/devicePrimitives';
import { golfView } from '@/native/golfView';
import { platform } from '@/native/platform';
import { roundStore } from '@/native/roundStore';
import { isSuccess, jsonHeaders } from '@/store/requestWorkers';

/** The golf view's number for the round of a group. */
const GROUP_ROUND = 2;
/** How long, in milliseconds, the golfer waits for the server. */
const PATIENCE = 30_000;
const themeCodes: Record<string, number> = { light: 1, classic: 2 };

/**
 * Brings a round that runs on a watch to the server, which gives it to a group, and opens that group's round in the golf
 * view, or asks the golfer first.
 */
export async function submitFullRoundDataToDB(round: object, askFirst: boolean): Promise<void> {
  const session = sessionToken();
  const teamId = await sync(round);
  if (sessionToken() !== session) return;
  if (!teamId) {
    showRoundError('Round sync error');
  } else if (askFirst) {
    deviceState.set('pendingTeamId', teamId);
    deviceState.set('roundLoader', {
      loading: true,
      reEnterRound: true,
      heading: 'Round started in kestrin',
      subText: 'Would you like to sync?',
    });
  } else {
    deviceState.set('pendingTeamId', '');
    deviceState.set('roundLoader', { loading: false });
    sendTeamViewer(teamId);
  }
}

/** The id of the group's round; nothing when the server didn't take it. */
async function sync(round: object): Promise<string | undefined> {
  try {
    const headers = jsonHeaders(sessionToken());
    const answer = await Promise.race([postApi('golf-round/device/sync', round, headers), sleep(PATIENCE)]);
    return isSuccess(answer?.data) ? (answer.data.data as { team_id?: string } | undefined)?.team_id : undefined;
  } catch (error) {
    console.warn('The live round was not synced', error);
  }
}

/** Ends what the golfer was waiting for; once the watch connects again, its round is read anew. */
export function showRoundError(heading: string, subText = 'Please disconnect and again connect the device'): void {
  deviceState.set('roundLoader', { loading: true, error: true, heading, subText });
}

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
