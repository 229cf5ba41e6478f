/*
 * Gives the drawing of one hole as a string of markup, together with the three points on it that
 * shots start from, land on or aim at. Users place and scale the string and work out flights from
 * the points in the same units.
 */
import { BLUE, FAIRWAY, PUTTING, ROUGH, SAND, WATER, WHITE } from './palette.mjs';

/** One golf hole from above, as maps on phones, watches and displays show it: 100 units wide, 160 high. */

export const TEE = { x: 44, y: 144 };
/**
 * The pole, the flag and the cup are drawn from this point and follow it; the green around it has
 * fixed coordinates and does not.
 */
export const PIN = { x: 58, y: 26 };
/** Where a good drive ends. */
export const LANDING = { x: 42, y: 84 };

/**
 * Later shapes cover earlier ones, so the rough comes first and the flag last. The tee's box is
 * fixed too, around 44, 143.5, and has to be moved along with TEE.
 */
export const hole = `
<rect width="100" height="160" fill="${ROUGH}"/><g fill="#173728"><circle cx="10" cy="30" r="9"/><circle cx="20" cy="14" r="7"/><circle cx="8" cy="56" r="8"/><circle cx="12" cy="100" r="9"/><circle cx="22" cy="118" r="6"/><circle cx="92" cy="20" r="8"/><circle cx="94" cy="134" r="9"/><circle cx="80" cy="148" r="6"/></g>
<path d="M74 70C86 62 112 66 122 84 132 106 118 128 102 128 88 128 82 118 78 106 74 94 66 76 74 70Z" fill="${WATER}"/>
<path d="M34 128C26 108 22 92 28 76 34 60 40 52 42 42H72C72 56 66 66 62 78 56 94 60 112 54 128Z" fill="${FAIRWAY}"/>
<ellipse cx="57" cy="28" rx="23" ry="18" fill="#62994f"/><ellipse cx="57" cy="28" rx="18" ry="13.5" fill="${PUTTING}"/>
<path d="M84 34c5-2 8 3 6 8s-7 8-10 4 0-10 4-12ZM28 38c4 1 5 6 3 10s-8 4-9 0 2-11 6-10ZM68 88c4 0 5 5 4 9s-6 5-7 1 0-10 3-10Z" fill="${SAND}"/>
<rect x="37" y="139" width="14" height="9" rx="3" fill="#62994f"/>
<path d="M${PIN.x} ${PIN.y}V${PIN.y - 15}" stroke="${WHITE}" stroke-width="1.6" stroke-linecap="round"/><path d="M${PIN.x} ${PIN.y - 16}l11 4-11 4Z" fill="${BLUE}"/><circle cx="${PIN.x}" cy="${PIN.y}" r="1.6" fill="#0b1a12"/>`;
