/*
 * Draws an evening landscape as one SVG string, with a golfer seen from behind and the trace of
 * the ball. The figure is assembled from limb shapes around the origin and then scaled and moved
 * to TEE, where the trace also begins. The trees and the grass draw from one generator, random, in
 * the order in which the final template calls them, so another order or count changes what
 * follows. Names in url(#…) link the shapes to the gradients, filters and masks in the first
 * argument of landscape.
 */
import {
  below,
  between,
  blur,
  broadTree,
  chance,
  drift,
  foliage,
  glow,
  gradient,
  grass,
  landscape,
  lawn,
  mottled,
  ridge,
  round,
} from './scenery.mjs';

/** Evening on a raised tee: a golfer watches the drive, whose flight the last light draws on the sky. */
const random = chance(23);

/** Part of a body between two joints [x, y, radius]. */
function limb([x1, y1, r1], [x2, y2, r2]) {
  // The joints must lie apart: a length of 0 would turn the corners into NaN.
  const length = Math.hypot(x2 - x1, y2 - y1);
  // A vector of length 1 at right angles to the limb; each joint's radius is measured along it to
  // both sides.
  const [nx, ny] = [(y1 - y2) / length, (x2 - x1) / length];
  // The corners go down one side and back up the other, so the outline doesn't cross itself. From
  // [0, -760, 60] to [0, -600, 60] the normal is (-1, 0), and the corners are (-60, -760), (-60,
  // -600), (60, -600) and (60, -760).
  const corners = [
    [x1 + nx * r1, y1 + ny * r1],
    [x2 + nx * r2, y2 + ny * r2],
    [x2 - nx * r2, y2 - ny * r2],
    [x1 - nx * r1, y1 - ny * r1],
  ];
  // Circles round off the ends, so limbs that share a joint meet without a notch. No fill is set
  // here: the surrounding group gives it, which lets the same limbs serve for both the figure and
  // its shadow.
  return `<path d="M${corners.map((corner) => corner.map(round).join(' ')).join('L')}Z"/><circle cx="${x1}" cy="${y1}" r="${r1}"/><circle cx="${x2}" cy="${y2}" r="${r2}"/>`;
}

// Seen from behind at the end of the swing, a thousand units tall, the feet at the origin.
const legs = [
  limb([-36, -505, 56], [-58, -285, 39]),
  limb([-58, -285, 39], [-66, -200, 37]),
  limb([-66, -200, 37], [-74, -44, 23]),
  limb([36, -505, 56], [30, -285, 40]),
  limb([30, -285, 40], [56, -205, 36]),
  limb([56, -205, 36], [108, -104, 23]),
];
// One foot stands; the other has rolled onto its toes and shows the sole.
const feet = [
  'M-104-62C-90-54-62-54-50-62-44-44-44-16-46 2H-132C-146 2-148-14-136-22-120-30-108-40-104-62Z',
  'M86-112C92-130 128-130 132-112 136-90 126-72 128-50 130-30 138-10 130 2H86C78-10 84-30 86-50 88-72 80-90 86-112Z',
];
/**
 * Darker shapes a little smaller than the feet, so that a lighter border of each foot stays
 * visible around them.
 */
const soles =
  '<path d="M-142-4C-120-8-70-8-45-4L-46 8H-134C-140 8-144 2-142-4Z"/><path d="M93-108C98-120 122-120 126-108 128-92 120-76 120-62H99C99-76 91-92 93-108ZM98-50H121C124-34 130-16 124-4H93C87-16 94-34 98-50Z"/>';
/**
 * The last limb reaches out to x = -168, past the start of the near arm at -160, so no gap opens
 * where the colours change.
 */
