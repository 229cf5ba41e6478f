import { battery, figures, mark } from './devices.mjs';
import { hole } from './hole.mjs';
import { BLUE, BRIGHT, GOLD, GREEN, INK, placed, RED, WHITE } from './palette.mjs';

/** The faces of the watch, each 200 units across around its middle. */

const hand = (angle, length, width, color, tail = 0) =>
  `<path d="M0 ${tail}V${-length}" transform="rotate(${angle})" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;

/** Lines around the edge; every `long`th is longer. */
const ticks = (count, long, color, strong = color) =>
  Array.from({ length: count }, (_, index) => {
    const isLong = index % long === 0;
    return `<path d="M0 -${isLong ? 78 : 86}V-93" transform="rotate(${(index * 360) / count})" stroke="${isLong ? strong : color}" stroke-width="${isLong ? 5 : 2}" stroke-linecap="round"/>`;
  }).join('');

/** Ten past ten, as watches show it. */
const hands = (color, accent) =>
  `${hand(305, 46, 9, color)}${hand(60, 70, 7, color)}${hand(180, 78, 3, accent, 18)}<circle r="7" fill="${accent}"/>`;

const ring = (radius, part, color, width) => {
  const length = 2 * Math.PI * radius;
  return `<circle r="${radius}" fill="none" stroke="${color}" stroke-opacity=".22" stroke-width="${width}"/><circle r="${radius}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="${length * part} ${length}" transform="rotate(-90)"/>`;
};

const ground = (color) => `<circle r="101" fill="${color}"/>`;

/** Analogue, plain and dark. */
const classic = `${ground('#0d0f12')}${ticks(60, 5, '#59616f', WHITE)}${placed(mark(BRIGHT), 0, -44, 0.22)}${hands(WHITE, BRIGHT)}`;
/** Large figures. */
const digital = `${ground('#0b1020')}${figures('10:08', 0, 16, 66, WHITE, 'middle', 900)}${figures('TUE 14', 0, -44, 24, BRIGHT)}${placed(battery(-15, 42), 0, 0)}`;
/** The next hole behind the time. */
const course = `${ground(INK)}${placed(hole, -100, -112, 2)}<circle r="101" fill="${INK}" opacity=".32"/>${figures('10', 0, 0, 74, WHITE, 'middle', 900)}${figures('08', 0, 64, 74, WHITE, 'middle', 300)}`;
/** The day's activity in rings. */
const rings = `${ground('#0d0f12')}${ring(88, 0.82, BRIGHT, 11)}${ring(73, 0.6, GREEN, 11)}${ring(58, 0.4, GOLD, 11)}${figures('10:08', 0, 11, 34, WHITE, 'middle', 900)}`;
/** Analogue on a light ground. */
const bright = `${ground('#f3f5f8')}${ticks(12, 3, '#8d97a8', INK)}${figures('14', 54, 9, 24, INK)}${hands(INK, RED)}`;
/** A dial in the brand's blue with two small ones. */
const sport = `${ground(BLUE)}${ticks(60, 5, '#8fb0ff', WHITE)}<circle cx="-40" cy="10" r="24" fill="#052da0"/><circle cx="40" cy="10" r="24" fill="#052da0"/>${placed(ring(17, 0.7, WHITE, 5), -40, 10)}${figures('72', 40, 18, 22)}${figures('10:08', 0, -34, 34, WHITE, 'middle', 900)}${figures('8,240', 0, 66, 22, '#c7d6fc')}`;

export const watchFaces = [classic, digital, course, rings, bright, sport];

/** What the watch shows while playing, dark or light: distance to the front, middle and back of the green. */
export function distances(isLight) {
  const [paper, text, soft] = isLight ? ['#f3f5f8', INK, '#5d6675'] : ['#0d0f12', WHITE, '#9aa4b5'];
  return `${ground(paper)}${figures('168', 0, -42, 34, soft)}${figures('154', 0, 24, 72, text, 'middle', 900)}${figures('141', 0, 66, 34, soft)}<path d="M-86 -8a86 86 0 0 1 30 -58" fill="none" stroke="${BRIGHT}" stroke-width="8" stroke-linecap="round"/>`;
}
