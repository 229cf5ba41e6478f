/*
 * Builds one table of colour names from two sources: fixed values, copied in as they are, and
 * pairs, each turned into a getter that asks `run` for the theme. A read therefore gives the
 * colour of that moment and nothing has to be rebuilt when the theme changes. A string taken from
 * a pair once, as in styles created while a module loads, keeps the theme of that time.
 */
import { run } from '@/core/run';

/** The dark and the light value; "classic" starts from the dark one (see `getClassicColor`). */
const themed = {
  dark1_light: ['#0D0D0D', '#ffffff'],
  dark2_light: ['#1A1A1A', '#F3F3F3'],
  dark3_light: ['#272727', '#E4E4E4'],
  dark4_light: ['#363636', '#272727'],
  dark5_light: ['#363636', '#F3F3F3'],
  dark6_light: ['rgba(255,255,255,.6)', '#0D0D0D'],
  dark7_light: ['#363636', '#0D0D0D'],
  dark8_light: ['#272727', '#ffffff'],
  dark9_light: ['#363636', '#ffffff'],
  dark10_light: ['#0D0D0D', '#E4E4E4'],
  dark11_light: ['#0D0D0D', '#272727'],
  dark12_light: ['#272727', '#f3f3f3'],
  dark13_light: ['#1A1A1A', '#0D0D0D'],
  dark14_light: ['#363636', '#E4E4E4'],
  dark15_light: ['#363636', '#f0f0f0'],
  dark16_light: ['#363636', '#ffffff'],
  dark17_light: ['#363636', '#d9d9d9'],
  dark18_light: ['#0D0D0D', '#d9d9d9'],
  dark19_light: ['#0D0D0D', '#F3F3F3'],
  dark20_light: ['#1A1A1A', '#FFFFFF'],
  dark21_light: ['#272727', '#0D0D0D'],
  dark22_light: ['#1A1A1A', '#e4e4e4'],
  dark23_light: ['rgba(255,255,255,.3)', 'rgba(13, 13, 13,.3)'],
  dark24_light: ['#363636', '#0d0d0d'],
  dark25_light: ['#1a1a1a', '#e4e4e4'],
  black_white: ['#000000', '#ffffff'],
  black_white_alpha: ['rgba(0,0,0,.7)', 'rgba(255,255,255,.8)'],
  black_white_alpha1: ['rgba(255,255,255,.5)', 'rgba(0,0,0,.8)'],
  grey_white_alpha: ['rgba(235,235,245,0.6)', '#ffffff'],
  black_white_alpha2: ['rgba(255,255,255,.5)', 'rgba(0,0,0,.5)'],
  black_white_alpha3: ['rgba(255,255,255,.5)', 'rgba(13,13,13,.5)'],
  black_white_alpha4: ['rgba(255,255,255,.25)', 'rgba(13,13,13,.25)'],
  black_white_alpha5: ['rgba(255,255,255,.6)', 'rgba(13,13,13,.6)'],
  white_light: ['#FFFFFF', '#0D0D0D'],
  grey_light: ['#1a1a1a', 'rgba(243, 243, 243, 1)'],
  white_light1: ['#FFFFFF', '#272727'],
  box_border: ['#363636', '#CACACA'],
  dark_dark: ['#0D0D0D', '#000000'],
  dark_light_grey: ['#FFFFFF1A', '#0D0D0D26'],
  light_dark_grey: ['rgba(255, 255, 255, 0.2)', 'rgba(13, 13, 13, 0.2)'],
  grey_black: ['rgb(0, 0, 0)', '#0D0D0D26'],
} as const;

/**
 * The same under every theme. No name stands here and among the pairs as well; a shared one would
 * end up as the getter, since the pairs are added after the copy.
 */
const fixed = {
  transparent: 'transparent',
  lDark: '#363636',
  bDark: '#272727',
  cDark: '#0D0D0D',
  blue: '#0741DD',
  green: '#34C759',
  red: '#D82116',
  white: '#FFFFFF',
  black: '#000000',
  pink: '#E0056A',
  grey: '#707070',
  darkgrey: '#212121',
  darkBlue: '#374262',
  yellow: '#fca903',
  strokeColor: '#EBA31A',
  grey2: '#444444',
  bordergrey: '#B2B2B2',
  greyText: '#BEBEBE',
  bordergrey2: '#313131',
  bordergrey3: '#262626',
  bordergrey4: '#363636',
  darkgrey1: '#151515',
  sepiagreen: '#05DBB4',
  modalBG: '#212121',
  whiteBorderColor: '#A0A0A0',
  parentViewColor: '#202020',
  mediumDark: '#191919',
  lightDark: 'rgba(255,255,255,0.15)',
  lightDark10: 'rgba(255,255,255,0.10)',
  lightDark20: 'rgba(255,255,255,0.20)',
  lightDarkClassic: 'rgba(0, 0, 0, .15)',
  grey3: '#e4e4e4',
  grey4: '#333333',
  darkgrey2: '#1a1a1a',
  lightgrey: '#f3f3f3',
  borderDark: 'rgba(0,0,0,0.5)',
  black25: 'rgba(0,0,0,0.25)',
  black60: 'rgba(0,0,0,0.60)',
  black50: 'rgba(0,0,0,.5)',
  od15: 'rgba(13, 13, 13, .15)',
  od25: 'rgba(13, 13, 13, .25)',
  od50: 'rgba(13,13,13,.5)',
  od60: 'rgba(13,13,13,.6)',
  grey25: 'rgba(217, 217, 217,0.25)',
  lightGrey2: '#0D0D0D26',
  darkgrey3: '#FFFFFF1A',
  black15: '#00000026',
  darkgrey4: 'rgba(13, 13, 13, 0.2)',
  lightgrey3: 'rgba(255, 255, 255, 0.2)',
  dotcolor: '#878787',
  w50: 'rgba(255, 255, 255, 0.5)',
  w15: 'rgba(255, 255, 255, 0.15)',
  w25: 'rgba(255, 255, 255, 0.25)',
  hBar: 'rgba(7, 65, 221, .25)',
  hBarFill: 'rgba(7, 65, 221, 1)',
} as const;

/**
 * The names come from the two objects themselves, so a new entry is typed without a change here
 * and a misspelt name fails to compile.
 */
type ColorTable = { readonly [Name in keyof typeof themed | keyof typeof fixed]: string } & {
  /** Fields ask for these too: without an entry the control's own colour shows. */
  readonly [Name in 'placeHoldergrey' | 'w']?: string;
};

function buildTable(): ColorTable {
  // A copy, so that the getters land on the table and `fixed` stays as written.
  const table = { ...fixed };
  for (const [name, [dark, light]] of Object.entries(themed)) {
    // Properties defined this way are hidden from `Object.keys` and from spreading unless they are
    // enumerable. Spreading the table runs the getters, so the copy holds plain strings that no
    // longer follow the theme.
    Object.defineProperty(table, name, {
      enumerable: true,
      // Just 'light' picks the second value; any other theme, or none, gets the first:
      // `dark2_light` is '#F3F3F3' under 'light' and '#1A1A1A' otherwise.
      get: () => (run.get('theme') === 'light' ? light : dark),
    });
  }
  // The cast is needed because TypeScript doesn't see properties added by `defineProperty`.
  return table as ColorTable;
}

/**
 * The app's colours by name, for pages to choose from: those that none uses today stay. The themed ones follow the run's
 * theme at every read.
 */
export const Colors = buildTable();
