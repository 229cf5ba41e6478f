import { Image, StyleSheet, useWindowDimensions } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useGolferPhoto } from '@/screens/profile/useGolferPhoto';
import { Avatar, Badge, Fonts, Icons, isInitialsPicture, normalize, PageText, PhotoChoice, profilePicture } from '@/ui';

/** The golfer's photo, which a tap replaces by a new one. */
export function RegisterPhoto() {
  const translate = useTranslate();
  const { picture, isSending, replaceBy } = useGolferPhoto();
  const photo = photoOf(picture);

  const name = translate('add profile picture');
  // Small phones need the room for the rest of the page.
  const size = useWindowDimensions().height < 700 ? 95 : 115;
  return (
    <PhotoChoice name={name} onPhoto={replaceBy}>
      {photo ? (
        <Avatar address={photo} size={size} badge={<Badge picture={Icons.camera} size={size / 3} />} />
      ) : (
        <Image
          source={Icons.addProfile}
          resizeMode="contain"
          style={{ width: normalize(size), height: normalize(size) }}
        />
      )}
      <PageText style={[styles.name, { marginTop: normalize(10) }]}>
        {isSending ? translate('please wait') : name}
      </PageText>
    </PhotoChoice>
  );
}

/** A picture of initials doesn't count as a photo. */
function photoOf(image: unknown): string | undefined {
  return typeof image === 'string' && isInitialsPicture(image) ? undefined : profilePicture(image);
}

const styles = StyleSheet.create({ name: { fontFamily: Fonts.RobotoMedium } });
