/*
 * Tells the golfer that no device turned up, and offers to close the page or to search again.
 * Meanwhile it has a missing product catalogue loaded, and a new search is left to the caller
 * through `onSearch`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { BLEController } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { useCatalogue } from '@/screens/pairing/useCatalogue';
import { ButtonRow, Header, Icons, MainButton, normalize, OtherButton, Page, PageText, PageTitle } from '@/ui';

/** A search that found nothing, which can begin again. */
export function NoDeviceFound({ onSearch }: { onSearch: () => void }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  // Devices are known by the catalogue, so the search button is busy while that is on its way.
  const isLoading = useCatalogue();

  async function search() {
    // Bluetooth may have changed since the last search, so each press checks it anew. If the check
    // fails, the golfer goes back to `ConnectDevice` and no search begins.
    if (await BLEController.checkBlueTooth()) onSearch();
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
