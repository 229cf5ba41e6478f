/** Line icons that the set lacks, on its grid of 24 units with its lines of 2. */

const icon = (path, more = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/>${more}</svg>`;

/**
 * Brings its own fill and stroke, because the svg around it fills nothing and strokes its shapes.
 * With the stroke off, the radius is the whole visible size of the dot.
 */
const dot = (x, y, radius) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="currentColor" stroke="none"/>`;
/**
 * Inherits the line of the svg around it. Half of that line of 2 lies outside the circle, so a
 * ring covers one unit more than its radius.
 */
const ring = (x, y, radius) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`;

export const golfBag = icon(
  'M9 8h7v11a2 2 0 0 1-2 2h-3a2 2 0 0 1-2-2zM11 8V4H8.5M14 8V3h3M9 10.5C5 12 5 17 9 18.5M12 13h1.5v3.5H12z',
);
/**
 * With half a line added, the ring of radius 5 around y 7.5 ends at y 13.5, while the tee's tips
 * start at 14.5, so the ball stays clear of them.
 */
export const ballOnTee = icon(
  'M8.5 14.5c1 1.5 2.5 1.5 2.5 3V21M15.5 14.5c-1 1.5-2.5 1.5-2.5 3V21M4 21h16',
  ring(12, 7.5, 5),
);
export const club = icon(
  'M18 3L9.5 16.5M9.5 16.5L4.8 17.2a1.9 1.9 0 0 0 .2 3.8h4.5c1.5 0 2.5-1.2 2.2-2.7z',
  ring(18, 19, 2),
);
export const crossedClubs = icon(
  'M5 3l11 14M16 17l.4 2.5c.2 1 1 1.5 2 1.5H21c0-2.5-1.5-4.5-5-4zM19 3L8 17M8 17l-.4 2.5c-.2 1-1 1.5-2 1.5H3c0-2.5 1.5-4.5 5-4z',
);
export const threeFlags = icon('M4 21V8l4.5 2.5L4 13M11 21V3l4.5 2.5L11 8M17.5 21V12l4 2.2-4 2.2');
/**
 * Both wheels are joined into one string, since icon takes a single piece of markup after the
 * path. The path's last stroke, from 9.5 to 14.5 at y 18, is the bar that fills the gap between
 * them.
 */
export const cart = icon(
  'M4 4h13M6 4v9M15 4l2.5 7.5M3 17v-4h7.5l1.5 2h4l1.5-3.5H20c1 0 1.5.7 1.5 1.5v4M9.5 18h5',
  `${ring(7, 18, 2.5)}${ring(17.5, 18, 2.5)}`,
);
export const caddy = icon(
  'M8 9v6l-2.5 6M8 15l3 6M8 10l4.5 2.5M14 9l4.5 1-2 10-4.5-1zM16 9.5L17 4h2.5',
  ring(8, 4.5, 2),
);
export const plusMinusFlag = icon('M6 21V4l7 3.5L6 11M16 9h5M18.5 6.5v5M16 17h5');
export const roundAgain = icon('M20 12a8 8 0 1 1-2.5-5.8M20 3v4h-4M10.5 16V8.5l4.5 2.2-4.5 2.3');
export const lastRound = icon('M4.2 10A8 8 0 1 1 4.6 15M4 5v5h5M11 16V8.5l4.5 2.2L11 13');
export const longDrive = icon('M3 21h18M4 17.5C4.5 6 15 1 19 12', dot(19.5, 16, 2.2));
export const distances = icon('M16.5 13V3l5 2.5-5 2.5M3 18.5h18M6 15.5l-3 3 3 3M18 15.5l3 3-3 3', dot(5.5, 11.5, 2.2));
export const podium = icon('M9 21V10.5h6V21M9 15H4a1 1 0 0 0-1 1v5h18v-2a1 1 0 0 0-1-1h-5M12 7V2.5l3 1.5-3 1.5');
export const podiumJoin = icon(
  'M9 21V11h6V21M9 15H4a1 1 0 0 0-1 1v5h18v-2a1 1 0 0 0-1-1h-5M12 2v5.5M9.5 5.2L12 7.7l2.5-2.5',
);
export const hazard = icon(
  'M3 15.5c1.5 1.3 3 1.3 4.5 0s3-1.3 4.5 0 3 1.3 4.5 0 3-1.3 4.5 0M3 20.5c1.5 1.3 3 1.3 4.5 0s3-1.3 4.5 0 3 1.3 4.5 0 3-1.3 4.5 0M7 10L5 8M17 10l2-2M12 10.5V9',
  ring(12, 4.5, 2),
);
export const greenFromAbove = icon(
  'M12 3c5 0 9 3 9 8.5 0 4.5-3 5-5 7.5s-8 3-11-.5S2 11 4 7.5 8.5 3 12 3M12 15V7.5l4 2-4 2',
);
/**
 * A stroke of .01 is too short to show as a line, but its round ends paint it as a dot 2 units
 * wide. The three of them mark the ground, and the filled dot lies on the first point of the
 * flight.
 */
export const shotTrace = icon(
  'M5 20C5 11 9 5 18 4.5M14.5 2l3.7 2.5-2.7 3.5M10 20h.01M14.5 20h.01M19 20h.01',
  dot(5, 20, 2),
);
export const yardage = icon('M12 21s6.5-5.6 6.5-11a6.5 6.5 0 0 0-13 0C5.5 15.4 12 21 12 21M10.5 13V7l4 2-4 2');
export const scorecard = icon(
  'M5 3h14a1 1 0 0 1 1 1v16a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1M4 8.5h16M9.5 8.5V21M13 13h3.5M13 17h3.5',
);
export const enterScore = icon(
  'M19 10V4a1 1 0 0 0-1-1H4a1 1 0 0 0-1 1v16a1 1 0 0 0 1 1h6M3 8.5h16M8.5 8.5V21M13.5 21l.5-3 5.5-5.5a1.77 1.77 0 0 1 2.5 2.5L16.5 20.5z',
);
export const bars = icon('M4 21H20M7 17v-3.5M12 17V4.5M17 17V9');
