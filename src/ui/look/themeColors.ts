import { Colors } from '@/ui/look/Colors';

// For all parts to choose from: what nothing uses today stays.

/** What the codes that screens pass stand for in the "classic" theme. */
const classicColors: ReadonlyMap<string, string> = new Map([
  ['W', Colors.white],
  ['LD', Colors.bDark],
  ['LM', Colors.mediumDark],
  ['LDL', Colors.lightDark],
  ['LL', Colors.lDark],
  ['CD', Colors.cDark],
  ['LG', Colors.borderDark],
  ['G3', Colors.grey3],
]);

/** The colour itself, except in "classic": there the colour of the code, else the fallback, else black. */
export function getClassicColor(theme: string, color: string, code = '', fallback?: string): string {
  if (theme !== 'classic') return color;
  return classicColors.get(code) ?? (fallback || Colors.black);
}

const darkColors: ReadonlyMap<string, string> = new Map([
  ['Block', Colors.white],
  ['Border', Colors.whiteBorderColor],
  ['Parent', Colors.parentViewColor],
]);

/** The colour itself in "light"; in the other themes one that goes by the kind of part, black for unnamed kinds. */
export function getColorForWhiteTheme(theme: string, kind: string, color: string): string {
  return theme === 'light' ? color : (darkColors.get(kind) ?? Colors.black);
}

/** Throws for a theme that is none of the three, the empty one included. */
export function getColorBasedOnTheme<Value>(theme: string, light: Value, dark: Value, classic: Value): Value {
  if (theme === 'light') return light;
  if (theme === 'dark') return dark;
  if (theme === 'classic') return classic;
  throw new Error('Invalid theme provided');
}

/** Picks for parts that are light in the "light" theme only. */
export function getIcon<Light, Other = Light>(theme: string, light: Light, other: Other): Light | Other {
  return theme === 'light' ? light : other;
}

/** Picks for parts that are light in "light" and in "classic", as most pages are. */
export function getBarStyle<Light, Other = Light>(theme: string, light: Light, other: Other): Light | Other {
  return theme === 'light' || theme === 'classic' ? light : other;
}

/**
 * A "#RRGGBB" colour with an alpha from 0 to 1; an alpha byte of its own is left out. An alpha of 0 gives the solid
 * colour. Anything that isn't such a colour comes back unchanged.
 */
export function hexToRgbA(hex: string, alpha = 1): string {
  const digits = /^.([0-9a-f]{6})/i.exec(hex)?.[1];
  if (!digits) return hex;
  const parts = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16)).join(', ');
  return alpha === 0 ? `rgb(${parts})` : `rgba(${parts}, ${alpha})`;
}
