/*
 * Builds golfers as strings of SVG markup from small objects that describe their looks. Such an
 * object names a skin, a haircut and a headwear by key, and golfer looks these up in the tables
 * and lays the parts over each other from back to front. golferWithClub puts a club behind that
 * drawing and an arm before it. The shapes share one system of coordinates, so haircuts, headwear
 * and beard fit the same head without being moved. The lists at the end hold ready looks; their
 * ground is not used by the drawing here but is meant for whoever puts a background behind it.
 */
import { BLUE, INK, WHITE } from './palette.mjs';

/**
 * Golfers from the head to the waist, drawn flat. The origin lies between the eyes; a head is about 100 units high, and
 * the hips are 320 units below.
 */

const SKINS = {
  light: { skin: '#f3c9a5', shade: '#dfa67e', blush: '#ea9f82' },
  tan: { skin: '#d99f6f', shade: '#bd8153', blush: '#c9774e' },
  brown: { skin: '#a56a43', shade: '#87522f', blush: '#8f4a2e' },
  deep: { skin: '#74472d', shade: '#59341f', blush: '#693420' },
};

/** Hair behind the head, and the part of it that lies over the forehead. */
const HAIRCUTS = {
  short: {
    back: '',
    front:
      'M-41 -2C-46 -48 -24 -62 2 -62 30 -62 46 -44 41 -2 38 -10 37 -18 34 -26 16 -24 -10 -28 -22 -38 -26 -26 -37 -20 -41 -2Z',
  },
  long: {
    back: 'M-46 -8C-50 -50 -26 -66 0 -66 26 -66 50 -50 46 -8 46 30 56 52 46 74 30 88 -30 88 -46 74 -56 52 -46 30 -46 -8Z',
    front:
      'M-42 8C-48 -44 -24 -63 0 -63 24 -63 48 -44 42 8 38 -8 36 -20 26 -34 10 -20 -24 -18 -36 -20 -39 -10 -40 -4 -42 8Z',
  },
  ponytail: {
    back: 'M30 -44C62 -52 78 -18 70 18 66 38 72 50 62 62 46 52 50 30 48 12 46 -8 40 -18 28 -22Z',
    front:
      'M-42 4C-48 -44 -24 -63 0 -63 24 -63 48 -44 42 4 38 -10 37 -18 33 -27 12 -34 -12 -34 -33 -27 -37 -18 -38 -10 -42 4Z',
  },
  curly: {
    back: 'M-40 16C-64 10 -62 -16 -52 -24 -62 -46 -38 -62 -26 -58 -16 -76 16 -76 26 -58 40 -62 62 -46 52 -24 62 -16 64 10 40 16Z',
    front:
      'M-41 -6C-50 -22 -42 -42 -28 -44 -24 -66 -2 -68 4 -60 20 -68 38 -50 36 -38 48 -30 48 -14 41 -6 38 -18 34 -24 28 -28 12 -24 -12 -24 -28 -28 -34 -24 -38 -18 -41 -6Z',
  },
};

/**
 * Each entry is a function of the colour, even the one for a bare head, so golfer can call
 * whatever it finds without a test. Cap and visor draw their brim twice: once in the given colour
 * and once more in translucent ink, which gives a darker brim for any colour without a second one
 * in the looks. A change to a brim's outline has to be made in both paths.
 */
const HEADWEAR = {
  none: () => '',
  cap: (color) =>
    `<path d="M-44 -20C-46 -54 -24 -68 0 -68 24 -68 46 -54 44 -20 16 -30 -16 -30 -44 -20Z" fill="${color}"/><path d="M-44 -20C-30 -40 30 -40 44 -20 58 -16 62 -8 56 -6 20 -20 -20 -20 -56 -6 -62 -8 -58 -16 -44 -20Z" fill="${color}"/><path d="M-44 -20C-30 -40 30 -40 44 -20 58 -16 62 -8 56 -6 20 -20 -20 -20 -56 -6 -62 -8 -58 -16 -44 -20Z" fill="${INK}" opacity=".22"/>`,
  visor: (color) =>
    `<path d="M-43 -22C-40 -46 40 -46 43 -22 16 -32 -16 -32 -43 -22Z" fill="${color}"/><path d="M-43 -22C-28 -36 28 -36 43 -22 58 -17 62 -8 56 -6 20 -19 -20 -19 -56 -6 -62 -8 -58 -17 -43 -22Z" fill="${color}"/><path d="M-43 -22C-28 -36 28 -36 43 -22 58 -17 62 -8 56 -6 20 -19 -20 -19 -56 -6 -62 -8 -58 -17 -43 -22Z" fill="${INK}" opacity=".12"/>`,
};

/**
 * Takes the hair's colour and reaches from y 6 to y 58, a little below the chin at 54. The mouth
 * lies inside this area, so the beard has to be painted before it.
 */
