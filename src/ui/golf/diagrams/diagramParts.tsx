import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getPercentageValue } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { getClassicColor, getColorForWhiteTheme } from '@/ui/look/themeColors';
import { Text } from '@/ui/text/Text';

/** In percent of the shots; servers give some as texts. Nothing counts as 0. */
export type Share = number | string | null | undefined;

/** Tells which of a diagram's shares are its largest, as they show: in whole percent. While all are 0, none is. */
export function largestOf(shares: readonly Share[]): (share: Share) => boolean {
  const numberOf = (share: Share) => Math.round(Number(share)) || 0;
  const largest = Math.max(...shares.map(numberOf));
  return (share) => largest > 0 && numberOf(share) === largest;
}

/** The colours of both diagrams, and what they write on their regions with. */
export function useDiagramColors() {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const isClassic = theme === 'classic';
  return {
    region: getClassicColor(theme, Colors.dark10_light),
    onRegion: Colors.white_light,
    largest: getColorForWhiteTheme(theme, 'Block', Colors.dark9_light),
    onLargest: getColorForWhiteTheme(theme, '', Colors.white_light),
    line: isClassic ? Colors.lDark : Colors.box_border,
    frame: { borderWidth: isClassic ? normalize(1.5) : 0, borderColor: Colors.white, borderRadius: normalize(10) },
  };
}

type DiagramProps = {
  /** Above the diagram; where the golfer chooses, only screen readers have it. */
  heading?: string;
  isChoice: boolean;
  children: ReactNode;
};

export function Diagram({ heading, isChoice, children }: DiagramProps) {
  const { text: color } = useTheme();
  if (isChoice) {
    return (
      <View role="radiogroup" aria-label={heading} style={styles.diagram}>
        {children}
      </View>
    );
  }
  return (
    <View style={[styles.diagram, { gap: normalize(8) }]}>
      {heading !== undefined && (
        <Text role="heading" style={[styles.heading, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}>
          {heading}
        </Text>
      )}
      {children}
    </View>
  );
}

type RegionProps = {
  phrase: Phrase;
  share: Share;
  isLargest: boolean;
  /** Makes it a choice: the share then doesn't show. */
  onPress?: () => void;
  /** Above its name. */
  picture?: ReactNode;
  /** Writes the share above the name instead of below it. */
  isShareFirst?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** What stands in a region of a diagram. */
export function Region({ phrase, share, isLargest, onPress, picture, isShareFirst = false, style }: RegionProps) {
  const translate = useTranslate();
  const { onRegion, onLargest } = useDiagramColors();
  const color = isLargest ? onLargest : onRegion;
  const figure = { color, fontSize: normalize(isLargest ? 20 : 15), lineHeight: normalize(24) };
  const percentage = !onPress && (
    <Text numberOfLines={1} style={[styles.share, figure]}>
      {getPercentageValue(share)}
    </Text>
  );
  const content = (
    <>
      {picture}
      {isShareFirst && percentage}
      <Text numberOfLines={2} style={[styles.name, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {translate(phrase)}
      </Text>
      {!isShareFirst && percentage}
    </>
  );
  if (!onPress)
    return (
      <View accessible style={[styles.region, style]}>
        {content}
      </View>
    );
  return (
    <Pressable
      role="radio"
      aria-label={translate(phrase)}
      aria-checked={isLargest}
      onPress={onPress}
      style={[styles.region, style]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  diagram: { width: '100%' },
  heading: { fontFamily: Fonts.RobotoBold, letterSpacing: 1, textAlign: 'center', textTransform: 'uppercase' },
  region: { alignItems: 'center', justifyContent: 'center' },
  share: { fontFamily: Fonts.RobotoBold },
  name: { fontFamily: Fonts.RobotoMedium, textAlign: 'center', textTransform: 'uppercase' },
});
