/*
 * Renders the settings of a speaker with two firmwares, one for the speaker and one for its
 * display, and offers both in a single banner. Some rows come from the shared speakerSettings, the
 * others from the functions below. Two of these get the saved settings as well, because a choice
 * in one row decides whether a further row follows. Saving happens in SettingsCard, after which
 * the page renders with the new settings.
 */
import { useNavigation } from '@/core/navigation';
import type { BasicSetting } from '@/device';
import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { onOff } from '@/screens/devices/settings/commonSettings';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { FindDevice } from '@/screens/devices/settings/FindDevice';
import { FirmwareBanner } from '@/screens/devices/settings/FirmwareBanner';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import {
  displaySettings,
  distanceSettings,
  speakerMessages,
  timeSettings,
} from '@/screens/devices/settings/speakerSettings';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';

/** The action of the speaker's button that announces something. */
const AUDIBLE = 9;

export function LumoraPlus2Settings() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { device, settings } = useDeviceSettings();
  const { spk_firmwareVersion: speaker, lcd_firmwareVersion: display } = device?.deviceInfo?.updateAvailable ?? {};
  // Versions 1.2 and 3.4 would be offered as "1.2/3.4"; if just one is there, it stands without a
  // slash. With neither the text is empty, which the banner takes as no offer. The banner compares
  // this whole text with osVersion, so the two have to be written alike to count as installed.
  const offered = [speaker, display].filter(Boolean).join('/');
  return (
    <DeviceSettingsPage {...speakerMessages}>
      <FirmwareBanner
        name={translate('Lumora+2 OS Version')}
        version={offered}
        installed={device?.osVersion}
        onUpdate={() => device && navigation.navigate('LumoraPFirmwareUpdate', { data: device })}
      />
      <FindDevice />
      <SettingsCard settings={displaySettings(translate)} />
      <SettingsCard settings={scoreSettings(translate)} />
      <SettingsCard settings={audioSettings(translate, settings)} />
      <SettingsCard settings={distanceSettings(translate)} />
      <SettingsCard settings={buttonSettings(translate, settings)} />
      <SettingsCard settings={timeSettings(translate)} />
    </DeviceSettingsPage>
  );
}

const scoreSettings = (translate: typeof Translate): Setting[] => [
  { name: 'scoredisplay', title: translate('AUTO SCORE DISPLAY'), options: onOff(translate) },
  { name: 'clubSuggestions', title: translate('CLUB SUGGESTIONS'), options: onOff(translate) },
];

/**
 * The row for the volume follows only while the increase is on. Turning it off hides the row but
 * doesn't clear dynamic_volume, so a saved 6 is chosen again when it is turned on.
 */
function audioSettings(translate: typeof Translate, { dynamic_audio }: BasicSetting): Setting[] {
  const increase = { name: 'dynamic_audio', title: translate('Dynamic Audio increase'), options: onOff(translate) };
  if (Number(dynamic_audio) !== 1) return [increase];
  return [
    increase,
    {
      name: 'dynamic_volume',
      title: 'By how much would you like to increase the volume?',
      options: [2, 4, 6, 8].map((value) => ({ value, label: String(value) })),
    },
  ];
}

/**
 * Codes have gaps, so they are written out rather than taken from the position.
 */
function buttonSettings(translate: typeof Translate, { actionButton }: BasicSetting): Setting[] {
  const action: Setting = {
    name: 'actionButton',
    title: translate('choose action button'),
    look: 'list',
    options: [
      { value: 1, label: 'Main GPS' },
      { value: 3, label: 'Dynamic Hazard' },
      { value: 4, label: 'Driving Distance' },
      { value: 5, label: 'Scoring' },
      { value: 6, label: 'Date/Time' },
      { value: 7, label: 'Battery' },
      { value: AUDIBLE, label: 'Audible' },
    ],
  };
  // What is announced matters for AUDIBLE alone. There the position in announcements is the code,
  // so "Hazard" is saved as 7, and putting an entry in between would change the meaning of saved
  // codes.
  if (Number(actionButton) !== AUDIBLE) return [action];
  return [
    action,
    {
      name: 'announcementType',
      title: translate('announcement type'),
      look: 'list',
      options: announcements.map((label, value) => ({ value, label })),
    },
  ];
}

/** In the order of their codes. */
const announcements = [
  'Front / Center / Back',
  'Center Only',
  'Center w/ Club',
  'Club Only',
  'Driving Distance',
  'Current Score',
  'Round Timer',
  'Hazard',
];
