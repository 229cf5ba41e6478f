/*
 * Ties the device pages to their names, their parameters and the modules that hold them. One type
 * lists the parameters; it is merged into React Navigation's global list, by which navigate calls
 * are checked, and it also types the map of loaders. A new page therefore needs an entry in the
 * type and one in the map, under the same name.
 */
import type { Pages } from '@/core/navigation';
import type { DeviceEntry, DeviceInfoRecord, FirmwareOffer } from '@/device';

/** `id` names a device's entry in the device list; `data` is the entry itself. */
type DevicesRoutes = {
  /**
   * Undefined marks a page that is opened without parameters.
   */
  MyDevices: undefined;
  LumoraPlusSettings: { id: string };
  LumoraPlus2Settings: { id: string };
  LumoraGoSettings: { id: string };
  DravikSettings: { id: string };
  KestrinSettings: { id: string };
  AppleWatchSettings: { id: string };
  LumoraPFirmwareUpdate: { data: DeviceEntry };
  LumoraGoFirmwareUpdate: { data: DeviceEntry };
  /**
   * The offer is required, so a caller must have one in hand: the Dravik settings navigate here
   * only after checking for both the device and the offer.
   */
  DravikFirmwareUpdate: { data: DeviceEntry; updateAvailable: FirmwareOffer };
  KestrinFirmwareUpdate: { data: DeviceEntry; updateAvailable: FirmwareOffer };
  DravikCourseUpdate: { data: DeviceEntry; deviceInfo: DeviceInfoRecord };
  KestrinCourseUpdate: { data: DeviceEntry; deviceInfo: DeviceInfoRecord };
};

declare global {
  namespace ReactNavigation {
    // It has to be an interface, since only interfaces merge with other declarations of the same
    // name; a type alias would clash.
    interface RootParamList extends DevicesRoutes {}
  }
}

/**
 * Each value is a function around import(), so a page's module is loaded when its function is
 * called and not together with this map.
 */
export const devicesRoutes: Pages<DevicesRoutes> = {
  MyDevices: () => import('@/screens/devices/list/MyDevices'),
  LumoraPlusSettings: () => import('@/screens/devices/settings/LumoraPlusSettings'),
  LumoraPlus2Settings: () => import('@/screens/devices/settings/LumoraPlus2Settings'),
  LumoraGoSettings: () => import('@/screens/devices/settings/LumoraGoSettings'),
  DravikSettings: () => import('@/screens/devices/settings/DravikSettings'),
  KestrinSettings: () => import('@/screens/devices/settings/KestrinSettings'),
  AppleWatchSettings: () => import('@/screens/devices/settings/AppleWatchSettings'),
  LumoraPFirmwareUpdate: () => import('@/screens/devices/updates/LumoraPFirmwareUpdate'),
  LumoraGoFirmwareUpdate: () => import('@/screens/devices/updates/LumoraGoFirmwareUpdate'),
  DravikFirmwareUpdate: () => import('@/screens/devices/updates/DravikFirmwareUpdate'),
  KestrinFirmwareUpdate: () => import('@/screens/devices/updates/KestrinFirmwareUpdate'),
  DravikCourseUpdate: () => import('@/screens/devices/updates/DravikCourseUpdate'),
  KestrinCourseUpdate: () => import('@/screens/devices/updates/KestrinCourseUpdate'),
};
