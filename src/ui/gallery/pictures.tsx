/*
 * Draws samples of pictures that come from a server or from the phone, with emphasis on what
 * appears when there is none. The same few cases return throughout: a picture with a name, a name
 * alone, a file called missing.jpg, and nothing at all. Sizes pass through normalize where the
 * sample sets the style itself, while the avatars get plain numbers.
 */
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import {
  Avatar,
  AvatarRow,
  Badge,
  Card,
  HostedVideo,
  Icons,
  ImageUs,
  NamedAvatar,
  normalize,
  OtherPeople,
  type Person,
  PhotoChoice,
} from '@/ui';
import { type Samples, say, welcomePictures } from '@/ui/gallery/common';

function RemotePictures() {
  const size = normalize(64);
  // Shared by the three pictures, which differ in their source: a welcome picture, a file named as
  // missing, and no source. A radius of half the size makes a circle, so 64 gives 32 before
  // scaling.
  const picture = {
    defaultSource: Icons.no_user as number,
    resizeMode: 'cover' as const,
    style: { width: size, height: size, borderRadius: size / 2 },
  };
  return (
    <View style={styles.row}>
      <ImageUs {...picture} source={welcomePictures[0]} />
      <ImageUs {...picture} source={{ uri: `${AppConfig.IMAGE_URL}missing.jpg` }} />
      <ImageUs {...picture} />
    </View>
  );
}

/**
 * Both fields of a person are optional, and the empty entry proves that a row copes with neither.
 * Seven entries make the row long.
 */
const people: readonly Person[] = [
  { picture: 'welcome-1.jpg', name: 'Ines Albrecht' },
  { name: 'Ada Lindqvist' },
  { picture: 'missing.jpg', name: 'Theo Marsh' },
  {},
  { name: 'Jonas Berg' },
  { name: 'Mia Falk' },
  { name: 'Leo Roth' },
];

/**
 * The online mark has three cases: true, false and left out. The first and last avatars of the top
 * row leave it out.
 */
function Avatars() {
  return (
    <Card>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: normalize(12) }}>
        <Avatar name="Ada" />
        <Avatar picture="welcome-1.jpg" size={45} isOnline />
        <Avatar size={55} isOnline={false} />
        <Avatar size={80} badge={<Badge picture={Icons.camera} size={26} />} />
      </View>
      <AvatarRow people={people} label="Players" onPress={say('The players')} />
      <View style={{ flexDirection: 'row', gap: normalize(8) }}>
        <NamedAvatar name="Ines Albrecht" picture="welcome-1.jpg" lines={2} width={60} onPress={say('Ines')} />
        <NamedAvatar name="Maximiliane" note="Heron Bend" lines={2} width={60} />
        <OtherPeople count={12} size={45} />
      </View>
    </Card>
  );
}

function Photos() {
  return (
    <PhotoChoice name="Add profile picture" onPhoto={({ uri }) => showToast(uri)}>
      <Avatar size={80} badge={<Badge picture={Icons.camera} size={26} />} />
    </PhotoChoice>
  );
}

function Videos() {
  // In a merged style an explicit undefined replaces an earlier aspectRatio, which leaves the
  // height to decide the size of the second video.
  return (
    <>
      <HostedVideo link="https://youtu.be/sandboxpair?t=4" title="How to pair a speaker" />
      <HostedVideo link="" title="A video that is missing" style={{ height: normalize(80), aspectRatio: undefined }} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
});

export const pictures: Samples = {
  ImageUs: RemotePictures,
  Avatar: Avatars,
  PhotoChoice: Photos,
  HostedVideo: Videos,
};
