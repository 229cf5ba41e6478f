/*
 * Draws the leaderboard as a list of tabs, one row for each player with place, avatar, score to
 * par and total strokes. It ranks nothing itself: the order of the standings it is given makes the
 * places. Which card shows is the parent's state, so a press only reports the round through
 * onShow, and the highlight follows when the parent passes a new one.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { ordinalSuffix } from '@/screens/stats/group/groupStandings';
import type { GroupGame } from '@/store/friends/records';
import { hasScores, isOn, scoreToPar } from '@/store/master/roundFacts';
import { Card, Colors, Fonts, Ground, NamedAvatar, normalize, Text, useTheme } from '@/ui';

/**
 * The shown round must be one of the objects in the standings, because rows are matched by
 * identity; an equal copy would leave no row selected.
 */
type StandingsCardProps = {
  standings: readonly GroupGame[];
  shown: GroupGame;
  onShow: (round: GroupGame) => void;
};

/** Who leads in a group's round; a press shows a player's scorecard. */
export function StandingsCard({ standings, shown, onShow }: StandingsCardProps) {
  const translate = useTranslate();
  // Places simply count the rows, so players with equal scores don't share one: two with 1 over
  // par behind a leader stand 2nd and 3rd.
  return (
    <Card title={translate('leaderboard')}>
      <View role="tablist" aria-label={translate('leaderboard')} style={{ gap: normalize(4) }}>
        {standings.map((round, index) => (
          <Standing
            key={round._id}
            place={index + 1}
            round={round}
            isShown={round === shown}
            onPress={() => onShow(round)}
          />
        ))}
      </View>
    </Card>
  );
}

/**
 * The place starts at 1, as the suffix is worked out from it.
 */
type StandingProps = { place: number; round: GroupGame; isShown: boolean; onPress: () => void };

function Standing({ place, round, isShown, onPress }: StandingProps) {
  const { tile } = useTheme();
  const { user_profile, AverageScore } = round;
  // Null for a player without a stroke.
  const totalStrokes = round.totalStrokes ?? 0;
  const name = user_profile?.first_name ?? '';
  // AverageScore is a difference, strokes less par, and would be 0 for a player without any
  // strokes. The second argument tells that case from a true level score, and the figure becomes
  // '-'.
  const toPar = scoreToPar(AverageScore, hasScores(round.roundData ?? []));
  const suffix = ordinalSuffix(place);
  // Built once, since the selected row wraps the same content in a tile ground while the others
  // show it bare.
  const content = (
    <>
      <Place place={place} suffix={suffix} />
      <View style={styles.player}>
        <NamedAvatar name={name} picture={user_profile?.profile_image} size={40} width={90} />
      </View>
      <ScoreBox figure={toPar} isFinal={isOn(round.isRoundComplete)} />
      <ScoreBox figure={`${totalStrokes}`} isFinal={isOn(round.isRoundComplete)} />
    </>
  );
  // The label reads the whole row as one phrase, such as '1st, Ada' followed by the score to par
  // and the strokes, so a player without strokes ends in ', -, 0'.
  return (
    <Pressable
      role="tab"
      aria-selected={isShown}
      aria-label={`${place}${suffix}, ${name}, ${toPar}, ${totalStrokes}`}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { gap: normalize(8), padding: normalize(8), borderRadius: normalize(10) },
        isShown && { backgroundColor: tile },
        pressed && styles.pressed,
      ]}
    >
      {isShown ? <Ground name="tile">{content}</Ground> : content}
    </Pressable>
  );
}

function Place({ place, suffix }: { place: number; suffix: string }) {
  const { text: color } = useTheme();
  return (
    <View style={[styles.place, { width: normalize(48) }]}>
      <Text style={[styles.figure, { color, fontSize: normalize(28), lineHeight: normalize(34) }]}>{place}</Text>
      <Text style={[styles.figure, { color, fontSize: normalize(12), lineHeight: normalize(20) }]}>{suffix}</Text>
    </View>
  );
}

/** Red as long as the score isn't final. */
function ScoreBox({ figure, isFinal }: { figure: string; isFinal: boolean }) {
  const { text, frame } = useTheme();
  // The text colour has to change along with this: white on the red ground, the theme's own colour
  // once the score is final.
  const look = isFinal ? { borderColor: frame } : { borderColor: Colors.red, backgroundColor: Colors.red };
  return (
    <View style={[styles.box, look, { width: normalize(48), height: normalize(36), borderRadius: normalize(10) }]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.figure, { color: isFinal ? text : Colors.white, fontSize: normalize(15) }]}
      >
        {figure}
      </Text>
    </View>
  );
}

/**
 * The player's column takes the width that the fixed place and score boxes leave, which keeps the
 * figures of all rows in line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  place: { flexDirection: 'row', alignItems: 'flex-start' },
  player: { flex: 1, alignItems: 'center' },
  box: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, paddingHorizontal: 4 },
  figure: { fontFamily: Fonts.RobotoBold },
  pressed: { opacity: 0.6 },
});
