import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import type { RoundPart } from '@/native/golfView/types';
import { RoundScorecard } from '@/screens/stats/round/RoundScorecard';
import type { GolfRound, RoundHole } from '@/store/master/records';
import { hasScores, scoreToPar } from '@/store/master/roundFacts';
import { firstPart, refusalOf, viewOf } from '@/store/master/scorecard';
import { Card, Fonts, normalize, PageText, PageTitle, Segments, ShotDiagrams, Text, TextStroke, useTheme } from '@/ui';

type PlayedHolesProps = {
  round: GolfRound;
  /** Each course in the lines of its name. */
  courses: string[][];
  /** Tells whether the hole has opened to be corrected; one that hasn't shows its shots instead. */
  onHole: (hole: RoundHole) => boolean;
  /** A leaderboard's round tells strokes alone, and can't be corrected here. */
  isOfLeaderboard?: boolean;
  /** The scorecard, to scroll to. */
  ref?: Ref<View>;
};

const AND = '&';

/** A round hole by hole, whole or a half of it. */
export function PlayedHoles({ round, courses, onHole, isOfLeaderboard = false, ref }: PlayedHolesProps) {
  const translate = useTranslate();
  const [course = [], secondCourse] = courses;
  // A round that has been loaded anew shows as it did at first.
  const [chosen, setChosen] = useState<{ round: GolfRound; part: RoundPart }>();
  const { part, holes, strokes, toPar, directions } = viewOf(
    round,
    chosen?.round === round ? chosen.part : firstPart(round),
  );

  function choose(next: RoundPart) {
    const refusal = refusalOf(next, round);
    if (refusal) showErrorAlert(refusal, true);
    else setChosen({ round, part: next });
  }

  return (
    <>
      <View style={styles.courses}>
        <Course lines={course} />
        {secondCourse && (
          <>
            <PageText>{AND}</PageText>
            <Course lines={secondCourse} />
          </>
        )}
      </View>
      <Segments
        label={translate('holesonly')}
        segments={[
          { value: 'FRONT 9', label: translate('front 9') },
          { value: 'BACK 9', label: translate('back 9') },
          { value: '', label: `18 ${translate('holesonly')}` },
        ]}
        shown={part}
        onShow={choose}
      />
      <Card>
        <View style={styles.scores}>
          <Score figure={scoreToPar(toPar, hasScores(holes))} caption={translate('par')} />
          <Score figure={`${strokes}`} caption={translate('score')} />
        </View>
      </Card>
      {!isOfLeaderboard && (
        <Card>
          <ShotDiagrams stats={directions} />
        </Card>
      )}
      <View ref={ref} style={styles.whole}>
        <RoundScorecard holes={holes} onHole={onHole} isOfLeaderboard={isOfLeaderboard} />
      </View>
    </>
  );
}

function Course({ lines: [first = '', second] }: { lines: string[] }) {
  return second ? <PageTitle first={first} second={second} /> : <PageTitle second={first} />;
}

function Score({ figure, caption }: { figure: string; caption: string }) {
  const { text: color, faint, accent, isLight } = useTheme();
  const letters = { color, fontSize: normalize(45), lineHeight: normalize(54) };
  return (
    <View accessible style={styles.score}>
      <TextStroke stroke={isLight ? 0 : 1} color={accent}>
        <Text numberOfLines={1} style={[styles.figure, letters]}>
          {figure}
        </Text>
      </TextStroke>
      <Text style={[styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {caption}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { width: '100%' },
  courses: { width: '100%', alignItems: 'center' },
  scores: { flexDirection: 'row' },
  score: { flex: 1, alignItems: 'center' },
  figure: { fontFamily: Fonts.RobotoBold, paddingHorizontal: 4 },
  caption: { fontFamily: Fonts.RobotoRegular },
});
