/** The colours that all drawings share. */

export const WHITE = '#ffffff';
export const INK = '#0d0d0d';
/** The brand's blue, and the lighter one that reads on black. */
export const BLUE = '#0741dd';
export const BRIGHT = '#3f73ff';
export const PALE_BLUE = '#c7d6fc';
export const GOLD = '#fca903';
export const GREEN = '#34c759';
export const RED = '#d82116';

export const ROUGH = '#1f4632';
export const FAIRWAY = '#4f8a52';
export const PUTTING = '#93c572';
export const SAND = '#f0e3c4';
export const WATER = '#2b6f9c';

export const STEEL = '#8d97a8';

export const picture = (width, height, drawing, definitions = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><defs>${definitions}</defs>${drawing}</svg>`;

/** A copy of a drawing at another place and size, turned around its own origin. */
export const placed = (drawing, x, y, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y}) scale(${scale}) rotate(${turn})">${drawing}</g>`;