const beardOf = (color) =>
  `<path d="M-40 6C-38 44 -22 58 0 58 22 58 38 44 40 6 34 18 26 20 16 20 6 16 -6 16 -16 20 -26 20 -34 18 -40 6Z" fill="${color}"/>`;

/**
 * Returns bare markup without an svg element, for the caller to place. Left out looks fall back to
 * the defaults, and fields it does not know, such as ground, are ignored. The values of skin, hair
 * and headwear must be keys of their tables: an unknown one finds undefined, and reading from that
 * or calling it throws.
 */
export function golfer({
  skin = 'light',
  hair = 'short',
  hairColor = '#3a2a20',
  headwear = 'none',
  headwearColor = WHITE,
  beard = false,
  shirt = BLUE,
  collar = WHITE,
  glasses = false,
}) {
  // The table's own skin is renamed to color here, because the parameter skin already holds the
  // key.
  const { skin: color, shade, blush } = SKINS[skin];
  const cut = HAIRCUTS[hair];
  // The order of the lines is the order of painting, and later shapes cover earlier ones. The
  // hair's back comes first so that shirt, neck and head hide its middle; the head covers the
  // inner halves of the ears; the beard lies on the face but under the mouth; and the headwear
  // comes last, over the front hair and the tops of any glasses.
  return `
<path d="${cut.back}" fill="${hairColor}"/>
<path d="M-84 320C-84 260 -100 230 -104 188C-108 120 -84 100 -44 88L-18 76H18L44 88C84 100 108 120 104 188C100 230 84 260 84 320Z" fill="${shirt}"/>
<path d="M-72 190C-72 160 -70 146 -66 134M72 190C72 160 70 146 66 134" fill="none" stroke="${INK}" stroke-opacity=".2" stroke-width="3" stroke-linecap="round"/>
<path d="M-20 36H20V76C20 92 8 104 0 108 -8 104 -20 92 -20 76Z" fill="${color}"/>
<path d="M-20 46C-8 60 8 60 20 46V66C8 74 -10 72 -20 62Z" fill="${shade}"/>
<path d="M-22 70L-38 86 -16 112 0 106ZM22 70L38 86 16 112 0 106Z" fill="${collar}"/>
<ellipse cx="-42" cy="4" rx="8" ry="11" fill="${shade}"/><ellipse cx="42" cy="4" rx="8" ry="11" fill="${shade}"/>
<path d="M-41 -14C-41 -44 -24 -58 0 -58 24 -58 41 -44 41 -14 41 28 24 54 0 54 -24 54 -41 28 -41 -14Z" fill="${color}"/>
${beard ? beardOf(hairColor) : ''}
<path d="${cut.front}" fill="${hairColor}"/>
<g fill="${blush}" opacity=".45"><ellipse cx="-25" cy="18" rx="7" ry="5"/><ellipse cx="25" cy="18" rx="7" ry="5"/></g>
<ellipse cx="-16" cy="2" rx="3.8" ry="4.8" fill="#241a16"/><ellipse cx="16" cy="2" rx="3.8" ry="4.8" fill="#241a16"/>
<path d="M-23 -10C-19 -14 -13 -14 -9 -11M23 -10C19 -14 13 -14 9 -11" fill="none" stroke="${hairColor}" stroke-width="3.2" stroke-linecap="round"/>
<path d="M-1 8C-4 14 -4 17 2 17" fill="none" stroke="${shade}" stroke-width="3" stroke-linecap="round"/>
<path d="M-14 27C-6 30 6 30 14 27 12 39 -12 39 -14 27Z" fill="${WHITE}" stroke="#7c3a2c" stroke-width="2" stroke-linejoin="round"/>
${glasses ? `<g fill="none" stroke="${INK}" stroke-width="3"><rect x="-29" y="-8" width="24" height="20" rx="8"/><rect x="5" y="-8" width="24" height="20" rx="8"/><path d="M-5 0h10M-29 -2l-11 -2M29 -2l11 -2"/></g>` : ''}
${HEADWEAR[headwear](headwearColor)}`;
}

/** The club over her shoulder, and the arm that holds it; to be drawn behind and before a golfer. */
const clubBehind = `<path d="M-58 132L-150 -86" stroke="#c3cad6" stroke-width="6" stroke-linecap="round"/><path d="M-150 -88C-160 -112 -196 -112 -202 -96 -206 -84 -184 -72 -146 -78Z" fill="#2b303a"/><path d="M-58 132L-78 85" stroke="${INK}" stroke-width="9" stroke-linecap="round"/>`;
/**
 * Draws the sleeve, the forearm and a white glove whose fingers are lines in the skin's shade. The
 * sleeve is painted a second time in thin ink, so that it stands out from the shirt of the same
 * colour behind it. The values come straight from the looks that golferWithClub gets, not from
 * golfer's defaults, so those looks must name both skin and shirt.
 */
