import { createContext, type ReactNode, useContext } from 'react';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { getClassicColor, hexToRgbA } from '@/ui/look/themeColors';

/**
 * What parts stand on: a page, one that is dark in the "classic" theme too, a card, a tile on a card, a sheet or dialog,
 * a list to pick from, a dimmed photo, a panel that is white in every theme.
 */
type GroundName = 'page' | 'darkPage' | 'card' | 'tile' | 'sheet' | 'list' | 'picture' | 'white';

/** In "classic" these are light and the others dark. */
const lightInClassic: readonly GroundName[] = ['page', 'sheet', 'list'];

/** On grounds that are the same in every theme. */
const fixedText: ReadonlyMap<GroundName, string> = new Map([
  ['picture', Colors.white],
  ['white', Colors.cDark],
]);

const GroundContext = createContext<GroundName>('page');

/** Tells the parts within what they stand on; whoever draws the ground puts this inside. */
export function Ground({ name, children }: { name: GroundName; children: ReactNode }) {
  return <GroundContext.Provider value={name}>{children}</GroundContext.Provider>;
}

/** The colours for a part by what they are for; those for writing go by the ground around it. */
export function useTheme() {
  const name = useAppSelector((state) => state.ProfileReducer.theme);
  const around = useContext(GroundContext);
  const grounds = groundColors(name);
  const inTheme = name === 'light' || (name === 'classic' && lightInClassic.includes(around));
  const isLight = around === 'white' || (around !== 'picture' && inTheme);
  const text = fixedText.get(around) ?? getClassicColor(name, Colors.white_light, isLight ? '' : 'W');
  return {
    /** Of the grounds that parts draw themselves. */
    card: grounds.card,
    tile: grounds.tile,
    sheet: grounds.sheet,
    list: grounds.list,
    /** Of the ground around the part, and whether it is a light one. */
    ground: grounds[around],
    isLight,
    text,
    /** Second lines and captions. */
    faint: hexToRgbA(text, 0.7),
    /** Between rows, around fields, around what isn't filled. */
    line: hexToRgbA(text, 0.25),
    field: hexToRgbA(text, 0.4),
    frame: hexToRgbA(text, 0.5),
    /** What acts or is on, and what writes on it. */
    accent: Colors.blue,
    onAccent: Colors.white,
  };
}

function groundColors(theme: string): Record<GroundName, string> {
  const page = getClassicColor(theme, Colors.dark1_light, 'W');
  return {
    page,
    darkPage: getClassicColor(theme, Colors.dark1_light),
    card: getClassicColor(theme, Colors.dark2_light, 'LD'),
    tile: getClassicColor(theme, Colors.dark3_light, 'LL'),
    sheet: getClassicColor(theme, Colors.dark2_light, 'W'),
    list: getClassicColor(theme, Colors.dark9_light, 'W'),
    picture: Colors.black,
    white: Colors.white,
  };
}
