/*
 * Builds an SVG picture of a themed home screen inside a phone. The chosen entry of THEMES colours
 * the page, cards and text in homeScreen, phone wraps that drawing, and themePreview clips the
 * placed result to a box of 240 by 200. The clip-path references depend on the fixed ids banner
 * and cut.
 */
import { deviceColors, phone } from './devices.mjs';
import { BLUE, BRIGHT, INK, PALE_BLUE, picture, placed, WHITE } from './palette.mjs';
import { course } from './places.mjs';

/** The app's home screen on a phone in each of its themes, 180 units wide and 372 high. */

const THEMES = {
  dark: { page: INK, card: '#272727', text: WHITE, soft: '#7b7b7b' },
  light: { page: '#ffffff', card: '#e9ebef', text: INK, soft: '#9aa1ad' },
  classic: { page: '#ffffff', card: INK, text: WHITE, soft: '#8a8a8a' },
};

/**
 * Half the height as radius makes both ends full semicircles: the button, 22 high, gets 11.
 */
const bar = (x, y, width, height, fill) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${fill}"/>`;

function homeScreen(theme) {
  // A theme that is not a key of THEMES throws here, because undefined can't be destructured.
  const { page, card, text, soft } = THEMES[theme];
  const rows = [0, 1, 2].map((index) => {
    // Rows lie at 196, 226 and 256, clear of the button at 328; their upper bars shrink from 74 to
    // 62 and 50.
    const y = 196 + index * 30;
    return `<circle cx="34" cy="${y}" r="10" fill="${soft}"/>${bar(54, y - 7, 74 - index * 12, 6, text)}${bar(54, y + 4, 44, 4, soft)}`;
  });
  return `<rect width="180" height="372" fill="${page}"/>
<clipPath id="banner"><path d="M0 0H180V52A14 14 0 0 1 166 66H14A14 14 0 0 1 0 52Z"/></clipPath><g clip-path="url(#banner)">${course({ width: 180, height: 66, horizon: 0.36, pin: 0.7 })}</g>
<rect x="10" y="76" width="160" height="78" rx="12" fill="${card}"/>${bar(22, 87, 62, 8, text)}
<path d="M27 142V126M45 142V114M63 142V132M81 142V120" stroke="${BRIGHT}" stroke-width="10" stroke-linecap="round"/><circle cx="138" cy="115" r="20" fill="none" stroke="${soft}" stroke-width="7"/><path d="M138 95a20 20 0 0 1 14 34" fill="none" stroke="${BRIGHT}" stroke-width="7" stroke-linecap="round"/>
<rect x="10" y="164" width="160" height="198" rx="12" fill="${card}"/>${rows.join('')}${bar(22, 328, 136, 22, BLUE)}`;
}

/** The upper part of the phone, which shows the theme at a glance; on the classic theme's cards in a blue frame. */
export const themePreview = (theme, inBlue = false) =>
  picture(
    240,
    200,
    `<clipPath id="cut"><path d="M0 0H240V200H0Z"/></clipPath><g clip-path="url(#cut)">${placed(phone(homeScreen(theme)), 120, 214, 1.05)}</g>`,
    inBlue ? deviceColors(PALE_BLUE, BRIGHT, BLUE) : deviceColors(),
  );
