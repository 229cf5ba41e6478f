/*
 * Lays out the head of the live standings from the tournament alone and keeps no state. The chosen
 * round and format come in as props, and a new choice goes back up through onRound and onFormat.
 * Rounds are told apart by their position in course_info, though the golfer reads their
 * round_sequence. Missing formats, courses or members count as empty lists.
 */
import { StyleSheet, View } from 'react-native';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import { HostRow, LiveBadge } from '@/screens/leaderboard/cards/HostRow';
import { LeaderboardTitle } from '@/screens/leaderboard/cards/LeaderboardTitle';
import type { ChosenRound } from '@/screens/leaderboard/standings/playerRounds';
import { cardOf } from '@/screens/round/courses/nearbyLeaderboard';
import type { Tournament } from '@/store/leaderboard/records';
import { Card, Chips, Fonts, normalize, Segments, SelectField, Text, useTheme } from '@/ui';

type LiveHeadProps = {
  tournament: Tournament;
  chosen: ChosenRound;
  /**
   * Gets the position in course_info, from 0, and not the round's number: with rounds 1 and 2 in
   * order, "Round 2" passes 1.
   */
  onRound: (index: number) => void;
  /**
   * A slug from scoring_options, the same kind of value that onFormat hands back.
   */
  format: string;
  onFormat: (format: string) => void;
};

/** What stands above the players: the leaderboard, its scoring formats, its host and its rounds. */
export function LiveHead({ tournament, chosen, onRound, format, onFormat }: LiveHeadProps) {
  // No golfer is given here, unlike in the lists. Before taking more fields from this card, check
  // that they don't depend on who is looking.
  const { title, creator, creatorImage, isLive } = cardOf(tournament, undefined);
  const scoringOptions = tournament.scoring_options ?? [];
  const courses = tournament.course_info ?? [];
  // Of 40 members with 3 inactive, the chips get 37. The screen's test expects this number to
  // equal that of the player rows.
  const players = (tournament.members ?? []).filter(({ active }) => active).length;
  return (
    <View style={[styles.head, { gap: normalize(12), paddingBottom: normalize(12) }]}>
      <LeaderboardTitle name={title} note={coursesText(tournament)} />
      <Chips labels={chipsOf(tournament, players).map(({ label }) => label)} />
      <Segments
        label="SCORING"
        segments={scoringOptions.map(({ slug, label }) => ({ value: slug as string, label }))}
        shown={format}
        onShow={onFormat}
        scrolling
        isBlue
      />
      <Card>
        <HostRow name={creator} picture={creatorImage} most={Number.POSITIVE_INFINITY}>
          {isLive && <LiveBadge />}
        </HostRow>
        {courses.length > 0 && (
          <View style={[styles.row, { gap: normalize(12) }]}>
            <Place {...chosen} />
            <View style={{ width: normalize(120) }}>
              <SelectField
                label="Round"
                choices={courses.map(({ round_sequence }, index) => ({
                  value: index,
                  label: `Round ${round_sequence}`,
                }))}
                chosen={chosen.index}
                onChoose={onRound}
              />
            </View>
          </View>
        )}
      </Card>
    </View>
  );
}

/** "Alder Hollow  and 2  more courses" */
function coursesText({ course_info }: Tournament): string {
  // A single course gives just its name. An empty or missing list leaves `first` undefined and
  // gives an empty string.
  const [first, ...others] = course_info ?? [];
  const name = first?.courseName ?? '';
  return others.length > 0 ? `${name}  and ${others.length}  more courses` : name;
}

/** Where the chosen round is played. */
function Place({ round }: ChosenRound) {
  // The round is undefined when no course stands at the chosen index, and the texts are then
  // blank. Empty parts are dropped before joining, so a city without a state has no comma after
  // it.
  const { text: color, faint } = useTheme();
  return (
    <View accessible style={styles.place}>
      <Text numberOfLines={2} style={[styles.course, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}>
        {round?.courseName}
      </Text>
      <Text
        numberOfLines={1}
        style={[styles.city, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}
      >
        {[round?.courseCity, round?.courseState].filter(Boolean).join(', ')}
      </Text>
    </View>
  );
}

/**
 * The place takes the width that the fixed round field leaves over, and its texts are cut to two
 * lines and one.
 */
const styles = StyleSheet.create({
  head: { width: '100%', alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  place: { flex: 1, minWidth: 0 },
  course: { fontFamily: Fonts.RobotoMedium },
  city: { fontFamily: Fonts.RobotoRegular },
});
