import { golfer, golferWithClub, MEMBERS, TAMSEL } from './golfers.mjs';
import { BLUE, BRIGHT, PALE_BLUE, picture, placed, WHITE } from './palette.mjs';
import { course } from './places.mjs';
import { blur, glow, gradient } from './scenery.mjs';

/** The referral campaign: Tamsel on the course, the frames and shades of its screens, its badges and rewards. */

/** Tamsel at the right, so that titles stand free at the left. */
const scene = (width, height, { time = 'dusk', at, scale, pin, seed, horizon = 0.42 }) =>
  picture(
    width,
    height,
    course({ width, height, time, horizon, pin, seed }) + placed(golferWithClub(TAMSEL), at[0], at[1], scale),
  );

export const tamselCard = scene(1050, 600, { at: [800, 236], scale: 1.5, pin: 0.42 });
export const tamselCard2 = scene(1050, 600, { at: [800, 250], scale: 1.6, pin: 0.36, seed: 12, time: 'night' });
export const tamselBanner = scene(1050, 330, { at: [850, 134], scale: 1.05, pin: 0.62, seed: 21, horizon: 0.34 });
export const tamselRound = picture(
  240,
  240,
  `<clipPath id="round"><circle cx="120" cy="120" r="112"/></clipPath><circle cx="120" cy="120" r="120" fill="${WHITE}"/><g clip-path="url(#round)"><rect width="240" height="240" fill="#f2b27c"/><circle cx="120" cy="120" r="84" fill="#f8cd9f"/>${placed(golfer(TAMSEL), 116, 106, 1.06)}</g>`,
);

/** The new foursome: Tamsel and three who may join her. */
export const foursome = picture(
  1050,
  620,
  `${course({ width: 1050, height: 620, horizon: 0.4, pin: 0.3, seed: 8 })}
${placed(golfer(MEMBERS[2]), 1000, 300, 1.2)}${placed(golfer(MEMBERS[1]), 774, 300, 1.2)}${placed(golfer(MEMBERS[0]), 900, 356, 1.3)}${placed(golferWithClub(TAMSEL), 640, 326, 1.5)}`,
);

