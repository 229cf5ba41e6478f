/*
 * Pins down how colours, pictures and bar styles depend on the theme. The themed entries of
 * `Colors` follow the theme kept in `run`, while the pickers take it as an argument, so only the
 * first test sets it.
 */
import { run } from '@/core/run';
import { Colors } from '@/ui/look/Colors';
import {
  getBarStyle,
  getClassicColor,
  getColorBasedOnTheme,
  getColorForWhiteTheme,
  getIcon,
  hexToRgbA,
} from '@/ui/look/themeColors';

test('themed colours follow the theme at every read; only "light" has the light ones', () => {
  // Looks the colours up anew at each call; an array built once would keep those of the first
  // theme.
  const read = () => [Colors.white_light, Colors.dark1_light, Colors.blue];
  const dark = ['#FFFFFF', '#0D0D0D', '#0741DD'];
  expect(read()).toEqual(dark);
  run.set('theme', 'light');
  expect(read()).toEqual(['#0D0D0D', '#ffffff', '#0741DD']);
  run.set('theme', 'classic');
  expect(read()).toEqual(dark);
  expect(Colors.placeHoldergrey).toBeUndefined();
});

// Only "classic" looks at the code. Case counts, so "w" misses; a miss takes the fallback, and an
// empty fallback counts as none and gives black. "constructor" would find an inherited member if
// the codes lay in a plain object instead of a Map.
test.each([
  ['dark', 'W', 'red', '#123456'],
  ['light', 'W', 'red', '#123456'],
  ['', 'W', 'red', '#123456'],
  ['classic', 'W', 'red', '#FFFFFF'],
  ['classic', 'LG', undefined, 'rgba(0,0,0,0.5)'],
  ['classic', 'w', undefined, '#000000'],
  ['classic', undefined, undefined, '#000000'],
  ['classic', ' ', '#0D0D0D', '#0D0D0D'],
  ['classic', '', '', '#000000'],
  ['classic', 'constructor', undefined, '#000000'],
])('in "%s" with the code %j and the fallback %j a colour becomes %s', (theme, code, fallback, expected) => {
  expect(getClassicColor(theme, '#123456', code, fallback)).toBe(expected);
});

test.each([
  ['light', 'Block', '#123456'],
  ['dark', 'Block', '#FFFFFF'],
  ['classic', 'Border', '#A0A0A0'],
  ['', 'Parent', '#202020'],
  ['dark', '', '#000000'],
])('in "%s" a part of the kind "%s" is %s', (theme, kind, expected) => {
  expect(getColorForWhiteTheme(theme, kind, '#123456')).toBe(expected);
});

test('pictures, bar styles and values are picked by theme', () => {
  const themes = ['dark', 'light', 'classic', ''];
  expect(themes.map((theme) => getIcon(theme, 'light', 'other'))).toEqual(['other', 'light', 'other', 'other']);
  expect(themes.map((theme) => getBarStyle(theme, 'light', 'other'))).toEqual(['other', 'light', 'light', 'other']);
  const byTheme = (theme: string) => getColorBasedOnTheme(theme, 'light', 'dark', 'classic');
  // The empty theme is left out here because it throws.
  expect(themes.slice(0, 3).map(byTheme)).toEqual(['dark', 'light', 'classic']);
  expect(() => byTheme('')).toThrow('Invalid theme provided');
});

// Hex 0D is 13 and 27 is 39; the alpha byte 1A gives way to the argument.
test.each([
  ['#0D0D0D', 0.5, 'rgba(13, 13, 13, 0.5)'],
  ['#0D0D0D', undefined, 'rgba(13, 13, 13, 1)'],
  ['#FFFFFF1A', 0.5, 'rgba(255, 255, 255, 0.5)'],
  ['#272727', 0, 'rgb(39, 39, 39)'],
  ['rgba(0,0,0,.5)', 0.2, 'rgba(0,0,0,.5)'],
  [undefined as unknown as string, 0.2, undefined],
])('%s with the alpha %s is %s', (hex, alpha, expected) => {
  expect(hexToRgbA(hex, alpha)).toBe(expected);
});
