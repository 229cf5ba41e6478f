import type { translate as Translate } from '@/i18n/Localization';
import { onOff, unitsSetting } from '@/screens/devices/settings/commonSettings';
import type { Setting } from '@/screens/devices/settings/SettingsCard';
import { Icons } from '@/ui';

/** What the golfer hears of the settings of any speaker. */
export const speakerMessages = {
  saved: 'Device setting updated successfully',
  failed: 'Failed to updated device setting',
};

/** Of the speakers that have a display. Other models count otherwise. */
export const displaySettings = (translate: typeof Translate): Setting[] => [
  {
    name: 'theme',
    title: translate('choose color theme'),
    look: 'pictures',
    options: [
      { value: 1, label: translate('dark mode'), picture: Icons.darkmode },
      { value: 0, label: translate('light mode'), picture: Icons.lightmode },
    ],
  },
  {
    name: 'lowPowerMode',
    title: translate('low power mode'),
    options: onOff(translate),
  },
];

export const distanceSettings = (translate: typeof Translate): Setting[] => [
  unitsSetting(translate),
  {
    name: 'centerDistance',
    title: translate('display center distance only'),
    options: [
      { value: 0, label: `${translate('past')} 250` },
      { value: 1, label: translate('always') },
      { value: 2, label: translate('never') },
    ],
  },
];

export const timeSettings = (translate: typeof Translate): Setting[] => [
  {
    name: 'timeFormat',
    title: translate('choose time display'),
    options: [
      { value: 1, label: `12 ${translate('hour')}` },
      { value: 0, label: `24 ${translate('hour')}` },
    ],
  },
];
