import { useCallback, useEffect, useRef, useState } from 'react';
import { useRoute } from '@/core/navigation';
import { run, useRunValue } from '@/core/run';
import { transferStatus } from '@/device/transfers/runningTransfers';
import { useDataContext } from '@/device/useDataContext';
import { useDevice } from '@/device/useDevice';
import { useTranslate } from '@/i18n/Localization';
import { DeviceInfoAlert, NotConnectedAlert } from '@/screens/devices/dialogs/DeviceInfoAlert';
import { FirmwareUpdate } from '@/screens/devices/updates/FirmwareUpdate';
import { useTransfer } from '@/screens/devices/updates/useTransfer';

/** Shows in place of a level that couldn't be read. */
const UNKNOWN_LEVEL = 25;

export function KestrinFirmwareUpdate() {
  const { data, updateAvailable: offer } = useRoute<'KestrinFirmwareUpdate'>().params ?? {};
  const device = useDevice(data?.id) ?? data;
  const translate = useTranslate();
  const { updateKestrinplusFirmware } = useDataContext().DEVICE;
  const [level, setLevel] = useState(0);
  const [alert, setAlert] = useState<'battery' | 'notConnected' | null>(null);

  const transfer = useTransfer('firmware', device?.peripheralId, (status) => {
    // The question about the watch's rounds takes over, and answers below.
    if (status === transferStatus.unsyncedRounds) run.set('callfromSettings', true);
    if (status === transferStatus.lowBattery) setAlert('battery');
  });

  const { start } = transfer;
  const transmit = useCallback(() => {
    const { peripheralId = '', peripheralName = '', mtu = 100 } = device ?? {};
    const { firmwareUrl = '', firmwareVersion = '' } = offer ?? {};
    start(({ status, progress }) =>
      updateKestrinplusFirmware(
        peripheralId,
        peripheralName,
        mtu,
        firmwareUrl,
        firmwareVersion,
        status,
        progress,
        (percent) => percent && setLevel(percent),
      ),
    );
  }, [device, offer, start, updateKestrinplusFirmware]);

  usePendingRoundsAnswer({
    onGoOn: transmit,
    onLowBattery(percent) {
      if (percent) setLevel(percent);
      setAlert('battery');
    },
  });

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

type Answers = { onGoOn: () => void; onLowBattery: (percent: number) => void };

/** Hears what the golfer has answered about rounds that still rest on the watch. */
function usePendingRoundsAnswer(answers: Answers): void {
  const goesOn = useRunValue('initiateOTAUpdate');
  const battery = useRunValue('batteryVal');
  const latest = useRef(answers);
  useEffect(() => {
    latest.current = answers;
  });
  useEffect(() => {
    if (goesOn) latest.current.onGoOn();
  }, [goesOn]);
  useEffect(() => {
    if (typeof battery === 'number') latest.current.onLowBattery(battery);
  }, [battery]);
  useEffect(
    () => () => {
      run.set('callfromSettings', false);
      run.set('initiateOTAUpdate', null);
      run.set('batteryVal', null);
    },
    [],
  );
}
