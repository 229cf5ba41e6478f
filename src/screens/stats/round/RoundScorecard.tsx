import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { Dash, Drive, GreenHit } from '@/screens/stats/round/holeMarks';
import { ShotPanel } from '@/screens/stats/round/ShotPanel';
import type { RoundHole } from '@/store/master/records';
import { isOn } from '@/store/master/roundFacts';
import { totalsOf } from '@/store/master/scorecard';
import { Card, Fonts, Ground, holeResult, normalize, ScoreMark, Text, useTheme } from '@/ui';

type Manner = {
  /** Tells whether the hole has opened to be corrected; one that hasn't shows its shots instead. */
  onHole: (hole: RoundHole) => boolean;
  /** Has strokes alone, and no holes to press. */
  isOfLeaderboard: boolean;
};

/** Holes row by row, with their sums. */
export function RoundScorecard({ holes, onHole, isOfLeaderboard }: Manner & { holes: readonly RoundHole[] }) {
  const [opened, setOpened] = useState<string>();
  const press = (hole: RoundHole) => {
    if (!onHole(hole)) setOpened(hole._id === opened ? undefined : hole._id);
  };
  return (
    <Card>
      <View>
        <Heads />
        {holes.map((hole) => (
          <View key={hole._id}>
            <HoleRow hole={hole} onPress={isOfLeaderboard ? undefined : () => press(hole)} />
            {hole._id === opened && <ShotPanel shots={hole.allShots ?? []} />}
          </View>
        ))}
      </View>
      <Ground name="tile">
        <Totals holes={holes} />
      </Ground>
    </Card>
  );
}

const heads: readonly Phrase[] = ['hole', 'S', 'FH', 'GIR', 'P'];

function Heads() {
  const translate = useTranslate();
  const { faint: color } = useTheme();
  const letters = { color, fontSize: normalize(10), lineHeight: normalize(14) };
  return (
    <View aria-hidden style={[styles.row, { paddingBottom: normalize(4) }]}>
      {heads.map((head, index) => (
        <View key={head} style={index === 0 ? styles.hole : styles.cell}>
          <Text style={[styles.head, letters]}>{translate(head)}</Text>
        </View>
      ))}
    </View>
  );
}

function HoleRow({ hole, onPress }: { hole: RoundHole; onPress?: () => void }) {
  const translate = useTranslate();
  const { line } = useTheme();
  const isPlayed = isOn(hole.isCompleted);
  const strokes = hole.strokes || (isPlayed ? 0 : '-');
  const putts = onPress && (hole.putts || isPlayed) ? (hole.putts ?? 0) : '-';
  const label = [
    `${translate('hole')} ${hole.hole}`,
    `${translate('par')} ${hole.par}`,
    `${translate('score')} ${strokes}`,
    `${translate('putts')} ${putts}`,
  ].join(', ');
  const content = (
    <>
      <View style={styles.hole}>
        <HoleNumber {...hole} />
      </View>
      <View style={styles.cell}>
        {strokes === '-' ? <Dash /> : <ScoreMark score={strokes} result={holeResult(hole)} par={hole.par} />}
      </View>
      <View style={styles.cell}>
        <Drive hole={hole} />
      </View>
      <View style={styles.cell}>
        <GreenHit hole={hole} />
      </View>
      <View style={styles.cell}>{putts === '-' ? <Dash /> : <Figure figure={putts} />}</View>
    </>
  );
  const look = [styles.row, { borderTopWidth: 1, borderColor: line, minHeight: normalize(50) }];
  if (!onPress) {
    return (
      <View accessible aria-label={label} style={look}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

function HoleNumber({ hole, par }: RoundHole) {
  const { tile: backgroundColor } = useTheme();
  const side = normalize(32);
  return (
    <>
      <View style={[styles.number, { width: side, height: side, borderRadius: normalize(10), backgroundColor }]}>
        <Ground name="tile">
          <Figure figure={hole} />
        </Ground>
      </View>
      <Par par={par} />
    </>
  );
}

function Par({ par, caption = 'par' }: { par: number; caption?: 'par' | 'out' }) {
  const translate = useTranslate();
  const { text: color, faint } = useTheme();
  return (
    <View>
      <Text style={[styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(13) }]}>
        {translate(caption)}
      </Text>
      <Text style={[styles.figure, { color, fontSize: normalize(12), lineHeight: normalize(15) }]}>{par}</Text>
    </View>
  );
}

function Figure({ figure }: { figure: number }) {
  const { text: color } = useTheme();
  return <Text style={[styles.figure, { color, fontSize: normalize(15), lineHeight: normalize(18) }]}>{figure}</Text>;
}

function Totals({ holes }: { holes: readonly RoundHole[] }) {
  const translate = useTranslate();
  const { ground: backgroundColor } = useTheme();
  const { par, strokes, putts, fairways, outOfFairways, greens, outOfGreens } = totalsOf(holes);
  const label = [
    `${translate('par')} ${par}`,
    `${translate('score')} ${strokes}`,
    `${translate('fairway')} ${fairways}/${outOfFairways}`,
    `${translate('green')} ${greens}/${outOfGreens}`,
    `${translate('putts')} ${putts}`,
  ].join(', ');
  return (
    <View
      accessible
      aria-label={label}
      style={[styles.row, { backgroundColor, borderRadius: normalize(10), minHeight: normalize(50) }]}
    >
      <View style={[styles.hole, styles.total]}>
        <Par par={par} caption="out" />
      </View>
      <View style={styles.cell}>
        <Figure figure={strokes} />
      </View>
      <View style={styles.cell}>
        <Fraction part={fairways} whole={outOfFairways} />
      </View>
      <View style={styles.cell}>
        <Fraction part={greens} whole={outOfGreens} />
      </View>
      <View style={styles.cell}>
        <Figure figure={putts} />
      </View>
    </View>
  );
}

function Fraction({ part, whole }: { part: number; whole: number }) {
  const { text: borderColor } = useTheme();
  return (
    <View>
      <View style={[styles.numerator, { borderColor, minWidth: normalize(22) }]}>
        <Figure figure={part} />
      </View>
      <View style={styles.denominator}>
        <Figure figure={whole} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  hole: { flex: 1.5, flexDirection: 'row', alignItems: 'center', gap: 8 },
  total: { justifyContent: 'center' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  head: { fontFamily: Fonts.RobotoBold },
  number: { alignItems: 'center', justifyContent: 'center' },
  caption: { fontFamily: Fonts.RobotoRegular },
  figure: { fontFamily: Fonts.RobotoBold },
  numerator: { alignItems: 'center', borderBottomWidth: 1 },
  denominator: { alignItems: 'center' },
  pressed: { opacity: 0.6 },
});
