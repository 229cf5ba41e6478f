/*
 * Draws one device of the account as a card, with picture, name and serial number above and status
 * and buttons below. It keeps no state: a press hands the whole entry back through one of the two
 * callbacks, and the list decides what follows. The card is memoised, so a redraw of the list
 * passes it by as long as the entry and both callbacks keep their identity.
 */
import { memo } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import type { DeviceEntry } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { wantsUpdate } from '@/screens/devices/card/wantsUpdate';
import { Card, Colors, DeviceStatus, Icons, ListRow, normalize, SmallButton } from '@/ui';

type DeviceCardProps = {
  device: DeviceEntry;
  onMakeDefault: (device: DeviceEntry) => void;
  onRemove: (device: DeviceEntry) => void;
};

/** One of the golfer's devices, to be made the one that is used of its model or to be removed. */
export const DeviceCard = memo(function DeviceCard({ device, onMakeDefault, onRemove }: DeviceCardProps) {
  const translate = useTranslate();
  // An empty name falls back to the text as well as a missing one, since both uses below join them
  // with ||. The fleet flag is made a boolean before it decides on its button, because a bare 0
  // would be rendered as text, which React Native refuses outside a Text.
  const { name, text, pic, serialnumber, connected, battery, isDefault, is_fleet } = device;
  const side = normalize(50);
  // Both buttons share this, and the one marked as default stays pressable, so a press there asks
  // for the default again.
  const makeDefault = () => onMakeDefault(device);
  return (
    <Card>
      <ListRow
        title={name || text}
        isCapital
        lines={2}
        note={`${translate('serial number')} ${serialnumber}`}
        start={<Image source={{ uri: pic }} resizeMode="contain" style={{ width: side, height: side }} />}
        action={<RemoveButton name={`${translate('delete')} ${name || text}`} onPress={() => onRemove(device)} />}
      />
      <View style={[styles.row, { gap: normalize(8) }]}>
        <DeviceStatus connected={connected} battery={battery} updateAvailable={wantsUpdate(device)} />
        <View style={[styles.buttons, { gap: normalize(8) }]}>
          {!!is_fleet && <SmallButton name={translate('Fleet')} look="grey" onPress={makeDefault} />}
          <SmallButton
            name={isDefault ? `✓ ${translate('Default')}` : translate('Set as default')}
            look={isDefault ? 'grey' : 'framed'}
            onPress={makeDefault}
          />
        </View>
      </View>
    </Card>
  );
});

function RemoveButton({ name, onPress }: { name: string; onPress: () => void }) {
  // Half the side as radius makes the button a circle. The hit slop adds 7 on each edge, so a side
  // of 30 is touched as 30 + 2 × 7 = 44.
  const side = normalize(30);
  const sign = normalize(14);
  return (
    <Pressable
      role="button"
      aria-label={name}
      hitSlop={7}
      onPress={onPress}
      style={({ pressed }) => [
        styles.remove,
        { width: side, height: side, borderRadius: side / 2 },
        pressed && styles.pressed,
      ]}
    >
      <Image source={Icons.trash} resizeMode="contain" tintColor={Colors.white} style={{ width: sign, height: sign }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  buttons: { flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap', justifyContent: 'flex-end' },
  remove: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.red },
  pressed: { opacity: 0.6 },
});
