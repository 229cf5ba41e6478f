/*
 * Draws a pressable row with an optional leading icon, one line of text and an optional edit icon.
 * It takes no typing: a press only calls the caller's handler, and the chosen course comes back in
 * as a prop. Styling props that aren't picked out by name are collected and laid on the row
 * itself.
 */
import { Image, type ImageSourcePropType, Pressable, StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Text } from '@/ui/text/Text';

/**
 * The styles a caller may set on the row, passed as plain props. Horizontal padding is taken out
 * of the rest because it has a default.
 */
type Box = Pick<
  ViewStyle,
  | 'height'
  | 'width'
  | 'borderRadius'
  | 'borderTopLeftRadius'
  | 'borderTopRightRadius'
  | 'borderBottomLeftRadius'
  | 'borderBottomRightRadius'
  | 'borderWidth'
  | 'borderColor'
  | 'backgroundColor'
  | 'marginTop'
  | 'marginLeft'
  | 'paddingHorizontal'
>;

type SearchCourseButtonProps = Box & {
  /** Called when the button is pressed. */
  onFocus: () => void;
  /** The chosen course; without one the placeholder shows. */
  value?: string;
  /**
   * Also what screen readers hear while no course is chosen.
   */
  placeholder?: string;
  /** Of the course's name too. */
  placeholderTextColor?: string;
  fontSize?: number;
  /** The text's font. */
  placeholderText?: string;
  /** Of the text. */
  opacity?: number;
  /**
   * The leading icon only; the edit icon is fixed.
   */
  Icon?: ImageSourcePropType;
  iconColor?: string;
  /**
   * Height and width apply to both icons. Left out, the leading icon falls back to 17 and the edit
   * icon to 22, both normalized.
   */
  iconheight?: number;
  iconwidth?: number;
  /**
   * Also drops the text's side padding, which otherwise keeps it off the icon.
   */
  removeIcon?: boolean;
  /**
   * Adds a second icon after the text, whether or not the leading one is removed.
   */
  editCourse?: boolean;
  tintColorEditCourse?: string;
};

/** Looks like a search box and opens the caller's course search. */
export function SearchCourseButton({
  onFocus,
  value,
  placeholder,
  placeholderTextColor = '#fff',
  fontSize,
  placeholderText = Fonts.RobotoRegular,
  opacity = 0.7,
  Icon = Icons.search,
  iconColor = Colors.white_light,
  iconheight,
  iconwidth,
  removeIcon = false,
  editCourse = false,
  tintColorEditCourse,
  paddingHorizontal = normalize(20),
  ...box
}: SearchCourseButtonProps) {
  // An empty string counts as no course too, which ?? would let through.
  const shown = value || placeholder;
  const iconSize = (usual: number) => ({ height: iconheight ?? usual, width: iconwidth ?? usual });
  // A placeholder shrinks to fit its line, while a course's name keeps its size and is cut off.
  // Pressing dims the whole row on top of the text's own opacity: 0.7 × 0.6 leaves the text at
  // 0.42.
  return (
    <Pressable
      role="button"
      aria-label={shown}
      onPress={onFocus}
      style={({ pressed }) => [styles.box, box, { paddingHorizontal, opacity: pressed ? 0.6 : 1 }]}
    >
      {!removeIcon && (
        <Image source={Icon} resizeMode="contain" style={[iconSize(normalize(17)), { tintColor: iconColor }]} />
      )}
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit={!value}
        style={[
          styles.text,
          { color: placeholderTextColor, fontFamily: placeholderText, fontSize, opacity, letterSpacing: normalize(1) },
          { paddingHorizontal: removeIcon ? 0 : normalize(10) },
        ]}
      >
        {shown}
      </Text>
      {editCourse && (
        <Image
          source={Icons.editCourse}
          resizeMode="contain"
          style={[iconSize(normalize(22)), { marginRight: -normalize(4), tintColor: tintColorEditCourse }]}
        />
      )}
    </Pressable>
  );
}

/**
 * The text takes the width the icons leave, which keeps the edit icon at the far end.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center' },
  text: { flex: 1, minWidth: 0 },
});
