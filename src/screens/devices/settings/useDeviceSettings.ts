import { useRoute } from '@/core/navigation';
import { type BasicSetting, changeDeviceSettings, useDevice } from '@/device';

/** The device whose settings are open; a device that has gone has none, and changes nothing. */
export function useDeviceSettings() {
  // The pages of all models are opened with the same.
  const { name: route, params } = useRoute<'LumoraPlusSettings'>();
  const device = useDevice(params?.id);
  const settings: BasicSetting = device?.basicSetting ?? {};
  return {
    route,
    device,
    settings,
    /** Several settings can change together. */
    change: (changes: BasicSetting) => changeDeviceSettings(device?.id ?? '', changes),
  };
}
