import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { GolfRound } from '@/store/master/records';
import { roundDate, roundPlace, roundScore, roundTime } from '@/store/master/roundFacts';
import { Card, FigureTile, Fonts, Icons, normalize, Text, TileRow, useTheme } from '@/ui';

/** Where and when a round was played, from which tee, its score and how long it took. */
export function RoundCard({ round }: { round: GolfRound }) {
  return (
    <Card>
      <Facts round={round} />
    </Card>
  );
}

function Facts({ round }: { round: GolfRound }) {
  const translate = useTranslate();
  const { text: color, faint, line: borderColor } = useTheme();
  const letters = { color, fontSize: normalize(13), lineHeight: normalize(17) };
  return (
    <>
      <View style={{ gap: normalize(4) }}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.tee, letters]}>
          {`${translate('tee box')} : ${round.teeBox || translate('no tee box')}`}
        </Text>
        <Text style={[styles.scored, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
          Corvane Scored Round
        </Text>
      </View>
      <View style={[styles.facts, { borderColor, gap: normalize(8), paddingVertical: normalize(10) }]}>
        <Fact picture={Icons.location} text={roundPlace(round)} />
        <Fact picture={Icons.date} text={roundDate(round)} />
      </View>
      <TileRow>
        <FigureTile figure={roundScore(round)} caption={translate('score')} />
        <FigureTile figure={roundTime(round)} caption={`R. ${translate('time')}`.toUpperCase()} />
      </TileRow>
    </>
  );
}

function Fact({ picture, text }: { picture: ImageSourcePropType; text: string }) {
  const { text: color } = useTheme();
  const side = normalize(14);
  if (!text) return null;
  return (
    <View style={[styles.fact, { gap: normalize(6) }]}>
      <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      <Text numberOfLines={2} style={[styles.place, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tee: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  scored: { fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
  facts: { flexDirection: 'row', borderTopWidth: 1, borderBottomWidth: 1 },
  fact: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  place: { fontFamily: Fonts.RobotoMedium, flexShrink: 1 },
});
