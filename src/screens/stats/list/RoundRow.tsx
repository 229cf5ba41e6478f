import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import type { Navigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import type { GolfRound } from '@/store/master/records';
import { isOff, isOn, roundDate, roundPlace, roundTitle } from '@/store/master/roundFacts';
import { Colors, Fonts, Ground, Icons, normalize, Text, useTheme } from '@/ui';

/** Drawn 320 wide, with the room below a row. */
const HEIGHT = 84;
const ROOM = 8;

/** For a list of rounds, as its `rowHeight`. */
export const roundRowHeight = () => normalize(HEIGHT) + normalize(ROOM);

/** Opens what a round of a list leads to. */
export function openRound(navigation: Pick<Navigation, 'navigate'>, { _id: rounndId, team_id: teamId }: GolfRound) {
  if (teamId) navigation.navigate('GameStats', { teamId });
  else navigation.navigate('SummaryStats', { rounndId });
}

type RoundRowProps = { round: GolfRound; onPress: () => void; onDelete: () => void };

/** A round in a list. One of a leaderboard can't be deleted. */
export function RoundRow({ round, onPress, onDelete }: RoundRowProps) {
  const translate = useTranslate();
  const { tile: backgroundColor } = useTheme();
  const title = roundTitle(round);
  return (
    <View style={{ height: roundRowHeight() }}>
      <Pressable
        role="button"
        aria-label={`${title}, ${roundDate(round)}, ${round.totalScore || 0}`}
        onPress={onPress}
        style={[
          styles.row,
          { height: normalize(HEIGHT), backgroundColor, borderRadius: normalize(10), paddingHorizontal: normalize(12) },
        ]}
      >
        {isOff(round.isRoundComplete) && <View style={[styles.unfinished, { width: normalize(4) }]} />}
        <Ground name="tile">
          <RoundFacts round={round} title={title} />
        </Ground>
      </Pressable>
      {!isOn(round.is_tournament) && (
        <DeleteButton name={`${translate('delete round')}, ${title}, ${roundDate(round)}`} onPress={onDelete} />
      )}
    </View>
  );
}

function RoundFacts({ round, title }: { round: GolfRound; title: string }) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const kind = kindOf(round);
  return (
    <>
      <View style={[styles.line, { gap: normalize(8) }]}>
        <Text numberOfLines={1} style={[styles.title, { color, fontSize: normalize(13), lineHeight: normalize(18) }]}>
          {title}
        </Text>
        <Text style={[styles.score, { color, fontSize: normalize(15), lineHeight: normalize(18) }]}>
          {round.totalScore || 0}
        </Text>
      </View>
      <View style={[styles.line, { gap: normalize(8) }]}>
        <View style={styles.place}>
          <Fact picture={Icons.location} text={roundPlace(round)} />
        </View>
        <Fact picture={Icons.date} text={roundDate(round)} />
      </View>
      <View style={[styles.line, { gap: normalize(6) }]}>
        <Picture picture={Icons.mobile} />
        {Boolean(round.round_category) && <Chip text={round.round_category} />}
        {kind && <Chip text={translate(kind)} />}
      </View>
    </>
  );
}

function kindOf({ isCombine, team_id, is_tournament }: GolfRound) {
  if (isOn(isCombine)) return 'combine';
  if (team_id) return 'group';
  return isOn(is_tournament) ? 'tournament' : undefined;
}

function Fact({ picture, text }: { picture: ImageSourcePropType; text: string }) {
  const { faint: color } = useTheme();
  if (!text) return null;
  return (
    <View style={[styles.fact, { gap: normalize(4) }]}>
      <Picture picture={picture} />
      <Text numberOfLines={1} style={[styles.text, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {text}
      </Text>
    </View>
  );
}

function Picture({ picture }: { picture: ImageSourcePropType }) {
  const { text } = useTheme();
  const side = normalize(12);
  return <Image source={picture} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />;
}

function Chip({ text }: { text: string }) {
  const { text: color, frame: borderColor } = useTheme();
  return (
    <View style={[styles.chip, { borderColor, paddingHorizontal: normalize(8) }]}>
      <Text numberOfLines={1} style={[styles.text, { color, fontSize: normalize(10), lineHeight: normalize(16) }]}>
        {text}
      </Text>
    </View>
  );
}

function DeleteButton({ name, onPress }: { name: string; onPress: () => void }) {
  const side = normalize(26);
  const place = { right: normalize(10), bottom: normalize(ROOM) + normalize(8) };
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      hitSlop={(44 - side) / 2}
      style={({ pressed }) => [
        styles.delete,
        place,
        { width: side, height: side, borderRadius: side / 2 },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={Icons.deleteRound}
        resizeMode="contain"
        tintColor={Colors.white}
        style={{ width: side * 0.55, height: side * 0.55 }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', justifyContent: 'space-evenly' },
  unfinished: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: Colors.red },
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase' },
  score: { fontFamily: Fonts.RobotoBold },
  place: { flex: 1 },
  fact: { flexDirection: 'row', alignItems: 'center' },
  text: { flexShrink: 1, fontFamily: Fonts.RobotoRegular, textTransform: 'uppercase' },
  chip: { borderWidth: 1, borderRadius: 20 },
  delete: { position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.red },
  pressed: { opacity: 0.6 },
});
