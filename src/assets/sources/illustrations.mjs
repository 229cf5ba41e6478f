/*
 * Composes finished pictures from shared parts: devices, golfers, a landscape and small signs that
 * are drawn around their own origin. The usual path is a string of markup that placed moves and
 * scales, and that picture then wraps with a width and a height. Most results are built once, when
 * the module loads; those that depend on a colour or on a golfer's looks are functions. Pictures
 * that contain a device also hand deviceColors() to picture.
 */
import { deviceColors, lumoraPlus, phone } from './devices.mjs';
import { golfer } from './golfers.mjs';
import { BLUE, BRIGHT, GOLD, INK, PALE_BLUE, PUTTING, picture, placed, RED, STEEL, WHITE } from './palette.mjs';
import { course } from './places.mjs';

/** Single pictures: empty lists, pairing, faces, badges. All of them read on dark and on light pages. */

/** Waves that run out from a device, to the right of x, y. */
const waves = (x, y, color, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})" fill="none" stroke="${color}" stroke-width="12" stroke-linecap="round"><path d="M0 -22a32 32 0 0 1 0 44"/><path d="M24 -46a66 66 0 0 1 0 92"/><path d="M48 -70a100 100 0 0 1 0 140"/></g>`;

/**
 * The sign is put at 90, 190, in the middle of the 180 wide screen and close to half its height.
 * It must therefore be drawn around 0, 0, as the two signs below are.
 */
const pairingScreen = (sign) => `<rect width="180" height="372" fill="#101623"/>${placed(sign, 90, 190)}`;
/**
 * The rune is one unbroken line: it crosses from the upper left to the lower right, runs up the
 * stem and crosses back, so the stem is drawn once.
 */
const bluetoothSign = `<circle r="52" fill="${BLUE}"/><path d="M-16 -16L16 14 0 28V-28L16 -14 -16 16" fill="none" stroke="${WHITE}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`;
const questionSign = `<circle r="52" fill="${RED}"/><path d="M-17 -17L17 17M17 -17L-17 17" stroke="${WHITE}" stroke-width="9" stroke-linecap="round"/>`;

/**
 * The phone and the speaker stand at the same height, 210, half of 420, and the waves start
 * between them at x 250. The drawing order hardly matters here, as the three stand side by side.
 */
export const connectingDevices = picture(
  640,
  420,
  `${placed(phone(pairingScreen(bluetoothSign)), 120, 210)}${waves(250, 210, BRIGHT)}${placed(lumoraPlus, 490, 210, 0.78)}`,
  deviceColors(),
);

export const noDeviceFound = picture(
  640,
  420,
  `${placed(phone(pairingScreen(questionSign)), 120, 210)}${waves(250, 210, STEEL)}<g fill="none" stroke="${STEEL}" stroke-width="8" stroke-linecap="round" stroke-dasharray="2 24"><circle cx="490" cy="210" r="130"/><circle cx="490" cy="210" r="42"/></g>`,
  deviceColors(),
);

/** The speaker calls, so that it can be found. */
export const findDevice = picture(
  480,
  270,
  `${waves(352, 135, BRIGHT)}${waves(128, 135, BRIGHT, 180)}${placed(lumoraPlus, 240, 135, 0.6)}`,
  deviceColors(),
);

/** A green with its hole and flag, but no ball: nothing here yet. */
export const nothingHere = picture(
  360,
  280,
  `<ellipse cx="180" cy="214" rx="164" ry="50" fill="#3f7a4b"/><ellipse cx="180" cy="206" rx="150" ry="42" fill="${PUTTING}"/>
<ellipse cx="196" cy="200" rx="20" ry="7" fill="#173024"/><path d="M196 200V34" stroke="${STEEL}" stroke-width="7" stroke-linecap="round"/><path d="M199 34L276 62 199 92Z" fill="${BRIGHT}"/>
<circle cx="112" cy="206" r="19" fill="none" stroke="${WHITE}" stroke-width="5" stroke-dasharray="9 8" stroke-linecap="round"/>`,
);

/** Stands in for a video's picture until it has loaded. */
export const pictureToCome = picture(
  750,
  440,
  `${course({ width: 750, height: 440, time: 'night', horizon: 0.5 })}<rect width="750" height="440" fill="#0b1424" opacity=".35"/><circle cx="375" cy="220" r="56" fill="none" stroke="${WHITE}" stroke-opacity=".35" stroke-width="8"/><path d="M375 164a56 56 0 0 1 56 56" fill="none" stroke="${WHITE}" stroke-width="8" stroke-linecap="round"/>`,
);

/** A speaker that fell and cracked; `line` is the colour of what flies around it. */
export const accident = (line) =>
  picture(
    640,
    440,
    `<ellipse cx="320" cy="398" rx="230" ry="22" fill="${STEEL}" opacity=".35"/>
<g fill="none" stroke="${line}" stroke-width="9" stroke-linecap="round"><path d="M120 60C150 90 168 126 176 160M186 34C206 58 220 84 228 112M92 130C112 148 124 168 132 190"/><path d="M500 380L546 372M492 342L532 316M470 402L500 424" stroke="${GOLD}"/></g>
${placed(lumoraPlus, 326, 224, 0.98, 24)}
<path d="M398 80L366 138 402 166 356 224 398 246 372 300" fill="none" stroke="${INK}" stroke-width="17" stroke-linejoin="round" stroke-linecap="round"/><path d="M398 80L366 138 402 166 356 224 398 246 372 300M402 166L452 178M356 224L306 214" fill="none" stroke="${PALE_BLUE}" stroke-width="6" stroke-linejoin="round" stroke-linecap="round"/>
<path d="M146 360l34-22 12 34ZM220 398l18-26 20 22ZM452 404l12-22 18 20Z" fill="#59616f" stroke="${STEEL}" stroke-width="4" stroke-linejoin="round"/>`,
    deviceColors(),
  );

