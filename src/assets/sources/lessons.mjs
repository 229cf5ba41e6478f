/*
 * Draws the slides as pure functions: each takes the time of its round and returns a complete
 * picture, with nothing kept between calls, so frames can be asked for in any order. Every
 * movement goes through during, which turns the time into a part from 0 to 1; that part then
 * scales, fades, lengthens or moves something. Shots are worked out in the units of the hole and
 * enlarged together with it by map, while labels are drawn on top in the units of the slide, at
 * places that onMap converts. The last export is a still picture and is built once on loading.
 */
import { deviceColors, figures, lumoraPlus, mark, phone, watch } from './devices.mjs';
import { hole, LANDING, PIN, TEE } from './hole.mjs';
import { BLUE, BRIGHT, FAIRWAY, GOLD, GREEN, INK, PUTTING, picture, placed, ROUGH, STEEL, WHITE } from './palette.mjs';
import { distances } from './watchFaces.mjs';

/**
 * How a round is played, for the opening slides: one still picture and four that move. They lie on a black frame.
 * A moving one is a function of time, from 0 to 1.
 */
const WIDTH = 480;
const HEIGHT = 640;
const CARD = '#1a1d23';

/** How far a movement is that lasts from one time to another: it starts and ends gently. */
function during(time, from, to) {
  // Holds the part at 0 before the start and at exactly 1 after the end, which the callers' tests
  // for > 0 and === 1 rely on. The end must be later than the start, as their difference is the
  // divisor.
  const part = Math.max(0, Math.min(1, (time - from) / (to - from)));
  // The slope of this curve is zero at both ends. A quarter of the way, as in during(0.5, 0.4,
  // 0.8), gives 0.0625 * 2.5, about 0.16, and half of the way gives 0.5.
  return part * part * (3 - 2 * part);
}

/**
 * The rectangle names no fill, and SVG's default for that is black; this is the frame's ground.
 */
const slide = (drawing, definitions = '') =>
  picture(WIDTH, HEIGHT, `<rect width="${WIDTH}" height="${HEIGHT}"/>${drawing}`, definitions);

/**
 * The part works as a scale, so the sign grows out of its centre. At 0 there is no markup at all
 * instead of a shape of size nothing.
 */
