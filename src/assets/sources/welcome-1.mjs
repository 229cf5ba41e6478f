/*
 * Draws a landscape as one SVG string: a far shore, its mirror image in the water, and a near tee
 * with a ball in front. One generator, random, feeds the trees and the grass, so the picture
 * repeats at each run, but adding, removing or reordering a draw changes what is drawn after it.
 * The ridges have seeds of their own and are not affected. The names in url(#…) tie the drawing to
 * the definitions that are handed to landscape with it.
 */
import {
  below,
  between,
  blur,
  broadTree,
  chance,
  drift,
  fir,
  foliage,
  glow,
  golfBall,
  gradient,
  grass,
  landscape,
  lawn,
  mottled,
  ridge,
} from './scenery.mjs';

/** Dawn on a par three: the ball waits on its tee, the flag stands across the water. */
const random = chance(7);
/**
 * The waterline, and the axis of the reflection: a point at y is mirrored to 2 * 1196 - y, so the
 * top of the flagpole at 1002 appears at 1390, while the shore itself stays in place.
 */
const SHORE = 1196;

/**
 * The second number is the distance between the broadest bends, so these hills roll more slowly
 * than the nearer ones. Seeds differ to keep the two outlines from running in parallel.
 */
const farHills = ridge(3, 520);
const nearHills = ridge(11, 380);

/**
 * Places one tree in each of `count` equal slots, at a random spot within it, so the row looks
 * natural without large gaps or heaps. The 60 firs between -60 and 1230 get slots of 21.5 units.
 * Heights vary from 0.6 to 1.2 times `height`: 92 gives about 55 to 110. `kind` must take its
 * arguments in the order that fir and broadTree share.
 */
function trees(from, to, count, base, height, fill, kind) {
  return Array.from({ length: count }, (_, index) => {
    const x = from + ((to - from) * (index + random())) / count;
    return kind(random, x, base + random() * 6, height * (0.6 + random() * 0.6), fill);
  }).join('');
}

/**
 * The bank is painted after the trees, so its upper edge hides the feet of the broad ones, which
 * stand at 1150 or lower.
 */
const bankTop =
  'M-70 1210V1140C180 1122 320 1112 470 1112 640 1092 820 1098 940 1124 1040 1138 1110 1142 1250 1138V1210Z';

/**
 * Used twice, upright and mirrored, so a change here shows in the water too. It reaches down to
 * 1210, 14 units past the shore, and beyond both sides of the canvas: the ripples shift the
 * reflection by up to 11 units and would otherwise pull empty edges into view. Later elements
 * cover earlier ones, hence the order from sky to flag.
 */
const land = `
<rect x="-70" width="1310" height="1210" fill="url(#sky)"/>
<rect x="-70" width="1310" height="1210" filter="url(#clouds)" mask="url(#high)" opacity=".55"/>
<circle cx="790" cy="985" r="640" fill="url(#sun)"/>
${below((x) => 995 + farHills(x) * 46, 1210, 'url(#far)', -70, 1240)}
${below((x) => 1036 + nearHills(x) * 38, 1210, 'url(#near)', -70, 1240)}
<g opacity=".8">${trees(-60, 1230, 60, 1112, 92, '#3b5561', fir)}</g>
<rect x="-70" y="1010" width="1310" height="120" filter="url(#fog)" mask="url(#low)"/>
<g filter="url(#leftTrees)">${trees(-60, 300, 10, 1156, 215, 'url(#leaves)', broadTree)}${trees(-60, 400, 26, 1150, 42, 'url(#leaves)', broadTree)}</g>
<g filter="url(#rightTrees)">${trees(900, 1230, 9, 1156, 240, 'url(#leaves)', broadTree)}${trees(850, 1230, 22, 1150, 44, 'url(#leaves)', broadTree)}</g>
<g filter="url(#turf)"><path d="${bankTop}" fill="url(#bank)"/>
<path d="M392 1134C470 1106 620 1098 740 1108 830 1116 884 1132 850 1143 760 1157 480 1159 410 1151 376 1148 376 1142 392 1134Z" fill="#3c5a3c"/>
</g><g filter="url(#smooth)"><path d="M412 1133C490 1108 620 1102 734 1111 812 1118 862 1131 832 1140 750 1152 490 1154 426 1147 396 1144 396 1139 412 1133Z" fill="url(#green)"/></g>
<g filter="url(#grit)">
<path d="M250 1156C262 1138 330 1132 386 1144 420 1152 410 1166 360 1168 300 1172 240 1170 250 1156Z" fill="url(#sand)"/>
<path d="M806 1160C820 1148 900 1142 948 1150 984 1158 960 1172 900 1173 850 1175 796 1172 806 1160Z" fill="url(#sand)"/></g>
<path d="M252 1156C264 1140 330 1134 386 1145 404 1149 410 1155 404 1160 380 1150 300 1146 252 1156Z" fill="#1d2f22" opacity=".8"/>
<path d="M808 1160C822 1149 900 1143 948 1151 964 1154 970 1160 962 1164 930 1154 850 1152 808 1160Z" fill="#1d2f22" opacity=".8"/>
<path d="M640 1127V1002" stroke="#f6f2e8" stroke-width="2.6"/><path d="M641 1003C658 998 668 1010 692 1004L688 1015 693 1027C672 1032 660 1020 641 1026Z" fill="#0741dd"/><path d="M641 1003C658 998 668 1010 692 1004L690 1009C668 1015 658 1003 641 1009Z" fill="#8fabff" opacity=".8"/><ellipse cx="640" cy="1128" rx="6" ry="1.8" fill="#10231c"/>
`;

