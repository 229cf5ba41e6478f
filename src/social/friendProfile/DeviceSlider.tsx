/*
 * Shows one device per page of a pager with dots and hands the pressed one back to the caller. The
 * component is generic, so the caller gets its own entry type back, with fields beyond the name
 * and picture used here.
 */
import { Image, Pressable, StyleSheet } from 'react-native';
import { normalize } from '@/ui/normalize';
import { Pager } from '@/ui/Pager';

type Device = {
  name: string;
  /** The address of its picture. */
  pic: string;
};

type DeviceSliderProps<Entry extends Device> = {
  devices: readonly Entry[];
  onPress: (device: Entry) => void;
};

/** Pictures of devices, one after the other. */
export function DeviceSlider<Entry extends Device>({ devices, onPress }: DeviceSliderProps<Entry>) {
  // One scaled value serves as width and height, so each picture fits into a square whatever its
  // proportions.
  const side = normalize(55);
  return (
    <Pager
      hasDots
      pages={devices}
      renderPage={(device) => (
        <Pressable
          role="button"
          aria-label={device.name}
          onPress={() => onPress(device)}
          style={({ pressed }) => [styles.device, pressed && styles.pressed]}
        >
          <Image source={{ uri: device.pic }} resizeMode="contain" style={{ width: side, height: side }} />
        </Pressable>
      )}
    />
  );
}

const styles = StyleSheet.create({ device: { alignItems: 'center' }, pressed: { opacity: 0.5 } });
