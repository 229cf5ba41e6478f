/*
 * Shows nine result counts as captioned ovals, wrapped into rows of three. One table of field and
 * phrase pairs drives it: each pair picks a count from the stats and a caption from the
 * translations, and both go to a counter that adds the theme's colours.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { ResultCounts } from '@/store/master/records';
import { Figure } from '@/ui/golf/FigureTile';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

/**
 * The order here is the order on screen. The literal types let each field index the stats and each
 * phrase pass to translate.
 */
const counters = [
  ['total_ace', 'aces'],
  ['total_albatross', 'albatross'],
  ['total_eagle', 'eagles'],
  ['total_birdie', 'birdies'],
  ['total_par', 'pars'],
  ['total_bogey', 'bogies'],
  ['total_double_bogey', 'double'],
  ['total_triple_bogey', 'triple'],
  ['total_over', 'over'],
] as const;

/** How many holes ended in each result, in three rows of three; "-" until that is known. */
export function Scoreboard({ stats }: { stats: Partial<ResultCounts> | null | undefined }) {
  const translate = useTranslate();
  // Missing stats give "-" in every oval, but a field missing from known stats gives 0: {
  // total_par: 5 } shows 5 for pars and 0 elsewhere.
  return (
    <View style={[styles.board, { rowGap: normalize(12) }]}>
      {counters.map(([field, phrase]) => (
        <Counter key={field} count={stats ? (stats[field] ?? 0) : '-'} caption={translate(phrase)} />
      ))}
    </View>
  );
}

function Counter({ count, caption }: { count: number | '-'; caption: string }) {
  const { text: color, tile: backgroundColor } = useTheme();
  // Also halved for the corner radius, which makes the ends of the oval fully round.
  const height = normalize(38);
  const letters = { color, fontSize: normalize(10), lineHeight: normalize(14) };
  // Grouped as one accessible element, so that a screen reader reads the count together with its
  // caption.
  return (
    <View accessible style={[styles.counter, { gap: normalize(4), paddingHorizontal: normalize(4) }]}>
      <View style={[styles.oval, { height, borderRadius: height / 2, backgroundColor }]}>
        <Ground name="tile">
          <Figure figure={count} />
        </Ground>
      </View>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.caption, letters]}>
        {caption}
      </Text>
    </View>
  );
}

/**
 * Three counters take 99.99% of a row. A column gap on the board would push the third one down, so
 * the space between ovals comes from each counter's own padding.
 */
const styles = StyleSheet.create({
  board: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' },
  counter: { width: '33.33%', alignItems: 'center' },
  oval: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  caption: { fontFamily: Fonts.RobotoRegular, maxWidth: '100%' },
});