/** Shades that lie over pictures, so that white titles read. They are stretched: a few pixels do. */
const shade = (width, height, color, stops, direction) =>
  picture(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="url(#shade)"/>`,
    gradient(
      'shade',
      stops.map(([at, opacity]) => [at, color, opacity]),
      direction,
    ),
  );
const ACROSS = 'x1="0" y1="0" x2="1" y2="0"';
const DOWN = 'x1="0" y1="0" x2="0" y2="1"';
export const shadeFromLeft = shade(
  256,
  8,
  '#050a14',
  [
    [0, 0.82],
    [0.28, 0.55],
    [0.55, 0.12],
    [0.75, 0],
    [1, 0],
  ],
  ACROSS,
);
export const shadeFromBelow = shade(
  8,
  256,
  '#050a14',
  [
    [0, 0],
    [0.45, 0.16],
    [1, 0.62],
  ],
  DOWN,
);
export const blueGround = picture(
  8,
  256,
  '<rect width="8" height="256" fill="url(#shade)"/>',
  gradient(
    'shade',
    [
      [0, '#2a5cf0'],
      [0.4, BLUE],
      [1, '#04237c'],
    ],
    DOWN,
  ),
);
/** Over Tamsel's cards: dark from the left and towards the lower edge, where their texts stand. */
export const cardShade = picture(
  175,
  100,
  '<rect width="175" height="100" fill="url(#left)"/><rect width="175" height="100" fill="url(#foot)"/>',
  gradient(
    'left',
    [
      [0, '#050a14', 0.8],
      [0.25, '#050a14', 0.6],
      [0.5, '#050a14', 0.2],
      [0.7, '#050a14', 0],
    ],
    ACROSS,
  ) +
    gradient(
      'foot',
      [
        [0.5, '#050a14', 0],
        [0.75, '#050a14', 0.2],
        [1, '#050a14', 0.6],
      ],
      DOWN,
    ),
);
/** A blue slice behind the menu banner's title. */
export const slice = picture(
  700,
  220,
  '<path d="M0 0H372L300 220H0Z" fill="url(#slice)"/><path d="M388 0H404L332 220H316Z" fill="#3f73ff" opacity=".7"/>',
  gradient(
    'slice',
    [
      [0, BLUE, 0.92],
      [1, BLUE, 0.6],
    ],
    ACROSS,
  ),
);
/** Carries "up to … in rewards" over Tamsel's card. */
export const ribbon = picture(
  600,
  150,
  '<path d="M0 0H540L600 75 540 150H0Z" fill="url(#ribbon)"/><path d="M0 0H540L600 75H0Z" fill="#fff" opacity=".08"/>',
  gradient(
    'ribbon',
    [
      [0, BLUE],
      [1, '#2a5cf0'],
    ],
    ACROSS,
  ),
);

/** A white speech bubble, its pointer towards Tamsel at the lower right. */
export const bubble = picture(
  660,
  150,
  `<path d="M36 0H624A36 36 0 0 1 660 36V78A36 36 0 0 1 624 114H580L604 150 528 114H36A36 36 0 0 1 0 78V36A36 36 0 0 1 36 0Z" fill="${WHITE}"/>`,
);
/** A tile of glass for a figure; the last of the row shines at its other end. */
export const tile = (isLast) =>
  picture(
    330,
    270,
    `<rect x="2" y="2" width="326" height="266" rx="34" fill="${WHITE}" fill-opacity=".14"/><rect x="2" y="2" width="326" height="266" rx="34" fill="url(#shine)" stroke="${WHITE}" stroke-opacity=".4" stroke-width="3"/>`,
    glow(
      'shine',
      [
        [0, WHITE, 0.34],
        [1, WHITE, 0],
      ],
      isLast ? 'cx="1" cy="0" r=".9"' : 'cx="0" cy="0" r=".9"',
    ),
  );
export const panel = picture(1050, 440, `<rect width="1050" height="440" rx="42" fill="${WHITE}"/>`);
export const button = (fill, edge) =>
  picture(
    500,
    150,
    `<rect x="2" y="2" width="496" height="146" rx="73" fill="${fill}" stroke="${edge}" stroke-width="4"/>`,
  );

const STAR = 'M0 -50L14.7 -20.2 47.6 -15.5 23.8 7.7 29.4 40.5 0 25 -29.4 40.5 -23.8 7.7 -47.6 -15.5 -14.7 -20.2Z';
const star = (color, scale = 1) =>
  placed(`<path d="${STAR}" fill="${color}" stroke="${color}" stroke-width="8" stroke-linejoin="round"/>`, 0, 2, scale);
const tickMark = (color) =>
  `<path d="M-22 2L-6 18 24 -16" fill="none" stroke="${color}" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>`;

const badge = (drawing) => picture(120, 120, placed(drawing, 60, 60));

/** The milestones along the progress bar, on a white panel. */
export const earned = badge(`<circle r="58" fill="${BLUE}"/>${tickMark(WHITE)}`);
export const upcoming = badge(
  `<circle r="52" fill="${PALE_BLUE}" stroke="${BLUE}" stroke-width="11"/><circle r="20" fill="${BLUE}"/>`,
);
export const pending = badge('<circle r="52" fill="#e9ebef" stroke="#a7afbc" stroke-width="11"/>');

/**
 * The rewards: done in blue, the next one white, later ones faded. Each is a disc with a rim of the other colour, so
 * that it reads on the campaign's blue as on dark and light cards.
 */
const LOOKS = {
  blue: { disc: BRIGHT, sign: WHITE, edge: WHITE, opacity: 1 },
  white: { disc: WHITE, sign: BLUE, edge: BRIGHT, opacity: 1 },
  fade: { disc: '#9fb0d0', sign: '#e9eef8', edge: '#c3cede', opacity: 0.6 },
};
const reward = (look, sign) => {
  const { disc, sign: color, edge, opacity } = LOOKS[look];
  return badge(
    `<g opacity="${opacity}"><circle r="55" fill="${disc}" stroke="${edge}" stroke-width="6"/>${sign(color, disc)}</g>`,
  );
};
export const rewardStar = (look) => reward(look, (color) => star(color, 0.64));
/** The reward that is being earned: its star is still a line. */
export const nextReward = reward('white', (color) =>
  placed(`<path d="${STAR}" fill="none" stroke="${color}" stroke-width="12" stroke-linejoin="round"/>`, 0, 2, 0.62),
);

const coin = (x, y, radius, color, hollow) =>
  placed(
    `<circle r="${radius}" fill="${color}" stroke="${hollow}" stroke-width="4"/><path d="M8 -8C6 -13 -8 -13 -8 -5 -8 3 8 -2 8 6 8 14 -7 13 -9 7M0 -17V17" fill="none" stroke="${hollow}" stroke-width="4.5" stroke-linecap="round" transform="scale(${radius / 23})"/>`,
    x,
    y,
  );
const COINS = {
  1: [[0, 0, 30]],
  2: [
    [-15, -9, 22],
    [15, 11, 22],
  ],
  3: [
    [0, -17, 20],
    [-19, 13, 20],
    [19, 13, 20],
  ],
};
export const rewardMoney = (amount, look) =>
  reward(look, (color, disc) => COINS[amount].map(([x, y, radius]) => coin(x, y, radius, color, disc)).join(''));

/** White paper with the pale contour lines of a green, behind the subscription's offers. */
export const paper = picture(
  390,
  420,
  `<rect width="390" height="420" fill="${WHITE}"/><g fill="none" stroke="${PALE_BLUE}" stroke-width="2" opacity=".7">${[40, 78, 118, 160, 204, 250, 300].map((radius) => `<ellipse cx="310" cy="90" rx="${radius}" ry="${radius * 0.72}" transform="rotate(-24 310 90)"/>`).join('')}</g>`,
);

/** The course out of focus, behind a dialog. */
export const outOfFocus = picture(
  195,
  200,
  `<g filter="url(#soft)">${placed(course({ width: 255, height: 260, time: 'night', horizon: 0.4 }), -30, -30)}</g>`,
  blur('soft', 7),
);
