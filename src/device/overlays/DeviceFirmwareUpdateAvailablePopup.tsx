/*
 * Shows a slide-up card with one button that leads to a device's settings, and keeps no state of
 * its own: the props decide what shows, and both the cross and the button end in `onClose`, with
 * which the owner hides it.
 */
import { StyleSheet, View } from 'react-native';
import { run } from '@/core/run';
import type { DeviceEntry } from '@/device/deviceState';
import { OverlayButton } from '@/device/overlays/Overlay';
import { SlideUpCard } from '@/device/overlays/SlideUpCard';
import { useTranslate } from '@/i18n/Localization';

type PopupProps = {
  visible: boolean;
  title: string;
  description: string;
  device: DeviceEntry | null;
  onClose: () => void;
};

/** Says that newer firmware waits for a device, and leads to its settings. */
export function DeviceFirmwareUpdateAvailablePopup({ visible, title, description, device, onClose }: PopupProps) {
  const translate = useTranslate();
  if (!visible) return null;

  // The slug `kestrin_plus` opens `KestrinSettings`, every other slug `DravikSettings`. Without a
  // device, or while `staticNav` isn't set, no screen opens, but the popup still closes.
  const openSettings = () => {
    const route = device?.slug === 'kestrin_plus' ? 'KestrinSettings' : 'DravikSettings';
    if (device) run.get('staticNav')?.navigate(route, { id: device.id });
    onClose();
  };
  return (
    <SlideUpCard kind="firmware" title={title} description={description} onClose={onClose}>
      <View style={styles.row}>
        <OverlayButton name={translate('device settings')} look="blue" onPress={openSettings} />
      </View>
    </SlideUpCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
