import type { ImageSourcePropType } from 'react-native';
import type { DeviceEntry } from '@/device/deviceState';

/** What a card shows of a model that the golfer lacks. */
type ShopItem = Pick<DeviceEntry, 'battery' | 'notification' | 'text' | 'subtext' | 'connected'> & {
  pic: ImageSourcePropType;
};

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
  /** The card heads the settings of its device. */
  isDeviceSetting?: boolean;
};

/** A device with its battery, its connection and what can be done with it. */
export function DeviceRenderItem(_: DeviceRenderItemProps) {
  return null;
}
