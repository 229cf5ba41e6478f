import { Image, Pressable, StyleSheet } from 'react-native';
import { normalize, Pager } from '@/ui';

type Device = {
  name: string;
  /** The address of its picture. */
  pic: string;
};

type DeviceSliderProps<Entry extends Device> = {
  data: readonly Entry[];
  /** Called with the device whose picture was pressed. */
  _callback: (device: Entry) => void;
};

/** Pictures of devices, one after the other. */
export function DeviceSlider<Entry extends Device>({ data, _callback }: DeviceSliderProps<Entry>) {
  const side = normalize(55);
  return (
    <Pager
      hasDots
      pages={data}
      renderPage={(device) => (
        <Pressable
          role="button"
          aria-label={device.name}
          onPress={() => _callback(device)}
          style={({ pressed }) => [styles.device, pressed && styles.pressed]}
        >
          <Image source={{ uri: device.pic }} resizeMode="contain" style={{ width: side, height: side }} />
        </Pressable>
      )}
    />
  );
}

const styles = StyleSheet.create({ device: { alignItems: 'center' }, pressed: { opacity: 0.5 } });