const body = [
  limb([-26, -520, 50], [-30, -640, 44]),
  limb([26, -520, 50], [32, -640, 44]),
  limb([-30, -640, 44], [-58, -765, 46]),
  limb([32, -640, 44], [60, -770, 46]),
  limb([-74, -796, 38], [82, -804, 36]),
  limb([0, -760, 60], [0, -600, 60]),
  limb([-2, -800, 42], [-4, -838, 34]),
  limb([-80, -796, 38], [-168, -806, 31]),
];
/**
 * Kept as two parts because they are filled differently: the first in the colour of the body, the
 * second in that of the head. Both lie behind the body.
 */
const farArm = [limb([74, -812, 32], [14, -884, 25]), limb([14, -884, 25], [-112, -938, 19])];
const nearArm = [limb([-160, -806, 27], [-196, -812, 25]), limb([-196, -812, 25], [-136, -930, 18])];
/**
 * Both arms end within reach of this short limb, which covers their ends where they meet at the
 * club.
 */
const hands = [limb([-138, -936, 21], [-118, -958, 20])];

/**
 * Painted from back to front: the far arm before the head and the body, the near arm, the hands
 * and the club after them. Each colour has its own group because the rounded filter blurs a whole
 * group and then cuts its edge sharp again, which fills the creases between limbs; colours in one
 * group would run into each other.
 */
const golfer = `
<g fill="#090d12" filter="url(#rounded)">${legs.join('')}</g>
<path d="${feet.join('')}" fill="#8a919d"/><g fill="#2a3039">${soles}</g>
<g fill="#121e33" filter="url(#rounded)">${farArm[0]}</g>
<g fill="#1c1411" filter="url(#rounded)">${farArm[1]}</g>
<g fill="#1c1411" filter="url(#rounded)">${limb([-5, -830, 29], [-7, -900, 28])}<ellipse cx="-8" cy="-922" rx="50" ry="62"/><ellipse cx="46" cy="-916" rx="9" ry="16"/></g>
<g fill="#121e33" filter="url(#rounded)">${body.join('')}</g>
<g fill="none" stroke="#0a1424" stroke-width="9" opacity=".55" filter="url(#crease)"><path d="M2-830C14-740 8-640-4-560M-140-790C-90-770-60-740-40-690M70-780C50-740 44-700 48-640M-60-600C-20-580 20-584 62-612M-50-560C-10-545 30-550 64-566"/></g>
<path d="M-78-496C-30-478 30-478 78-496L76-514C30-498-30-498-76-514Z" fill="#080c10"/>
<path d="M-62-930C-66-988-40-1000-8-1000 26-1000 48-984 46-926 20-912-36-914-62-930Z" fill="#3a4350"/>
<g fill="#1c1411" filter="url(#rounded)">${nearArm.join('')}</g>
<g fill="#5a626c" filter="url(#rounded)">${hands.join('')}</g>
<path d="M-134-962L250-716" stroke="#d9cdb8" stroke-width="5.5"/><path d="M-140-966L-60-914" stroke="#10151a" stroke-width="11"/>
<path d="M244-728C262-736 300-716 306-694 304-676 274-668 254-680 240-692 236-716 244-728Z" fill="#11161c"/>
`;

/**
 * Where the golfer's origin lands. At a scale of 0.8 the thousand units become 800, so the figure
 * reaches up to y = 916 and stands out against the sky.
 */
const TEE = { x: 470, y: 1716, scale: 0.8 };
/**
 * Places only the glow. The golfer's lit right edge, the light on the trees and the slant of the
 * shadow are set by numbers of their own, and have to be changed with it.
 */
const SUN = { x: 868, y: 1066 };

