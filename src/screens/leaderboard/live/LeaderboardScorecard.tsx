/*
 * Draws a round as tables of nine, stacked in a box that unfolds and folds up. The height of the
 * box is computed from the number of rows and not measured, so the rows have to keep to the fixed
 * height ROW. Nine chooses the rows, Row frames the holes with a title and two sums, and Cell
 * shares out the width.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { ScorecardHole, ScorecardNine } from '@/screens/leaderboard/standings/scorecardNines';
import { showsPoints } from '@/screens/leaderboard/standings/scoringFormats';
import { Colors, Fonts, normalize, ScoreMark, Text } from '@/ui';

/** Of a row, drawn 320 wide. */
const ROW = 100 / 3;

type LeaderboardScorecardProps = {
  nines: readonly ScorecardNine[];
  /** The round's number. */
  round: number | undefined;
  format: string;
  /** It unfolds, and folds up when it is closed. */
  isOpen: boolean;
};

/** A player's holes in one round, dark on white in every theme. */
export function LeaderboardScorecard({ nines, round = 1, format, isOpen }: LeaderboardScorecardProps) {
  const hasPoints = showsPoints(format);
  // Holes, par and score make three rows for each nine, and points a fourth. Two nines with points
  // are 8 rows, about 267 high before normalize; an empty scorecard keeps one row for its message.
  const rows = nines.length * (hasPoints ? 4 : 3);
  return (
    <Unfolding height={isOpen ? normalize(ROW * Math.max(1, rows)) : 0}>
      {nines.length === 0 && <Text style={[styles.none, letters(12)]}>No Round Information Found</Text>}
      {nines.map((nine, index) => (
        <Nine key={nine.name} nine={nine} round={round} hasPoints={hasPoints} hasLine={index > 0} />
      ))}
    </Unfolding>
  );
}

/** Its content is there until it has folded up. */
function Unfolding({ height, children }: { height: number; children: ReactNode }) {
  // Starts at 0, so that a scorecard just mounted unfolds from nothing. The initialiser runs once,
  // which keeps the same animated value over later renders.
  const [shown] = useState(() => new Animated.Value(0));
  const [isFolded, setIsFolded] = useState(false);
  // Content comes back before it unfolds and goes only after a fold has run to its end. Opening
  // again midway stops the fold, whose callback then gets finished as false, so the content stays.
  useEffect(() => {
    if (height > 0) setIsFolded(false);
    // Height is a layout property, which the native driver can't animate.
    const animation = Animated.timing(shown, { toValue: height, duration: 300, useNativeDriver: false });
    animation.start(({ finished }) => setIsFolded(finished && height === 0));
    return () => animation.stop();
  }, [shown, height]);
  if (isFolded) return null;
  return <Animated.View style={[styles.folded, { height: shown }]}>{children}</Animated.View>;
}

type NineProps = { nine: ScorecardNine; round: number; hasPoints: boolean; hasLine: boolean };

function Nine({ nine: { name, holes, sums, total }, round, hasPoints, hasLine }: NineProps) {
  // Accessible as a whole, so a screen reader gets one label for the nine instead of stopping at
  // each cell.
  return (
    <View accessible aria-label={holes.map(holeLabel).join('; ')} style={hasLine && styles.parted}>
      <Row title="HOLE" sum={name} total={total && 'TOT'}>
        {holes.map(({ hole }) => (
          <Cell key={hole}>{hole}</Cell>
        ))}
      </Row>
      <Row title="PAR" sum={sums.par} total={total?.par}>
        {holes.map(({ hole, par }) => (
          <Cell key={hole}>{par}</Cell>
        ))}
      </Row>
      <Row title={`R${round}`} sum={sums.score} total={total?.score}>
        {holes.map(({ hole, par, score, result, isWithoutStrokes }) => (
          <View key={hole} style={styles.cell}>
            <ScoreMark
              score={score}
              result={result}
              par={par}
              size={22}
              color={isWithoutStrokes ? Colors.red : Colors.cDark}
            />
          </View>
        ))}
      </Row>
      {hasPoints && (
        <Row title="PTS" sum={sums.points} total={total?.points}>
          {holes.map(({ hole, points }) => (
            <Cell key={hole}>{points}</Cell>
          ))}
        </Row>
      )}
    </View>
  );
}

/**
 * For example "HOLE 18, PAR 4, -" while the hole has no score.
 */
const holeLabel = ({ hole, par, score }: ScorecardHole) => `HOLE ${hole}, PAR ${par}, ${score}`;

type RowProps = { title: string; sum: string | number; total?: string | number; children: ReactNode };

/**
 * A nine without a total still gets the last cell, left empty, so that its columns line up with
 * those of the other nine.
 */
function Row({ title, sum, total = '', children }: RowProps) {
  return (
    <View style={[styles.row, { height: normalize(ROW) }]}>
      <Cell width={1.5}>{title}</Cell>
      {children}
      <Cell width={1.3}>{sum}</Cell>
      <Cell width={1.3}>{total}</Cell>
    </View>
  );
}

/**
 * Widths are shares of the row: nine holes of 1, a title of 1.5 and two sums of 1.3 make 13.1, so
 * a hole gets about 24 of 320, just over the score mark's 22. A width above 1 also makes the text
 * bold.
 */
function Cell({ width = 1, children }: { width?: number; children: string | number }) {
  return (
    <View style={[styles.cell, { flex: width }]}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[width > 1 ? styles.bold : styles.plain, letters(10)]}>
        {children}
      </Text>
    </View>
  );
}

const letters = (size: number) => ({ color: Colors.cDark, fontSize: normalize(size) });

/**
 * The hidden overflow in `folded` cuts off the rows while the box is lower than they are; without
 * it they would spill over the players below.
 */
const styles = StyleSheet.create({
  folded: { backgroundColor: Colors.white, overflow: 'hidden' },
  parted: { borderTopWidth: 1, borderColor: Colors.cDark },
  row: { flexDirection: 'row', alignItems: 'center' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  bold: { fontFamily: Fonts.RobotoBold },
  plain: { fontFamily: Fonts.RobotoRegular },
  none: { fontFamily: Fonts.RobotoRegular, textAlign: 'center', paddingVertical: 8 },
});
