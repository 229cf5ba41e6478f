/*
 * Shows a card for each device that was found and hands the pressed one to `onPick`. The step
 * keeps no state and connects to nothing itself; the cards stand in the order of the list.
 */
import { StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import { PairingDeviceCard } from '@/screens/pairing/PairingDeviceCard';
import { CardTitle, DeviceFact, Fonts, Header, normalize, Page, PageText, PageTitle } from '@/ui';

/**
 * `onPick` gets the entry itself, with product and device together, so the caller needn't look it
 * up.
 */
type MultipleDevicesProps = { devices: FoundDevice[]; onPick: (found: FoundDevice) => void };

/** Lets the golfer pick one of the devices nearby. */
export function MultipleDevices({ devices, onPick }: MultipleDevicesProps) {
  const translate = useTranslate();
  // Stands at the foot of each card and also begins the card's label, as in "Connect: Model,
  // serial number 123". The number tells two devices of one model apart.
  const connect = translate('connect');
  return (
    <Page isDark header={<Header />}>
      <PageTitle first={translate('FOUND DEVICES')} second={translate('SELECT DEVICE')} />
      {devices.map((found, index) => {
        const { device, product } = found;
        return (
          <PairingDeviceCard
            // biome-ignore lint/suspicious/noArrayIndexKey: a scan may find a device twice.
            key={index}
            product={product}
            label={`${connect}: ${product.title}, ${translate('serial number')} ${device.serialNumber}`}
            onPress={() => onPick(found)}
          >
            <CardTitle title={product.title || '-'} />
            <DeviceFact label={translate('serial number')} value={device.serialNumber} />
            <PageText style={[styles.connect, { fontSize: normalize(10) }]}>{connect}</PageText>
          </PairingDeviceCard>
        );
      })}
    </Page>
  );
}

const styles = StyleSheet.create({
  connect: { fontFamily: Fonts.RobotoBold, letterSpacing: 1, textAlign: 'left', textTransform: 'uppercase' },
});
