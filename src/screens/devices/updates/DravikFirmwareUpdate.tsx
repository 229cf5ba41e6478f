import { useRoute } from '@/core/navigation';
import { deviceOperations, useDevice } from '@/device';
import { FirmwareUpdate } from '@/screens/devices/updates/FirmwareUpdate';
import { useTransfer } from '@/screens/devices/updates/useTransfer';

export function DravikFirmwareUpdate() {
  const { data, updateAvailable: offer } = useRoute<'DravikFirmwareUpdate'>().params ?? {};
  const device = useDevice(data?.id) ?? data;
  const transfer = useTransfer('firmware', device?.peripheralId);

  function update() {
    const { peripheralId = '', peripheralName = '', mtu = 100 } = device ?? {};
    const { firmwareUrl = '', firmwareVersion = '' } = offer ?? {};
    transfer.start(({ status, progress }) =>
      deviceOperations.updateDravikFirmware(
        peripheralId,
        peripheralName,
        mtu,
        firmwareUrl,
        firmwareVersion,
        status,
        progress,
      ),
    );
  }

  return <FirmwareUpdate device={device} model="Dravik" minutes={10} transfer={transfer} onUpdate={update} />;
}