const tick = (x, y, size, part, color = GREEN) =>
  part > 0
    ? placed(
        `<circle r="24" fill="${color}"/><path d="M-11 1L-3 9 12 -8" fill="none" stroke="${WHITE}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
        x,
        y,
        size * part,
      )
    : '';

/** Where a thrown thing is between two places, bent sideways by `bend`. */
function onArc(from, to, bend, part) {
  // This is the control point of a quadratic curve, which pulls the path but does not lie on it:
  // halfway, the path is off the straight line by half the bend. From TEE to LANDING with a bend
  // of -22 the control point is 21, 114, and the path's middle has x 32 where the straight line
  // has 43.
  const middle = { x: (from.x + to.x) / 2 + bend, y: (from.y + to.y) / 2 };
  const mix = (axis) => (1 - part) ** 2 * from[axis] + 2 * part * (1 - part) * middle[axis] + part ** 2 * to[axis];
  return { x: mix('x'), y: mix('y') };
}

function trail(from, to, bend, part, color) {
  // The 25 points divide the flown part, not the whole way, so the line's last point is onArc at
  // exactly this part. That is where the ball is drawn, and the line ends under it at any time.
  const points = Array.from({ length: 25 }, (_, index) => onArc(from, to, bend, (part * index) / 24));
  return `<path d="M${points.map(({ x, y }) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')}" fill="none" stroke="${color}" stroke-width="2" stroke-linecap="round"/>`;
}

/**
 * As in tick, the part is the scale, and it may go beyond 1: suggesting passes a fixed 1.35, and
 * tracking lets its chips grow to 1.1.
 */
const chip = (text, x, y, part, fill = WHITE, color = INK) =>
  part > 0
    ? placed(
        `<rect x="-52" y="-24" width="104" height="48" rx="24" fill="${fill}"/>${figures(text, 0, 11, 32, color, 'middle', 900)}`,
        x,
        y,
        part,
      )
    : '';

/** The phone finds the speaker, and both say so. */
function connecting(time) {
  // Three changes hang on this value, one after the other: above 0 the phone's turning arc gives
  // way to a tick, above 0.5 the rings turn green, and at 1 the dots do.
  const found = during(time, 0.55, 0.68);
  // Four dots, a quarter of the way apart, run from the phone to the speaker three times a round.
  // Their opacity is a half sine, so they are invisible at both ends, where the remainder throws
  // them back to the start. Three is a whole number, so the dots stand at time 1 where they stood
  // at time 0.
  const dots = Array.from({ length: 4 }, (_, index) => {
    const part = (index / 4 + time * 3) % 1;
    const { x, y } = onArc({ x: 244, y: 320 }, { x: 288, y: 320 }, 0, part);
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="6" fill="${found === 1 ? GREEN : BRIGHT}" opacity="${Math.sin(part * Math.PI).toFixed(2)}"/>`;
  });
  // Two rings, half a cycle apart, grow from radius 76 to 110 and fade to nothing as they do,
  // which hides the jump back to 76.
  const rings = [0, 1]
    .map((index) => (index / 2 + time * 3) % 1)
    .map(
      (part) =>
        `<circle cx="368" cy="320" r="${(76 + part * 34).toFixed(1)}" fill="none" stroke="${found > 0.5 ? GREEN : BRIGHT}" stroke-width="5" opacity="${(0.7 * (1 - part)).toFixed(2)}"/>`,
    );
  // The screen has phone's own measure of 180 by 372; its searching arc makes four turns a round,
  // 1440 degrees, for as long as nothing is found.
  const screen = `<rect width="180" height="372" fill="#101623"/>${placed(mark(WHITE), 90, 70, 0.42)}
<rect x="14" y="120" width="152" height="68" rx="16" fill="#26304a"/>${placed(lumoraPlus, 48, 154, 0.13)}<rect x="80" y="142" width="50" height="8" rx="4" fill="${WHITE}"/><rect x="80" y="158" width="34" height="7" rx="3.5" fill="${STEEL}"/>
<rect x="14" y="200" width="152" height="68" rx="16" fill="#1a2236"/><rect x="32" y="218" width="32" height="32" rx="9" fill="#3a4766"/><rect x="80" y="222" width="44" height="8" rx="4" fill="#5d6b8a"/><rect x="80" y="238" width="28" height="7" rx="3.5" fill="#46536f"/>
<rect x="14" y="300" width="152" height="42" rx="21" fill="${BLUE}"/><rect x="58" y="317" width="64" height="8" rx="4" fill="${WHITE}"/>
${found > 0 ? tick(148, 154, 0.55, found) : `<path d="M148 145a9 9 0 1 1 -8 5" transform="rotate(${Math.round(time * 1440)} 148 154)" fill="none" stroke="${WHITE}" stroke-width="3.5" stroke-linecap="round"/>`}`;
  return slide(
    `${rings.join('')}${placed(lumoraPlus, 368, 320, 0.43)}${dots.join('')}${placed(phone(screen), 124, 320, 1.1)}${tick(424, 266, 1.1, found)}`,
    deviceColors(),
  );
}

/** The upper part of the slide shows the hole, at `scale`, with its left edge at `x`. */
const APPROACH = { x: 50, scale: 3.8 };
/**
 * At this scale the hole is 160 * 2.95 = 472 high, so the map's 460 cut off just a strip below the
 * tee. APPROACH shows the upper 460 / 3.8 = 121 units, which leaves out the tee at y 144 but keeps
 * LANDING at 84.
 */
const WHOLE = { x: 92, scale: 2.95 };
/**
 * Does the same sum as placed does in map, for things that lie over the map and must keep their
 * own size. With WHOLE, the place 8, 112 becomes 92 + 23.6 = 115.6 and 330.4.
 */
const onMap = ({ x, scale }, place) => ({ x: x + place.x * scale, y: place.y * scale });
/**
 * The drawing is in the hole's units and is moved and enlarged with it. The ground and the trees
 * behind are in the slide's units and fill the strips to the left and right, where the hole does
 * not reach. The clip rounds the two lower corners.
 */
