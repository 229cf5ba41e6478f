import { useState } from 'react';
import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { WebFrame } from '@/native/webFrame';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { videoPicture, videoPlayer } from '@/ui/pictures/hostedVideos';
import { ImageUs } from '@/ui/pictures/ImageUs';

type VideoProps = {
  /** Any address of the video at its service, as people copy them. */
  link: string | null | undefined;
  /** What a screen reader calls it. */
  title: string;
  /** As wide as what is around it and 16 to 9, unless told otherwise. */
  style?: StyleProp<ViewStyle>;
};

/** A video of the video service: its still picture, and once that is pressed the player in its place. */
export function HostedVideo(props: VideoProps) {
  const translate = useTranslate();
  const { link } = props;
  const [started, setStarted] = useState<VideoProps['link']>();
  if (link && started === link) return <VideoPlayer {...props} />;

  const start = () =>
    videoPlayer(link) ? whenConnected(() => setStarted(link)) : showErrorAlert(translate('no record found'));
  return <VideoPicture {...props} onPress={start} />;
}

/** The still picture of a video, for pages that play it elsewhere. */
export function VideoPicture({ link, title, style, onPress }: VideoProps & { onPress: () => void }) {
  const translate = useTranslate();
  const address = videoPicture(link);
  const ring = normalize(44);
  const sign = normalize(18);
  return (
    <Pressable
      role="button"
      aria-label={`${translate('PLAY')}: ${title}`}
      onPress={onPress}
      style={({ pressed }) => [styles.box, style, pressed && styles.pressed]}
    >
      {address !== undefined && <ImageUs source={{ uri: address }} resizeMode="cover" style={styles.picture} />}
      <View style={[styles.ring, { width: ring, height: ring, borderRadius: ring / 2 }]}>
        <Image source={Icons.play} resizeMode="contain" style={{ width: sign, height: sign }} />
      </View>
    </Pressable>
  );
}

/** Plays a video at once; without one it stays black. */
export function VideoPlayer({ link, title, style }: VideoProps) {
  const uri = videoPlayer(link);
  const box = [styles.box, style];
  if (uri === undefined) return <View style={box} />;
  // The service plays for known pages only.
  const source = { uri, headers: { Referer: AppConfig.WEBSITE_URL } };
  return <WebFrame title={title} source={source} onLeave={links.open} style={box} />;
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Colors.black,
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: Colors.white,
    backgroundColor: Colors.black50,
  },
  pressed: { opacity: 0.6 },
});
