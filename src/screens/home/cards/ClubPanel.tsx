/*
 * Shows one club in two equal columns: badge and picture on one side, average and longest distance
 * on the other. The club comes from the parent with its distances in metres; `Distance` turns them
 * into the golfer's unit only when drawing. The panel's button resets the longest distance alone,
 * while the average is reset from the tile in `DistancesCard`.
 */
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { getYards, readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import type { ClubTile } from '@/screens/home/cards/clubTiles';
import { ClubPicture } from '@/screens/settings/clubs/ClubPicture';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { Figure, Fonts, Ground, normalize, SmallButton, Text, useTheme } from '@/ui';

/** The club that the golfer has picked, with both of its distances. */
export function ClubPanel({ club }: { club: ClubTile }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { tile: backgroundColor } = useTheme();
  // The dispatch is handed to `whenConnected` as a callback, so the request isn't started by the
  // press itself. The button is there only for a longest distance above 0. The comparison matters:
  // a bare `club.longest &&` would yield the number 0, which React Native refuses to draw outside
  // a text.
  const reset = () => whenConnected(() => dispatch(masterActions.resetLongDistRequest(club.clubId)));
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor, borderRadius: normalize(10), padding: normalize(12), gap: normalize(12) },
      ]}
    >
      <Ground name="tile">
        <View style={[styles.column, { gap: normalize(8) }]}>
          <ShortTitle text={club.short_title} />
          <ClubPicture club={club} size={90} />
        </View>
        <View style={[styles.column, { gap: normalize(12) }]}>
          <Distance metres={club.average} caption={translate('average distance')} />
          <Distance metres={club.longest} caption={translate('longest distance')} />
          {club.longest > 0 && <SmallButton name={translate('reset')} onPress={reset} />}
        </View>
      </Ground>
    </View>
  );
}

/**
 * Half the side as radius makes the square a circle. A single letter such as "D" is set at 22,
 * anything longer such as "PW" at 16, to fit the same 40 wide badge.
 */
function ShortTitle({ text }: { text: string }) {
  const { text: color, frame: borderColor } = useTheme();
  const side = normalize(40);
  return (
    <View style={[styles.badge, { width: side, height: side, borderRadius: side / 2, borderColor }]}>
      <Text style={[styles.short, { color, fontSize: normalize(text.length > 1 ? 16 : 22) }]}>{text}</Text>
    </View>
  );
}

/**
 * Reads the unit from the profile itself, so a change of unit redraws the figure without the
 * parent's help. `accessible` makes a screen reader take figure and caption as one item.
 */
function Distance({ metres, caption }: { metres: number; caption: string }) {
  const { faint: color } = useTheme();
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  return (
    <View accessible style={styles.distance}>
      <Figure figure={getYards(metres, inYards)} unit={inYards ? 'Y' : 'M'} size={28} />
      <Text style={[styles.caption, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}>{caption}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1, minWidth: 0, alignItems: 'center' },
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  short: { fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase' },
  distance: { alignItems: 'center' },
  caption: { fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
