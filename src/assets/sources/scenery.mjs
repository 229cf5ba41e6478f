/** What the landscapes are drawn with: chance that always falls the same way, trees, grass, mist and film grain. */

export const WIDTH = 1170;
export const HEIGHT = 2100;

/** Numbers from 0 to 1 that are the same at every run. */
export function chance(seed) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

export const round = (value) => Math.round(value * 10) / 10;

/** A smooth random line: its height at x, between -1 and 1, with `octaves` of ever finer detail. */
export function ridge(seed, length, octaves = 4) {
  const random = chance(seed);
  const waves = Array.from({ length: octaves }, (_, octave) => ({
    size: 0.5 ** octave,
    steps: Array.from({ length: 400 }, () => random() * 2 - 1),
    length: length * 0.5 ** octave,
  }));
  return (x) => {
    let height = 0;
    for (const { size, steps, length: step } of waves) {
      const at = x / step + 20;
      const index = Math.floor(at);
      const part = at - index;
      const smooth = part * part * (3 - 2 * part);
      height += size * (steps[index % 400] * (1 - smooth) + steps[(index + 1) % 400] * smooth);
    }
    return height / 1.6;
  };
}

/** A closed shape below a line, down to `bottom`. */
export function below(line, bottom, fill, from = -40, to = WIDTH + 40, step = 6) {
  const points = [];
  for (let x = from; x <= to; x += step) points.push(`${round(x)} ${round(line(x))}`);
  return `<path d="M${from} ${bottom}L${points.join('L')}L${to} ${bottom}Z" fill="${fill}"/>`;
}

/** A fir that stands at x, y: branches hang from a thin trunk, wider towards the ground. */
export function fir(random, x, y, height, fill) {
  const levels = Math.round(9 + height / 14);
  const width = height * (0.17 + random() * 0.06);
  let left = '';
  const right = [];
  for (let level = 0; level < levels; level++) {
    const down = (level + 1) / levels;
    const reach = width * down ** 0.85 * (0.7 + random() * 0.5);
    const top = y - height + height * 0.96 * (level / levels);
    const tip = top + (height / levels) * (1.1 + random() * 0.5);
    left += `L${round(x - reach)} ${round(tip)}L${round(x - reach * 0.35)} ${round(tip - height / levels / 3)}`;
    const otherReach = width * down ** 0.85 * (0.7 + random() * 0.5);
    right.unshift(
      `L${round(x + otherReach * 0.35)} ${round(tip - height / levels / 3)}L${round(x + otherReach)} ${round(tip)}`,
    );
  }
  return `<path d="M${round(x)} ${round(y - height)}${left}L${round(x - 2)} ${y}L${round(x + 2)} ${y}${right.join('')}Z" fill="${fill}"/>`;
}

/** A broad tree: clumps of leaves, the lower ones first, around a crown that stands on a trunk at x, y. */
export function broadTree(random, x, y, height, fill, trunk = fill) {
  const crown = height * (0.34 + random() * 0.1);
  const middle = y - height + crown;
  const clumps = [];
  // Leaves don't grow with the tree: a large one has more clumps, not larger ones.
  const detail = Math.max(1, height / 240);
  for (let index = 0; index < 46 * detail ** 1.5; index++) {
    const angle = random() * Math.PI * 2;
    const reach = Math.sqrt(random());
    clumps.push({
      x: x + Math.cos(angle) * reach * crown * 1.05,
      y: middle + Math.sin(angle) * reach * crown * 0.86,
      size: (crown / detail ** 0.8) * (0.14 + random() * 0.16) * (1.25 - reach * 0.5),
    });
  }
  clumps.sort((a, b) => b.y - a.y);
  const leaves = clumps.map(
    (clump) => `<circle cx="${round(clump.x)}" cy="${round(clump.y)}" r="${round(clump.size)}"/>`,
  );
  const foot = height * 0.02 + 1;
  return `<path d="M${round(x - foot)} ${y}L${round(x - foot / 2)} ${round(middle)}h${round(foot)}L${round(x + foot)} ${y}Z" fill="${trunk}"/><g fill="${fill}">${leaves.join('')}</g>`;
}

/** Blades of grass that stand on a line, each bent by the wind. */
export function grass(random, line, { count, height, width, colors, from = -20, to = WIDTH + 20, lean = 0.3 }) {
  const blades = colors.map(() => '');
  for (let index = 0; index < count; index++) {
    const x = from + random() * (to - from);
    const y = line(x) + 8 + random() * 14;
    const tall = height * (0.45 + random() * 0.75);
    const bend = tall * (lean + (random() - 0.5) * 0.9);
    const half = (width * (0.6 + random() * 0.7)) / 2;
    blades[Math.floor(random() * colors.length)] +=
      `M${round(x - half)} ${round(y)}Q${round(x + bend * 0.2)} ${round(y - tall * 0.6)} ${round(x + bend)} ${round(y - tall)}Q${round(x + bend * 0.3 + half)} ${round(y - tall * 0.5)} ${round(x + half)} ${round(y)}Z`;
  }
  return blades.map((path, index) => `<path d="${path}" fill="${colors[index]}"/>`).join('');
}

