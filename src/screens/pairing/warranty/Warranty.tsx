/*
 * Lists the products under warranty, and a press takes the product along to `WarrantyList`. The
 * page has three states: the list, busy while the catalogue loads, and a text when there is
 * nothing to list.
 */
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { DevicePicture } from '@/screens/pairing/PairingDeviceCard';
import { useCatalogue } from '@/screens/pairing/useCatalogue';
import { useWarrantedProducts } from '@/screens/pairing/warranty/useWarrantedProducts';
import { Card, Empty, Header, ListRow, Page, PageTitle } from '@/ui';

/** The products that come with a warranty. */
export function Warranty() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const products = useWarrantedProducts();
  // The hook stands first because `&&` would skip it if the length were tested before it, and
  // React needs it at each render. With three products already there, the page isn't busy even
  // during a load.
  const isLoading = useCatalogue() && products.length === 0;
  return (
    <Page margin="cards" busy={isLoading} header={<Header />}>
      <PageTitle second={translate('warranty')} />
      {products.length > 0 ? (
        <Card>
          {products.map((product, index) => (
            <ListRow
              key={product._id}
              title={product.title}
              start={<DevicePicture product={product} size={60} />}
              hasLine={index > 0}
              lines={1}
              onPress={() => navigation.navigate('WarrantyList', { data: product })}
            />
          ))}
        </Card>
      ) : (
        !isLoading && <Empty text={translate('No Product With Warrenty Available')} />
      )}
    </Page>
  );
}
