/*
 * Puts the question and sorts the answers. A yes moves on to the pairing steps once Android's
 * permission and Bluetooth itself are there. When Bluetooth is still off, the yes is kept in a
 * value outside the component, and an effect that follows the Bluetooth status acts on it later. A
 * no leads on to the profile, back, or home, depending on where the golfer came from.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { createValues } from '@/core/values';
import { BLEController, useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { appState } from '@/native/appState';
import { useCatalogue } from '@/screens/pairing/useCatalogue';
import { useAppSelector } from '@/store/hooks';
import { ButtonRow, Icons, MainButton, normalize, OtherButton, Page, PageTitle } from '@/ui';

/** Whether the golfer wants to go on once Bluetooth is on, which Android lets its own pages ask for. */
const wish = createValues(() => ({ waitsForBluetooth: false }));

/** Asks whether to connect a device, while a new account is set up or later from home. */
export function ConnectDevice() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const fromEdit = useAppSelector((state) => state.ProfileReducer.fromEdit);
  const bluetoothStatus = useDeviceValue('bluetoothStatus');
  const isLoading = useCatalogue();

  useEffect(() => {
    BLEController.init();
  }, []);

  // All of these must hold as the status changes: Bluetooth is on, the app is in the background, a
  // yes is waiting and this page is in front. The wish is cleared before navigating, so that a
  // further status change doesn't open the steps again.
  useEffect(() => {
    const isBack = bluetoothStatus?.state === 'poweredOn' && appState.current() === 'background';
    if (!isBack || !wish.get('waitsForBluetooth') || !navigation.isFocused()) return;
    wish.set('waitsForBluetooth', false);
    navigation.navigate('DeviceProcess');
  }, [bluetoothStatus, navigation]);

  async function begin() {
    // Drops the wish of an earlier press, which would otherwise outlive a refused permission and
    // still open the next page later.
    wish.set('waitsForBluetooth', false);
    if (!(await BLEController.askBTPermissionAndroid())) return;
    if (await BLEController.checkBlueTooth()) navigation.navigate('DeviceProcess');
    else wish.set('waitsForBluetooth', true);
  }

  // A new account replaces this page, so going back doesn't return to the question. From home the
  // page is closed, or replaced by home when nothing lies below it.
  function decline() {
    if (!fromEdit) navigation.replace('Register');
    else if (navigation.canGoBack()) navigation.goBack();
    else navigation.replace('Summary');
  }

  return (
    <Page isDark>
      <View style={styles.page}>
        <Image
          source={Icons.connectingDevices}
          resizeMode="contain"
          style={{ width: '100%', height: normalize(170), marginBottom: normalize(24) }}
        />
        <PageTitle first={translate('connecting')} second={`${translate('a_device')} ?`} />
      </View>
      <ButtonRow>
        <OtherButton name={translate('no thanks')} onPress={decline} />
        <MainButton name={translate(isLoading ? 'please wait' : 'yes')} disabled={isLoading} onPress={begin} />
      </ButtonRow>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
});
