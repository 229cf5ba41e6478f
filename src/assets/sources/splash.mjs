import {
  animation,
  BLACK,
  BLUE,
  blade,
  circle,
  corner,
  ease,
  fall,
  fill,
  fixed,
  group,
  moving,
  path,
  stroke,
  trim,
  WHITE,
} from './lottie.mjs';

/**
 * The splash animation as a Lottie file: a ball flies in on its arc, two blades of grass grow and catch it, and the
 * logo is complete. Drawn in the logo's own units, with the origin in the middle.
 */
const FRAMES_A_SECOND = 100;
const LAST_FRAME = 140;
const SIZE = 640;
/** How many times larger than its source the logo stands on the canvas. */
const LOGO_SCALE = 2.4;

const layers = [];
/** A layer in the logo's own units. */
function layer(shapes, { mirrored = false, ...more } = {}) {
  const width = (mirrored ? -100 : 100) * LOGO_SCALE;
  layers.push({ shapes, scale: fixed([width, 100 * LOGO_SCALE, 100]), ...more });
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

export default animation({ framesASecond: FRAMES_A_SECOND, lastFrame: LAST_FRAME, size: SIZE, layers });
