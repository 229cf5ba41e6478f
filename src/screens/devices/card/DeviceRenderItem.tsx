/*
 * Draws a device's card with picture, name, connection and battery, and below them the buttons
 * that fit. Its data comes in two kinds, told apart by whether there is an id: a registered device
 * gets its facts, settings and connection button, while a shop item has none of these. The shop's
 * buttons depend on isAd alone, whatever the data is. Pressing a button either navigates, opens
 * the shop's address or hands over to ConnectionButton.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import type { DeviceEntry } from '@/device';
import { translateOutsideText, useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { ConnectionButton } from '@/screens/devices/card/ConnectionButton';
import { getDeviceSettingsRoute } from '@/screens/devices/card/getDeviceSettingsRoute';
import { useAddDevice } from '@/screens/devices/card/useAddDevice';
import { wantsUpdate } from '@/screens/devices/card/wantsUpdate';
import {
  ButtonRow,
  Card,
  DeviceFact,
  DeviceStatus,
  Fonts,
  Icons,
  MainButton,
  ModelName,
  normalize,
  OtherButton,
  Text,
  useTheme,
} from '@/ui';

/** What a card shows of a model that the golfer lacks. */
type ShopItem = Pick<DeviceEntry, 'battery' | 'notification' | 'text' | 'subtext' | 'connected'> & {
  /**
   * An image source, whereas a string in this field is taken for an address and wrapped as a uri
   * by the card.
   */
  pic: ImageSourcePropType;
};

/**
 * shopURL and showConnectButton have an effect only together with isAd, and showButton only for
 * data with an id.
 */
type DeviceRenderItemProps = {
  /** Stands for the device that the shop begins with unless given. */
  data?: DeviceEntry | ShopItem;
  /** The golfer lacks it: its button leads to the shop … */
  isAd?: boolean;
  /** … whose page has this address … */
  shopURL?: string;
  /** … and another one connects a device. */
  showConnectButton?: boolean;
  /** The buttons of a registered device; true unless given. */
  showButton?: boolean;
};

/** A device with its battery, its connection and what can be done with it. */
export function DeviceRenderItem({
  data = firstOfShop(),
  isAd = false,
  shopURL = '',
  showConnectButton = false,
  showButton = true,
}: DeviceRenderItemProps) {
  const { text, subtext, battery, connected } = data;
  // Undefined for a shop item, the default included; the facts, the hint of an update and the
  // device's buttons then drop out together.
  const device = 'id' in data ? data : undefined;
  const side = normalize(105);
  return (
    <Card>
      <View style={[styles.row, { gap: normalize(12) }]}>
        <Image
          source={typeof data.pic === 'string' ? { uri: data.pic } : data.pic}
          resizeMode="contain"
          style={{ width: side, height: side }}
        />
        <View style={[styles.facts, { gap: normalize(6) }]}>
          <ModelName name={text} size={22} />
          {text !== 'Lumora+2' && device?.slug !== 'lumora_p2' && <ModelLine text={subtext} />}
          <DeviceStatus connected={connected} battery={battery} updateAvailable={device && wantsUpdate(device)} />
          {device && <Facts device={device} />}
        </View>
      </View>
      {isAd && <ShopButtons model={text} address={shopURL} canConnect={showConnectButton} />}
      {device && showButton && <DeviceButtons device={device} />}
    </Card>
  );
}

/** What kind of device it is. */
function ModelLine({ text }: { text: string }) {
  // Renamed because text is already the line to be shown.
  const { text: color } = useTheme();
  return (
    <Text numberOfLines={2} style={[styles.model, { color, fontSize: normalize(10), lineHeight: normalize(13) }]}>
      {translateOutsideText(text)}
    </Text>
  );
}

/**
 * Called only when data is left out. The battery and connection are fixed values for display, not
 * readings from a device.
 */
const firstOfShop = (): ShopItem => ({
  pic: Icons.devices,
  battery: '80%',
  notification: true,
  text: 'LUMORA+',
  subtext: 'smart magnetic gps speaker',
  connected: true,
});

function Facts({ device: { slug, serialnumber, osVersion } }: { device: DeviceEntry }) {
  const translate = useTranslate();
  // A watch gets no row for a serial number, and its version is labelled watchOS in every
  // language.
  const isWatchApp = slug === 'watch';
  return (
    <View>
      {!isWatchApp && <DeviceFact label={translate('Sr. No.')} value={serialnumber} />}
      <DeviceFact label={isWatchApp ? 'watchOS' : translate('OS Version')} value={osVersion} />
    </View>
  );
}

function DeviceButtons({ device }: { device: DeviceEntry }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  // The slug chooses the settings page and the id tells that page which device is meant: 'dravik'
  // opens DravikSettings, and a slug without an entry falls back to LumoraPlusSettings. A watch
  // has settings but no connection button.
  const { id, slug } = device;
  return (
    <ButtonRow>
      <OtherButton
        name={translate('settings')}
        onPress={() => navigation.navigate(getDeviceSettingsRoute(slug), { id })}
      />
      {slug !== 'watch' && <ConnectionButton device={device} />}
    </ButtonRow>
  );
}

type ShopButtonsProps = { model: string; address: string; canConnect: boolean };

/**
 * The price hangs on the exact model name: 'Kestrin+' shows $299, any other name $199, including
 * the default 'LUMORA+'.
 */
function ShopButtons({ model, address, canConnect }: ShopButtonsProps) {
  const translate = useTranslate();
  // Taken here even when canConnect is false, since a hook can't be called conditionally; nothing
  // happens until the function it returns is pressed.
  const addDevice = useAddDevice();
  return (
    <ButtonRow>
      <OtherButton
        name={`${translate('shop')} ${model === 'Kestrin+' ? '$299' : '$199'}`}
        onPress={() => links.open(address)}
      />
      {canConnect && <MainButton name={translate('connect')} onPress={addDevice} />}
    </ButtonRow>
  );
}

/**
 * The facts fill the width that the picture leaves, and maxWidth keeps the model's line within it,
 * so that a long text wraps to its two lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  model: { fontFamily: Fonts.RobotoMedium, maxWidth: '100%' },
});
