import { hole } from './hole.mjs';
import { BLUE, BRIGHT, GREEN, INK, picture, placed, WHITE } from './palette.mjs';

/** The maker's devices and the phone, each drawn around its middle, 400 units high at most. */

const METAL = '#7d8799';

/** The gradients of their cases; the rim runs from light over middle to dark. */
export const deviceColors = (light = '#d4dae4', middle = METAL, dark = '#4a5261') => `
<linearGradient id="case" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#59616f"/><stop offset=".45" stop-color="#2c313a"/><stop offset="1" stop-color="#15181d"/></linearGradient>
<linearGradient id="rim" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${light}"/><stop offset=".5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
<linearGradient id="strap" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#20242b"/><stop offset=".5" stop-color="#3b424e"/><stop offset="1" stop-color="#20242b"/></linearGradient>
<linearGradient id="glow" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="${BLUE}"/><stop offset=".5" stop-color="#7fa4ff"/><stop offset="1" stop-color="${BLUE}"/></linearGradient>`;

const logoBlade = 'M-36-50C-50-6-12 40 48 44 12 32-16 0-36-50Z';
/** The maker's mark, simplified for small places; 100 units high. */
export const mark = (color) =>
  `<g fill="${color}"><path d="${logoBlade}"/><path d="${logoBlade}" transform="scale(-1 1)"/><circle cy="-16" r="12"/></g>`;

/** Rows of holes in front of a loudspeaker, inside a circle or a rounded box. */
function grille(isInside, step, radius) {
  let dots = '';
  for (let row = -30; row <= 30; row++) {
    for (let column = -30; column <= 30; column++) {
      const [x, y] = [(column + (row % 2 ? 0.5 : 0)) * step, row * step * 0.87];
      if (isInside(x, y))
        dots += `M${(x - radius).toFixed(1)} ${y.toFixed(1)}a${radius} ${radius} 0 1 0 ${radius * 2} 0a${radius} ${radius} 0 1 0 ${-radius * 2} 0`;
    }
  }
  return `<path d="${dots}" fill="#0b0d10" opacity=".75"/>`;
}

/** Lumora+: a round speaker that stands on its magnet. */
export const lumoraPlus = `
<rect x="-58" y="150" width="116" height="30" rx="12" fill="url(#rim)"/>
<circle r="172" fill="url(#rim)"/><circle r="162" fill="url(#case)"/>
${grille((x, y) => Math.hypot(x, y) < 136 && Math.hypot(x, y) > 66, 17, 4.6)}
<circle r="54" fill="#15181d" stroke="url(#rim)" stroke-width="5"/>${placed(mark(WHITE), 0, 2, 0.56)}
<path d="M-98 116A152 152 0 0 0 98 116" fill="none" stroke="url(#glow)" stroke-width="9" stroke-linecap="round"/>`;

/** Lumora+2: the tall speaker with a light bar. */
export const lumoraPlus2 = `
<rect x="-128" y="-186" width="256" height="372" rx="62" fill="url(#rim)"/><rect x="-119" y="-177" width="238" height="354" rx="54" fill="url(#case)"/>
${grille((x, y) => Math.abs(x) < 94 && y > -26 && y < 136, 17, 4.6)}
<circle cy="-98" r="46" fill="#15181d" stroke="url(#rim)" stroke-width="5"/>${placed(mark(WHITE), 0, -96, 0.48)}
<rect x="-82" y="148" width="164" height="9" rx="4.5" fill="url(#glow)"/>`;

/** Lumora GO: the small one, with a loop for the bag. */
export const lumoraGo = `
<path d="M-44 -128V-150A44 44 0 0 1 44 -150V-128" fill="none" stroke="url(#rim)" stroke-width="16"/>
<rect x="-146" y="-132" width="292" height="292" rx="92" fill="url(#rim)"/><rect x="-137" y="-123" width="274" height="274" rx="84" fill="url(#case)"/>
${grille((x, y) => Math.abs(x) < 106 && Math.abs(y - 14) < 106 && Math.abs(x) + Math.abs(y - 14) < 164 && Math.hypot(x, y - 14) > 58, 17, 4.6)}
<circle cy="14" r="46" fill="${BLUE}"/><path d="M-20 14H20M0 -6V34" stroke="${WHITE}" stroke-width="9" stroke-linecap="round"/>`;

export const figures = (text, x, y, size, color = WHITE, anchor = 'middle', weight = 700) =>
  `<text x="${x}" y="${y}" font-family="Roboto" font-weight="${weight}" font-size="${size}" fill="${color}" text-anchor="${anchor}">${text}</text>`;

