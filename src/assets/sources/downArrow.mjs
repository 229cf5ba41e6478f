import { animation, BLUE, group, moving, path, steady, stroke } from './lottie.mjs';

/** Chevrons that run downwards. In one round each takes the next one's place, so that the end leads into the start. */
const SIZE = 120;
const LAST_FRAME = 45;
const STEP = 22;
const STRENGTHS = [0, 45, 100, 45, 0];

const chevron = path(false, [-26, -12], [0, 12], [26, -12]);
const place = (index) => [SIZE / 2, SIZE / 2 + (index - 2) * STEP, 0];

export default animation({
  framesASecond: 60,
  lastFrame: LAST_FRAME,
  size: SIZE,
  layers: STRENGTHS.slice(1).map((strength, index) => ({
    shapes: [group(chevron, stroke(BLUE, 11))],
    position: moving([0, place(index), steady], [LAST_FRAME, place(index + 1)]),
    opacity: moving([0, STRENGTHS[index], steady], [LAST_FRAME, strength]),
  })),
});