export const gradient = (id, stops, direction = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${direction}>${stopsOf(stops)}</linearGradient>`;

export const glow = (id, stops, place = '') => `<radialGradient id="${id}" ${place}>${stopsOf(stops)}</radialGradient>`;

const stopsOf = (stops) =>
  stops
    .map(([offset, color, opacity = 1]) => `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`)
    .join('');

export const blur = (id, across, down = across) =>
  `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${across} ${down}"/></filter>`;

/** Tears round clumps into foliage, with gaps in it and an edge that catches the light from `x`, `y`. */
export const foliage = (id, light, x, y) => `<filter id="${id}" x="-5%" y="-10%" width="110%" height="120%">
<feTurbulence type="fractalNoise" baseFrequency="0.045" numOctaves="2" seed="8" result="clumps"/>
<feDisplacementMap in="SourceGraphic" in2="clumps" scale="34" xChannelSelector="R" yChannelSelector="G" result="torn"/>
<feTurbulence type="fractalNoise" baseFrequency="0.22" numOctaves="2" seed="5" result="leaves"/>
<feDisplacementMap in="torn" in2="leaves" scale="20" xChannelSelector="G" yChannelSelector="R" result="crown"/>
<feColorMatrix in="leaves" values="0 0 0 0 0  0 0 0 0 0.02  0 0 0 0 0.02  3.4 0 0 0 -1.5"/>
<feComposite in2="crown" operator="in"/>
<feComponentTransfer result="gaps"><feFuncA type="linear" slope="0.55"/></feComponentTransfer>
<feOffset in="crown" dx="${-x}" dy="${-y}"/><feGaussianBlur stdDeviation="1.5" result="moved"/>
<feFlood flood-color="${light}" flood-opacity="0.5"/><feComposite in2="crown" operator="in"/><feComposite in2="moved" operator="out" result="edge"/>
<feMerge><feMergeNode in="crown"/><feMergeNode in="gaps"/><feMergeNode in="edge"/></feMerge>
</filter>`;

/** Mottles a surface, as turf and sand are: `frequency` across and down, and how strongly it shows. */
export const mottled = (
  id,
  frequency,
  strength,
  seed = 2,
) => `<filter id="${id}" x="0" y="0" width="100%" height="100%">
<feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="4" seed="${seed}"/>
<feColorMatrix values="${strength} 0 0 0 ${0.5 - strength / 2}  ${strength} 0 0 0 ${0.5 - strength / 2}  ${strength} 0 0 0 ${0.5 - strength / 2}  0 0 0 0 1"/>
<feComposite in2="SourceGraphic" operator="in" result="spots"/>
<feBlend in="spots" in2="SourceGraphic" mode="overlay"/>
</filter>`;

/** Drifting fog or cloud as the fill of a box: thin where `density` is low. */
export const drift = (id, frequency, color, density, seed) =>
  `<filter id="${id}" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="5" seed="${seed}"/><feColorMatrix values="0 0 0 0 ${color[0]}  0 0 0 0 ${color[1]}  0 0 0 0 ${color[2]}  2.6 0 0 0 ${density}"/></filter>`;

/** Mown grass that comes towards the viewer: row after row of blades, ever larger, from `line` down to `bottom`. */
export function lawn(random, line, bottom, { rows, blades, small, tall, colors, from = -20, to = WIDTH + 20 }) {
  let result = '';
  for (let row = 0; row < rows; row++) {
    const near = row / (rows - 1);
    const down = near ** 1.6;
    const height = small + (tall - small) * down;
    const at = (x) => line(x) + (bottom - line(x)) * down;
    const shades = colors.map((shade) => shade(near));
    const count = Math.round(blades / (1 + down * 2.2));
    result += grass(random, at, { count, height, width: 1.2 + height / 7, colors: shades, from, to, lean: 0.1 });
  }
  return result;
}

/** A colour between two others, "#rrggbb" each. */
export function between(from, to) {
  const parts = (color) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const [start, end] = [parts(from), parts(to)];
  return (part) => `rgb(${start.map((value, index) => Math.round(value + (end[index] - value) * part)).join()})`;
}

/** A golf ball with its dimples, lit from `light`, a direction of length 1 (x right, y down, z to the viewer). */
export function golfBall(x, y, radius, light, fill) {
  const dimples = [];
  const count = 300;
  for (let index = 0; index < count; index++) {
    const z = 1 - (2 * index + 1) / count;
    const angle = index * 2.399963;
    const side = Math.sqrt(1 - z * z);
    const [px, py] = [side * Math.cos(angle), side * Math.sin(angle)];
    if (z < 0.12) continue;
    const lit = Math.max(0, px * light[0] + py * light[1] + z * light[2]);
    const turn = (Math.atan2(py, px) * 180) / Math.PI;
    const size = radius * 0.078;
    const place = `translate(${round(x + px * radius)} ${round(y + py * radius)}) rotate(${round(turn)})`;
    dimples.push(
      `<ellipse transform="${place}" rx="${round(size * z * 10) / 10}" ry="${round(size * 10) / 10}" fill="#0b1620" opacity="${round((0.1 + lit * 0.16) * 10) / 10}"/>`,
      `<ellipse transform="translate(${round(-light[0] * size * 0.5)} ${round(-light[1] * size * 0.5)}) ${place}" rx="${round(size * z * 6) / 10}" ry="${round(size * 6) / 10}" fill="#fff" opacity="${round((0.08 + lit * 0.3) * 10) / 10}"/>`,
    );
  }
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>${dimples.join('')}`;
}

/** The picture with the filters that all of them share, and a fine grain over everything. */
export function landscape(definitions, drawing, grain = 0.05) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" preserveAspectRatio="xMidYMid slice">
<defs>
<filter id="grain" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="0.8" numOctaves="2" seed="4"/><feColorMatrix values="0 0 0 0 0.5  0 0 0 0 0.5  0 0 0 0 0.5  0.9 0.9 0 0 -0.4"/></filter>
${definitions}
</defs>
${drawing}
<rect width="${WIDTH}" height="${HEIGHT}" filter="url(#grain)" opacity="${grain}"/>
</svg>`;
}