/** The three answers to "do you like the app?". */
const face = (color, features) =>
  picture(
    120,
    120,
    `<circle cx="60" cy="60" r="56" fill="${color}"/><g fill="none" stroke="#3b2410" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">${features}</g>`,
  );
/**
 * The width of 10 overrides the 7 that face sets for the group around the features.
 */
const eyes = '<path d="M41 46v6M79 46v6" stroke-width="10"/>';
/**
 * The mouth's ends lie at y 86 and its control points at 72, which is higher up in SVG, so the
 * corners hang down.
 */
export const notReally = face('#ff9d5c', `${eyes}<path d="M38 86C48 72 72 72 82 86"/>`);
export const neutral = face('#ffd15c', `${eyes}<path d="M40 80H80"/>`);
/**
 * Uses hearts in place of the shared eyes. Hearts and mouth set their own fill, because the group
 * in face fills nothing; the mouth keeps the group's brown outline.
 */
export const lovedIt = face(
  '#ffd15c',
  `<path d="M41 60l-13-13a8 8 0 0 1 13-9 8 8 0 0 1 13 9ZM79 60l-13-13a8 8 0 0 1 13-9 8 8 0 0 1 13 9Z" fill="${RED}" stroke="${RED}" stroke-width="3"/><path d="M34 72H86C84 100 36 100 34 72Z" fill="#3b2410"/>`,
);

/**
 * The first path is the whole outline in BLUE, and the others lay lighter and darker facets over
 * it. The right side gets no facet of its own: the upper triangle from 88, 18 and the lower one
 * from 114, 48 are the outline showing through.
 */
export const diamond = picture(
  120,
  120,
  `<path d="M32 18H88L114 48 60 108 6 48Z" fill="${BLUE}"/><path d="M32 18L42 48 60 18 78 48 88 18H32Z" fill="#7fa4ff"/><path d="M6 48H42L60 108Z" fill="${BRIGHT}"/><path d="M42 48H78L60 108Z" fill="#2a5cf0"/><path d="M32 18L6 48H42ZM60 18L42 48H78Z" fill="#a9c2ff"/>`,
);

/** Nobody in particular: a golfer with a cap, without a face. */
const someone = (cap, skin, shirt) =>
  `<path d="M-104 190C-108 120 -84 100 -44 88L-18 76H18L44 88C84 100 108 120 104 190Z" fill="${shirt}"/><path d="M-20 36H20V76C20 92 8 102 0 102 -8 102 -20 92 -20 76Z" fill="${skin}"/><path d="M-20 46C-8 60 8 60 20 46V66C8 74 -10 72 -20 62Z" fill="${shirt}" opacity=".6"/><path d="M-41 -14C-41 -44 -24 -58 0 -58 24 -58 41 -44 41 -14 41 28 24 54 0 54 -24 54 -41 28 -41 -14Z" fill="${skin}"/>
<path d="M-44 -20C-46 -54 -24 -68 0 -68 24 -68 46 -54 44 -20 58 -16 62 -8 56 -6 20 -20 -20 -20 -56 -6 -62 -8 -58 -16 -44 -20Z" fill="${cap}"/>`;

/**
 * The drawing's origin, between the eyes, lands at 120, 104, so the face sits slightly above the
 * middle. The bodies run on past the lower edge at 240: the shoulders of someone end at 104 + 190
 * = 294, and golfer's hips at 424. A body that ended higher would leave a strip of ground beneath
 * it.
 */
const portrait = (ground, drawing) =>
  picture(240, 240, `<rect width="240" height="240" fill="${ground}"/>${placed(drawing, 120, 104)}`);

/**
 * Differs from avatar in its colours alone: grey for nobody, blue for the other. The first
 * argument of someone is the cap, then come skin and shirt.
 */
export const noUser = portrait('#c3cede', someone('#6d7f9c', '#e6ecf5', '#8c9cb6'));
export const avatar = portrait('#2c4f9e', someone(WHITE, '#b9cbf3', '#6f93e6'));
/**
 * Splits the ground off and passes the remaining looks to golfer. The ground has no default, so it
 * must be in the object, as it is in the entries of MEMBERS and WORLD.
 */
export const member = ({ ground, ...looks }) => portrait(ground, golfer(looks));

/** Asks for a picture of the golfer. */
export const addPicture = picture(
  240,
  240,
  `<clipPath id="round"><circle cx="120" cy="120" r="116"/></clipPath><g clip-path="url(#round)"><rect width="240" height="240" fill="#c3cede"/>${placed(someone('#6d7f9c', '#e6ecf5', '#8c9cb6'), 120, 104, 0.9)}</g>
<circle cx="196" cy="196" r="40" fill="${BLUE}" stroke="${WHITE}" stroke-width="6"/><path d="M196 178V214M178 196H214" stroke="${WHITE}" stroke-width="9" stroke-linecap="round"/>`,
);

/** The spinner that screens turn: a ring that fades out behind its head. */
export const spinner = (color) =>
  picture(
    120,
    120,
    `<foreignObject width="120" height="120"><div xmlns="http://www.w3.org/1999/xhtml" style="width:120px;height:120px;border-radius:60px;background:conic-gradient(transparent 12%,${color} 88%,transparent 88%);mask:radial-gradient(circle,transparent 45px,#000 46px,#000 58px,transparent 59px)"></div></foreignObject><circle cx="${(60 - 52 * Math.sin(0.24 * Math.PI)).toFixed(1)}" cy="${(60 - 52 * Math.cos(0.24 * Math.PI)).toFixed(1)}" r="6.5" fill="${color}"/>`,
  );