/** The trace of the ball, thinner the farther it has flown: up, round and down towards the green. */
function flight([x0, y0], [x1, y1], [x2, y2], [x3, y3]) {
  // The two edges of the ribbon. One is filled forwards and the other backwards, so that joined
  // they run out along one side and return along the other as a single closed outline.
  const left = [];
  const right = [];
  for (let step = 0; step <= 60; step++) {
    const t = step / 60;
    const u = 1 - t;
    // A point on the cubic Bézier curve through the first and last points, with the middle two as
    // handles.
    const mix = (a, b, c, d) => u ** 3 * a + 3 * u * u * t * b + 3 * u * t * t * c + t ** 3 * d;
    // The curve's direction without its constant factor 3, which doesn't matter because the length
    // is divided out below.
    const slope = (a, b, c, d) => u * u * (b - a) + 2 * u * t * (c - b) + t * t * (d - c);
    const [dx, dy] = [slope(x0, x1, x2, x3), slope(y0, y1, y2, y3)];
    // Half the width, already divided by the length of the direction: 3.6 units at the start,
    // about 2.1 halfway and 1 at the end. The direction must not be zero, so a handle may not
    // coincide with its end point.
    const half = (2.6 * (1 - t) ** 1.2 + 1) / Math.hypot(dx, dy);
    const [x, y] = [mix(x0, x1, x2, x3), mix(y0, y1, y2, y3)];
    // Turning (dx, dy) by a right angle gives the offset. At the start the direction is (18,
    // -804), so the edges lie at about x = 709.6 and 702.4 around 706.
    left.push(`${round(x - dy * half)} ${round(y + dx * half)}`);
    right.unshift(`${round(x + dy * half)} ${round(y - dx * half)}`);
  }
  return `M${[...left, ...right].join('L')}Z`;
}
/**
 * Starts beside the golfer and moves with TEE, but the end is fixed: the white dot that marks the
 * ball repeats 836, 660 and must be changed together with it.
 */
const trace = flight([TEE.x + 236, TEE.y - 12], [724, 900], [742, 330], [836, 660]);

/**
 * Serves both as the filled shape and as the clip for the mowing stripes, which start at 1720,
 * below its lower edge at 1700, so they are cut off exactly at its border.
 */
const fairway =
  'M690 1150C760 1146 800 1150 806 1158 812 1184 700 1200 690 1240 676 1300 860 1360 900 1460 930 1540 880 1640 860 1700H360C420 1600 520 1500 540 1420 556 1350 520 1290 560 1230 590 1190 650 1160 690 1150Z';

const hills = ridge(31, 600);
const ground = ridge(9, 900, 2);
/**
 * The raised tee is highest around x = 500 and falls away to both sides, as a larger y is lower:
 * by about 12 units at x = 0 and 22 at x = 1170, apart from small bumps.
 */
const teeLine = (x) => 1640 + ground(x) * 12 + ((x - 500) / 900) ** 2 * 40;

/** The mower's stripes, which meet far out. */
const mowing = [-3, -2, -1, 0, 1, 2, 3]
  .map(
    (lane) =>
      `<path d="M${620 + lane * 150} 1720C${640 + lane * 110} 1480 ${690 + lane * 60} 1330 ${730 + lane * 8} 1150" stroke-width="52"/>`,
  )
  .join('');

/** A row of trees on one side of the fairway, the far ones first, and the shade that they stand in. */
function avenue(from, to, count, light) {
  // `from` is the near end and `to` the far one, but the list starts at the far end, so nearer
  // trees are painted over those behind them.
  const trees = Array.from({ length: count }, (_, index) => {
    // The power crowds the trees together in the distance. With 24 trees, number 12 is halfway
    // along the list but only 0.38 of the way to the near end, where its height is about 311
    // before the random factor. At least two trees are needed, since one would divide zero by
    // zero.
    const near = (index / (count - 1)) ** 1.5;
    const height = to.height + (from.height - to.height) * near;
    return {
      x: to.x + (from.x - to.x) * near + (random() - 0.5) * 60 * (0.3 + near),
      y: to.y + (from.y - to.y) * near,
      height: height * (0.75 + random() * 0.5),
    };
  });
  // The bushes take their random numbers before the tree does, yet are painted after it, so they
  // hide the foot of its trunk. Swapping the two steps would change the whole picture from here
  // on.
  const crowns = trees.map(({ x, y, height }) => {
    const bushes = Array.from({ length: 4 }, () =>
      broadTree(random, x + (random() - 0.5) * height * 0.7, y, height * 0.26, '#0c1512'),
    );
    return broadTree(random, x, y, height, 'url(#leaves)') + bushes.join('');
  });
  // The shade is centred slightly below each foot and grows with the tree: a height of 400 gives
  // an ellipse 336 wide and 64 high, 20 units down.
  const shade = trees.map(
    ({ x, y, height }) =>
      `<ellipse cx="${round(x)}" cy="${round(y + height * 0.05)}" rx="${round(height * 0.42)}" ry="${round(height * 0.08)}"/>`,
  );
  // `light` is the id of a foliage filter, whose bright edge faces the middle of the picture. The
  // shade stays outside that group, so it is softened rather than torn into leaves.
  return `<g filter="url(#${light})">${crowns.join('')}</g><g fill="#101a14" opacity=".78" filter="url(#soft)">${shade.join('')}</g>`;
}

