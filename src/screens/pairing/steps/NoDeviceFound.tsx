import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { isBluetoothOn } from '@/screens/pairing/isBluetoothOn';
import { useCatalogue } from '@/screens/pairing/useCatalogue';
import { Header } from '@/ui/Header';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { ButtonRow, MainButton, OtherButton, PageText } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

/** A search that found nothing, which can begin again. */
export function NoDeviceFound({ onSearch }: { onSearch: () => void }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const isLoading = useCatalogue();

  async function search() {
    if (await isBluetoothOn()) onSearch();
    else navigation.popTo('ConnectDevice');
  }

  return (
    <Page
      isDark
      header={<Header />}
      foot={
        <ButtonRow>
          <OtherButton name={translate('close')} onPress={() => navigation.goBack()} />
          <MainButton name={translate('search again')} busy={isLoading} onPress={search} />
        </ButtonRow>
      }
    >
      <View style={[styles.page, { gap: normalize(16) }]}>
        <Image
          source={Icons.NoDeviceFound}
          resizeMode="contain"
          style={{ width: normalize(260), height: normalize(150) }}
        />
        <PageTitle second={translate('no device found')} />
        <PageText>{translate('make sure device is')}</PageText>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
});