const map = ({ x, scale }, drawing) =>
  `<clipPath id="map"><path d="M0 0H480V436A24 24 0 0 1 456 460H24A24 24 0 0 1 0 436Z"/></clipPath><g clip-path="url(#map)"><rect width="480" height="460" fill="${ROUGH}"/><g fill="#173728"><circle cx="20" cy="120" r="34"/><circle cx="44" cy="300" r="28"/><circle cx="12" cy="390" r="34"/><circle cx="456" cy="90" r="36"/><circle cx="470" cy="190" r="24"/><circle cx="440" cy="430" r="30"/></g>${placed(hole + drawing, x, 0, scale)}</g>`;
const ball = ({ x, y }, size = 2.6) =>
  `<circle cx="${x.toFixed(2)}" cy="${y.toFixed(2)}" r="${size.toFixed(2)}" fill="${WHITE}" stroke="${INK}" stroke-width=".6"/>`;

/** The distance to the pin is measured, and the club for it steps forward. */
function suggesting(time) {
  const measured = during(time, 0.08, 0.42);
  const chosen = during(time, 0.5, 0.62);
  // The target ring slides from the ball to the pin along a straight line, with the same part that
  // counts the number in the chip, so 154 is reached as the ring arrives at the pin.
  const end = { x: LANDING.x + (PIN.x - LANDING.x) * measured, y: LANDING.y + (PIN.y - LANDING.y) * measured };
  // The squared sine swells the glow six times a round, between radius 5 and 8, and ends as it
  // began.
  const line = `<circle cx="${LANDING.x}" cy="${LANDING.y}" r="${(5 + 3 * Math.sin(time * Math.PI * 6) ** 2).toFixed(2)}" fill="${BRIGHT}" opacity=".45"/><path d="M${LANDING.x} ${LANDING.y}L${end.x.toFixed(2)} ${end.y.toFixed(2)}" stroke="${WHITE}" stroke-width="1.4" stroke-dasharray=".1 3.4" stroke-linecap="round"/>${ball(LANDING)}<circle cx="${end.x.toFixed(2)}" cy="${end.y.toFixed(2)}" r="4" fill="none" stroke="${WHITE}" stroke-width="1.2"/>`;
  const label = onMap(APPROACH, { x: 78, y: 58 });
  // The middle card is the one chosen: it rises by 8, grows by a tenth and turns blue halfway,
  // while the others fade to 0.45. The values also hold before the choice, when chosen is 0 and
  // the three look alike.
  const clubs = ['6', '7', '8'].map((number, index) => {
    const isIt = index === 1;
    const rise = isIt ? chosen : 0;
    const fade = isIt ? 1 : 1 - chosen * 0.55;
    return `<g opacity="${fade.toFixed(2)}">${placed(
      `<rect x="-62" y="-66" width="124" height="132" rx="24" fill="${rise > 0.5 ? BLUE : CARD}"/><path d="M18 -46L-12 14M-12 14L-34 18a9 9 0 0 0 1 18H-14C-6 36 -1 28 -3 20Z" fill="${WHITE}" stroke="${WHITE}" stroke-width="6" stroke-linejoin="round" stroke-linecap="round"/>${figures(number, 28, 44, 48, WHITE, 'middle', 900)}`,
      92 + index * 148,
      556 - rise * 8,
      1 + rise * 0.1,
    )}</g>`;
  });
  return slide(
    `${map(APPROACH, line)}${measured > 0 ? chip(String(Math.round(154 * measured)), label.x, label.y, 1.35) : ''}${clubs.join('')}${tick(290, 484, 0.9, during(time, 0.62, 0.7))}`,
  );
}

