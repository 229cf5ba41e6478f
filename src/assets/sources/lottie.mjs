/** The parts of a Lottie file, as far as the app's animations need them. */

export const WHITE = [1, 1, 1, 1];
export const BLACK = [0, 0, 0, 1];
/** The brand's blue, lightened so that a thin line reads on black. */
export const BLUE = [0.2, 0.42, 1, 1];

export const ease = { i: { x: [0.25], y: [1] }, o: { x: [0.4], y: [0] } };
export const fall = { i: { x: [0.75], y: [0.85] }, o: { x: [0.35], y: [0.1] } };
export const steady = { i: { x: [0.833], y: [0.833] }, o: { x: [0.167], y: [0.167] } };

export const fixed = (value) => ({ a: 0, k: value });

/** A value that changes: rows of frame and value, each with the easing towards the next one. */
export const moving = (...rows) => ({
  a: 1,
  k: rows.map(([frame, value, easing = ease]) => ({ t: frame, s: [value].flat(), ...easing })),
});

/** A path of corners [x, y, in x, in y, out x, out y], the handles relative to the corner. */
export const path = (closed, ...corners) => ({
  ty: 'sh',
  ks: fixed({
    c: closed,
    v: corners.map(([x, y]) => [x, y]),
    i: corners.map(([, , x = 0, y = 0]) => [x, y]),
    o: corners.map(([, , , , x = 0, y = 0]) => [x, y]),
  }),
});

export const corner = ([x, y], [inX, inY], [outX, outY]) => [x, y, inX, inY, outX, outY];

export const fill = (color) => ({ ty: 'fl', c: fixed(color), o: fixed(100), r: 1 });
export const stroke = (color, width, opacity = fixed(100)) => ({
  ty: 'st',
  c: fixed(color),
  o: opacity,
  w: fixed(width),
  lc: 2,
  lj: 2,
});
export const trim = (start, end) => ({ ty: 'tm', s: start, e: end, o: fixed(0), m: 1 });
export const circle = (radius) => ({ ty: 'el', p: fixed([0, 0]), s: fixed([radius * 2, radius * 2]) });
export const group = (...items) => ({
  ty: 'gr',
  it: [...items, { ty: 'tr', p: fixed([0, 0]), a: fixed([0, 0]), s: fixed([100, 100]), r: fixed(0), o: fixed(100) }],
});

/** A blade of the logo, in the logo's own units. */
export const blade = path(true, [-36, -50, 20, 50, -14, 44], [48, 44, -60, -4, -36, -12]);

/** A Lottie file of these layers; each has its shapes and what moves them. */
export const animation = ({ framesASecond, lastFrame, size, layers }) => ({
  v: '5.9.0',
  fr: framesASecond,
  ip: 0,
  op: lastFrame,
  w: size,
  h: size,
  nm: 'Corvane',
  ddd: 0,
  assets: [],
  layers: layers.map(({ shapes, from = 0, position, scale, turn, opacity, ...more }, index) => ({
    ty: 4,
    ind: index + 1,
    ip: from,
    op: lastFrame,
    st: 0,
    sr: 1,
    ks: {
      a: fixed([0, 0, 0]),
      p: position ?? fixed([size / 2, size / 2, 0]),
      s: scale ?? fixed([100, 100, 100]),
      r: turn ?? fixed(0),
      o: opacity ?? fixed(100),
    },
    shapes,
    ...more,
  })),
});
