/*
 * Draws a pressable field with an optional picture on the left, the value or its placeholder in
 * the middle and a picture on the right. It stores nothing: a press goes to onPress, and the
 * caller passes the new value. The default sizes are scaled by normalize, but a number from the
 * caller is used as it is, so the caller has to scale it.
 */
import {
  type DimensionValue,
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Text } from '@/ui/text/Text';

type SelectorProps = {
  /** What is chosen here; screen readers say it before the value. */
  label?: string;
  /** The chosen value; without one the placeholder shows. */
  value?: string;
  placeholder?: string;
  textColor?: string;
  /**
   * Falls back to textColor, also when the caller has set that one.
   */
  placeholderTextColor?: string;
  fontFamily?: string;
  fontSize?: number;
  letterSpacing?: number;
  onPress?: () => void;
  /**
   * Its box and margins take their room even when no picture is given.
   */
  rightimage?: ImageSourcePropType;
  tintColor?: string;
  /** The right picture is this wide, and `rightimagewidth` high. */
  rightimageheight?: number;
  rightimagewidth?: number;
  rightimageMarginRight?: number;
  /**
   * The left picture depends on this flag alone: leftIcon without it draws nothing.
   */
  isleftIconVisible?: boolean;
  leftIcon?: ImageSourcePropType;
  leftIconWidth?: number;
  leftIconHeight?: number;
  leftIconTintColor?: string;
  width?: DimensionValue;
  height?: DimensionValue;
  borderWidth?: number;
  borderColor?: string;
  backgroundColor?: string;
  marginTopContainer?: number;
  marginBottom?: number;
  paddingHorizontal?: number;
  alignSelf?: ViewStyle['alignSelf'];
};

/** A field that shows the value chosen from a list; the caller opens the list when it is pressed. */
export function Selector({
  label = '',
  value = '',
  placeholder = '',
  textColor = Colors.black,
  placeholderTextColor = textColor,
  fontFamily = Fonts.RobotoRegular,
  fontSize = normalize(12),
  letterSpacing = 0,
  onPress,
  rightimage,
  tintColor,
  rightimageheight = normalize(20),
  rightimagewidth = normalize(20),
  rightimageMarginRight = normalize(10),
  isleftIconVisible = false,
  leftIcon,
  leftIconWidth = normalize(25),
  leftIconHeight = normalize(25),
  leftIconTintColor,
  width = '100%',
  height = normalize(42),
  borderWidth = 0,
  borderColor = '#DDDDDD',
  backgroundColor,
  marginTopContainer = normalize(10),
  marginBottom = normalize(15),
  paddingHorizontal = normalize(15),
  alignSelf = 'center',
}: SelectorProps) {
  // An empty value counts as none and gives way to the placeholder; the text colour below follows
  // the same test.
  const shown = value || placeholder;
  const box = { width, height, borderWidth, borderColor, backgroundColor, marginBottom, paddingHorizontal, alignSelf };
  // The spoken name leaves out empty parts and doesn't repeat itself: "Country" and "Spain" give
  // "Country, Spain", while a placeholder "Country" under the label "Country" gives just
  // "Country".
  return (
    <Pressable
      role="button"
      aria-label={[...new Set([label, shown])].filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.box,
        box,
        { borderRadius: normalize(25), marginTop: marginTopContainer, opacity: pressed ? 0.6 : 1 },
      ]}
    >
      {isleftIconVisible && (
        <Image
          source={leftIcon}
          resizeMode="contain"
          style={{
            width: leftIconWidth,
            height: leftIconHeight,
            marginRight: normalize(8),
            tintColor: leftIconTintColor,
          }}
        />
      )}
      <Text
        numberOfLines={2}
        style={[styles.text, { color: value ? textColor : placeholderTextColor, fontFamily, fontSize, letterSpacing }]}
      >
        {shown}
      </Text>
      <Image
        source={rightimage}
        resizeMode="contain"
        style={{
          width: rightimageheight,
          height: rightimagewidth,
          marginLeft: normalize(10),
          marginRight: rightimageMarginRight,
          tintColor,
        }}
      />
    </Pressable>
  );
}

/**
 * A minimum width of 0 lets long text shrink to the room left, so that it doesn't push the right
 * picture out of the field.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, minWidth: 0 },
});
