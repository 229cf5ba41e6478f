import { readFileSync } from 'node:fs';

/** Flat shapes from line icons: as they are, larger, cropped, or cut out of a disc. */

const SET = new URL('../../../node_modules/@tabler/icons/icons/', import.meta.url);

/** An icon of the set by its name ("filled/…" for its solid form); a drawing is taken as it is. */
export const iconOf = (icon) =>
  icon.startsWith('<svg')
    ? icon
    : readFileSync(new URL(`${icon.includes('/') ? icon : `outline/${icon}`}.svg`, SET), 'utf8');

/** For places where it is drawn larger than text. */
export const large = (icon) => ({ svg: iconOf(icon), width: 300 });

/** Without the set's margin, for places that give the shape's own size. */
export const cropped = (icon, viewBox) => ({
  svg: iconOf(icon).replace(/viewBox="[^"]*"/, `viewBox="${viewBox}"`),
  width: 96,
});

const scaled = (icon, scale, color) => {
  const inside = iconOf(icon).replaceAll('currentColor', color);
  const size = 24 * scale;
  return inside.replace(/<svg[^>]*>/, (start) =>
    start
      .replace(/ (width|height)="[^"]*"/g, '')
      .replace('<svg', `<svg x="${12 - size / 2}" y="${12 - size / 2}" width="${size}" height="${size}"`),
  );
};

/** A round button: the icon is a hole in a disc. */
export const onDisc = (icon) => ({
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><mask id="hole"><path fill="#fff" d="M0 0h24v24H0z"/>${scaled(icon, 0.62, '#000')}</mask><circle cx="12" cy="12" r="12" fill="currentColor" mask="url(#hole)"/></svg>`,
  width: 120,
});

/** An icon in a rounded square. */
export const inSquare = (icon) => ({
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><rect x="2" y="2" width="20" height="20" rx="5" fill="none" stroke="currentColor" stroke-width="2"/>${scaled(icon, 0.62, 'currentColor')}</svg>`,
  width: 96,
});

export const shape = (width, height, path) => ({
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path d="${path}" fill="currentColor"/></svg>`,
  width,
});
