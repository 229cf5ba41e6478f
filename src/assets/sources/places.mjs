/*
 * Composes a landscape as SVG markup without the outer `svg` tag, so the caller wraps it, as with
 * `picture`. `course` takes its colours from `TIMES`, scales its measures with the picture and
 * paints from back to front: sky, sun, clouds, hills, wood, meadow, green, sand and flag. That
 * order is what hides the feet of hills and trees. Trees and clouds draw from one random sequence,
 * so an extra draw in the wood changes all that follows.
 */
import { BLUE, PUTTING, SAND, WHITE } from './palette.mjs';
import { below, between, broadTree, chance, fir, glow, gradient, ridge, round } from './scenery.mjs';

/** Flat landscapes with a green, a flag and the sun behind the trees: the backdrops of screens and banners. */

const TIMES = {
  dusk: {
    sky: ['#0b1424', '#24406a', '#e0a47c'],
    sun: '#ffdcae',
    hills: ['#6d7690', '#3d5164'],
    trees: ['#1c3a3a', '#122a2a'],
    grass: ['#2f5c3f', '#0f2a20'],
    green: '#7ba562',
  },
  night: {
    sky: ['#05080f', '#0f1d36', '#38507c'],
    sun: '#9fb8ea',
    hills: ['#2b3c5c', '#1d2c44'],
    trees: ['#10222c', '#0a181f'],
    grass: ['#1b3a35', '#081614'],
    green: '#4c7a5a',
  },
  day: {
    sky: ['#9cc4ea', '#cfe3f4', '#fbf3df'],
    sun: '#ffffff',
    hills: ['#a9c2cf', '#8db0a8'],
    trees: ['#5f9470', '#4a8060'],
    grass: ['#8cc07c', '#5f9f60'],
    green: PUTTING,
  },
};

/**
 * `x` and `y` are the foot of the pole. The pennant points right and measures 0.36 by 0.25 of the
 * height.
 */
const flag = (x, y, height) =>
  `<ellipse cx="${x}" cy="${y}" rx="${height * 0.05}" ry="${height * 0.016}" fill="#0b1a12" opacity=".6"/><path d="M${x} ${y}V${y - height}" stroke="${WHITE}" stroke-width="${height * 0.03}" stroke-linecap="round"/><path d="M${x} ${y - height}l${height * 0.36} ${height * 0.12} ${-height * 0.36} ${height * 0.13}Z" fill="${BLUE}"/>`;

/** The landscape fills the picture; `horizon` is how far down it lies, `pin` where the flag stands, from 0 to 1. */
export function course({ width, height, time = 'dusk', horizon = 0.5, pin = 0.62, seed = 3, id = time }) {
  // A `time` that isn't in `TIMES` throws here.
  const { sky, sun, hills, trees, grass, green } = TIMES[time];
  const random = chance(seed);
  const level = height * horizon;
  // Measures are written for a shorter side of 600, where a unit is 1 pixel.
  const unit = Math.min(width, height) / 600;
  // Lines run 20 beyond both sides, keeping their ends out of sight. A width of 780 gives steps of
  // 6.5; narrow pictures stay at 4.
  const wide = { from: -20, to: width + 20, step: Math.max(4, width / 120) };
  const layer = (line, fill) => below(line, height + 20, fill, wide.from, wide.to, wide.step);
  const far = ridge(seed, 300 * unit);
  const near = ridge(seed + 5, 190 * unit);
  const ground = ridge(seed + 9, 700 * unit, 2);
  const shade = between(trees[0], trees[1]);
  const meadow = (x) => level + 44 * unit + ground(x) * 12 * unit;
  const greenAt = { x: width * pin, y: level + 100 * unit };
  const wood = [];
  for (let x = -30 * unit; x < width + 40 * unit; x += (16 + random() * 26) * unit) {
    // The wood opens behind the flag.
    const opening = Math.min(1, Math.abs(x - greenAt.x) / (150 * unit));
    // Beside the flag `opening` is 0 and trees are 26 to 56 units tall; from 150 units away it is
    // 1 and they reach 70 to 146.
    const tall = (26 + random() * 30 + opening ** 2 * (44 + random() * 46)) * unit;
    const tree = random() < 0.45 ? fir : broadTree;
    // The foot lies 6 units below the meadow's edge, which is painted over it later.
    wood.push(tree(random, round(x), round(meadow(x) + 6 * unit), tall, shade(random())));
  }
  const clouds = Array.from({ length: 7 }, () => {
    const [x, y, across] = [random() * width, level * (0.12 + random() * 0.62), (120 + random() * 200) * unit];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(across)}" ry="${round(across * 0.035)}" fill="${sky[2]}" opacity="${(0.06 + random() * 0.12).toFixed(2)}"/>`;
  });
  // The prefix keeps courses of different times apart within one document. Two of the same time
  // share names, but their gradients are equal too.
  const definitions = `${gradient(`${id}-sky`, [
    [0, sky[0]],
    [0.55, sky[1]],
    [1, sky[2]],
  ])}
${gradient(`${id}-grass`, [
  [0, grass[0]],
  [1, grass[1]],
])}
${glow(`${id}-sun`, [
  [0, sun, 1],
  [0.085, sun, 0.95],
  [0.1, sun, 0.5],
  [0.3, sun, 0.24],
  [0.6, sun, 0.07],
  [1, sun, 0],
])}`;
  // The sky reaches 60 units below the horizon, behind the hills, so no gap shows above the
  // meadow.
  return `<defs>${definitions}</defs><rect width="${width}" height="${round(level + 60 * unit)}" fill="url(#${id}-sky)"/>
<circle cx="${round(width * (pin - 0.12))}" cy="${round(level - 12 * unit)}" r="${round(330 * unit)}" fill="url(#${id}-sun)"/>
${clouds.join('')}${layer((x) => level - 14 * unit + far(x) * 40 * unit, hills[0])}${layer((x) => level + 16 * unit + near(x) * 24 * unit, hills[1])}
${wood.join('')}${layer(meadow, `url(#${id}-grass)`)}
<path d="M${round(greenAt.x - 60 * unit)} ${round(greenAt.y)}C${round(greenAt.x - 240 * unit)} ${round(greenAt.y + 90 * unit)} ${round(greenAt.x + 60 * unit)} ${round(greenAt.y + 130 * unit)} ${round(greenAt.x - 260 * unit)} ${round(height + 20)}H${round(greenAt.x + 330 * unit)}C${round(greenAt.x + 330 * unit)} ${round(greenAt.y + 160 * unit)} ${round(greenAt.x + 60 * unit)} ${round(greenAt.y + 90 * unit)} ${round(greenAt.x + 130 * unit)} ${round(greenAt.y)}Z" fill="${green}" opacity=".28"/>
<ellipse cx="${round(greenAt.x)}" cy="${round(greenAt.y)}" rx="${round(190 * unit)}" ry="${round(30 * unit)}" fill="${green}"/>
<ellipse cx="${round(greenAt.x - 220 * unit)}" cy="${round(greenAt.y + 26 * unit)}" rx="${round(58 * unit)}" ry="${round(12 * unit)}" fill="${SAND}" opacity="${time === 'day' ? 1 : 0.7}"/>
<ellipse cx="${round(greenAt.x + 190 * unit)}" cy="${round(greenAt.y + 44 * unit)}" rx="${round(44 * unit)}" ry="${round(10 * unit)}" fill="${SAND}" opacity="${time === 'day' ? 1 : 0.7}"/>
${flag(round(greenAt.x + 24 * unit), round(greenAt.y + 2 * unit), 130 * unit)}`;
}