/** Two shots fly; each leaves its line, its length and its club. */
function tracking(time) {
  const first = during(time, 0.06, 0.36);
  const second = during(time, 0.46, 0.72);
  // Between the two flights, from 0.36 to 0.46, first stays at 1 and the ball rests on LANDING.
  // The second flight starts from there, so changing over causes no jump.
  const at = second > 0 ? onArc(LANDING, PIN, 12, second) : onArc(TEE, LANDING, -22, first);
  // Seen from above, a ball high in the air is nearer and looks larger. The half sine takes its
  // radius from 2.4 up to 4.2 in mid-flight and back.
  const height = Math.sin((second > 0 ? second : first) * Math.PI);
  const shots = `${first > 0 ? trail(TEE, LANDING, -22, first, '#7fa4ff') : ''}${second > 0 ? trail(LANDING, PIN, 12, second, GOLD) : ''}${first === 1 ? ball(LANDING, 1.8) : ''}${ball(at, 2.4 + height * 1.8)}`;
  // The bar's width in units equals the shot's length, and both grow by the same part: halfway,
  // 248 gives a bar of 124 and the number 124. The empty bar behind is 260 wide, so a longer shot
  // would need another scale.
  const row = (y, club, length, color, part) =>
    `<circle cx="52" cy="${y}" r="27" fill="${CARD}"/><rect x="96" y="${y - 9}" width="260" height="18" rx="9" fill="${CARD}"/>${
      part > 0
        ? `<g opacity="${part.toFixed(2)}">${club}<rect x="96" y="${y - 9}" width="${(length * part).toFixed(1)}" height="18" rx="9" fill="${color}"/>${figures(Math.round(length * part), 418, y + 14, 40, WHITE, 'middle', 900)}</g>`
        : ''
    }`;
  // A driver's head, and the number of an iron.
  const driver = (y) =>
    `<path d="M36 ${y + 2}c0 -11 14 -14 24 -9 8 4 9 13 3 16 -8 4 -27 2 -27 -7Z" fill="${WHITE}"/><path d="M62 ${y - 4}L70 ${y - 20}" stroke="${WHITE}" stroke-width="5" stroke-linecap="round"/>`;
  const [one, two] = [onMap(WHOLE, { x: 8, y: 112 }), onMap(WHOLE, { x: 86, y: 56 })];
  return slide(
    `${map(WHOLE, shots)}${chip('248', one.x, one.y, during(time, 0.34, 0.42) * 1.1, '#7fa4ff')}${chip('154', two.x, two.y, during(time, 0.7, 0.78) * 1.1, GOLD)}
${row(514, driver(514), 248, '#7fa4ff', during(time, 0.36, 0.46))}${row(586, figures('7', 52, 599, 36, WHITE, 'middle', 900), 154, GOLD, during(time, 0.72, 0.82))}`,
  );
}

const PARS = [4, 3, 5, 4, 4, 3, 4, 5, 4];
/**
 * Belongs to PARS position by position, so both lists need the same number of entries. Together
 * they show two birdies, one bogey and a total of 35 against a par of 36.
 */
const SCORES = [4, 2, 5, 5, 4, 3, 3, 5, 4];

