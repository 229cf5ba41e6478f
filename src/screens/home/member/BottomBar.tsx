/*
 * Draws a row of four buttons around a wider one in the middle. A press on one of the four marks
 * it in the bar's own state and then hands its place to `onOpen`; the scrolling is left to the
 * caller. The mark follows presses alone, so moving the page by hand leaves it where it was. The
 * middle button has no mark and just runs `onRound`.
 */
import { type RefObject, useState } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors, Fonts, Icons, normalize, Text, useOnePress, useTheme } from '@/ui';

/** Where the cards stand to which the bar leads. */
export type Places = Record<'summary' | 'score' | 'distances' | 'devices', RefObject<View | null>>;
/**
 * Each key is also the phrase that `Item` translates for its label, so a new name here needs a
 * phrase of the same name.
 */
type Place = keyof Places;

type BottomBarProps = {
  onOpen: (place: Place) => void;
  /** What the button in the middle does. */
  round: Phrase;
  onRound: () => unknown;
};

/** Leads to four cards of the home, and into a round. */
export function BottomBar({ onOpen, round, onRound }: BottomBarProps) {
  const isLight = useAppSelector((state) => state.ProfileReducer.theme) === 'light';
  const [shown, setShown] = useState<Place>('summary');
  // Called as a function and not rendered as a component: a component defined in here would be a
  // new type at each draw, and its buttons would be mounted anew.
  const item = (place: Place, picture: ImageSourcePropType) => (
    <Item
      name={place}
      picture={picture}
      isShown={shown === place}
      onPress={() => {
        setShown(place);
        onOpen(place);
      }}
    />
  );
  return (
    <View role="toolbar" style={[styles.bar, { marginHorizontal: -normalize(14), gap: normalize(4) }]}>
      {item('summary', isLight ? Icons.tab_b_1 : Icons.tab1)}
      {item('score', isLight ? Icons.tab_b_2 : Icons.tab2)}
      <RoundItem name={round} onPress={onRound} />
      {item('distances', isLight ? Icons.tab_b_4 : Icons.tab4)}
      {item('devices', isLight ? Icons.tab_b_5 : Icons.tab5)}
    </View>
  );
}

type ItemProps = { name: Phrase; picture: ImageSourcePropType; isShown: boolean; onPress: () => void };

function Item({ name, picture, isShown, onPress }: ItemProps) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const side = normalize(20);
  return (
    <Pressable
      role="button"
      aria-label={translate(name)}
      aria-selected={isShown}
      onPress={onPress}
      hitSlop={{ top: 8, bottom: 8 }}
      style={({ pressed }) => [styles.item, { gap: normalize(4) }, !isShown && styles.faint, pressed && styles.pressed]}
    >
      <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      <Name color={color}>{translate(name)}</Name>
    </Pressable>
  );
}

function RoundItem({ name, onPress }: { name: Phrase; onPress: () => unknown }) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  // The other sizes follow from this one. Were `normalize` to leave numbers as they are, the disc
  // would be 44 wide with a radius of 22, its picture 24.2, and it would be drawn up by 24.
  const disc = normalize(44);
  return (
    <Pressable
      role="button"
      aria-label={translate(name)}
      onPress={useOnePress(onPress)}
      style={({ pressed }) => [styles.item, styles.middle, { gap: normalize(4) }, pressed && styles.pressed]}
    >
      <View style={[styles.disc, { width: disc, height: disc, borderRadius: disc / 2, marginTop: -normalize(24) }]}>
        <Image
          source={Icons.startRound}
          resizeMode="contain"
          tintColor={Colors.white}
          style={{ width: disc * 0.55, height: disc * 0.55 }}
        />
      </View>
      <Name color={color} lines={2}>
        {translate(name)}
      </Name>
    </Pressable>
  );
}

/**
 * A single line shrinks its letters until the name fits; with two lines the name wraps instead and
 * keeps its size.
 */
function Name({ color, lines = 1, children }: { color: string; lines?: number; children: string }) {
  return (
    <Text
      numberOfLines={lines}
      adjustsFontSizeToFit={lines === 1}
      style={[styles.name, { color, fontSize: normalize(10), lineHeight: normalize(13) }]}
    >
      {children}
    </Text>
  );
}

/**
 * The shares add up to 4 × 1 + 1.3 = 5.3, so the middle button gets about 25% of the width left by
 * the gaps and the others about 19% each. `pressed` comes after `faint` in the style lists, so its
 * opacity wins.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end' },
  item: { flex: 1, minWidth: 0, alignItems: 'center' },
  middle: { flex: 1.3 },
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.blue },
  name: { maxWidth: '100%', fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  faint: { opacity: 0.6 },
  pressed: { opacity: 0.5 },
});
