import { useRoute } from '@/core/navigation';
import { useDevice } from '@/device';
import { LumoraUpdate } from '@/screens/devices/updates/LumoraUpdate';
import { lumoraPlusParts } from '@/screens/devices/updates/lumoraParts';

/** For the Lumora+2 as well. */
export function LumoraPFirmwareUpdate() {
  const { data } = useRoute<'LumoraPFirmwareUpdate'>().params ?? {};
  const device = useDevice(data?.id) ?? data;
  return (
    <LumoraUpdate
      device={device}
      parts={lumoraPlusParts(device)}
      model="Lumora+"
      restartsAs={device?.slug === 'lumora_p2' ? 'lumora+2' : 'lumora+'}
      failure="Failed to update!"
    />
  );
}
