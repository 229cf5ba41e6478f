/*
 * Draws a friend's avatar beside three captioned figures, with two buttons below. It holds no
 * state and navigates nowhere: the presses go to the callbacks of the parent, and the avatar and
 * "view profile" share the same one. The figures come straight from the friend's record, except
 * the first, which `playingLevel` works out.
 */
import { StyleSheet, View } from 'react-native';
import { playingLevel } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import type { Friend } from '@/store/friends/records';
import { ButtonRow, Fonts, Ground, NamedAvatar, normalize, SmallButton, Text, useTheme } from '@/ui';

type FriendTileProps = { friend: Friend; onOpenProfile: () => void; onStartRound: () => void };

/** A friend with three figures, and what can be done together. */
export function FriendTile({ friend, onOpenProfile, onStartRound }: FriendTileProps) {
  const translate = useTranslate();
  const { tile: backgroundColor } = useTheme();
  // The default stands in for a missing count only; a null would come through as it is.
  const { name, home_course, profile_image, last_round_score, round_count = 0 } = friend;
  // `isIndex` tells which kind of number `figure` is, so the caption has to follow it: "hdc" when
  // true, the average score when false.
  const { isIndex, figure } = playingLevel(friend);
  // A last score of 0 stays 0, because `??` gives the dash only for null or undefined. The caption
  // of the count is singular for exactly 1; 0 and 2 both take "rounds". The line breaks in the
  // keys are part of them, and must stay for the translations to be found.
  return (
    <View style={{ backgroundColor, borderRadius: normalize(10), padding: normalize(10), gap: normalize(10) }}>
      <Ground name="tile">
        <View style={[styles.row, { gap: normalize(8) }]}>
          <NamedAvatar
            name={name}
            note={home_course}
            picture={profile_image}
            onPress={onOpenProfile}
            lines={2}
            width={86}
          />
          <View style={styles.figures}>
            <CaptionedFigure figure={figure} caption={translate(isIndex ? 'hdc' : 'average\nscore')} />
            <CaptionedFigure hasLine figure={last_round_score ?? '-'} caption={translate('last\nround')} />
            <CaptionedFigure
              hasLine
              figure={round_count}
              caption={translate(round_count === 1 ? 'round\nplayed' : 'rounds\nplayed')}
            />
          </View>
        </View>
        <ButtonRow>
          <SmallButton look="framed" name={translate('view profile')} onPress={onOpenProfile} />
          <SmallButton name={translate('start round')} onPress={onStartRound} />
        </ButtonRow>
      </Ground>
    </View>
  );
}

type CaptionedFigureProps = { figure: number | string; caption: string; hasLine?: boolean };

/**
 * The line is drawn on the left edge, so the second and third figure have one and the first
 * doesn't: two lines between three figures. A wide number shrinks to stay on one line instead of
 * pushing its neighbours.
 */
function CaptionedFigure({ figure, caption, hasLine = false }: CaptionedFigureProps) {
  const { text: color, faint, line: borderColor } = useTheme();
  return (
    <View accessible style={[styles.figure, { gap: normalize(4) }, hasLine && { borderLeftWidth: 1, borderColor }]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.number, { color, fontSize: normalize(20), lineHeight: normalize(24) }]}
      >
        {figure}
      </Text>
      <Text style={[styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(13) }]}>
        {caption}
      </Text>
    </View>
  );
}

/**
 * The figures share equally what the avatar leaves. `minWidth: 0` lets them become narrower than
 * their text, which the shrinking of the number relies on.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  figures: { flex: 1, minWidth: 0, flexDirection: 'row' },
  figure: { flex: 1, minWidth: 0, alignItems: 'center', paddingHorizontal: 2 },
  number: { fontFamily: Fonts.RobotoBold, maxWidth: '100%' },
  caption: { fontFamily: Fonts.RobotoRegular, textAlign: 'center', textTransform: 'uppercase' },
});
