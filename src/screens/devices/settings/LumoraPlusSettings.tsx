/*
 * Renders the settings of a speaker as a fixed row of cards. It reads no settings itself:
 * SettingsCard looks up the code by a row's name and saves a choice under it, so the tables here
 * and in speakerSettings only say what can be chosen.
 */
import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { FindDevice } from '@/screens/devices/settings/FindDevice';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import {
  displaySettings,
  distanceSettings,
  speakerMessages,
  timeSettings,
} from '@/screens/devices/settings/speakerSettings';

export function LumoraPlusSettings() {
  const translate = useTranslate();
  return (
    <DeviceSettingsPage {...speakerMessages}>
      <FindDevice />
      <SettingsCard settings={displaySettings(translate)} />
      <SettingsCard settings={distanceSettings(translate)} />
      <SettingsCard settings={buttonSettings(translate)} />
      <SettingsCard settings={timeSettings(translate)} />
    </DeviceSettingsPage>
  );
}

/**
 * Both rows are shown whatever the button does, so announcementType can be set before the button
 * announces anything. Codes of the button skip 2 and 8; a device that has such a code shows its
 * field as if nothing were chosen.
 */
const buttonSettings = (translate: typeof Translate): Setting[] => [
  {
    name: 'actionButton',
    title: translate('choose action button'),
    look: 'list',
    options: [
      { value: 1, label: translate('gps distance screen') },
      { value: 3, label: translate('hazard screen') },
      { value: 4, label: translate('driving distance screen') },
      { value: 5, label: translate('score display screen') },
      { value: 6, label: translate('time screen') },
      { value: 7, label: translate('battery screen') },
      { value: 9, label: translate('audible gps distances') },
    ],
  },
  {
    name: 'announcementType',
    title: translate('announcement type'),
    look: 'list',
    options: [
      { value: 0, label: translate('front center back') },
      { value: 1, label: translate('center only') },
      { value: 2, label: translate('center distance with club suggestions') },
      { value: 3, label: translate('club suggestions only') },
      { value: 4, label: wordCapitals(translate('driving distance')) },
    ],
  },
];
