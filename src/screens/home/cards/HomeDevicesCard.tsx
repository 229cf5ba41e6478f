/*
 * Pages through the golfer's default devices, or shows a single advertisement when there are none
 * or no products are known. Both parts of that condition come from the device state, so the card
 * changes over by itself once they are filled.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { type DeviceListItem, useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { DeviceRenderItem } from '@/screens/devices/card/DeviceRenderItem';
import { useAppSelector } from '@/store/hooks';
import { Card, Icons, normalize, Pager } from '@/ui';

/** The golfer's devices, and what the shop has. */
export function HomeDevicesCard() {
  const translate = useTranslate();
  // The filter makes a new array at each drawing, but keeps the device objects. `ListedDevice` is
  // memoised on the object, so an unchanged device isn't drawn again.
  const devices = useDeviceValue('userDevices')?.filter(({ isDefault }) => isDefault) ?? [];
  const hasProducts = useDeviceValue('productByBleName').size > 0;
  return (
    <Card isMain title={translate('devices')} picture={Icons.tab5}>
      <View style={{ marginHorizontal: -normalize(12) }}>
        {devices.length > 0 && hasProducts ? (
          <Pager hasDots pages={devices} renderPage={(device) => <ListedDevice device={device} />} />
        ) : (
          <FirstDevice />
        )}
      </View>
    </Card>
  );
}

/** Stays as it is when another device tells something. */
const ListedDevice = memo(function ListedDevice({ device }: { device: DeviceListItem }) {
  // A real device is passed on whole. An advertisement gets fixed values for battery, notification
  // and connection, as there is no device to read them from.
  if (!device.isAd) return <DeviceRenderItem data={device} />;
  const { pic, text, subtext, showConnectButton, shopURL } = device;
  return (
    <DeviceRenderItem
      isAd
      showConnectButton={showConnectButton}
      shopURL={shopURL}
      data={{ pic, text, subtext, battery: '80%', notification: true, connected: true }}
    />
  );
});

/** Stands here until the app knows the maker's products. */
function FirstDevice() {
  // No `data` is passed here, only the profile's button flag and shop link. Without a profile the
  // button is off and the link undefined.
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  return (
    <DeviceRenderItem
      isAd
      showConnectButton={profile?.show_connect_btn === true}
      shopURL={profile?.lumora_plus_url as string | undefined}
    />
  );
}
