import { animation, BLUE, blade, circle, fill, fixed, group, moving, steady, stroke, trim, WHITE } from './lottie.mjs';

/**
 * The busy animation: the logo's ball is tossed from its blades, and a light runs around the rim. It covers a circle,
 * and its last frame leads into its first.
 */
const SIZE = 320;
const LAST_FRAME = 60;
const GROUND = [0.05, 0.05, 0.05, 1];
const LOGO_SCALE = 1.5;

const middle = fixed([SIZE / 2, SIZE / 2 + 30, 0]);
const at = (y) => [SIZE / 2, SIZE / 2 + 30 + y * LOGO_SCALE, 0];
const logo = (mirrored = false) => fixed([(mirrored ? -100 : 100) * LOGO_SCALE, 100 * LOGO_SCALE, 100]);

const rising = { i: { x: [0.4], y: [1] }, o: { x: [0.2], y: [0.6] } };
const falling = { i: { x: [0.8], y: [0.4] }, o: { x: [0.6], y: [0] } };
/** The ball gives way a little where the blades catch it. */
const caught = moving(
  [0, [158, 138, 100], rising],
  [8, [146, 154, 100]],
  [30, [150, 150, 100]],
  [52, [146, 154, 100], falling],
  [60, [158, 138, 100]],
);

export default animation({
  framesASecond: 60,
  lastFrame: LAST_FRAME,
  size: SIZE,
  layers: [
    {
      shapes: [group(circle(12), fill(WHITE))],
      position: moving([0, at(-13), rising], [30, at(-66), falling], [60, at(-13)]),
      scale: caught,
    },
    { shapes: [group(blade, fill(WHITE), stroke(GROUND, 6))], position: middle, scale: logo() },
    { shapes: [group(blade, fill(WHITE))], position: middle, scale: logo(true) },
    {
      shapes: [group(circle(146), trim(fixed(0), fixed(28)), stroke(BLUE, 10))],
      turn: moving([0, 0, steady], [LAST_FRAME, 360]),
    },
    { shapes: [group(circle(146), stroke([0.2, 0.2, 0.22, 1], 10))] },
    { shapes: [group(circle(230), fill(GROUND))] },
  ],
});
