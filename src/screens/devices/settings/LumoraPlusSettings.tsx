import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { FindDevice } from '@/screens/devices/settings/FindDevice';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import { Icons } from '@/ui/Icons';

export function LumoraPlusSettings() {
  const translate = useTranslate();
  return (
    <DeviceSettingsPage saved="Device setting updated successfully" failed="Failed to updated device setting">
      <FindDevice />
      {cards(translate).map((settings) => (
        <SettingsCard key={settings[0]?.name} settings={settings} />
      ))}
    </DeviceSettingsPage>
  );
}

/** The codes are the speaker's own: other models count otherwise. */
const cards = (translate: typeof Translate): Setting[][] => [
  [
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
      options: [
        { value: 1, label: translate('on') },
        { value: 0, label: translate('off') },
      ],
    },
  ],
  [
    {
      name: 'units',
      title: translate('choose your units'),
      options: [
        { value: 0, label: translate('yards') },
        { value: 1, label: translate('meters') },
      ],
    },
    {
      name: 'centerDistance',
      title: translate('display center distance only'),
      options: [
        { value: 0, label: `${translate('past')} 250` },
        { value: 1, label: translate('always') },
        { value: 2, label: translate('never') },
      ],
    },
  ],
  [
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
        { value: 4, label: translate('driving distance') },
      ],
    },
  ],
  [
    {
      name: 'timeFormat',
      title: translate('choose time display'),
      options: [
        { value: 1, label: `12 ${translate('hour')}` },
        { value: 0, label: `24 ${translate('hour')}` },
      ],
    },
  ],
];
