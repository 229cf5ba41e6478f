import { Image, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { getMeterToYard, getPercentageValue, readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { selectSessionToken } from '@/store/auth/selectors';
import { useAppSelector } from '@/store/hooks';
import type { RoundAnalytics } from '@/store/master/records';
import { Card, Fonts, Ground, Icons, MainButton, normalize, PageText, Text, useTheme } from '@/ui';

type AnalyticsSettings = { analytics_sub_link?: string; analytics_sub_text?: string };

/** How the golfer plays in five figures, with the way to all the others. */
export function AdvAnalytics() {
  const translate = useTranslate();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const analytics = useAppSelector((state) => state.MasterReducer.analyticsRes?.data);
  const token = useAppSelector(selectSessionToken);
  if (profile?.advance_analytics_toggle !== true) return null;

  const { analytics_sub_link: address, analytics_sub_text: text } = (profile.settings ?? {}) as AnalyticsSettings;
  function open() {
    if (address && token && profile?._id) links.open(analyticsAddress(address, token)).catch(() => {});
  }
  return (
    <Card>
      <Title />
      <Figures analytics={analytics} inYards={readsYards(profile)} />
      {Boolean(text) && <PageText>{text}</PageText>}
      <MainButton name={translate('view advanced analytics')} onPress={open} />
    </Card>
  );
}

/**
 * The web analytics know the golfer by the session token, which nobody on its way may read: it leaves this machine only
 * encrypted.
 */
export function analyticsAddress(start: string, token: string): string {
  const address = start.replace(/^http:\/\/(?!localhost(:\d+)?\/)/i, 'https://');
  return address + token.replaceAll('/', AppConfig.ANALYTICS_SLASH);
}

function Title() {
  const translate = useTranslate();
  const { text: color, isLight } = useTheme();
  const letters = { color, fontSize: normalize(24), lineHeight: normalize(28) };
  const side = normalize(30);
  return (
    <View
      accessible
      role="heading"
      aria-label={`${translate('post')} ${translate('game')}`}
      style={[styles.title, { gap: normalize(8) }]}
    >
      <Text style={[styles.word, letters]}>{translate('post')}</Text>
      <Image
        source={isLight ? Icons.logo_black : Icons.cross}
        resizeMode="contain"
        style={{ width: side, height: side }}
      />
      <Text style={[styles.word, letters]}>{translate('game')}</Text>
    </View>
  );
}

/** With one decimal at most. */
const average = (figure: number | undefined) => String(Math.round((figure || 0) * 10) / 10);

type FiguresProps = { analytics: Partial<RoundAnalytics> | null | undefined; inYards: boolean };

function Figures({ analytics, inYards }: FiguresProps) {
  const translate = useTranslate();
  const { tile: backgroundColor } = useTheme();
  const drive = analytics?.driving_distance || 0;
  const figures = [
    { caption: translate('driving'), figure: inYards ? `${getMeterToYard(Math.round(drive))}` : average(drive) },
    { caption: translate('fairway'), figure: getPercentageValue(analytics?.fairway_hit, '0%') },
    { caption: translate('green'), figure: getPercentageValue(analytics?.greens_in_regulation, '0%') },
    { caption: translate('putts'), figure: average(analytics?.putts_per_round) },
    { caption: translate('score'), figure: average(analytics?.avg_score) },
  ];
  return (
    <View style={[styles.bar, { backgroundColor, borderRadius: normalize(10), paddingVertical: normalize(10) }]}>
      <Ground name="tile">
        {figures.map((each, index) => (
          <Figure key={each.caption} {...each} figure={analytics ? each.figure : '-'} hasLine={index > 0} />
        ))}
      </Ground>
    </View>
  );
}

function Figure({ caption, figure, hasLine }: { caption: string; figure: string; hasLine: boolean }) {
  const { text: color, faint, line: borderColor } = useTheme();
  return (
    <View accessible style={[styles.figure, { gap: normalize(4) }, hasLine && { borderLeftWidth: 1, borderColor }]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}
      >
        {caption}
      </Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.number, { color, fontSize: normalize(15), lineHeight: normalize(18) }]}
      >
        {figure}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  word: { fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase', paddingRight: 4 },
  bar: { flexDirection: 'row' },
  figure: { flex: 1, minWidth: 0, alignItems: 'center', paddingHorizontal: 4 },
  caption: { fontFamily: Fonts.RobotoRegular, textTransform: 'uppercase' },
  number: { fontFamily: Fonts.RobotoBold },
});
