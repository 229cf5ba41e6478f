/*
 * Draws a centred text in the theme's colour, no wider than what it stands in.
 */
import { StyleSheet } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text, type TextProps } from '@/ui/text/Text';

/** A text of a page. */
export function PageText({ style, ...rest }: TextProps) {
  const { text: color } = useTheme();
  const look = { color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(12), lineHeight: normalize(18) };
  // The caller's style comes last, so it can override both the fixed style and the look.
  return <Text {...rest} style={[styles.text, look, style]} />;
}

const styles = StyleSheet.create({ text: { textAlign: 'center', maxWidth: '100%' } });
