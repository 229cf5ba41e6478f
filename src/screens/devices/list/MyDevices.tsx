import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useLasting } from '@/core/useLasting';
import { type DeviceEntry, deviceOperations, useDevices } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { useAddDevice } from '@/screens/devices/card/useAddDevice';
import { DeviceInfoAlert } from '@/screens/devices/dialogs/DeviceInfoAlert';
import { DeviceCard } from '@/screens/devices/list/DeviceCard';
import { devicesActions } from '@/store/devices/slice';
import { useRequest } from '@/store/requestHooks';
import { ConfirmBox, Empty, Header, MainButton, Page, PageTitle } from '@/ui';

/** The devices of the account: which one is used of each model, and which ones go. */
export function MyDevices() {
  const translate = useTranslate();
  const addDevice = useAddDevice();
  const devices = useDevices().filter(({ slug }) => slug !== 'watch');

  const { send: loadList, busy: isLoading } = useRequest(devicesActions, 'deviceList');
  // A deletion that failed may have arrived all the same.
  const deletion = useRequest(devicesActions, 'deleteDevice', { success: () => loadList(), failure: () => loadList() });
  const choice = useRequest(devicesActions, 'defaultDevice', {
    success(_, { user_device_id: _id }) {
      deviceOperations.setDefaultDevice({ _id, slug: deviceOperations._getUserDevices(true)[_id]?.slug ?? '' });
    },
  });
  useFocusEffect(useCallback(() => void whenConnected(() => loadList()), [loadList]));

  /** It stays while the dialog that names it goes. */
  const [selected, setSelected] = useState<DeviceEntry>();
  const [dialog, setDialog] = useState<'question' | 'refusal'>();

  /** A watch that goes has to hear of it; the others needn't be near. */
  function canBeRemoved(id: string): boolean {
    const device = deviceOperations._getUserDevices(true)[id];
    return device?.slug !== 'kestrin_plus' || device.connected;
  }

  // The cards of the other devices stay as they are when one tells something.
  const makeDefault = useLasting(
    ({ id }: DeviceEntry) => void whenConnected(() => choice.send({ user_device_id: id })),
  );
  const askToRemove = useLasting((device: DeviceEntry) => {
    setSelected(device);
    setDialog(canBeRemoved(device.id) ? 'question' : 'refusal');
  });

  function remove() {
    const { id = '', peripheralId = '' } = selected ?? {};
    // The watch may have gone out of range while the question stood.
    if (!canBeRemoved(id)) {
      setDialog('refusal');
      return;
    }
    setDialog(undefined);
    whenConnected(() => {
      if (peripheralId) deviceOperations.disconectDeviceList(id, () => deviceOperations.disconnectDevice(peripheralId));
      deletion.send(id);
    });
  }

  const { name = '', text = '' } = selected ?? {};
  const addButton = <MainButton name={translate('add new device')} onPress={addDevice} />;
  return (
    <Page
      header={<Header />}
      margin="cards"
      busy={deletion.busy || choice.busy || (isLoading && devices.length === 0)}
      foot={devices.length > 0 && addButton}
    >
      <PageTitle first={translate('registered')} second={translate('devices')} />
      {devices.map((device) => (
        <DeviceCard key={device.id} device={device} onMakeDefault={makeDefault} onRemove={askToRemove} />
      ))}
      {devices.length === 0 && <Empty text={`${translate('no device found')}!`}>{addButton}</Empty>}
      <ConfirmBox
        visible={dialog === 'question'}
        title={`${translate('are you sure')}?`}
        description={`${translate('you want to remove')} ${name} ${translate('from your account')}?`}
        onYesPress={remove}
        onNoPress={() => setDialog(undefined)}
      />
      <DeviceInfoAlert
        visible={dialog === 'refusal'}
        title={`${text} ${translate('is not connected')}`}
        description={`${translate('To delete your')} ${text}, ${translate('you must first reconnect to')} ${text} ${translate('before proceeding with deletion')}`}
        onClose={() => setDialog(undefined)}
      />
    </Page>
  );
}
