import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { ButtonRow, MainButton, OtherButton } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

/** Asks whether to connect a device, while a new account is set up or later from home. */
export function ConnectDevice() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const fromEdit = useAppSelector((state) => state.ProfileReducer.fromEdit);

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
        <MainButton name={translate('yes')} onPress={() => navigation.navigate('DeviceProcess', { index: 0 })} />
      </ButtonRow>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
});
