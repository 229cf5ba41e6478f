/**
 * The splash animation as a Lottie file: a ball flies in on its arc, two blades of grass grow and catch it, and the
 * logo is complete. Drawn in the logo's own units, with the origin in the middle.
 */
const FRAMES_A_SECOND = 100;
const LAST_FRAME = 140;
const SIZE = 640;
/** How many times larger than its source the logo stands on the canvas. */
const LOGO_SCALE = 2.4;

const WHITE = [1, 1, 1, 1];
const BLACK = [0, 0, 0, 1];
/** The brand's blue, lightened so that a thin line reads on black. */
const BLUE = [0.2, 0.42, 1, 1];

const ease = { i: { x: [0.25], y: [1] }, o: { x: [0.4], y: [0] } };
const fall = { i: { x: [0.75], y: [0.85] }, o: { x: [0.35], y: [0.1] } };

const fixed = (value) => ({ a: 0, k: value });

/** A value that changes: rows of frame and value, each with the easing towards the next one. */
const moving = (...rows) => ({
  a: 1,
  k: rows.map(([frame, value, easing = ease]) => ({ t: frame, s: [value].flat(), ...easing })),
});

/** A path of corners [x, y, in x, in y, out x, out y], the handles relative to the corner. */
const path = (closed, ...corners) => ({
  ty: 'sh',
  ks: fixed({
    c: closed,
    v: corners.map(([x, y]) => [x, y]),
    i: corners.map(([, , x = 0, y = 0]) => [x, y]),
    o: corners.map(([, , , , x = 0, y = 0]) => [x, y]),
  }),
});

const corner = ([x, y], [inX, inY], [outX, outY]) => [x, y, inX, inY, outX, outY];

const fill = (color) => ({ ty: 'fl', c: fixed(color), o: fixed(100), r: 1 });
const stroke = (color, width, opacity = fixed(100)) => ({
  ty: 'st',
  c: fixed(color),
  o: opacity,
  w: fixed(width),
  lc: 2,
  lj: 2,
});
const trim = (start, end) => ({ ty: 'tm', s: start, e: end, o: fixed(0), m: 1 });
const circle = (radius) => ({ ty: 'el', p: fixed([0, 0]), s: fixed([radius * 2, radius * 2]) });
const group = (...items) => ({
  ty: 'gr',
  it: [...items, { ty: 'tr', p: fixed([0, 0]), a: fixed([0, 0]), s: fixed([100, 100]), r: fixed(0), o: fixed(100) }],
});

const layers = [];
function layer(shapes, { position, scale, opacity, mirrored = false, from = 0, ...more } = {}) {
  const width = (mirrored ? -100 : 100) * LOGO_SCALE;
  layers.push({
    ty: 4,
    ind: layers.length + 1,
    ip: from,
    op: LAST_FRAME,
    st: 0,
    sr: 1,
    ks: {
      a: fixed([0, 0, 0]),
      p: position ?? fixed([SIZE / 2, SIZE / 2, 0]),
      s: scale ?? fixed([width, 100 * LOGO_SCALE, 100]),
      r: fixed(0),
      o: opacity ?? fixed(100),
    },
    shapes,
    ...more,
  });
}

const onCanvas = (x, y) => [SIZE / 2 + x * LOGO_SCALE, SIZE / 2 + y * LOGO_SCALE, 0];

/** The ball's flight: where it starts and lands, each with the handle that bends it. */
const START = { at: onCanvas(-86, 62), handle: [5 * LOGO_SCALE, -114 * LOGO_SCALE, 0] };
const END = { at: onCanvas(0, -14.5), handle: [-3 * LOGO_SCALE, -86 * LOGO_SCALE, 0] };
const LANDING = 58;
const REST = onCanvas(0, -16);

// The ball, first small and far, comes down between the blades and settles.
layer([group(circle(12), fill(WHITE))], {
  position: {
    a: 1,
    k: [
      { t: 4, s: START.at, to: START.handle, ti: END.handle, ...fall },
      { t: LANDING, s: END.at, to: [0, 0, 0], ti: [0, 0, 0], ...ease },
      { t: LANDING + 10, s: onCanvas(0, -20), to: [0, 0, 0], ti: [0, 0, 0], ...ease },
      { t: LANDING + 24, s: REST },
    ],
  },
  scale: moving([4, [0, 0, 100]], [14, [90, 90, 100]], [LANDING, [100 * LOGO_SCALE, 100 * LOGO_SCALE, 100]]),
});

// Its arc, as a thin trace that runs after it.
layer(
  [
    group(
      path(false, corner(START.at, [0, 0], START.handle), corner(END.at, END.handle, [0, 0])),
      trim(moving([14, 0, fall], [LANDING + 14, 100]), moving([4, 0, fall], [LANDING, 100])),
      stroke(BLUE, 3.5),
    ),
  ],
  { position: fixed([0, 0, 0]), scale: fixed([100, 100, 100]) },
);

const blade = path(true, [-36, -50, 20, 50, -14, 44], [48, 44, -60, -4, -36, -12]);
const middle = path(false, [54, 46, 0, 0, -56, -6], [-38, -58, 6, 50, 0, 0]);

/** A blade grows from its root to its tip: a wide brush uncovers it. */
function growingBlade(mirrored, from, to) {
  layer([group(middle, trim(fixed(0), moving([from, 0], [to, 100])), stroke(WHITE, 34))], { mirrored, from, td: 1 });
  layer([group(blade, fill(WHITE), stroke(BLACK, 6))], { mirrored, from, tt: 1 });
}
growingBlade(false, 26, 74);
growingBlade(true, 34, 82);

// A ring runs out from the ball as it settles.
layer([group(circle(12), stroke(BLUE, 0.9))], {
  from: LANDING,
  position: fixed(REST),
  scale: moving([LANDING, [100 * LOGO_SCALE, 100 * LOGO_SCALE, 100]], [LANDING + 44, [1300, 1300, 100]]),
  opacity: moving([LANDING, 90], [LANDING + 40, 0]),
});

export default {
  v: '5.9.0',
  fr: FRAMES_A_SECOND,
  ip: 0,
  op: LAST_FRAME,
  w: SIZE,
  h: SIZE,
  nm: 'Corvane',
  ddd: 0,
  assets: [],
  layers,
};
