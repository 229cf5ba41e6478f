import { StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { DeviceCard } from '@/screens/pairing/DeviceCard';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import { CardTitle } from '@/ui/Card';
import { DeviceFact } from '@/ui/DeviceFact';
import { Fonts } from '@/ui/Fonts';
import { Header } from '@/ui/Header';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { PageText } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

type MultipleDevicesProps = { devices: FoundDevice[]; onPick: (found: FoundDevice) => void };

/** Lets the golfer pick one of the devices nearby. */
export function MultipleDevices({ devices, onPick }: MultipleDevicesProps) {
  const translate = useTranslate();
  const connect = translate('connect');
  return (
    <Page isDark header={<Header />}>
      <PageTitle first={translate('FOUND DEVICES')} second={translate('SELECT DEVICE')} />
      {devices.map((found, index) => {
        const { device, product } = found;
        return (
          <DeviceCard
            // biome-ignore lint/suspicious/noArrayIndexKey: a scan may find a device twice.
            key={index}
            product={product}
            label={`${connect}: ${product.title}, ${translate('serial number')} ${device.serialNumber}`}
            onPress={() => onPick(found)}
          >
            <CardTitle title={product.title || '-'} />
            <DeviceFact label={`${translate('serial number')} `} value={device.serialNumber} />
            <PageText style={[styles.connect, { fontSize: normalize(10) }]}>{connect}</PageText>
          </DeviceCard>
        );
      })}
    </Page>
  );
}

const styles = StyleSheet.create({
  connect: { fontFamily: Fonts.RobotoBold, letterSpacing: 1, textAlign: 'left', textTransform: 'uppercase' },
});
