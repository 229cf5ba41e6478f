/*
 * Shows the watch faces as a scrolling row of pictures and saves the one pressed as
 * watchFacesStyle.
 */
import { useTranslate } from '@/i18n/Localization';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { Card, Icons, PictureTiles } from '@/ui';

/** The faces of a watch to choose from. */
export function WatchFaces() {
  const translate = useTranslate();
  const { settings, change } = useDeviceSettings();
  const { watchFacesStyle: chosen } = settings;
  const title = translate('watch faces');
  // In the order of their codes.
  const pictures = [
    Icons.watch_face_1,
    Icons.watch_face_2,
    Icons.watch_face_3,
    Icons.watch_face_4,
    Icons.watch_face_5,
    Icons.watch_face_6,
  ];
  // Codes count from 0 but labels from 1, so the first face is "1" and is saved as 0. A missing
  // code stays undefined, because Number would make it NaN.
  return (
    <Card title={title}>
      <PictureTiles
        label={title}
        options={pictures.map((picture, value) => ({ value, label: String(value + 1), picture }))}
        chosen={chosen === undefined ? undefined : Number(chosen)}
        onChoose={(watchFacesStyle) => change({ watchFacesStyle })}
        width={70}
        isScrolling
      />
    </Card>
  );
}
