/*
 * Starts and stops a sound through deviceOperations, with one button for both. Whether it plays is
 * read from the shared playerStatus and not from a state of its own, so the button also follows an
 * end that it didn't cause. The sound's address comes from the settings in the account's profile.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { deviceOperations, useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { useAppSelector } from '@/store/hooks';
import { Card, CardTitle, Icons, normalize, OtherButton } from '@/ui';

/** How often the sound is heard. */
const PLAYS = 5;

/** Has a speaker play a sound by which it is found; leaving the page ends it. */
export function FindDevice() {
  const translate = useTranslate();
  const { device } = useDeviceSettings();
  const isPlaying = useDeviceValue('playerStatus');
  const address = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data.settings?.find_device_sound_url as string | undefined,
  );
  // The effect does nothing on opening; it returns stopMusic itself as the clean-up, which the
  // empty list of dependencies holds back until the card goes. The function is passed without its
  // object here and to the button, so it mustn't rely on this.
  useEffect(() => deviceOperations.stopMusic, []);

  // Only starting goes through whenConnected; stopping calls the player directly.
  function play() {
    whenConnected(() => {
      deviceOperations.playMusic(address ?? '', PLAYS, true);
    });
  }

  // Without a device the title would end in a space, which trim takes off.
  const title = `${translate('FIND YOUR')} ${device?.text ?? ''}`.trim();
  return (
    <Card>
      <View style={[styles.row, { gap: normalize(12) }]}>
        <Image source={Icons.find} resizeMode="contain" style={{ width: normalize(90), height: normalize(60) }} />
        <View style={[styles.sound, { gap: normalize(8) }]}>
          <CardTitle title={title} />
          <OtherButton
            name={translate(isPlaying ? 'stop sound' : 'play sound')}
            onPress={isPlaying ? deviceOperations.stopMusic : play}
          />
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  sound: { flex: 1, minWidth: 0 },
});