const tee = ridge(21, 800, 3);
/**
 * The near edge of the tee: gentle bumps around 1600 and a slight tilt, from 11.7 units higher at
 * the left side of the canvas to 11.7 lower at the right.
 */
const teeLine = (x) => 1600 + tee(x) * 16 + (x - 585) * 0.02;

/**
 * Only x can be changed alone. The tee peg and the shadow have fixed heights: the ball's lowest
 * point is 1706 + 44 = 1750, just where the curve of the peg's cup has its bottom.
 */
const BALL = { x: 446, y: 1706, radius: 44 };

/**
 * Painted from far to near: the shore, its reflection cut to the water, haze, the tee's grass, the
 * ball and the darkness at the bottom. The glitter shares x = 790 with the sun and has to move
 * with it. The ball's light has a length of about 1, as golfBall expects, and points to the upper
 * right like the bright spot of its gradient. The last blades come after the peg to cover its
 * foot.
 */
export default landscape(
  `
${gradient('sky', [
  [0, '#05080f'],
  [0.25, '#0b1929'],
  [0.5, '#263f58'],
  [0.68, '#6d8a9d'],
  [0.79, '#d3c6b3'],
  [0.84, '#f5e2c4'],
  [1, '#e9dcc6'],
])}
${glow('sun', [
  [0, '#fffaf0', 1],
  [0.05, '#fff1d4', 0.98],
  [0.18, '#ffdca6', 0.45],
  [0.5, '#f3c88f', 0.14],
  [1, '#f3c88f', 0],
])}
${gradient('far', [
  [0, '#93a7b1'],
  [0.4, '#c5cbc9'],
])}
${gradient('near', [
  [0, '#607b88'],
  [0.5, '#aebbbc'],
])}
${gradient('leaves', [
  [0, '#47604c'],
  [1, '#0e1b19'],
])}
${gradient('bank', [
  [0, '#6f8a5a'],
  [0.35, '#3a5a3f'],
  [1, '#14251d'],
])}
${gradient(
  'green',
  [
    [0, '#6c9158'],
    [0.62, '#c2ce92'],
    [1, '#7d9c66'],
  ],
  'x1="0" y1="0" x2="1" y2="0"',
)}
${gradient('sand', [
  [0, '#9d9381'],
  [1, '#f2e6cc'],
])}
${gradient('depth', [
  [0, '#06121a', 0.05],
  [0.3, '#04101a', 0.35],
  [1, '#02060a', 0.9],
])}
${gradient('fade', [
  [0, '#fff', 0],
  [0.6, '#fff', 0.9],
  [1, '#fff', 0],
])}
${gradient('dusk', [
  [0, '#03080a', 0],
  [1, '#020404', 0.96],
])}
${gradient('rise', [
  [0, '#fff', 0],
  [0.22, '#fff', 0.7],
  [0.4, '#fff', 1],
])}
<mask id="high" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#rise)"/></mask>
<mask id="low" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#fade)"/></mask>
${drift('clouds', '0.0016 0.009', [0.95, 0.86, 0.78], -1.25, 12)}
${drift('fog', '0.0025 0.02', [0.93, 0.92, 0.89], -0.75, 6)}
${foliage('leftTrees', '#e8cf9c', 3.5, -1)}
${foliage('rightTrees', '#e8cf9c', -3.5, -1)}
${mottled('turf', '0.05 0.5', 0.9)}
${mottled('smooth', '0.02 0.6', 0.45)}
${mottled('grit', '0.3 0.6', 0.7)}
<filter id="ripples" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="0.006 0.07" numOctaves="3" seed="3"/><feDisplacementMap in="SourceGraphic" scale="22" xChannelSelector="R" yChannelSelector="G"/><feGaussianBlur stdDeviation="1 1.4"/></filter>
<clipPath id="water"><rect y="${SHORE}" width="1170" height="520"/></clipPath>
${glow(
  'ball',
  [
    [0, '#fffdf6'],
    [0.25, '#f1ece1'],
    [0.55, '#9fb0ba'],
    [0.85, '#3b5160'],
    [1, '#1a2932'],
  ],
  'cx=".7" cy=".2" r=".95"',
)}
${glow('glitter', [
  [0, '#ffe9c4', 0.75],
  [0.5, '#ffd9a0', 0.25],
  [1, '#ffd9a0', 0],
])}
${blur('soft', 5)}
`,
  `
<g>${land}</g>
<g clip-path="url(#water)"><g filter="url(#ripples)"><g transform="translate(0 ${SHORE * 2}) scale(1 -1)">${land}</g></g></g>
<rect y="${SHORE}" width="1170" height="920" fill="url(#depth)"/>
<g clip-path="url(#water)" filter="url(#ripples)"><ellipse cx="790" cy="1440" rx="60" ry="190" fill="url(#glitter)"/></g>
<path d="M-10 ${SHORE}H1180" stroke="#0b1712" stroke-width="5" opacity=".7"/>
<rect y="${SHORE - 34}" width="1170" height="90" filter="url(#fog)" mask="url(#low)" opacity=".5"/>
${below(teeLine, 2100, '#0a1612')}
${grass(random, teeLine, { count: 1400, height: 26, width: 3, colors: ['#4f6b46', '#33503a', '#1f3529', '#8b9a6a'], lean: 0.2 })}
${lawn(random, teeLine, 2080, {
  rows: 46,
  blades: 1100,
  small: 9,
  tall: 62,
  colors: [
    between('#40593c', '#070d0b'),
    between('#2b4230', '#050a08'),
    between('#1b2e24', '#0a1410'),
    between('#71805a', '#0e1a14'),
  ],
})}
<ellipse cx="${BALL.x - 64}" cy="1792" rx="120" ry="15" transform="rotate(-7 ${BALL.x} 1792)" fill="#020504" opacity=".6" filter="url(#soft)"/>
<path d="M${BALL.x - 15} 1744Q${BALL.x} 1756 ${BALL.x + 15} 1744L${BALL.x + 6} 1764 ${BALL.x + 4} 1812H${BALL.x - 4}L${BALL.x - 6} 1764Z" fill="#d9dfe0"/>
<path d="M${BALL.x - 15} 1744Q${BALL.x} 1756 ${BALL.x} 1752V1812H${BALL.x - 4}L${BALL.x - 6} 1764Z" fill="#55656c"/>
${golfBall(BALL.x, BALL.y, BALL.radius, [0.62, -0.62, 0.48], 'url(#ball)')}
${grass(random, () => 1812, { count: 26, height: 30, width: 6, colors: ['#16261d', '#1d3025', '#101c16'], from: BALL.x - 26, to: BALL.x + 26, lean: 0.1 })}
<rect y="1640" width="1170" height="460" fill="url(#dusk)"/>
`,
);
