import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import type { ChatFile } from '@/store/chat/records';

type SharpeningPictureProps = {
  /** Where the server has it, as a path … */
  path?: string;
  /** … or another one, as a whole address. */
  address?: string;
  /** Shows blurred until the picture has loaded. */
  thumb?: readonly ChatFile[];
  resizeMode?: 'cover' | 'contain';
  style: StyleProp<ImageStyle>;
};

/** A photo of a chat. */
export function SharpeningPicture({ path, address, thumb, resizeMode = 'cover', style }: SharpeningPictureProps) {
  const small = thumb?.[0]?.file;
  const uri = address || (path && AppConfig.IMAGE_URL + path);
  const look = [StyleSheet.absoluteFill, styles.whole];
  return (
    <View aria-hidden style={[style, styles.frame]}>
      {small && (
        <Image source={{ uri: AppConfig.IMAGE_URL + small }} blurRadius={5} resizeMode={resizeMode} style={look} />
      )}
      {uri && <Image source={{ uri }} resizeMode={resizeMode} style={look} />}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' }, whole: { width: '100%', height: '100%' } });
