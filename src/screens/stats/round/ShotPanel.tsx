/*
 * Draws the shots of one hole as a box with an arrow on top that points at the row above. The
 * panel takes the golfer's unit from the store and hands it to a row for each shot, which lays out
 * number, club picture, club name and length from left to right. No state is kept here, and an
 * empty list leaves just the heading, with its other text.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import type { RoundShot } from '@/store/master/records';
import { shotLength } from '@/store/master/roundFacts';
import { Colors, Fonts, Ground, normalize, Text, useTheme } from '@/ui';

/** The measured shots of a hole, below its row. */
export function ShotPanel({ shots }: { shots: readonly RoundShot[] }) {
  const translate = useTranslate();
  // The arrow and the box share this one colour, which makes them look like a single shape.
  const { text: color, tile: backgroundColor } = useTheme();
  // Read once for the whole panel, so that the rows need no subscription to the store of their
  // own.
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  return (
    <View style={[styles.panel, { marginBottom: normalize(8) }]}>
      <Text aria-hidden style={{ color: backgroundColor, fontSize: normalize(14), lineHeight: normalize(14) }}>
        ▲
      </Text>
      <View style={[styles.box, { backgroundColor, borderRadius: normalize(10), padding: normalize(10) }]}>
        <Ground name="tile">
          <Text role="heading" style={[styles.title, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}>
            {translate(shots.length ? 'all shots' : 'not shot logged')}
          </Text>
          {shots.map((shot, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a shot is known by its place alone.
            <Shot key={index} number={index + 1} shot={shot} inYards={inYards} />
          ))}
        </Ground>
      </View>
    </View>
  );
}

/**
 * The row is one element for a screen reader, so number, club and length are met together. A
 * missing picture or club name is left out, but the disc and the club column stay, which keeps the
 * lengths of all rows at the right edge.
 */
function Shot({ number, shot, inYards }: { number: number; shot: RoundShot; inYards: boolean }) {
  const { text: color, frame: borderColor } = useTheme();
  // Half the side as radius makes the disc a circle. The picture takes 0.7 of the side because a
  // square fits into a circle up to about 0.707 of its width: with a side of 25 it measures 17.5,
  // and its diagonal of about 24.7 stays inside.
  const side = normalize(25);
  // The club name puts its smaller font size after these in the style array, where the later entry
  // wins; colour and line height remain.
  const letters = { color, fontSize: normalize(12), lineHeight: normalize(16) };
  return (
    <View accessible style={[styles.shot, { gap: normalize(10), minHeight: normalize(36) }]}>
      <Text style={[styles.figure, letters, { width: normalize(18) }]}>{number}</Text>
      <View style={[styles.disc, { width: side, height: side, borderRadius: side / 2 }]}>
        {Boolean(shot.light_image) && (
          <Image
            source={{ uri: AppConfig.IMAGE_URL + shot.light_image }}
            resizeMode="contain"
            style={{ width: side * 0.7, height: side * 0.7 }}
          />
        )}
      </View>
      <View style={styles.club}>
        {Boolean(shot.club_name) && (
          <View style={[styles.pill, { borderColor, paddingHorizontal: normalize(10), paddingVertical: normalize(3) }]}>
            <Text numberOfLines={1} style={[styles.name, letters, { fontSize: normalize(10) }]}>
              {shot.club_name}
            </Text>
          </View>
        )}
      </View>
      <Text style={[styles.figure, letters]}>{shotLength(shot.distance, inYards)}</Text>
    </View>
  );
}

/**
 * Sizes that go through normalize and colours of the theme are added while rendering; what stands
 * here is the same for every theme.
 */
const styles = StyleSheet.create({
  panel: { alignItems: 'center' },
  box: { width: '100%' },
  title: { fontFamily: Fonts.RobotoBold, letterSpacing: 1, textTransform: 'uppercase' },
  shot: { flexDirection: 'row', alignItems: 'center' },
  figure: { fontFamily: Fonts.RobotoBold },
  // The picture is drawn for light grounds.
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white },
  club: { flex: 1, alignItems: 'flex-start' },
  pill: { maxWidth: '100%', borderWidth: 1, borderRadius: 20 },
  name: { fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase' },
});