/** What the Dravik shows, dark or light: the hole and the three distances to its green. */
function dravikScreen(isLight) {
  const [ground, text, soft] = isLight ? ['#f3f5f8', INK, '#5d6675'] : ['#0d0f12', WHITE, '#9aa4b5'];
  return `<rect x="-112" y="-166" width="224" height="332" rx="20" fill="${ground}"/>
<clipPath id="map"><path d="M0 -166V166H-92A20 20 0 0 1 -112 146V-146A20 20 0 0 1 -92 -166Z"/></clipPath><g clip-path="url(#map)">${placed(hole, -152, -166, 2.08)}<path d="M-60 132L-36 -112" stroke="${WHITE}" stroke-width="3" stroke-dasharray="3 9" stroke-linecap="round"/></g>
${figures('168', 56, -62, 38, soft)}${figures('154', 56, 14, 56, text, 'middle', 900)}${figures('141', 56, 78, 38, soft)}
<rect x="28" y="112" width="56" height="8" rx="4" fill="${BRIGHT}"/><circle cx="56" cy="-122" r="11" fill="none" stroke="${soft}" stroke-width="5"/>`;
}

/** Dravik: the display with the map. */
export const dravik = (isLight = false) => `
<rect x="-136" y="-192" width="272" height="384" rx="44" fill="url(#rim)"/><rect x="-128" y="-184" width="256" height="368" rx="37" fill="#101216"/>
<rect x="136" y="-90" width="8" height="62" rx="4" fill="${METAL}"/>${dravikScreen(isLight)}`;

/** Kestrin+: the round watch with `face`, a drawing of 200 units across, clipped to a circle. */
export const watch = (face, id = 'face') => `
<path d="M-74 -110L-60 -196H60L74 -110ZM-74 110L-60 196H60L74 110Z" fill="url(#strap)"/>
<rect x="124" y="-14" width="16" height="28" rx="6" fill="url(#rim)"/><rect x="108" y="-78" width="16" height="26" rx="6" transform="rotate(-32 116 -65)" fill="${METAL}"/><rect x="108" y="52" width="16" height="26" rx="6" transform="rotate(32 116 65)" fill="${METAL}"/>
<circle r="130" fill="url(#rim)"/><circle r="119" fill="#101216"/>
<clipPath id="${id}"><circle r="104"/></clipPath><g clip-path="url(#${id})">${placed(face, 0, 0, 1.04)}</g>`;

/** The smart watch that runs the maker's app. */
export const smartWatch = `
<path d="M-72 -120L-62 -196H62L72 -120ZM-72 120L-62 196H62L72 120Z" fill="url(#strap)"/>
<rect x="106" y="-52" width="16" height="46" rx="7" fill="url(#rim)"/><rect x="106" y="18" width="9" height="52" rx="4" fill="${METAL}"/>
<rect x="-110" y="-134" width="220" height="268" rx="66" fill="url(#rim)"/><rect x="-101" y="-125" width="202" height="250" rx="58" fill="#0d0f12"/>
${placed(mark(WHITE), 0, -22, 0.86)}${figures('154', 0, 82, 50, WHITE, 'middle', 900)}`;

/** The golfer's phone; `screen` is drawn 180 units wide and 372 high from its upper left corner. */
export const phone = (screen, id = 'phone') =>
  `
<rect x="-102" y="-198" width="204" height="396" rx="38" fill="url(#rim)"/><rect x="-96" y="-192" width="192" height="384" rx="33" fill="#0b0c0f"/>
<clipPath id="${id}"><rect x="-90" y="-186" width="180" height="372" rx="28"/></clipPath><g clip-path="url(#${id})">${placed(screen, -90, -186)}</g>
<rect x="-26" y="-176" width="52" height="13" rx="6.5" fill="#0b0c0f"/>`.replace('6.5', '6.5');

export const battery = (x, y, part = 0.8) =>
  `<rect x="${x}" y="${y}" width="30" height="15" rx="4" fill="none" stroke="${WHITE}" stroke-width="2.5"/><rect x="${x + 3.5}" y="${y + 3.5}" width="${23 * part}" height="8" rx="1.5" fill="${GREEN}"/>`;

/** A device alone on nothing. */
export const deviceAlone = (device, width = 400, height = 400) =>
  picture(width, height, placed(device, width / 2, height / 2), deviceColors());
