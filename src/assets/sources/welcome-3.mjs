/*
 * Builds one tall SVG picture of a golf hole from computed path strings and hands it to
 * `landscape` as two texts, the definitions and the drawing. The green, bunkers and lake go
 * through `blob`, while the contours come from sampling `height` on a grid. The trees draw on the
 * one shared `random`, so the order and number of its calls decide where crowns and clumps land.
 * The drawing refers to the definitions by id, and its later elements cover the earlier ones.
 */
import {
  blur,
  chance,
  drift,
  foliage,
  glow,
  gradient,
  HEIGHT,
  landscape,
  mottled,
  ridge,
  round,
  WIDTH,
} from './scenery.mjs';

/** A hole from above, as the course map shows it: contours on the green, rings of distance, the line to the pin. */
const random = chance(41);

const PIN = { x: 668, y: 640 };
const PLAYER = { x: 520, y: 1690 };
/**
 * Handed whole to `blob` for the clip path, the shadow and the surface, so that their edges
 * coincide; the fringe around it changes only the two radii.
 */
const GREEN = { x: 600, y: 690, across: 262, down: 214, seed: 4 };

/** A round shape with an uneven edge. */
function blob({ x, y, across, down, seed, uneven = 0.16, turn = 0 }) {
  const edge = ridge(seed, 1.6, 2);
  const points = Array.from({ length: 90 }, (_, index) => {
    const angle = (index / 90) * Math.PI * 2;
    // The line is read along a circle, so that it closes.
    const reach = 1 + uneven * (edge(Math.cos(angle) * 1.3) + edge(9 + Math.sin(angle) * 1.3));
    // The point is stretched along the shape's own axes first and turned about its centre after,
    // so `across` and `down` are measured before the turn, which is in radians.
    const [px, py] = [Math.cos(angle) * across * reach, Math.sin(angle) * down * reach];
    return `${round(x + px * Math.cos(turn) - py * Math.sin(turn))} ${round(y + px * Math.sin(turn) + py * Math.cos(turn))}`;
  });
  return `M${points.join('L')}Z`;
}

/** How high the green lies at a place: two rises and a hollow. */
function height(x, y) {
  const hill = (cx, cy, size, tall) => tall * Math.exp(-((x - cx) ** 2 + (y - cy) ** 2) / (2 * size * size));
  // Each hill is a bell: its full height at the centre, about 0.61 of it at `size` away. The last
  // term tilts the whole green down towards the player, from +0.3 at y 430 to 0 at y 700.
  return hill(500, 590, 130, 1) + hill(760, 720, 110, 0.72) - hill(640, 800, 90, 0.6) + (y - 700) / -900;
}

/** The lines on which the green has one height, cell by cell. */
function contour(level) {
  const cell = 9;
  let path = '';
  // The grid of 69 by 60 cells reaches past the green's plain oval, x 338 to 862 and y 476 to 904.
  // What falls outside the green is cut off by the clip path "on-green".
  for (let x = 300; x < 920; x += cell) {
    for (let y = 420; y < 960; y += cell) {
      const corners = [
        [x, y],
        [x + cell, y],
        [x + cell, y + cell],
        [x, y + cell],
      ].map(([px, py]) => [px, py, height(px, py) - level]);
      const crossings = [];
      corners.forEach(([x1, y1, h1], index) => {
        const [x2, y2, h2] = corners[(index + 1) % 4];
        // Only a side whose ends lie on different sides of the level is crossed. This also keeps
        // the division below from zero, since `h1` and `h2` then differ. With 0.03 and -0.01 the
        // part is 0.75, so the crossing lies 6.75 along a side of 9.
        if (h1 > 0 === h2 > 0) return;
        const part = h1 / (h1 - h2);
        crossings.push(`${round(x1 + (x2 - x1) * part)} ${round(y1 + (y2 - y1) * part)}`);
      });
      // Going round a closed cell, the sign changes 0, 2 or 4 times, so crossings pair up. Four,
      // at a saddle, give two separate strokes.
      for (let at = 0; at + 1 < crossings.length; at += 2) path += `M${crossings[at]}L${crossings[at + 1]}`;
    }
  }
  return path;
}

/**
 * The levels run from -0.5 to 1.18 in steps of 0.12; those at index 0, 4, 8 and 12 are drawn
 * heavier.
 */
const contours = Array.from({ length: 15 }, (_, index) => {
  const main = index % 4 === 0;
  return `<path d="${contour(-0.5 + index * 0.12)}" stroke-width="${main ? 2.6 : 1.5}" opacity="${main ? 0.85 : 0.5}"/>`;
}).join('');

