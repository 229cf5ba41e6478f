/*
 * Shows weight and height as two tiles that share one popup. A press notes which measure is asked
 * for and opens the popup, and the number entered there is saved through change under that
 * measure's name.
 */
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { ActivityPopup } from '@/screens/devices/settings/ActivityPopup';
import { type BodyMeasure, shownMeasure, unitOf } from '@/screens/devices/settings/bodyMeasures';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { Card, FigureTile, TileRow } from '@/ui';

/** The golfer's weight and height, from which a watch counts the activity. */
export function BodyCard() {
  const translate = useTranslate();
  const { settings, change } = useDeviceSettings();
  // Number makes a stored "1" and 1 count alike. Anything else, a missing value included, shows
  // pounds, feet and inches.
  const isMetric = Number(settings.units) === 1;
  // Kept apart from isOpen, so that closing doesn't change the popup's title or fields. The first
  // value is never asked for unpressed, since each tile sets its own.
  const [asked, setAsked] = useState<BodyMeasure>('weight');
  const [isOpen, setIsOpen] = useState(false);

  const tile = (measure: BodyMeasure) => (
    <FigureTile
      figure={shownMeasure(measure, settings[measure], isMetric)}
      caption={`${translate(measure).toUpperCase()} (${unitOf(measure, isMetric)})`}
      onPress={() => {
        setAsked(measure);
        setIsOpen(true);
      }}
    />
  );
  return (
    <Card>
      <TileRow>
        {tile('weight')}
        {tile('height')}
      </TileRow>
      <ActivityPopup
        visible={isOpen}
        measure={asked}
        isMetric={isMetric}
        onEnter={(value) => change({ [asked]: value })}
        onClose={() => setIsOpen(false)}
      />
    </Card>
  );
}
