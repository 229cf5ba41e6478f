import { useRef, useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { useIsOpen } from '@/core/useIsOpen';
import { deviceOperations, pendingRoundsAnswer, transferStatus, useDevice } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { DeviceInfoAlert, NotConnectedAlert } from '@/screens/devices/dialogs/DeviceInfoAlert';
import { FirmwareUpdate } from '@/screens/devices/updates/FirmwareUpdate';
import { useTransfer } from '@/screens/devices/updates/useTransfer';

/** Shows in place of a level that couldn't be read. */
const UNKNOWN_LEVEL = 25;

export function KestrinFirmwareUpdate() {
  const { data, updateAvailable: offer } = useRoute<'KestrinFirmwareUpdate'>().params ?? {};
  const device = useDevice(data?.id) ?? data;
  const navigation = useNavigation();
  const translate = useTranslate();
  const [level, setLevel] = useState(0);
  const [alert, setAlert] = useState<'battery' | 'notConnected' | null>(null);

  /** What the golfer has said about the rounds on the watch holds for this visit. */
  const rounds = useRef<'keep' | 'giveUp'>('keep');
  const isOpen = useIsOpen();

  const transfer = useTransfer('firmware', device?.peripheralId, (status) => {
    if (status === transferStatus.unsyncedRounds) hearAboutRounds();
    if (status === transferStatus.lowBattery) setAlert('battery');
  });

  /** The question about the rounds on the watch lies above this page. */
  async function hearAboutRounds() {
    const answer = await pendingRoundsAnswer();
    if (!isOpen.current) return;
    if (answer === 'leave') {
      navigation.goBack();
    } else if (answer === 'giveUp') {
      rounds.current = answer;
      transmit();
    }
  }

  function transmit() {
    const { peripheralId = '', peripheralName = '', mtu = 100 } = device ?? {};
    const { firmwareUrl = '', firmwareVersion = '' } = offer ?? {};
    transfer.start(({ status, progress }) =>
      deviceOperations.updateKestrinplusFirmware(
        peripheralId,
        peripheralName,
        mtu,
        firmwareUrl,
        firmwareVersion,
        status,
        progress,
        (percent) => percent && setLevel(percent),
        rounds.current,
      ),
    );
  }

  const name = device?.text ?? '';
  const hide = () => setAlert(null);
  return (
    <>
      <FirmwareUpdate
        device={device}
        model="Kestrin+"
        minutes={20}
        transfer={transfer}
        onUpdate={() => (device?.connected ? transmit() : setAlert('notConnected'))}
      />
      <DeviceInfoAlert
        visible={alert === 'battery'}
        battery={level || UNKNOWN_LEVEL}
        title={`${translate('battery_low')}!`}
        description={`${translate('your')} ${name} ${translate('battery is less then')}.`}
        onClose={hide}
      />
      <NotConnectedAlert visible={alert === 'notConnected'} device={name} onClose={hide} />
    </>
  );
}
