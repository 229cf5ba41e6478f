import { useState } from 'react';
import { Image, type ImageResizeMode, type ImageStyle, type ImageURISource, type StyleProp } from 'react-native';
import { platform } from '@/native/platform';
import { Colors } from '@/ui/look/Colors';

type ImageUsProps = {
  /** Where the picture is; without an address the default picture shows. */
  source?: ImageURISource | null;
  /** Shows until the picture has loaded, and in its place when it can't be. */
  defaultSource?: ImageURISource | number;
  resizeMode?: ImageResizeMode | '';
  style?: StyleProp<ImageStyle>;
};

/** A picture from a server, such as a profile's. */
export function ImageUs({ source, defaultSource, resizeMode, style }: ImageUsProps) {
  const [failed, setFailed] = useState<string>();
  const [backgroundColor, setBackgroundColor] = useState<string>();
  const address = source?.uri;
  const loads = Boolean(address) && address !== failed;

  // Android alone draws something behind the picture.
  const colorAfter = (color: string) => {
    if (platform.os === 'android') setBackgroundColor(color);
  };
  return (
    <Image
      source={loads ? (source as ImageURISource) : defaultSource}
      defaultSource={defaultSource}
      resizeMode={resizeMode || 'contain'}
      style={[style, { backgroundColor }]}
      onLoad={() => loads && colorAfter(Colors.black)}
      onError={() => {
        if (!loads) return;
        setFailed(address);
        colorAfter(Colors.transparent);
      }}
    />
  );
}
