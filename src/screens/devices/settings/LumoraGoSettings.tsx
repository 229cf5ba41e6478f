/*
 * Renders the settings of a speaker whose second setting depends on the first. The saved
 * actionButton picks the title and options of the announcementType row, and SettingsCard saves
 * both. When another action is saved, the page renders again and the second row is built anew.
 */
import { deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { DeviceSettingsPage } from '@/screens/devices/settings/DeviceSettingsPage';
import { FindDevice } from '@/screens/devices/settings/FindDevice';
import { type Setting, SettingsCard } from '@/screens/devices/settings/SettingsCard';
import { speakerMessages } from '@/screens/devices/settings/speakerSettings';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';

/** What a press of the speaker's button does. */
const ANNOUNCEMENT = 1;
const CELEBRATION = 2;

export function LumoraGoSettings() {
  const translate = useTranslate();
  const { settings } = useDeviceSettings();
  // A device without an action gives NaN, which equals neither constant, so the last case below
  // leaves the second row with an empty list.
  const action = Number(settings.actionButton);

  // The same announcementType code means different things under the two actions: 3 is the driving
  // distance for an announcement, but some celebration otherwise. That is why choosing an action
  // also saves announcementType 0. Codes don't follow the order shown, as 1 stands before 0.
  const sounds: Pick<Setting, 'title' | 'options'> =
    action === ANNOUNCEMENT
      ? {
          title: 'Choose Audible',
          options: [
            { value: 1, label: 'Front/Center/Back Distances' },
            { value: 0, label: 'Center Distance' },
            { value: 2, label: 'Center Distance with Club Assist' },
            { value: 3, label: wordCapitals(translate('driving distance')) },
            { value: 4, label: 'Club Assist' },
          ],
        }
      : action === CELEBRATION
        ? {
            title: 'Choose Celebration',
            options: deviceOperations.getCelebrationsType().map(({ value, text }) => ({ value, label: text })),
          }
        : { title: translate('Choose Type'), options: [] };

  return (
    <DeviceSettingsPage {...speakerMessages}>
      <FindDevice />
      <SettingsCard
        settings={[
          {
            name: 'actionButton',
            title: translate('choose action button'),
            look: 'list',
            options: [
              { value: ANNOUNCEMENT, label: translate('audible announcement') },
              { value: CELEBRATION, label: translate('celebrations') },
            ],
            // The code means something else then.
            along: () => ({ announcementType: 0 }),
          },
          { name: 'announcementType', look: 'list', ...sounds },
        ]}
      />
    </DeviceSettingsPage>
  );
}
