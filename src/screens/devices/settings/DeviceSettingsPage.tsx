import type { ReactNode } from 'react';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { ConnectionButton } from '@/screens/devices/card/ConnectionButton';
import { DeviceRenderItem } from '@/screens/devices/card/DeviceRenderItem';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { useStatus } from '@/store/requestHooks';
import { Header, Icons, Page, TextLink } from '@/ui';

type DeviceSettingsPageProps = {
  /** What the golfer hears once the account has new settings, and when it refuses them; the usual texts unless given. */
  saved?: string;
  failed?: string;
  /** `SettingsCard`s and whatever else the model has. */
  children: ReactNode;
};

/** The settings page of any model: the device's card, the settings, its connection and a way to report a problem. */
export function DeviceSettingsPage({
  saved = translate('Device setting updated successfully'),
  failed = translate('Faild to updated device setting'),
  children,
}: DeviceSettingsPageProps) {
  const navigation = useNavigation();
  const { route, device } = useDeviceSettings();

  // Also tells of what the device itself has changed.
  useStatus(
    route,
    'DevicesReducer',
    (status) => {
      const isReached = device?.connected || device?.slug === 'watch';
      if (status === 'Devices/settingsSaved' && isReached) showErrorAlert(saved);
      if (status === 'Devices/settingsRefused') showErrorAlert(failed);
    },
    { whileFocused: true },
  );

  return (
    <Page header={<Header />} margin="cards">
      {device && <DeviceRenderItem data={device} showButton={false} />}
      {children}
      {device?.slug !== 'watch' && <ConnectionButton device={device} />}
      <TextLink
        name={translate('report a problem')}
        picture={Icons.rightarrow}
        onPress={() => navigation.navigate('ProblemType')}
      />
    </Page>
  );
}
