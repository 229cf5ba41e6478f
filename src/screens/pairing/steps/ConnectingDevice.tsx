/*
 * Shows the device that was found and, on a press of the button, reads its registration. The
 * reading ends in one of four ways: in silence if the page has lost focus, with an alert if
 * nothing was read, with a step back and an alert if the serial number is still that of `unread`,
 * or with `onRead`. That last call keeps the product and replaces the device by what was read.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { type FoundDevice, unread } from '@/screens/pairing/foundDevices';
import { DevicePicture } from '@/screens/pairing/PairingDeviceCard';
import { Pulse } from '@/screens/pairing/Pulse';
import { readRegistration } from '@/screens/pairing/readRegistration';
import { Header, Icons, MainButton, ModelName, normalize, Page, PageTitle, TextLink } from '@/ui';

/** English in every language. */
const NO_SERIAL_NUMBER = 'We did not find any Serial Number of this device. Please try again!';

type ConnectingDeviceProps = { found: FoundDevice; onRead: (found: FoundDevice) => void };

/** Connects the device that was found and reads what it is. */
export function ConnectingDevice({ found, onRead }: ConnectingDeviceProps) {
  const { device, product } = found;
  const navigation = useNavigation();
  const translate = useTranslate();
  const [isConnecting, setIsConnecting] = useState(false);
  // The title shows this from the start, the button only while a reading runs.
  const connecting = `${translate('connecting')}...`;

  async function connect() {
    setIsConnecting(true);
    const read = await readRegistration(device);
    // This comes before the focus check, so that the button works again if the golfer returns to
    // this page.
    setIsConnecting(false);
    // The golfer may have gone elsewhere meanwhile.
    if (!navigation.isFocused()) return;
    // Nothing read leaves the page as it is, and the golfer can press the button again.
    if (!read) {
      showErrorAlert(translate('make sure device is'), true);
    } else if (read.serialNumber === unread.serialNumber) {
      // The alert follows the step back, so it shows over the page before this one.
      navigation.goBack();
      showErrorAlert(NO_SERIAL_NUMBER);
    } else {
      onRead({ product, device: read });
    }
  }

  return (
    <Page
      isDark
      header={<Header />}
      foot={
        <>
          <MainButton
            name={isConnecting ? connecting : translate('connect')}
            disabled={isConnecting}
            onPress={connect}
          />
          <TextLink
            name={translate('this is not my device').toUpperCase()}
            picture={Icons.next}
            onPress={() => navigation.goBack()}
          />
        </>
      }
    >
      <View style={[styles.page, { gap: normalize(16) }]}>
        <Pulse isRadar={product.slug === 'kestrin_plus'}>
          <DevicePicture product={product} size={110} />
        </Pulse>
        <PageTitle second={connecting} />
        <ModelName name={product.title} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
});
