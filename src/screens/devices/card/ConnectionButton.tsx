import { showErrorAlert } from '@/core/ToastMessage';
import { type DeviceEntry, deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { MainButton } from '@/ui';

/** Links the phone to a device, or ends the link; there is nothing to do without a device. */
export function ConnectionButton({ device }: { device: DeviceEntry | undefined }) {
  const translate = useTranslate();
  const { id = '', text = '', peripheralId = '', serialnumber = '', connected, loading = false } = device ?? {};

  async function connect() {
    await deviceOperations.connectDeviceManually(peripheralId, id, serialnumber);
    if (deviceOperations._getUserDevices(true)[id]?.connected === false)
      showErrorAlert(`${text} ${translate('is not connected')}`);
  }

  function press() {
    if (connected) return deviceOperations.disconnectDeviceManually(peripheralId, id);
    // Not waited for: a device that is linked can be disconnected before it is ready for more.
    connect();
  }

  return (
    <MainButton
      name={loading ? `${translate('connecting')}...` : translate(connected ? 'disconnect' : 'connect')}
      disabled={!device || loading}
      onPress={press}
    />
  );
}
