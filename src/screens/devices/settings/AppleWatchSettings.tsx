/*
 * Describes the settings of the watch app as a list of data and draws each one as a card of its
 * own inside the common settings page. The list is built anew on every draw, because its titles
 * and labels come from the translate function of the moment.
 */
import { withLinkedScoring } from '@/device';
import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { onOff } from '@/screens/devices/settings/commonSettings';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import { Icons } from '@/ui';

/** What the app on the phone's own smart watch shows. */
export function AppleWatchSettings() {
  const translate = useTranslate();
  return (
    <DeviceSettingsPage>
      {settings(translate).map((setting) => (
        <SettingsCard key={setting.name} settings={[setting]} />
      ))}
    </DeviceSettingsPage>
  );
}

/**
 * The values are codes of this model: 1 is the dark theme here, while the Dravik counts it as 0,
 * so options can't be copied between the models unchecked.
 */
function settings(translate: typeof Translate): Setting[] {
  // One pair of options serves every setting except the theme and the watch switch, which have
  // labels of their own.
  const options = onOff(translate);
  return [
    {
      name: 'theme',
      title: translate('choose color theme'),
      look: 'pictures',
      options: [
        { value: 1, label: translate('dark mode'), picture: Icons.watch_dark_theme },
        { value: 0, label: translate('light mode'), picture: Icons.watch_light_theme },
      ],
    },
    {
      name: 'scoredisplay',
      title: translate('score display'),
      options,
      // Receives the value just chosen and passes it to withLinkedScoring under this setting's own
      // name. Advance scoring goes through the same helper with its name; simple score does not.
      along: (scoredisplay) => withLinkedScoring({ scoredisplay }),
    },
    { name: 'shotTrackingMode', title: translate('shot tracking'), options },
    { name: 'simplescoringMode', title: translate('simple score'), options },
    {
      name: 'advancescoringMode',
      title: translate('advance scoring'),
      options,
      along: (advancescoringMode) => withLinkedScoring({ advancescoringMode }),
    },
    { name: 'distancedisplay', title: translate('distance display'), options },
    { name: 'hazards', title: translate('hazards'), options },
    {
      name: 'watchActive',
      title: translate('watch'),
      options: [
        { value: 1, label: translate('TURN ON') },
        { value: 0, label: translate('TURN OFF') },
      ],
    },
  ];
}
