/*
 * Shows the golfer's clubs as pages of tiles below a panel for the chosen one. The stored summary
 * becomes tiles, the tiles become rows for the pager, and a press on a tile stores its id, from
 * which the shown club is found again at each drawing. Without a profile a lock takes the place of
 * all this. Resets go out as store requests; nothing here changes a distance directly.
 */
import { useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { getYards, readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { ClubPanel } from '@/screens/home/cards/ClubPanel';
import { type ClubTile, clubTiles, tileRows } from '@/screens/home/cards/clubTiles';
import { ProfileLock, useHasProfile } from '@/screens/home/cards/ProfileLock';
import { clubName } from '@/screens/settings/clubs/bag';
import { ClubPicture } from '@/screens/settings/clubs/ClubPicture';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import {
  Card,
  Empty,
  Figure,
  Fonts,
  Ground,
  Icons,
  normalize,
  Pager,
  SmallButton,
  Text,
  TextLink,
  useTheme,
} from '@/ui';

/** How far the golfer hits each club; `busy` while the golfer waits for the summary that says so. */
export function DistancesCard({ busy }: { busy: boolean }) {
  const translate = useTranslate();
  const hasProfile = useHasProfile();
  // The lock isn't waiting for a summary, so the card looks busy only when there is a profile.
  return (
    <Card isMain title={translate('distances')} picture={Icons.tab4} busy={busy && hasProfile}>
      {hasProfile ? <Distances busy={busy} /> : <ProfileLock />}
    </Card>
  );
}

function Distances({ busy }: { busy: boolean }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const summary = useAppSelector((state) => state.MasterReducer.summeryDetails);
  // Keeps the same tile objects until the summary changes, so drawing again after a press doesn't
  // build them anew.
  const tiles = useMemo(() => clubTiles(summary), [summary]);
  // With each new summary the first club shows again.
  const [chosen, choose] = useState({ summary, id: '' });
  // The choice holds the summary it was made in, and counts only while that is still the same
  // object. If club "a" was chosen in one summary and another arrives, no tile matches and the
  // first shows, without an effect to clear the state. With no tiles at all this is undefined,
  // which leads to the empty text. Tiles are marked by comparing objects, so `tileRows` has to
  // pass on the very tiles it is given.
  const shown = tiles.find(({ clubId }) => chosen.summary === summary && clubId === chosen.id) ?? tiles[0];
  return (
    <>
      {shown ? (
        <>
          <ClubPanel club={shown} />
          <Pager
            hasDots
            pages={tileRows(tiles)}
            renderPage={(row) => (
              <View style={styles.row}>
                {row.map((club) => (
                  <Tile
                    key={club.clubId}
                    club={club}
                    isShown={club === shown}
                    onPress={() => choose({ summary, id: club.clubId })}
                  />
                ))}
              </View>
            )}
          />
        </>
      ) : (
        // Its room is there before it is known whether there are any.
        <Empty text={summary || !busy ? translate('no record found') : ' '} />
      )}
      <TextLink
        name={translate('show more')}
        picture={Icons.rightarrow}
        onPress={() => navigation.navigate('ClubDistance')}
      />
    </>
  );
}

/**
 * `isShown` is decided by the parent, so that one tile at most is marked and offers a reset.
 */
type TileProps = { club: ClubTile; isShown: boolean; onPress: () => void };

function Tile({ club, isShown, onPress }: TileProps) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { tile, line, text } = useTheme();
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  // The name is worked out inside the selector, so the tile is drawn again only when the resulting
  // text changes, not at each change of the profile state.
  const name = useAppSelector((state) => clubName(club.title, state.ProfileReducer));
  const average = getYards(club.average, inYards);
  // Resets the club as a whole by its id, unlike the button in `ClubPanel`, which sends
  // `resetLongDistRequest`.
  const reset = () => whenConnected(() => dispatch(masterActions.resetClubRequest(club.clubId)));
  // The reset button stands outside the `Pressable`, so pressing it doesn't choose the tile as
  // well. It needs an average above 0, as there is nothing to reset otherwise. The spoken label
  // carries the unit, which the drawn figure leaves out.
  return (
    <View style={[styles.cell, { gap: normalize(8), paddingHorizontal: normalize(4) }]}>
      <Pressable
        role="button"
        aria-label={`${name}, ${average} ${inYards ? 'Y' : 'M'}`}
        aria-pressed={isShown}
        onPress={onPress}
        style={({ pressed }) => [
          styles.tile,
          { gap: normalize(4), padding: normalize(8), borderRadius: normalize(10), backgroundColor: tile },
          { borderColor: isShown ? text : line },
          pressed && styles.pressed,
        ]}
      >
        <Ground name="tile">
          <ClubPicture club={club} />
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[styles.name, { color: text, fontSize: normalize(10), lineHeight: normalize(14) }]}
          >
            {name}
          </Text>
          <Figure figure={average} />
        </Ground>
      </Pressable>
      {isShown && average > 0 && <SmallButton name={translate('reset')} onPress={reset} />}
    </View>
  );
}

/**
 * A third of the width for each cell puts three in a row, and a row with fewer keeps its tiles at
 * the same size. The border is 1 wide whether chosen or not; only its colour changes, so nothing
 * moves on a press.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { width: '33.33%' },
  tile: { alignItems: 'center', borderWidth: 1 },
  name: { fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase', maxWidth: '100%' },
  pressed: { opacity: 0.6 },
});
