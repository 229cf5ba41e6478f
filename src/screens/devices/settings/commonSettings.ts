import type { translate as Translate } from '@/i18n/Localization';
import type { Setting } from '@/screens/devices/settings/SettingsCard';

// The codes of these are the same on every model; of the other settings each model has its own.

export const onOff = (translate: typeof Translate) => [
  { value: 1, label: translate('on') },
  { value: 0, label: translate('off') },
];

export const unitsSetting = (translate: typeof Translate): Setting => ({
  name: 'units',
  title: translate('choose your units'),
  options: [
    { value: 0, label: translate('yards') },
    { value: 1, label: translate('meters') },
  ],
});
