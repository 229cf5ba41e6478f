/*
 * Lays out the settings page of a watch and holds the codes of its options. The page reads the
 * device itself for the course row, the firmware banner and the packet hook. SettingsCard and
 * WatchFaces read and change the saved settings on their own through useDeviceSettings, so no
 * values are handed down to them. The functions at the end build the rows during a render, because
 * their texts need translate.
 */
import { useNavigation } from '@/core/navigation';
import { type translate as Translate, useTranslate } from '@/i18n/Localization';
import { BodyCard } from '@/screens/devices/settings/BodyCard';
import { BrightnessCard } from '@/screens/devices/settings/BrightnessCard';
import { CourseRow } from '@/screens/devices/settings/CourseRow';
import { onOff, unitsSetting } from '@/screens/devices/settings/commonSettings';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { deviceLanguages } from '@/screens/devices/settings/deviceLanguages';
import { FirmwareBanner } from '@/screens/devices/settings/FirmwareBanner';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { useLargePackets } from '@/screens/devices/settings/useLargePackets';
import { WatchFaces } from '@/screens/devices/settings/WatchFaces';
import { Icons } from '@/ui';

/**
 * The shared units setting has no code for a device without one, so unset: 0 is added here: such a
 * watch shows yards as chosen.
 */
export function KestrinSettings() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { device } = useDeviceSettings();
  useLargePackets(device);
  // Without a connection, or before the device has its info, this falls back to {} and both names
  // are undefined. The course row then goes, and the banner gets no version and renders nothing.
  // It stays mounted though, so a banner that was sent away is still away after a reconnect.
  const { deviceInfo, updateAvailable } = (device?.connected && device.deviceInfo) || {};
  return (
    <DeviceSettingsPage>
      {device && deviceInfo && (
        <CourseRow
          text={translate('Check and update kestrin+ course information')}
          onUpdate={() => navigation.navigate('KestrinCourseUpdate', { data: device, deviceInfo })}
        />
      )}
      <FirmwareBanner
        name={`Kestrin+ ${translate('OS Version')}`}
        version={updateAvailable?.firmwareVersion}
        installed={device?.osVersion}
        onUpdate={() =>
          device && updateAvailable && navigation.navigate('KestrinFirmwareUpdate', { data: device, updateAvailable })
        }
      />
      <SettingsCard settings={[daylight(translate)]} />
      <BrightnessCard />
      <SettingsCard settings={[{ ...unitsSetting(translate), unset: 0 }, action(translate)]} />
      <WatchFaces />
      <SettingsCard settings={[language(translate), time(translate)]} />
      <SettingsCard settings={[gender(translate)]} />
      <BodyCard />
    </DeviceSettingsPage>
  );
}

const daylight = (translate: typeof Translate): Setting => ({
  name: 'daylight',
  title: translate('daylight savings'),
  options: onOff(translate),
  unset: 0,
});

/**
 * There is no unset here: 0 is a real choice, the menu, so a watch without a code has to show
 * nothing as chosen.
 */
const action = (translate: typeof Translate): Setting => ({
  name: 'actionButton',
  title: translate('choose action button'),
  look: 'list',
  options: [
    { value: 0, label: translate('MENU'), picture: Icons.golf },
    { value: 1, label: translate('GPS DISTANCES'), picture: Icons.gps_tracking },
    { value: 2, label: translate('SHOT TRACKING'), picture: Icons.shot_tracking },
    { value: 3, label: translate('ENTER SCORE'), picture: Icons.entire_score },
    { value: 4, label: translate('GREEN COMPASS'), picture: Icons.green_compass },
    { value: 5, label: translate('HAZARDS'), picture: Icons.hazards },
    { value: 6, label: translate('SUMMARY'), picture: Icons.summary },
    { value: 7, label: translate('GREEN VIEW'), picture: Icons.green_view },
    { value: 8, label: translate('MUSIC CONTROL'), picture: Icons.music_controls },
    { value: 9, label: translate('ACTIVITY'), picture: Icons.activity },
    { value: 10, label: translate('WEATHER'), picture: Icons.weather },
    { value: 11, label: translate('ROUND TIMER'), picture: Icons.round_timer },
  ],
});

/**
 * The code is the place in the shared list, so 3 is Deutsch and 7 is Japanese.
 */
const language = (translate: typeof Translate): Setting => ({
  name: 'language',
  title: translate('choose language'),
  look: 'list',
  options: deviceLanguages,
  placeholder: translate('select language'),
});

const time = (translate: typeof Translate): Setting => ({
  name: 'displayedTime',
  title: translate('choose time display'),
  options: [
    { value: 0, label: translate('12 HOURS') },
    { value: 1, label: translate('24 HOUR') },
  ],
});

/**
 * Options stand in the order of display, not of their codes: male comes first but is saved as 1.
 * With two columns the third is left over, hence isWide.
 */
const gender = (translate: typeof Translate): Setting => ({
  name: 'gender',
  title: translate('gender'),
  options: [
    { value: 1, label: translate('male') },
    { value: 0, label: translate('female') },
    { value: 2, label: translate('rather not say'), isWide: true },
  ],
  columns: 2,
});
