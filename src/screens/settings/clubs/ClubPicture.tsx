import { Image } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import type { Club } from '@/store/master/records';
import { normalize, useTheme } from '@/ui';

type ClubPictureProps = {
  club: Pick<Club, 'light_image' | 'dark_image'>;
  /** Drawn 320 wide. */
  size?: number;
};

/** A club's drawing: the one that stands out from the ground. */
export function ClubPicture({ club, size = 36 }: ClubPictureProps) {
  const { isLight } = useTheme();
  const uri = AppConfig.IMAGE_URL + (isLight ? club.light_image : club.dark_image);
  const side = normalize(size);
  return <Image source={{ uri }} resizeMode="contain" style={{ width: side, height: side }} />;
}
