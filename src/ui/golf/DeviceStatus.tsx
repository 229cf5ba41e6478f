import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Battery, type BatteryLevel, batteryText } from '@/ui/golf/Battery';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Blink } from '@/ui/motion/Blink';
import { Text } from '@/ui/text/Text';

type DeviceStatusProps = {
  connected: boolean;
  battery: BatteryLevel;
  /** Newer firmware is there; it shows while the device is connected. */
  updateAvailable?: boolean;
};

/** A device's link, its battery and whether it wants an update. */
export function DeviceStatus({ connected, battery, updateAvailable = false }: DeviceStatusProps) {
  const translate = useTranslate();
  const spoken = connected
    ? [batteryText(battery), updateAvailable && translate('update')].filter(Boolean).join(', ')
    : translate('is not connected');
  return (
    <View accessible role="img" aria-label={spoken} style={[styles.row, { gap: normalize(8) }]}>
      <LinkMark connected={connected} />
      <Battery level={battery} connected={connected} />
      <UpdateBell isOn={connected && updateAvailable} />
    </View>
  );
}

/** Whether a device is connected over Bluetooth: blue, or grey. */
export function LinkMark({ connected, size = 26 }: { connected: boolean; size?: number }) {
  return <Disc picture={Icons.bluetooth} size={size} color={connected ? Colors.blue : Colors.grey2} isOn={connected} />;
}

type UpdateBellProps = {
  isOn?: boolean;
  /** On the dot, where there is room for it. */
  count?: number;
  size?: number;
};

/** A bell that turns red and gets a blinking dot when there is an update. */
export function UpdateBell({ isOn = true, count, size = 26 }: UpdateBellProps) {
  const side = normalize(count === undefined ? size * 0.3 : size * 0.45);
  return (
    <View style={styles.bell}>
      <Disc picture={Icons.notificationbell} size={size} color={isOn ? Colors.red : Colors.grey2} isOn={isOn} />
      {isOn && (
        <Blink style={styles.corner}>
          <View style={[styles.dot, { width: side, height: side, borderRadius: side / 2 }]}>
            {count !== undefined && <Text style={[styles.count, { fontSize: side * 0.75 }]}>{count}</Text>}
          </View>
        </Blink>
      )}
    </View>
  );
}

type DiscProps = { picture: ImageSourcePropType; size: number; color: string; isOn: boolean };

function Disc({ picture, size, color: backgroundColor, isOn }: DiscProps) {
  const side = normalize(size);
  const sign = Math.round(side * 0.58);
  return (
    <View style={[styles.disc, { width: side, height: side, borderRadius: side / 2, backgroundColor }]}>
      <Image
        source={picture}
        resizeMode="contain"
        tintColor={Colors.white}
        style={{ width: sign, height: sign, opacity: isOn ? 1 : 0.6 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disc: { alignItems: 'center', justifyContent: 'center' },
  bell: { alignSelf: 'flex-start' },
  corner: { position: 'absolute', top: -2, right: -2 },
  // The edge parts it from a white ground.
  dot: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.red,
    backgroundColor: Colors.white,
  },
  count: { color: Colors.red, fontFamily: Fonts.RobotoBold },
});
