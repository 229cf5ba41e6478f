import {
  ActivityIndicator,
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { horizontalScale, normalize, verticalScale } from '@/ui/look/normalize';
import { Text } from '@/ui/text/Text';
import { TextStroke } from '@/ui/text/TextStroke';

type Box = Pick<
  ViewStyle,
  | 'height'
  | 'width'
  | 'borderRadius'
  | 'backgroundColor'
  | 'borderWidth'
  | 'borderColor'
  | 'borderTopWidth'
  | 'marginTop'
  | 'marginLeft'
  | 'marginRight'
  | 'marginBottom'
  | 'bottom'
  | 'alignSelf'
  | 'paddingHorizontal'
>;

type ButtonsProps = Box & {
  /** What the button says, and what a screen reader calls it. */
  name: string;
  /** Draws the name; without it the box stays empty. */
  text?: boolean;
  onPress?: () => void;
  /** Takes no presses; callers dim the button with `opacity`. */
  disabled?: boolean;
  /** Shows a spinner in place of the name. Only `disabled` keeps presses off meanwhile. */
  isloading?: boolean;
  loaderColor?: string;
  color?: string;
  fontSize?: number;
  fontFamily?: string;
  lSpacing?: number;
  /** Outlines the name in `boldColor`. */
  textStroke?: boolean;
  boldColor?: string;
  /** Of the box, and once more of the name on it. */
  opacity?: number;
  /** Draws `source` before the name. */
  photo?: boolean;
  source?: ImageSourcePropType;
  ImgMarginleft?: number;
};

/** The app's common button. */
export function Buttons({
  name,
  text = false,
  onPress,
  disabled = false,
  isloading = false,
  loaderColor = Colors.white,
  color,
  fontSize,
  fontFamily = Fonts.RobotoRegular,
  lSpacing = 0,
  textStroke = false,
  boldColor,
  opacity = 1,
  photo = false,
  source,
  ImgMarginleft,
  ...box
}: ButtonsProps) {
  const label = {
    color,
    fontSize: fontSize || 30,
    fontFamily,
    letterSpacing: lSpacing,
    opacity,
    paddingHorizontal: normalize(5),
  };
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-busy={isloading}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.box, box, { opacity: pressed ? opacity * 0.6 : opacity }]}
    >
      {photo && (
        // The picture takes the presses on it: they don't count for the button.
        <Pressable accessible={false} tabIndex={-1} style={[styles.frame, { height: normalize(30) }]}>
          <Image source={source} resizeMode="contain" style={[styles.photo, { marginLeft: ImgMarginleft }]} />
        </Pressable>
      )}
      {text && !isloading && (
        <View style={styles.besidePhoto}>
          <TextStroke stroke={textStroke ? 0.4 : 0} color={boldColor} style={{ opacity }}>
            <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.label, label]}>
              {name}
            </Text>
          </TextStroke>
        </View>
      )}
      {isloading && <ActivityIndicator size="small" color={loaderColor} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  frame: { width: horizontalScale(40), justifyContent: 'center' },
  photo: { width: horizontalScale(40), height: verticalScale(32) },
  besidePhoto: { flexShrink: 1 },
  label: { textAlign: 'center' },
});
