import { run } from '@/core/run';
import { useTranslate } from '@/i18n/Localization';
import { BatteryRing } from '@/screens/devices/dialogs/BatteryRing';
import { MainButton, SmallDialog } from '@/ui';

type DeviceInfoAlertProps = {
  visible: boolean;
  title: string;
  description: string;
  /** Called by every way of closing; the caller then hides it. */
  onClose: () => void;
  /** In percent, for a battery that is too low: the level shows, and the cross also leaves the page beneath. */
  battery?: number;
};

/** Tells why a device can't do something just now. */
export function DeviceInfoAlert({ visible, title, description, onClose, battery }: DeviceInfoAlertProps) {
  const translate = useTranslate();

  function leave() {
    onClose();
    run.get('staticNav')?.goBack();
  }

  return (
    <SmallDialog
      visible={visible}
      onClose={onClose}
      hasCross={battery !== undefined}
      onCross={leave}
      head={battery !== undefined && <BatteryRing level={battery} />}
      title={title.toUpperCase()}
      text={description}
    >
      {battery === undefined && <MainButton name={translate('ok')} onPress={onClose} />}
    </SmallDialog>
  );
}

type NotConnectedAlertProps = Pick<DeviceInfoAlertProps, 'visible' | 'onClose'> & {
  /** As its product is called. */
  device: string | undefined;
};

/** Tells that a device has to be linked before it can be updated. */
export function NotConnectedAlert({ device = '', ...rest }: NotConnectedAlertProps) {
  const translate = useTranslate();
  const first = `${translate('To update your')} ${device}`;
  const then = `${translate('you must first reconnect bluetooth to')} ${device} ${translate('before proceeding')}`;
  return (
    <DeviceInfoAlert {...rest} title={`${device} ${translate('is not connected')}`} description={`${first}, ${then}`} />
  );
}
