import { useState } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { photos } from '@/native/photos';
import { systemAlert } from '@/native/systemAlert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { ImageUs } from '@/ui/ImageUs';
import { ModalLayer } from '@/ui/ModalLayer';
import { normalize } from '@/ui/normalize';
import { isInitialsPicture, profilePicture } from '@/ui/profilePicture';
import { Text } from '@/ui/Text';
import { useTheme } from '@/ui/theme';

/** Phones open neither camera nor photos while the sheet is still going away; in milliseconds. */
const SHEET_GONE = 1000;

/** The golfer's photo, which a tap replaces by a new one that is saved at once. */
export function RegisterPhoto() {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { text: color } = useTheme();
  const saved = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.profile_image);
  const [shown, setShown] = useState(() => photoOf(saved));
  const [choosing, setChoosing] = useState(false);

  function startAfterSheet(source: 'take' | 'choose') {
    setChoosing(false);
    setTimeout(() => replaceBy(source).catch(() => undefined), SHEET_GONE);
  }

  async function replaceBy(source: 'take' | 'choose') {
    const photo =
      source === 'take'
        ? await photos.take({ width: normalize(300), height: normalize(400) })
        : await photos.choose({ width: 500, height: 500 });
    if (photo === 'refused') tellOfPermission();
    if (typeof photo === 'string') return;
    setShown(photo.uri);
    const form = new FormData();
    form.append('file', photo.file);
    await whenConnected(() => dispatch(profileActions.updateProfileRequest(form)));
  }

  function tellOfPermission() {
    systemAlert.show(translate('permission_denied'), translate('permission denied'), [
      { text: translate('cancel'), style: 'cancel' },
      { text: translate('settings'), onPress: links.openSettings },
    ]);
  }

  // A sixth of the height leaves room for the rest of the page on small phones.
  const size = Math.min(normalize(130), useWindowDimensions().height / 6);
  return (
    <>
      <Pressable
        role="button"
        aria-label={translate('add profile picture')}
        onPress={() => setChoosing(true)}
        style={({ pressed }) => [styles.photo, pressed && styles.pressed]}
      >
        <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
          {shown ? (
            <ImageUs
              source={{ uri: shown }}
              defaultSource={Icons.no_user as number}
              resizeMode="cover"
              style={{ width: size, height: size }}
            />
          ) : (
            <Image source={Icons.addProfile} resizeMode="contain" style={{ width: size, height: size }} />
          )}
        </View>
        <Text style={{ color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(13), marginTop: normalize(10) }}>
          {translate('add profile picture')}
        </Text>
      </Pressable>
      <SourceSheet visible={choosing} onClose={() => setChoosing(false)} onChoose={startAfterSheet} />
    </>
  );
}

/** A picture of initials doesn't count as a photo. */
function photoOf(image: unknown): string | undefined {
  return typeof image === 'string' && isInitialsPicture(image) ? undefined : profilePicture(image);
}

type SourceSheetProps = { visible: boolean; onClose: () => void; onChoose: (source: 'take' | 'choose') => void };

function SourceSheet({ visible, onClose, onChoose }: SourceSheetProps) {
  const translate = useTranslate();
  const { list: backgroundColor } = useTheme();
  return (
    <ModalLayer visible={visible} onClose={onClose} position="bottom" label={translate('add profile picture')}>
      <View style={[styles.sheet, { backgroundColor, paddingVertical: normalize(20) }]}>
        <Source name={translate('take photo')} picture={Icons.camera} onPress={() => onChoose('take')} />
        <Source name={translate('select photo')} picture={Icons.galary} onPress={() => onChoose('choose')} />
      </View>
    </ModalLayer>
  );
}

function Source({ name, picture, onPress }: { name: string; picture: ImageSourcePropType; onPress: () => void }) {
  const { text: color } = useTheme();
  const size = normalize(30);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.source, { gap: normalize(10) }, pressed && styles.pressed]}
    >
      <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: size, height: size }} />
      <Text style={[styles.name, { color, fontFamily: Fonts.RobotoBold, fontSize: normalize(12) }]}>{name}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  photo: { alignItems: 'center' },
  circle: { overflow: 'hidden' },
  pressed: { opacity: 0.6 },
  sheet: { flexDirection: 'row', borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  source: { flex: 1, alignItems: 'center', paddingVertical: 16, paddingHorizontal: 8 },
  name: { textAlign: 'center' },
});