const fairway =
  'M430 2160C400 1960 330 1820 350 1640 370 1470 500 1400 520 1270 534 1170 470 1090 490 1010 520 930 690 920 730 1000 770 1090 740 1200 730 1320 716 1470 700 1560 720 1720 740 1880 770 2000 760 2160Z';

const bunkers = [
  { x: 296, y: 742, across: 62, down: 96, seed: 8, uneven: 0.3, turn: 0.3 },
  { x: 900, y: 560, across: 74, down: 52, seed: 15, uneven: 0.3, turn: 0.5 },
  { x: 900, y: 872, across: 50, down: 84, seed: 21, uneven: 0.3, turn: 0.4 },
  { x: 300, y: 1330, across: 60, down: 92, seed: 27, uneven: 0.32, turn: -0.3 },
  { x: 812, y: 1440, across: 46, down: 74, seed: 33, uneven: 0.3, turn: 0.2 },
].map(blob);

const lake = blob({ x: 1040, y: 1190, across: 210, down: 330, seed: 52, uneven: 0.2, turn: -0.25 });

/** Crowns from above; those on open ground are left out. */
const crowns = [];
// The limit on tries ends the loop even when the free ground fills up before 170 crowns have found
// a place.
for (let tries = 0; tries < 900 && crowns.length < 170; tries++) {
  const [x, y, size] = [random() * WIDTH, random() * HEIGHT, 34 + random() * 46];
  const middle = 560 + 60 * Math.sin(y / 330);
  // Around the green an oval of 460 by 400 stays free, further down a lane of 330 to either side
  // of `middle`. At y 1330 the middle is about 513, so crowns keep off x 183 to 843.
  const open = y < 1000 ? Math.hypot((x - 600) / 1.15, y - 700) < 400 : Math.abs(x - middle) < 330;
  const inLake = Math.hypot((x - 1040) / 250, (y - 1190) / 370) < 1;
  // Crowns may overlap a little: sizes 40 and 60 need 62 between their centres, while their main
  // circles have radii of 32 and 48.
  if (open || inLake || crowns.some((crown) => Math.hypot(crown.x - x, crown.y - y) < (crown.size + size) * 0.62))
    continue;
  crowns.push({ x, y, size });
}
/**
 * Made once and drawn twice, as shadow and as leaves, so both have the same random clumps.
 */
const canopy = crowns
  .map(({ x, y, size }) => {
    const clumps = Array.from({ length: 16 }, () => {
      // The square root spreads the clumps evenly over the disc; a plain random reach would crowd
      // them at the centre.
      const [angle, reach] = [random() * Math.PI * 2, Math.sqrt(random()) * size * 0.72];
      return `<circle cx="${round(x + Math.cos(angle) * reach)}" cy="${round(y + Math.sin(angle) * reach)}" r="${round(size * (0.24 + random() * 0.2))}"/>`;
    });
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(size * 0.8)}"/>${clumps.join('')}`;
  })
  .join('');

const distance = Math.hypot(PIN.x - PLAYER.x, PIN.y - PLAYER.y);
/**
 * Each ring is a half circle from the player's left over the top to the right, towards the pin.
 * The distance is about 1060, so the first has a radius of about 276.
 */
const rings = [0.26, 0.42, 0.58]
  .map((part) => round(distance * part))
  .map((reach) => `<path d="M${PLAYER.x - reach} ${PLAYER.y}a${reach} ${reach} 0 0 1 ${reach * 2} 0"/>`)
  .join('');

/**
 * The ids in the first text must match the `url(#…)` references in the second. In the drawing, the
 * dusk comes after trees and rings, which it darkens, and before the player's dot and the flag,
 * which stay bright.
 */