/**
 * Painted from far to near, with the fog laid over the far ends of both avenues before the tee
 * covers the valley. The shadow's matrix flips the figure towards the viewer and slants it to the
 * left, away from the sun: the head at (-8, -930) falls at about (73, 2026). The rim filter acts
 * on the whole golfer, so only the outer outline is lit, not each limb. The last grass comes after
 * the golfer to cover the soles, and the dusk darkens everything below 1700.
 */
export default landscape(
  `
<filter id="rounded" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="6"/><feColorMatrix values="1 0 0 0 0  0 1 0 0 0  0 0 1 0 0  0 0 0 20 -9.5"/></filter>
<filter id="rim" x="-10%" y="-10%" width="120%" height="120%">
<feOffset in="SourceAlpha" dx="-5" dy="2"/><feGaussianBlur stdDeviation="2.2" result="moved"/>
<feFlood flood-color="#ffd9a4"/><feComposite in2="SourceAlpha" operator="in"/><feComposite in2="moved" operator="out" result="edge"/>
<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="edge"/></feMerge>
</filter>
${blur('crease', 5)}
${blur('soft', 9, 5)}
${blur('halo', 7)}
${gradient('sky', [
  [0, '#04070e'],
  [0.3, '#0c1930'],
  [0.55, '#2c4361'],
  [0.74, '#7f8394'],
  [0.86, '#d3a88c'],
  [0.95, '#f3c697'],
  [1, '#f7d3a2'],
])}
${glow('sun', [
  [0, '#fffaf0'],
  [0.045, '#fff0d0', 0.98],
  [0.14, '#ffd39a', 0.5],
  [0.45, '#f2b27c', 0.16],
  [1, '#f2b27c', 0],
])}
${gradient('rise', [
  [0, '#fff', 0],
  [0.3, '#fff', 0.8],
  [1, '#fff', 1],
])}
${gradient('band', [
  [0, '#fff', 0],
  [0.55, '#fff', 0.9],
  [1, '#fff', 0],
])}
<mask id="low" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#band)"/></mask>
<mask id="high" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#rise)"/></mask>
${drift('clouds', '0.0013 0.0075', [1, 0.8, 0.68], -1.3, 31)}
${drift('fog', '0.003 0.02', [0.98, 0.84, 0.7], -0.9, 9)}
${gradient('far', [
  [0, '#a58f8c'],
  [1, '#e2b796'],
])}
${gradient('leaves', [
  [0, '#4a4f3c'],
  [1, '#0c1414'],
])}
${gradient('valley', [
  [0, '#8d8a58'],
  [0.35, '#4b5f3d'],
  [1, '#15241c'],
])}
${gradient('fairway', [
  [0, '#e6cf8f'],
  [0.3, '#a4a862'],
  [1, '#3e5a3a'],
])}
${gradient('flight', [
  [0, '#ffffff'],
  [0.5, '#b9ccff'],
  [0.85, '#5c8bff', 0.9],
  [1, '#5c8bff', 0],
])}
${gradient('dusk', [
  [0, '#03080a', 0],
  [1, '#020404', 0.97],
])}
${foliage('leftTrees', '#ffcf95', 3, -1)}
${foliage('rightTrees', '#ffcf95', -3, -1)}
${mottled('turf', '0.03 0.4', 0.8)}
<filter id="ragged" x="-5%" y="-5%" width="110%" height="110%"><feTurbulence type="fractalNoise" baseFrequency="0.03 0.12" numOctaves="3" seed="2"/><feDisplacementMap in="SourceGraphic" scale="16" xChannelSelector="R" yChannelSelector="G"/></filter>
<clipPath id="mown"><path d="${fairway}"/></clipPath>
`,
  `
<rect width="1170" height="1300" fill="url(#sky)"/>
<rect width="1170" height="1300" filter="url(#clouds)" mask="url(#high)" opacity=".6"/>
<circle cx="${SUN.x}" cy="${SUN.y}" r="760" fill="url(#sun)"/>
${below((x) => 1110 + hills(x) * 30, 1320, 'url(#far)')}
<g filter="url(#turf)">
<path d="M-10 1160C300 1140 800 1140 1180 1156V1760H-10Z" fill="url(#valley)"/>
<g filter="url(#ragged)"><path d="${fairway}" fill="url(#fairway)"/>
<g clip-path="url(#mown)" fill="none" stroke="#fff3c4" opacity=".14">${mowing}</g></g>
<path d="M880 1262C930 1250 1000 1262 1004 1284 1000 1304 910 1304 886 1290 872 1282 868 1268 880 1262Z" fill="#e9cfa6"/>
<path d="M470 1210C500 1200 540 1206 542 1218 540 1230 490 1232 472 1226 460 1222 458 1214 470 1210Z" fill="#e0c49c"/>
</g>
${avenue({ x: -60, y: 1600, height: 760 }, { x: 560, y: 1160, height: 40 }, 24, 'leftTrees')}
${avenue({ x: 1260, y: 1560, height: 640 }, { x: 900, y: 1160, height: 44 }, 20, 'rightTrees')}
<rect y="1090" width="1170" height="150" filter="url(#fog)" mask="url(#low)" opacity=".6"/>
${below(teeLine, 2100, '#0d1712')}
${grass(random, teeLine, { count: 1300, height: 24, width: 3, colors: ['#9c8f57', '#5b6540', '#2f3f2c', '#d2b273'], lean: 0.2 })}
${lawn(random, teeLine, 2080, {
  rows: 44,
  blades: 1100,
  small: 9,
  tall: 60,
  colors: [
    between('#5d6440', '#080e0b'),
    between('#3a4a31', '#050a08'),
    between('#212f22', '#0a120e'),
    between('#a08f57', '#10170f'),
  ],
})}
<path d="${trace}" fill="#2f66ff" opacity=".8" filter="url(#halo)"/><path d="${trace}" fill="url(#flight)"/>
<circle cx="836" cy="660" r="4.5" fill="#fff"/>
<g transform="matrix(${TEE.scale} 0 .42 -.34 ${TEE.x} ${TEE.y - 6})" fill="#020504" opacity=".7" filter="url(#soft)">${legs.join('')}${body.join('')}${nearArm.join('')}<circle cx="-8" cy="-930" r="60"/></g>
<g transform="translate(${TEE.x} ${TEE.y}) scale(${TEE.scale})" filter="url(#rim)">${golfer}</g>
${grass(random, () => TEE.y - 4, { count: 70, height: 13, width: 4, colors: ['#4a4f33', '#2a3626', '#1a251b'], from: TEE.x - 100, to: TEE.x + 120, lean: 0.1 })}
<rect y="1700" width="1170" height="400" fill="url(#dusk)"/>
`,
);
