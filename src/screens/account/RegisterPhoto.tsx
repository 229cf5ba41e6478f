import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import type { Photo } from '@/native/photos/types';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Avatar, Badge } from '@/ui/Avatar';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { PageText } from '@/ui/PageParts';
import { PhotoChoice } from '@/ui/PhotoChoice';
import { isInitialsPicture, profilePicture } from '@/ui/profilePicture';

/** The golfer's photo, which a tap replaces by a new one that is saved at once. */
export function RegisterPhoto() {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const saved = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.profile_image);
  const [shown, setShown] = useState(() => photoOf(saved));

  function replaceBy({ uri, file }: Photo) {
    setShown(uri);
    const form = new FormData();
    form.append('file', file);
    return whenConnected(() => dispatch(profileActions.updateProfileRequest(form)));
  }

  const name = translate('add profile picture');
  // Small phones need the room for the rest of the page.
  const size = useWindowDimensions().height < 700 ? 95 : 115;
  return (
    <PhotoChoice name={name} onPhoto={replaceBy}>
      {shown ? (
        <Avatar address={shown} size={size} badge={<Badge picture={Icons.camera} size={size / 3} />} />
      ) : (
        <Image
          source={Icons.addProfile}
          resizeMode="contain"
          style={{ width: normalize(size), height: normalize(size) }}
        />
      )}
      <PageText style={[styles.name, { marginTop: normalize(10) }]}>{name}</PageText>
    </PhotoChoice>
  );
}

/** A picture of initials doesn't count as a photo. */
function photoOf(image: unknown): string | undefined {
  return typeof image === 'string' && isInitialsPicture(image) ? undefined : profilePicture(image);
}

const styles = StyleSheet.create({ name: { fontFamily: Fonts.RobotoMedium } });