/** The card fills, birdies in rings and bogeys in boxes; then the round's figures grow. */
function scoring(time) {
  const column = (index) => 51 + index * 47.2;
  const cells = SCORES.map((score, index) => {
    // The cells follow each other by 0.045 and take 0.05 each, so the next starts just before the
    // last is done. The ninth is complete at 0.46, before the figures below begin at 0.52.
    const part = during(time, 0.05 + index * 0.045, 0.1 + index * 0.045);
    const off = score - PARS[index];
    const sign =
      off < 0
        ? `<circle r="20" fill="none" stroke="${GREEN}" stroke-width="4"/>`
        : off > 0
          ? `<rect x="-18" y="-18" width="36" height="36" rx="4" fill="none" stroke="${GOLD}" stroke-width="4"/>`
          : '';
    return `${figures(index + 1, column(index), 76, 22, STEEL)}${figures(PARS[index], column(index), 122, 24, '#c7cedb')}${part > 0 ? placed(`${sign}${figures(score, 0, 10, 30, WHITE, 'middle', 900)}`, column(index), 176, part) : ''}`;
  });
  // A score is added at once, 0.03 after its cell starts to grow, so the sum keeps pace with the
  // card. It stands at 35 once the time has passed 0.44.
  const total = SCORES.reduce((sum, score, index) => sum + (time > 0.08 + index * 0.045 ? score : 0), 0);
  const grown = during(time, 0.52, 0.8);
  const ring = (x, part, color, drawing) => {
    // The circumference, about 326.7, turns a share into a dash: 0.71 becomes 232. The turn by -90
    // degrees lets the arc start at the top. While grown is 0 the arc is left out, because the
    // round ends of a dash without length would still paint a dot.
    const length = 2 * Math.PI * 52;
    return placed(
      `<circle r="52" fill="none" stroke="#2b3039" stroke-width="14"/>${grown > 0 ? `<circle r="52" fill="none" stroke="${color}" stroke-width="14" stroke-linecap="round" stroke-dasharray="${(length * part * grown).toFixed(1)} ${length.toFixed(1)}" transform="rotate(-90)"/>` : ''}${drawing}`,
      x,
      388,
    );
  };
  const flag = `<path d="M-9 24V-24L17 -12 -9 0" fill="none" stroke="${WHITE}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`;
  const way = `<path d="M-16 24C-16 4 -4 0 -4 -24M16 24C16 4 10 0 8 -24" fill="none" stroke="${WHITE}" stroke-width="6" stroke-linecap="round"/>`;
  const bars = [0.45, 0.7, 0.5, 0.85, 0.62, 1].map((height, index) => {
    // A bar is never lower than 16 and at most 96 high, and it is drawn upwards from a foot at y
    // 604. Each starts 0.03 after its neighbour, and the last is done at 0.91.
    const tall = 16 + 80 * height * during(time, 0.56 + index * 0.03, 0.76 + index * 0.03);
    return `<rect x="${52 + index * 66}" y="${(604 - tall).toFixed(1)}" width="46" height="${tall.toFixed(1)}" rx="8" fill="${index === 5 ? BRIGHT : '#3a4766'}"/>`;
  });
  return slide(
    `<rect x="16" y="36" width="448" height="180" rx="24" fill="${CARD}"/><path d="M30 92H450M30 138H450" stroke="#2b3039" stroke-width="2"/>${cells.join('')}
<rect x="16" y="232" width="448" height="68" rx="24" fill="${BLUE}"/>${placed(mark(WHITE), 56, 267, 0.34)}${figures(total, 420, 282, 46, WHITE, 'end', 900)}
<rect x="16" y="316" width="448" height="144" rx="24" fill="${CARD}"/>${ring(132, 0.71, GREEN, way)}${ring(348, 0.56, BRIGHT, flag)}
<rect x="16" y="476" width="448" height="144" rx="24" fill="${CARD}"/>${bars.join('')}`,
  );
}

export const lessons = { connecting, suggesting, tracking, scoring };

/** The four steps before the first round, as stops on the way to the flag. */
export const fourSteps = (() => {
  // The curve's joints are the centres of the four stops below, so a stop and its joint have to be
  // moved together.
  const way = 'M118 538C240 540 350 520 356 424 356 330 130 390 124 282 124 170 280 230 350 140';
  const stops = [
    [118, 538, placed(lumoraPlus, 0, 0, 0.27)],
    [
      356,
      424,
      `<path d="M-4 40V-40L38 -20 -4 0" fill="none" stroke="${WHITE}" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/><path d="M-24 40H20" stroke="${WHITE}" stroke-width="10" stroke-linecap="round"/>`,
    ],
    [124, 282, placed(watch(distances(false)), 0, 0, 0.27)],
    [
      350,
      140,
      `<rect x="-34" y="-42" width="68" height="84" rx="10" fill="none" stroke="${WHITE}" stroke-width="9"/><path d="M-16 4L-4 16 18 -12" fill="none" stroke="${GREEN}" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>`,
    ],
  ];
  // Each disc is drawn around 0, 0 and then placed, which is why the stops' drawings have no
  // position of their own. The number lies at the upper left, over the disc's rim, and comes from
  // the order of the list.
  const discs = stops.map(([x, y, drawing], index) =>
    placed(
      `<circle r="78" fill="#101623" stroke="${BRIGHT}" stroke-width="7"/>${drawing}${placed(`<circle r="25" fill="${WHITE}"/>${figures(index + 1, 0, 12, 34, INK, 'middle', 900)}`, -58, -58)}`,
      x,
      y,
    ),
  );
  // The rough covers slide's black ground. The same curve is painted twice, 150 wide as the
  // fairway and then as a dotted line, with the green in between so that the dots run on across
  // it.
  return slide(
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${ROUGH}"/><path d="${way}" fill="none" stroke="${FAIRWAY}" stroke-width="150" stroke-linecap="round"/><circle cx="350" cy="140" r="118" fill="${PUTTING}"/>
<path d="${way}" fill="none" stroke="${WHITE}" stroke-width="7" stroke-dasharray="1 19" stroke-linecap="round"/>${discs.join('')}`,
    deviceColors(),
  );
})();
