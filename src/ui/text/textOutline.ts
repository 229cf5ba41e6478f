import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { platform } from '@/native/platform';
import { Fonts } from '@/ui/look/Fonts';

/** Their letters are too dense for an outline in the text's own colour, and for the Black faces. */
const denseLanguages: readonly unknown[] = ['ko-US', 'ja-US', 'zh-Hans-US', 'zh-Hant-HK'];

const lighterFaces: ReadonlyMap<string | undefined, string> = new Map([
  [Fonts.RobotoBlackItalic, Fonts.RobotoBoldItalic],
  [Fonts.RobotoBlack, Fonts.RobotoBold],
]);

export type TextStrokeProps = {
  /** The outline's width in points; 0 draws none. */
  stroke: number;
  /** The outline's colour. */
  color?: string;
  /** Only its opacity counts. */
  style?: StyleProp<ViewStyle>;
  /** Texts, each drawn with the outline. */
  children?: React.ReactNode;
};

type Outline = {
  /** Where the text's shadows fall; together they surround its letters. */
  offsets: { width: number; height: number }[];
  radius: number;
  /** The face that takes the place of the text's own. */
  face: { fontFamily?: string };
};

/** The outline of one text in the profile's language ("ko-US"). */
export function textOutline(
  style: StyleProp<TextStyle>,
  { stroke, color }: Pick<TextStrokeProps, 'stroke' | 'color'>,
  language: unknown,
): Outline {
  const own = StyleSheet.flatten(style) ?? {};
  const dense = denseLanguages.includes(language);
  const plain = dense && sameColor(color, own.color);
  const lighter = dense ? lighterFaces.get(own.fontFamily) : undefined;
  return {
    offsets: ring.map(([x, y]) => (plain ? { width: 0, height: 0 } : { width: x * stroke, height: y * stroke })),
    // Android draws no shadow at all without a blur.
    radius: platform.os === 'android' && !plain ? 0.2 : 0,
    face: lighter ? { fontFamily: lighter } : {},
  };
}

const ring = [
  [-1.2, 0],
  [1, 0],
  [0, 1],
  [0, -1.2],
  [-1, -1],
  [1, -1],
  [-1, 1],
  [1, 1],
] as const;

const colorNames: ReadonlyMap<string, string> = new Map([
  ['white', '#ffffff'],
  ['#fff', '#ffffff'],
  ['black', '#000000'],
  ['#000', '#000000'],
]);

function sameColor(one: unknown, other: unknown): boolean {
  const plainName = (color: unknown) => {
    const name = String(color).toLowerCase();
    return colorNames.get(name) ?? name;
  };
  return plainName(one) === plainName(other);
}
