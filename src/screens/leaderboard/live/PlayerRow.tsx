/*
 * Draws the column heads and the players' rows, each row with its scorecard beneath when wanted. A
 * row looks up the member's round for the chosen one and takes both the progress and the holes
 * from it. An open row turns white with dark letters to match its scorecard. For the host, heads
 * and rows end in a strip of the same width, with or without a button in it, so the columns stay
 * in line.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { fullName } from '@/core/Utils';
import { StandingCells, StandingHeads, standingLabel } from '@/screens/leaderboard/cards/StandingCells';
import { LeaderboardScorecard } from '@/screens/leaderboard/live/LeaderboardScorecard';
import { type ChosenRound, playedRound, progressOf } from '@/screens/leaderboard/standings/playerRounds';
import type { RankedMember } from '@/screens/leaderboard/standings/ranking';
import { scorecardOf } from '@/screens/leaderboard/standings/scorecardNines';
import { scoreHeading, standingText } from '@/screens/leaderboard/standings/scoringFormats';
import { Colors, Ground, Icons, normalize, useTheme } from '@/ui';

/** Of the host's button behind a row, drawn 320 wide. */
const EDIT = 30;
/**
 * Shared by heads and rows, whose columns would drift apart if their side padding differed.
 */
const room = () => ({ paddingHorizontal: normalize(8) });

/** Above the players, and there to stay when they are moved. */
export function PlayerHeads({ format, isHost }: { format: string; isHost: boolean }) {
  const { card, ground } = useTheme();
  const radius = normalize(20);
  const corners = { borderTopLeftRadius: radius, borderTopRightRadius: radius };
  return (
    // Players that are moved beneath don't show at the corners.
    <View style={{ backgroundColor: ground }}>
      <View style={[room(), corners, { backgroundColor: card, paddingVertical: normalize(8) }]}>
        <Ground name="card">
          <StandingHeads score={scoreHeading(format)}>
            {isHost && <View style={{ width: normalize(EDIT) }} />}
          </StandingHeads>
        </Ground>
      </View>
    </View>
  );
}

type PlayerRowProps = {
  member: RankedMember;
  chosen: ChosenRound;
  format: string;
  /**
   * 'closing' keeps the scorecard mounted but not open, so that it can fold up. 'closed' leaves it
   * out, so going there straight from 'open' removes it without folding.
   */
  scorecard: 'open' | 'closing' | 'closed';
  onPress: () => void;
  /** For the host. */
  onEdit?: () => void;
  isLast: boolean;
};

/** A player with the place, the score and, when it is open, the scorecard of the chosen round. */
export function PlayerRow(props: PlayerRowProps) {
  // Row is a component of its own so that its useTheme runs inside Ground; called here, the hook
  // would read the theme from outside.
  return (
    <Ground name="card">
      <Row {...props} />
    </Ground>
  );
}

function Row({ member, chosen, format, scorecard, onPress, onEdit, isLast }: PlayerRowProps) {
  const { ground, line, text } = useTheme();
  // False while closing, so the row takes back its usual colours as soon as the fold begins.
  const isOpen = scorecard === 'open';
  const played = playedRound(member, chosen);
  const { thru, isUnderWay } = progressOf(played);
  // Dark only on the white of an open row. Otherwise it is undefined, and the pencil takes the
  // theme's text colour.
  const color = isOpen ? Colors.cDark : undefined;
  // One object feeds both the visible cells and the spoken label, which keeps the two in
  // agreement. The score is worked out from the member and the format, without the chosen round.
  const cells = { member, score: standingText(member, format), thru, isUnderWay, color };
  // The last row closes the card at the bottom, as the heads do at the top.
  const radius = isLast ? normalize(20) : 0;
  // The pencil stands beside the pressable cells and not within them, so pressing it doesn't also
  // open the scorecard. A player without a joined_status gets an empty strip instead.
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: isOpen ? Colors.white : ground, borderColor: line },
        { borderBottomLeftRadius: radius, borderBottomRightRadius: radius },
      ]}
    >
      <View style={[styles.line, room(), { gap: normalize(6) }]}>
        <Pressable
          role="button"
          aria-expanded={isOpen}
          aria-label={standingLabel(cells)}
          onPress={onPress}
          style={({ pressed }) => [styles.cells, pressed && styles.pressed]}
        >
          <StandingCells {...cells} />
        </Pressable>
        {onEdit &&
          (member.joined_status ? (
            <EditButton name={fullName(member)} color={color ?? text} onPress={onEdit} />
          ) : (
            <View style={{ width: normalize(EDIT) }} />
          ))}
      </View>
      {scorecard !== 'closed' && (
        <LeaderboardScorecard
          nines={scorecardOf(played, chosen.round, format)}
          round={chosen.round?.round_sequence}
          format={format}
          isOpen={isOpen}
        />
      )}
    </View>
  );
}

function EditButton({ name, color, onPress }: { name: string; color: string; onPress: () => void }) {
  // The pencil is 18 wide in a strip of 30, and the hit slop reaches 6 further on each side, 42 in
  // all.
  const side = normalize(18);
  return (
    <Pressable
      role="button"
      aria-label={`Edit ${name}`}
      onPress={onPress}
      hitSlop={normalize(6)}
      style={({ pressed }) => [styles.edit, { width: normalize(EDIT) }, pressed && styles.pressed]}
    >
      <Image source={Icons.pencil} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
    </Pressable>
  );
}

/**
 * The row hides its overflow so that an open scorecard on the last row doesn't cover the rounded
 * corners.
 */
const styles = StyleSheet.create({
  row: { width: '100%', borderTopWidth: 1, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'stretch' },
  cells: { flex: 1, minWidth: 0 },
  edit: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