const armInFront = ({ color, shade }, shirt) =>
  `
<path d="M-112 252C-128 214 -106 180 -74 138L-42 154C-62 190 -74 214 -76 252Z" fill="${shirt}"/><path d="M-112 252C-128 214 -106 180 -74 138L-42 154C-62 190 -74 214 -76 252Z" fill="${INK}" opacity=".12"/>
<path d="M-86 156C-78 142 -74 130 -70 120L-44 132C-46 144 -50 154 -54 164Z" fill="${color}"/>
<path d="M-82 124C-86 108 -74 96 -60 98 -44 100 -38 112 -42 126 -46 138 -76 138 -82 124Z" fill="${WHITE}"/><path d="M-76 108h28M-79 117h36M-78 126h34" stroke="${shade}" stroke-opacity=".35" stroke-width="2.5" stroke-linecap="round"/>`.replace(
    '2.5',
    '2.5',
  );

/** A golfer with the club on the shoulder, seen down to the hip. */
export const golferWithClub = (looks) => `${clubBehind}${golfer(looks)}
${armInFront({ color: SKINS[looks.skin].skin, shade: SKINS[looks.skin].shade }, looks.shirt)}`;

/**
 * No headwearColor is given, so the visor turns out white by golfer's default. Skin and shirt are
 * spelled out, which golferWithClub needs, but there is no ground, so a caller has to bring its
 * own background.
 */
export const TAMSEL = {
  skin: 'brown',
  hair: 'ponytail',
  hairColor: '#231712',
  headwear: 'visor',
  shirt: BLUE,
};

/** The golfers whose pictures stand in for members. */
export const MEMBERS = [
  {
    skin: 'light',
    hair: 'short',
    hairColor: '#7a4a26',
    headwear: 'cap',
    headwearColor: '#e9edf5',
    shirt: '#2c5aa8',
    ground: '#b9d3ee',
  },
  { skin: 'tan', hair: 'long', hairColor: '#2a1c18', shirt: '#f2b84b', collar: '#fff6df', ground: '#c9e0b8' },
  {
    skin: 'deep',
    hair: 'short',
    hairColor: '#1b1413',
    beard: true,
    shirt: '#e9edf5',
    collar: '#cfd7e4',
    ground: '#f0c9a0',
  },
  {
    skin: 'light',
    hair: 'curly',
    hairColor: '#b9b4ad',
    glasses: true,
    shirt: '#b8433b',
    collar: '#f7e3df',
    ground: '#d7cdea',
  },
];

/** The golfers of the sandbox's world, by first name in small letters. */
export const WORLD = {
  nora: {
    skin: 'light',
    hair: 'ponytail',
    hairColor: '#8a3f1f',
    headwear: 'visor',
    shirt: '#3f8f82',
    ground: '#f3d6b8',
  },
  miles: {
    skin: 'deep',
    hair: 'short',
    hairColor: '#1b1413',
    headwear: 'cap',
    headwearColor: '#f1f3f7',
    shirt: BLUE,
    ground: '#c9e0b8',
  },
  gil: {
    skin: 'light',
    hair: 'short',
    hairColor: '#a9a6a2',
    glasses: true,
    shirt: '#57616f',
    collar: '#e4e8ee',
    ground: '#b9d3ee',
  },
  ada: { skin: 'light', hair: 'long', hairColor: '#d9b36a', shirt: '#b8433b', collar: '#f7e3df', ground: '#bfdcd6' },
  tomas: {
    skin: 'tan',
    hair: 'short',
    hairColor: '#2b1d17',
    beard: true,
    headwear: 'cap',
    headwearColor: '#2c5aa8',
    shirt: '#e9edf5',
    collar: '#cfd7e4',
    ground: '#f3d6b8',
  },
  priya: { skin: 'brown', hair: 'long', hairColor: '#1d1413', shirt: '#f2b84b', collar: '#fff6df', ground: '#d7cdea' },
  owen: {
    skin: 'light',
    hair: 'short',
    hairColor: '#b5562a',
    beard: true,
    shirt: '#3d6b45',
    collar: '#dfeadf',
    ground: '#e6dcc0',
  },
  yuki: {
    skin: 'light',
    hair: 'ponytail',
    hairColor: '#1a1718',
    headwear: 'visor',
    headwearColor: '#e98aa0',
    shirt: '#f1f3f7',
    collar: '#e98aa0',
    ground: '#b9d3ee',
  },
  lena: {
    skin: 'light',
    hair: 'curly',
    hairColor: '#6b4023',
    glasses: true,
    shirt: '#7a4d8f',
    collar: '#eee3f3',
    ground: '#c9e0b8',
  },
  marcus: {
    skin: 'brown',
    hair: 'short',
    hairColor: '#1b1413',
    headwear: 'cap',
    headwearColor: '#b8433b',
    shirt: '#37474f',
    collar: '#dfe4e8',
    ground: '#f0c9a0',
  },
};
