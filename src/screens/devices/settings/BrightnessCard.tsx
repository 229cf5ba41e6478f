/*
 * Binds a slider between a moon and a sun to the brightness among the device's settings. The card
 * keeps no state: the slider shows what useDeviceSettings gives, and a new position goes back
 * through its change function.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { Card, Icons, normalize, useTheme, ValueSlider } from '@/ui';

/** How bright the display of a watch is, in steps of ten percent. */
export function BrightnessCard() {
  const translate = useTranslate();
  // The stored brightness may be text or missing: "70" becomes 70, while undefined becomes NaN and
  // then 0, the slider's lower end.
  const { settings, change } = useDeviceSettings();
  const title = translate('screen brightness');
  return (
    <Card title={title}>
      <View style={[styles.row, { gap: normalize(12) }]}>
        <Sign picture={Icons.moon} />
        <View style={styles.slider}>
          <ValueSlider
            label={title}
            value={Number(settings.screenBrightness) || 0}
            min={0}
            max={100}
            step={10}
            onChange={(screenBrightness) => change({ screenBrightness })}
          />
        </View>
        <Sign picture={Icons.sun} />
      </View>
    </Card>
  );
}

/**
 * The picture is tinted in the theme's text colour, so it changes along with the texts around it.
 */
function Sign({ picture }: { picture: ImageSourcePropType }) {
  const { text } = useTheme();
  const side = normalize(20);
  return <Image source={picture} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  slider: { flex: 1 },
});
