/*
 * Builds the Dravik's settings page from a firmware banner, a row for the courses and a series of
 * setting cards. The offer and the course row depend on the link, as their data is read only from
 * a connected device, whereas the cards are drawn in any case. What the cards offer is plain data
 * from the function at the end, one inner array for each card.
 */
import { useNavigation } from '@/core/navigation';
import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { CourseRow } from '@/screens/devices/settings/CourseRow';
import { onOff, unitsSetting } from '@/screens/devices/settings/commonSettings';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { deviceLanguages } from '@/screens/devices/settings/deviceLanguages';
import { FirmwareBanner } from '@/screens/devices/settings/FirmwareBanner';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { useLargePackets } from '@/screens/devices/settings/useLargePackets';
import { Icons } from '@/ui';

export function DravikSettings() {
  const translate = useTranslate();
  // Both update pages get the entry along with the offer or the device information, so each press
  // handler is reached or acts only when both exist. A press on the banner without an offer does
  // nothing.
  const navigation = useNavigation();
  const { device } = useDeviceSettings();
  // Called even while the device is undefined, because a hook has to run on every draw and can't
  // stand behind a condition.
  useLargePackets(device);
  // With no device, no link or no information, the left side is falsy and the empty object leaves
  // both names undefined: the banner gets no version and the course row is left out. A connected
  // device with information but no offer still shows the course row.
  const { deviceInfo, updateAvailable } = (device?.connected && device.deviceInfo) || {};
  // A card's key is the name of its first setting, so no two groups may begin with the same
  // setting, and an empty group would have no key.
  return (
    <DeviceSettingsPage>
      <FirmwareBanner
        name={`Dravik ${translate('OS Version')}`}
        version={updateAvailable?.firmwareVersion}
        installed={device?.osVersion}
        onUpdate={() =>
          device && updateAvailable && navigation.navigate('DravikFirmwareUpdate', { data: device, updateAvailable })
        }
      />
      {device && deviceInfo && (
        <CourseRow
          text={translate('Check and update dravik course information')}
          onUpdate={() => navigation.navigate('DravikCourseUpdate', { data: device, deviceInfo })}
        />
      )}
      {cards(translate).map((settings) => (
        <SettingsCard key={settings[0]?.name} settings={settings} />
      ))}
    </DeviceSettingsPage>
  );
}

/** Most codes are the Dravik's own: other models count otherwise. */
function cards(translate: typeof Translate): Setting[][] {
  // The order here is the order on the page, and the values are what gets stored, whatever the
  // order of the labels: for the centre distance, "never" comes last but is 0, and "past 250"
  // comes first and is 1. A value must therefore stay with its label when options are moved. The
  // languages are the first seven entries of the shared list, indexes 0 to 6, so inserting or
  // moving one among them changes what the Dravik offers.
  return [
    [
      {
        name: 'theme',
        title: translate('choose color theme'),
        look: 'pictures',
        options: [
          { value: 0, label: translate('dark mode'), picture: Icons.darkmode },
          { value: 1, label: translate('light mode'), picture: Icons.lightmode },
        ],
      },
    ],
    [
      unitsSetting(translate),
      {
        name: 'centerDistance',
        title: translate('display center distance only'),
        options: [
          { value: 1, label: `${translate('past')} 250` },
          { value: 2, label: translate('always') },
          { value: 0, label: translate('never') },
        ],
      },
    ],
    [{ name: 'shotTrackingMode', title: translate('shot tracking screen'), options: onOff(translate) }],
    [
      {
        name: 'scoringMode',
        title: translate('choose your scoring'),
        options: [
          { value: 0, label: translate('simple') },
          { value: 1, label: translate('advanced') },
        ],
      },
      {
        name: 'timeChange',
        title: translate('time change'),
        options: [
          { value: 0, label: translate('standard') },
          { value: 1, label: translate('DST') },
        ],
      },
      { name: 'idleMode', title: translate('idle mode'), options: onOff(translate) },
      { name: 'hazards', title: translate('hazards screen'), options: onOff(translate) },
    ],
    [
      {
        name: 'actionButton',
        title: translate('choose action button'),
        look: 'list',
        options: [
          { value: 0, label: translate('auto lock') },
          { value: 1, label: translate('GPS Screen') },
          { value: 2, label: translate('enter score') },
          { value: 3, label: translate('Shot Tracking') },
          { value: 4, label: translate('music control') },
          { value: 5, label: translate('round summary') },
        ],
      },
    ],
    [
      {
        name: 'language',
        title: translate('choose language'),
        look: 'list',
        options: deviceLanguages.slice(0, 7),
        placeholder: translate('select language'),
      },
      {
        name: 'timeFormat',
        title: translate('choose time display'),
        options: [
          { value: 0, label: translate('12 HOUR') },
          { value: 1, label: translate('24 HOUR') },
        ],
      },
    ],
  ];
}
