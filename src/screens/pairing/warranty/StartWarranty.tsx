/*
 * Shows the product that came with the route, with its picture and the years of its warranty, and
 * leads on to the form that registers a device of it. Without a product there is just a text that
 * says so.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import type { Product } from '@/store/devices/records';
import { Empty, Header, Icons, MainButton, normalize, Page, PageTitle } from '@/ui';

/** Invites the golfer to register one more device of a model. */
export function StartWarranty() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const product = useRoute<'StartWarranty'>().params?.data;
  if (!product) {
    return (
      <Page header={<Header />}>
        <Empty text={translate('No Product With Warrenty Available')} />
      </Page>
    );
  }
  // The form replaces this page, so that going back from it doesn't lead to the invitation again.
  return (
    <Page
      header={<Header />}
      foot={
        <MainButton
          name={translate('register')}
          onPress={() => navigation.replace('WorrantyForm', { data: product })}
        />
      }
    >
      <WarrantyPicture {...product} />
      <PageTitle
        size={15}
        first={`${translate('register your new')} ${product.title}`}
        second={`${translate('to activate your')} ${product.warranty_period} ${translate('years warranty')}.`}
      />
    </Page>
  );
}

function WarrantyPicture({ image }: Product) {
  const side = normalize(280);
  // Takes the second image: `['a.png', 'b.png']` gives `b.png`. With no list, or a list of one,
  // the name is empty and the background stands alone.
  const [, picture = ''] = image ?? [];
  return (
    <View style={[styles.paper, { width: side, height: side, borderRadius: normalize(20) }]}>
      <Image source={Icons.whiteBgSubsc} resizeMode="cover" style={styles.whole} />
      {picture !== '' && (
        <Image source={{ uri: AppConfig.IMAGE_URL + picture }} resizeMode="contain" style={styles.whole} />
      )}
    </View>
  );
}

/**
 * Both images fill the same square, and the product is drawn second, so it lies on the background.
 */
const styles = StyleSheet.create({
  paper: { overflow: 'hidden' },
  whole: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
