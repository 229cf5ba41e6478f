/*
 * Lays out the standings as four columns: position, player, score and holes played. Heads and rows
 * are separate components that line up only because they share the same gap, the same two widths
 * and a player column that takes the rest. The caller hands in score and holes as finished text;
 * nothing is calculated here except whether the score turns red. The spoken label is built
 * separately, for the caller to put on the element around the cells.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fullName } from '@/core/Utils';
import { memberPicture } from '@/screens/leaderboard/cards/LeaderboardCard';
import type { RankedMember } from '@/screens/leaderboard/standings/ranking';
import { Avatar, Colors, Fonts, normalize, Text, useTheme } from '@/ui';

type StandingHeadsProps = {
  /** Of the column of scores. */
  score?: string;
  /** Room for what stands behind the rows. */
  children?: ReactNode;
};

/** Above `StandingCells`. */
export function StandingHeads({ score = 'TOT', children }: StandingHeadsProps) {
  const { faint: color } = useTheme();
  const letters = [styles.head, { color, fontSize: normalize(10), lineHeight: normalize(14) }];
  // The heads are hidden from screen readers, so each row's label has to make sense without them.
  // That is why `standingLabel` says THRU itself.
  return (
    <View aria-hidden style={[styles.row, { gap: normalize(GAP) }]}>
      <Text style={[letters, place()]}>POS</Text>
      <Text style={[letters, styles.player]}>PLAYER</Text>
      <Text style={[letters, styles.centred, figure()]}>{score}</Text>
      <Text style={[letters, styles.centred, figure()]}>THRU</Text>
      {children}
    </View>
  );
}

type StandingCellsProps = {
  member: RankedMember;
  score: string;
  thru: string;
  /** Rings the holes played. */
  isUnderWay?: boolean;
  /** Of the letters, on a ground of its own. */
  color?: string;
};

/** A player's line in the standings. */
export function StandingCells({ member, score, thru, isUnderWay = false, color }: StandingCellsProps) {
  const { text } = useTheme();
  const ring = normalize(28);
  // Shared by all the texts of the row. Name and holes set a smaller size after it, which works
  // because later styles win.
  const letters = { color: color ?? text, fontSize: normalize(15) };
  // Red is for scores below zero: "-3" turns red, while a lone "-", which stands for no score,
  // fails the length test. It comes after `letters` in the style, so it also wins over a given
  // `color`.
  const red = score.startsWith('-') && score.length > 1 && { color: Colors.red };
  return (
    <View style={[styles.row, { gap: normalize(GAP), minHeight: normalize(44) }]}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.figure, letters, place()]}>
        {member.pos}
      </Text>
      <View style={[styles.row, styles.player, { gap: normalize(8) }]}>
        <Avatar name={fullName(member)} picture={memberPicture(member)} size={28} />
        <Text numberOfLines={1} style={[styles.name, letters, { fontSize: normalize(13) }]}>
          {fullName(member)}
        </Text>
      </View>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.figure, styles.centred, letters, red, figure()]}>
        {score}
      </Text>
      <View style={[styles.thru, figure()]}>
        <View
          style={[
            styles.ring,
            { width: ring, height: ring, borderRadius: ring / 2 },
            isUnderWay && { borderColor: Colors.red },
          ]}
        >
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.figure, letters, { fontSize: normalize(13) }]}>
            {thru}
          </Text>
        </View>
      </View>
    </View>
  );
}

/** What a screen reader says of a player's line. */
export const standingLabel = ({ member, score, thru }: Pick<StandingCellsProps, 'member' | 'score' | 'thru'>) =>
  [member.pos, fullName(member), score, `THRU ${thru}`].join(', ');

/** Between the columns, and how wide they are, drawn 320 wide. */
const GAP = 6;
/**
 * Functions, so that `normalize` runs at render. Unscaled, a row 300 wide gives 28 to the
 * position, twice 38 to the figures and 18 to three gaps, which leaves 178 for the player.
 */
const place = () => ({ width: normalize(28) });
const figure = () => ({ width: normalize(38) });

/**
 * The ring always has its border, transparent at first, so colouring it does not shift the number
 * inside.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  player: { flex: 1, minWidth: 0 },
  name: { flex: 1, minWidth: 0, fontFamily: Fonts.RobotoMedium },
  head: { fontFamily: Fonts.RobotoBold },
  figure: { fontFamily: Fonts.RobotoBold },
  centred: { textAlign: 'center' },
  thru: { alignItems: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: 'transparent' },
});
