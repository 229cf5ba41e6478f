/*
 * Draws large numbers, alone or on tiles that stand side by side. FigureTile splits its props:
 * what Figure needs travels on as a group through TileContent, the rest is placed around it. With
 * onPress the same content sits in a button, without it in a plain view. Colours come from the
 * theme at the level where a component stands, so the order of Ground and its content matters.
 */
import { Children, type ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type FigureProps = {
  figure: number | string;
  /** Raised behind the figure, in half its size. */
  unit?: string;
  /** Drawn 320 wide: 60 being set, 28 the main one of a card, 20 on a tile, 15 in a row. */
  size?: number;
};

/** A number to read from afar. */
export function Figure({ figure, unit, size = 20 }: FigureProps) {
  const { text: color } = useTheme();
  // At the default size of 20 the figure gets a line of 24, and the unit below gets letters of 10
  // on a line of 16. As the row aligns both at the top, the shorter line keeps the unit raised.
  const letters = { color, fontSize: normalize(size), lineHeight: normalize(size * 1.2) };
  const small = { color, fontSize: normalize(size / 2), lineHeight: normalize(size * 0.8) };
  return (
    <View style={styles.figure}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.bold, styles.shrinking, letters]}>
        {figure}
      </Text>
      {unit !== undefined && <Text style={[styles.bold, small, { marginLeft: normalize(2) }]}>{unit}</Text>}
    </View>
  );
}

type FigureTileProps = FigureProps & {
  caption: string;
  /** Above the figure. */
  picture?: ImageSourcePropType;
  /** In a frame beside the figure, such as the score to par. */
  badge?: number | string;
  /** Below the caption: a course, for instance. */
  note?: string;
  /**
   * Decides whether the tile is a button; without it the tile has no role and no spoken label of
   * its own.
   */
  onPress?: () => void;
};

/** A number on a tile, with what it counts below it. */
export function FigureTile({ caption, picture, badge, note, onPress, ...figure }: FigureTileProps) {
  // Read outside the Ground below, so this is the theme of what surrounds the tile. TileContent
  // calls useTheme again inside that Ground.
  const { tile: backgroundColor } = useTheme();
  const look = [
    styles.tile,
    { backgroundColor, borderRadius: normalize(10), padding: normalize(8), paddingVertical: normalize(10) },
    { gap: normalize(4) },
  ];
  const content = (
    <Ground name="tile">
      <TileContent {...{ caption, picture, badge, note }} {...figure} />
    </Ground>
  );
  // An accessible view is read out as one element from the texts in it, so this branch needs no
  // label.
  if (!onPress) {
    return (
      <View accessible style={look}>
        {content}
      </View>
    );
  }
  // Only undefined is left out, so a figure or badge of 0 is still spoken: caption "Putts", figure
  // 31 and badge 0 give "Putts 31 0".
  const label = [caption, figure.figure, figure.unit, badge, note].filter((part) => part !== undefined).join(' ');
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

function TileContent({ caption, picture, badge, note, ...figure }: Omit<FigureTileProps, 'onPress'>) {
  // The figure, badge and picture take the full text colour, caption and note the faint one.
  const { text: color, faint, frame: borderColor } = useTheme();
  const side = normalize(25);
  const small = { color: faint, fontSize: normalize(10), lineHeight: normalize(14) };
  return (
    <>
      {picture !== undefined && (
        <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      )}
      <View style={[styles.line, { gap: normalize(8) }]}>
        <Figure {...figure} />
        {badge !== undefined && (
          <View style={[styles.badge, { borderColor, borderRadius: normalize(6), paddingHorizontal: normalize(5) }]}>
            <Text style={[styles.bold, { color, fontSize: normalize(12), lineHeight: normalize(18) }]}>{badge}</Text>
          </View>
        )}
      </View>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.caption, small]}>
        {caption}
      </Text>
      {note !== undefined && (
        <Text numberOfLines={2} style={[styles.caption, small]}>
          {note}
        </Text>
      )}
    </>
  );
}

/** Up to three tiles beside each other, equally wide and high. */
export function TileRow({ children }: { children: ReactNode }) {
  // A child that is null or false gets no wrapper, so a tile left out by a condition leaves no gap
  // and the others share its width.
  return (
    <View style={[styles.row, { gap: normalize(8) }]}>
      {Children.map(children, (tile) => tile && <View style={styles.equal}>{tile}</View>)}
    </View>
  );
}

/**
 * The shrinking styles let a long figure give way to its badge within the line; minWidth 0 lets a
 * column get narrower than its content, which keeps the columns equal.
 */
const styles = StyleSheet.create({
  figure: { flexDirection: 'row', alignItems: 'flex-start', flexShrink: 1 },
  bold: { fontFamily: Fonts.RobotoBold },
  shrinking: { flexShrink: 1 },
  tile: { flexGrow: 1, width: '100%', alignItems: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  badge: { borderWidth: 1 },
  caption: { fontFamily: Fonts.RobotoRegular, textAlign: 'center', maxWidth: '100%' },
  row: { flexDirection: 'row', width: '100%' },
  equal: { flex: 1, minWidth: 0 },
  pressed: { opacity: 0.6 },
});
