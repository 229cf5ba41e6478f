import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';
import { TextStroke } from '@/ui/text/TextStroke';

type PageTitleProps = {
  first?: string;
  second: string;
  /** Writes the first line small and plain above the second. */
  isLead?: boolean;
  /** Before the lines, in their colour. */
  picture?: ImageSourcePropType;
  /** Of the letters, as drawn 320 wide. */
  size?: number;
};

/** The heading of a page or of a part of it, in one line or in two, outlined. */
export function PageTitle({ first = '', second, isLead = false, picture, size = 28 }: PageTitleProps) {
  const { text, isLight, accent } = useTheme();
  // Dark letters would run into the outline.
  const letters = isLight ? accent : text;
  const look = {
    color: letters,
    fontFamily: Fonts.RobotoBlackItalic,
    fontSize: normalize(size),
    lineHeight: normalize(size * 1.2),
    // The outline widens the letters, which would stick together.
    letterSpacing: normalize(size) * 0.06,
  };
  const lead = { color: text, fontSize: normalize(12), lineHeight: normalize(16) };
  const side = normalize(size);
  return (
    <View
      accessible
      role="heading"
      aria-label={`${first} ${second}`.trim()}
      style={[styles.title, { gap: normalize(8), marginBottom: normalize(6) }]}
    >
      {picture !== undefined && (
        <Image source={picture} resizeMode="contain" tintColor={letters} style={{ width: side, height: side }} />
      )}
      <View style={styles.lines}>
        {isLead && <Text style={[styles.lead, lead]}>{first}</Text>}
        <TextStroke stroke={isLight ? 0.4 : 1} color={accent}>
          {[isLead ? '' : first, second].filter(Boolean).map((line) => (
            <Text key={line} numberOfLines={1} adjustsFontSizeToFit style={[styles.line, look]}>
              {line}
            </Text>
          ))}
        </TextStroke>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  lines: { alignItems: 'center', flexShrink: 1 },
  lead: { fontFamily: Fonts.RobotoBold, letterSpacing: 1, textTransform: 'uppercase', textAlign: 'center' },
  line: { textAlign: 'center', textTransform: 'uppercase', paddingHorizontal: 8 },
});
