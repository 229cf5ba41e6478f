import { useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useDataContext } from '@/device/useDataContext';
import { useTranslate } from '@/i18n/Localization';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { useAppSelector } from '@/store/hooks';
import { Card } from '@/ui/Card';
import { Icons } from '@/ui/Icons';
import { OtherButton } from '@/ui/PageParts';

/** How often the sound is heard. */
const PLAYS = 5;

/** Has a speaker play a sound by which it is found; leaving the page ends it. */
export function FindDevice() {
  const translate = useTranslate();
  const { device } = useDeviceSettings();
  const { playMusic, stopMusic, playerStatus } = useDataContext();
  const address = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data.settings?.find_device_sound_url as string | undefined,
  );
  useEffect(() => stopMusic, [stopMusic]);

  function play() {
    whenConnected(() => {
      playMusic(address ?? '', PLAYS, true);
    });
  }

  return (
    <Card isMain picture={Icons.find} title={`${translate('FIND YOUR')} ${device?.text ?? ''}`.trim()}>
      <OtherButton
        name={translate(playerStatus ? 'stop sound' : 'play sound')}
        onPress={playerStatus ? stopMusic : play}
      />
    </Card>
  );
}
