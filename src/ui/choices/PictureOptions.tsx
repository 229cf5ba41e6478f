/*
 * Two pickers that show pictures and keep no choice of their own: the caller passes what is
 * chosen, hears of a press through onChoose, and has to render again with the new value before the
 * marks move. PictureOptions draws a radio group in which a ring and a name go with the picture.
 * PictureTiles draws the pictures alone, for one answer or for several, and marks the chosen ones
 * by border and fill. Both use the option values as React keys, so the values within one list must
 * be unique.
 */
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { RadioMark } from '@/ui/choices/RadioRow';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { ScrollingRow } from '@/ui/sliding/ScrollingRow';
import { Text } from '@/ui/text/Text';

/**
 * Without a picture, PictureOptions draws just the ring and the name.
 */
type PictureOption<Value> = { value: Value; label: string; picture?: ImageSourcePropType };

type PictureOptionsProps<Value> = {
  /** What is asked, for screen readers. */
  label: string;
  options: readonly PictureOption<Value>[];
  /**
   * While this is undefined, or equals none of the values, the rings stay empty.
   */
  chosen: Value | undefined;
  /** Also called for what is chosen already. */
  onChoose: (value: Value) => void;
  /** Below each other, each picture a wide band. */
  isStacked?: boolean;
};

/** Pictures to choose between, each with a ring and its name below. */
export function PictureOptions<Value extends string | number>({
  label,
  options,
  chosen,
  onChoose,
  isStacked = false,
}: PictureOptionsProps<Value>) {
  // Renamed to the style properties they fill, so that the style objects below can take them in
  // short form.
  const { text: color, frame: borderColor, tile: backgroundColor } = useTheme();
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={[styles.group, { gap: normalize(isStacked ? 16 : 8) }, !isStacked && styles.beside]}
    >
      {options.map((option) => (
        <Pressable
          key={option.value}
          role="radio"
          aria-checked={option.value === chosen}
          aria-label={option.label}
          onPress={() => onChoose(option.value)}
          style={[!isStacked && styles.equal, { gap: normalize(10) }]}
        >
          {option.picture !== undefined && (
            <View
              style={
                isStacked && [
                  styles.band,
                  { borderColor, backgroundColor, borderRadius: normalize(20), paddingTop: normalize(10) },
                ]
              }
            >
              <Image
                source={option.picture}
                resizeMode="contain"
                style={[styles.picture, { height: normalize(100) }]}
              />
            </View>
          )}
          <View style={[styles.name, { gap: normalize(8) }]}>
            <RadioMark isChosen={option.value === chosen} />
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              style={[styles.label, { color, fontSize: normalize(12), lineHeight: normalize(17) }]}
            >
              {option.label}
            </Text>
          </View>
        </Pressable>
      ))}
    </View>
  );
}

type PictureTilesProps<Value> = {
  label: string;
  /**
   * The picture is required here, since a tile has nothing else to see: its label reaches screen
   * readers alone.
   */
  options: readonly (PictureOption<Value> & { picture: ImageSourcePropType })[];
  /** A list where several can be chosen. */
  chosen: Value | readonly Value[] | undefined;
  /**
   * Gets the pressed value alone, not a new list. Where several can be chosen, the caller adds the
   * value or takes it out.
   */
  onChoose: (value: Value) => void;
  /** Of a picture, and its height; drawn 320 wide. */
  width?: number;
  /** Line drawings take the colour of the writing, and that of the ground on a chosen tile, which is filled. */
  isTinted?: boolean;
  /** In one row, however long. */
  isScrolling?: boolean;
};

/** Pictures that speak for themselves; what is chosen is filled or, where the pictures have colours, framed. */
export function PictureTiles<Value extends string | number>({
  label,
  options,
  chosen,
  onChoose,
  width = 45,
  isTinted = false,
  isScrolling = false,
}: PictureTilesProps<Value>) {
  const { text, ground, frame } = useTheme();
  // An array, even an empty one, turns the tiles into checkboxes; a single value or undefined
  // makes them radio buttons. A caller that allows several answers must therefore pass [] and not
  // undefined while nothing is chosen.
  const several = Array.isArray(chosen);
  // The size of the picture, not of the tile: the default 45 with a padding of 7 on each side
  // makes 59 before scaling, and the border comes on top.
  const size = { width: normalize(width), height: normalize(width) };
  // In the style list the later entry wins, so a chosen tile's border replaces the frame or the
  // transparent one. The border is 1 wide in either state, which keeps the neighbours from
  // shifting when a tile is chosen.
  const tiles = options.map(({ value, label: name, picture }) => {
    const isChosen = several ? chosen.includes(value) : value === chosen;
    return (
      <Pressable
        key={value}
        role={several ? 'checkbox' : 'radio'}
        aria-checked={isChosen}
        aria-label={name}
        onPress={() => onChoose(value)}
        style={({ pressed }) => [
          styles.tile,
          { padding: normalize(7), borderRadius: normalize(10), borderColor: isTinted ? frame : 'transparent' },
          isChosen && { borderColor: text },
          isChosen && isTinted && { backgroundColor: text },
          pressed && styles.pressed,
        ]}
      >
        <Image
          source={picture}
          resizeMode="contain"
          tintColor={isTinted ? (isChosen ? ground : text) : undefined}
          style={size}
        />
      </Pressable>
    );
  });
  // The index is found by comparing each value with chosen as a whole, so it is -1 where chosen is
  // an array or nothing is chosen.
  return (
    <View role={several ? 'group' : 'radiogroup'} aria-label={label} style={styles.group}>
      {isScrolling ? (
        <ScrollingRow current={options.findIndex(({ value }) => value === chosen)}>{tiles}</ScrollingRow>
      ) : (
        <View style={[styles.wrapping, { gap: normalize(10) }]}>{tiles}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { width: '100%' },
  beside: { flexDirection: 'row' },
  equal: { flex: 1 },
  band: { borderWidth: 1, overflow: 'hidden' },
  picture: { width: '100%' },
  name: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 30 },
  label: { flexShrink: 1, fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase' },
  tile: { borderWidth: 1 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
