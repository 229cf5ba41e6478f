import { run, themeCode } from '@/core/run';
import { getUserDevices } from '@/device/deviceList';
import type { DeviceEntry } from '@/device/deviceState';
import type { Opening } from '@/native/golfView/types';
import { platform } from '@/native/platform';
import { roundStore } from '@/native/roundStore';
import { appStore, sessionToken } from '@/store/appStore';

/** The golf view's number for all that it can do. */
const FULL_GOLF = 2;

type Manner = {
  /** Tells the golf view which devices could get new firmware; a paused round and a leaderboard's leave that out. */
  offersFirmware?: boolean;
};

/**
 * Opens the golf view: `open` gets what is handed over however it is opened. Without a session nothing opens, which the
 * answer tells.
 */
export function openGolfView(open: (opening: Opening) => void, { offersFirmware = true }: Manner = {}): boolean {
  const viewer = golfViewer();
  if (!viewer) return false;
  const devices = getUserDevices(false, true, true).map((entry) => golfViewDevice(entry, offersFirmware));
  roundStore.open();
  run.set('isInGolf', true);
  open({ ...viewer, devices, golfMode: FULL_GOLF });
  return true;
}

/** Who opens one of the platform's views, and how it is to look; null without a session. */
export function golfViewer(): Omit<Opening, 'devices' | 'golfMode'> | null {
  const token = sessionToken();
  if (!token) return null;
  const profile = appStore().getState().ProfileReducer.profileDetails?.data;
  return {
    token,
    userId: profile?._id ?? '',
    language: (profile?.language || 'en-US').replaceAll('-', '_').toLowerCase(),
    theme: themeCode(profile?.theme),
  };
}

/** A device as the golf view knows it: its settings lie beside what it is, and win where a name is taken. */
function golfViewDevice(entry: DeviceEntry, offersFirmware: boolean): object {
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
    firmwareUpdate: offersFirmware && connected && !!entry.deviceInfo?.updateAvailable,
    courseUpdate: false,
    firmwareVersion: '',
    connected,
    ...basicSetting,
  };
}
