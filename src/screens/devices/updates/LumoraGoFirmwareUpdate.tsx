import { useRoute } from '@/core/navigation';
import { useDevice } from '@/device';
import { LumoraUpdate } from '@/screens/devices/updates/LumoraUpdate';
import { lumoraGoParts } from '@/screens/devices/updates/lumoraParts';

export function LumoraGoFirmwareUpdate() {
  const { data } = useRoute<'LumoraGoFirmwareUpdate'>().params ?? {};
  const device = useDevice(data?.id) ?? data;
  return (
    <LumoraUpdate
      device={device}
      parts={lumoraGoParts(device)}
      model="Lumora GO"
      restartsAs="Lumora Go"
      failure="Faild to update!"
    />
  );
}
