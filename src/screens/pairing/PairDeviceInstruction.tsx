/*
 * Explains that the phone must be paired once more for sound, and offers to do it now or later.
 * Both buttons lead on. They differ for a new account, where opening the settings puts the profile
 * on top of this page, while postponing follows the shared way on.
 */
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { useWayOn } from '@/screens/pairing/waysOn';
import { useAppSelector } from '@/store/hooks';
import { Header, Icons, MainButton, normalize, Page, PageText, PageTitle, TextLink } from '@/ui';

/** Sends the golfer to the phone's own settings, where a speaker is paired for its sound. */
export function PairDeviceInstruction() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const goOn = useWayOn();
  const fromEdit = useAppSelector((state) => state.ProfileReducer.fromEdit);

  // Settings open first and the app moves on behind them, so the golfer comes back to the next
  // page. From home that is the same way on as postponing takes.
  function openSettings() {
    links.openBluetoothSettings();
    if (fromEdit) goOn();
    // The instructions stay below, for a golfer who didn't find the way.
    else navigation.navigate('Register');
  }

  return (
    <Page
      isDark
      header={<Header isBack={false} />}
      foot={
        <>
          <MainButton name={translate('Go to settings')} onPress={openSettings} />
          <TextLink name={translate('Setup Bluetooth pairing later')} picture={Icons.next} onPress={goOn} />
        </>
      }
    >
      <View style={[styles.page, { gap: normalize(16) }]}>
        <PageTitle first={translate('Pair your')} second={`${translate('device')}.`} />
        <PageText>{translate('Your device is connected to the Corvane.')}</PageText>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
});