export default landscape(
  `
${gradient('rough', [
  [0, '#2d4a34'],
  [0.5, '#1c3326'],
  [1, '#0b1712'],
])}
${gradient('fairway', [
  [0, '#7ea05e'],
  [0.5, '#56804a'],
  [1, '#2a4a32'],
])}
${gradient('sand', [
  [0, '#c8bda2'],
  [1, '#f2e8d0'],
])}
${gradient('water', [
  [0, '#1b4a66'],
  [1, '#08202f'],
])}
${glow('putting', [
  [0, '#b9d58c'],
  [0.7, '#93ba70'],
  [1, '#7aa45f'],
])}
${glow(
  'leaves',
  [
    [0, '#5c7f4d'],
    [0.55, '#2c4a33'],
    [1, '#0d1d16'],
  ],
  'cx=".68" cy=".28" r=".8"',
)}
${glow('light', [
  [0, '#fff2cf', 0.42],
  [0.5, '#ffe6b5', 0.12],
  [1, '#ffe6b5', 0],
])}
${glow('here', [
  [0, '#2f66ff', 0.55],
  [1, '#2f66ff', 0],
])}
${gradient('dusk', [
  [0, '#020504', 0.7],
  [0.16, '#020504', 0],
  [0.7, '#020504', 0],
  [1, '#020404', 0.97],
])}
<pattern id="stripes" width="92" height="92" patternUnits="userSpaceOnUse" patternTransform="rotate(24)"><rect width="46" height="92" fill="#fff" opacity=".09"/></pattern>
<pattern id="fine" width="36" height="36" patternUnits="userSpaceOnUse" patternTransform="rotate(-38)"><rect width="18" height="36" fill="#fff" opacity=".08"/></pattern>
<clipPath id="on-green"><path d="${blob(GREEN)}"/></clipPath>
<clipPath id="in-play"><path d="${fairway}"/></clipPath>
${mottled('turf', '0.09', 0.9)}
${mottled('grit', '0.5', 0.5)}
${foliage('crowns', '#dfe6a8', 3, -3)}
${drift('sheen', '0.004 0.012', [0.75, 0.88, 0.95], -1.2, 7)}
${blur('soft', 9)}
${blur('wide', 26)}
`,
  `
<g filter="url(#turf)"><rect width="1170" height="2100" fill="url(#rough)"/>
<path d="${fairway}" fill="none" stroke="#35573b" stroke-width="54"/>
<path d="${fairway}" fill="url(#fairway)"/>
<path d="${blob({ ...GREEN, across: 300, down: 252 })}" fill="#5d8750"/></g>
<path d="${fairway}" fill="url(#stripes)"/>
<path d="${lake}" fill="none" stroke="#40583a" stroke-width="22"/><path d="${lake}" fill="url(#water)"/>
<clipPath id="lake"><path d="${lake}"/></clipPath><g clip-path="url(#lake)"><rect x="780" y="800" width="400" height="800" filter="url(#sheen)" opacity=".35"/><path d="${lake}" fill="none" stroke="#03101a" stroke-width="40" opacity=".6" filter="url(#soft)"/></g>
${bunkers.map((bunker) => `<path d="${bunker}" fill="#0e1c14" opacity=".6" transform="translate(-3 4)" filter="url(#soft)"/>`).join('')}
<g filter="url(#grit)">${bunkers.map((bunker) => `<path d="${bunker}" fill="url(#sand)"/>`).join('')}</g>
${bunkers.map((bunker) => `<path d="${bunker}" fill="none" stroke="#2a3a26" stroke-width="5" opacity=".8"/>`).join('')}
<path d="${blob(GREEN)}" fill="#10241a" opacity=".5" filter="url(#soft)"/>
<path d="${blob(GREEN)}" fill="url(#putting)"/><path d="${blob(GREEN)}" fill="url(#fine)"/>
<g clip-path="url(#on-green)"><circle cx="500" cy="590" r="150" fill="#eef7c8" opacity=".35" filter="url(#wide)"/><circle cx="640" cy="810" r="110" fill="#1e4a33" opacity=".5" filter="url(#wide)"/>
<g fill="none" stroke="#f7ffe6">${contours}</g></g>
<g transform="translate(-26 34)" fill="#020805" opacity=".62" filter="url(#soft)">${canopy}</g>
<g fill="url(#leaves)" filter="url(#crowns)">${canopy}</g>
<circle cx="1000" cy="120" r="1100" fill="url(#light)"/>
<g clip-path="url(#in-play)" fill="none" stroke="#fff" stroke-width="3" opacity=".75">${rings}</g>
<path d="M${PLAYER.x} ${PLAYER.y}L${PIN.x} ${PIN.y}" stroke="#fff" stroke-width="4" stroke-dasharray="2 15" stroke-linecap="round"/>
<rect width="1170" height="2100" fill="url(#dusk)"/>
<circle cx="${PLAYER.x}" cy="${PLAYER.y}" r="120" fill="url(#here)"/>
<circle cx="${PLAYER.x}" cy="${PLAYER.y}" r="25" fill="#fff"/><circle cx="${PLAYER.x}" cy="${PLAYER.y}" r="17" fill="#0741dd"/>
<path d="M${PIN.x} ${PIN.y}l-46 56" stroke="#0b1a12" stroke-width="5" opacity=".45"/>
<ellipse cx="${PIN.x}" cy="${PIN.y}" rx="9" ry="7" fill="#0b1a12"/>
<path d="M${PIN.x} ${PIN.y}l14-104" stroke="#fff" stroke-width="5"/><path d="M${PIN.x + 14} ${PIN.y - 104}l62 24-66 22Z" fill="#0741dd"/>
`,
);
