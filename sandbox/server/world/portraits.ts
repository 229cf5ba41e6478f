/*
 * Draws a simple SVG portrait for each golfer, coloured by position in the list, and records its
 * path in the golfer's profile. The same path is the key of the returned map, so a profile's
 * picture can be looked up there directly.
 */
import type { WorldFile } from './files';
import type { Golfer } from './golfers';

const skins = ['#f1c9a5', '#c68642', '#8d5524', '#e0ac69', '#ffdbac'];
const shirts = ['#2f6d8f', '#b5483a', '#4d7a3a', '#7a4d8f', '#d09a2c', '#37474f', '#c2587a'];

/** Gives each golfer a drawn picture; the files by their paths. */
export function drawPortraits(golfers: Golfer[]): Map<string, WorldFile> {
  return new Map(
    golfers.map(({ profile }, index) => {
      const path = `golfers/${profile._id}.svg`;
      profile.profile_image = path;
      const skin = skins[index % skins.length];
      const shirt = shirts[index % shirts.length];
      // Three places further on in the seven colours, the cap never matches the shirt: the first
      // golfer gets shirt 0 and cap 3.
      const cap = shirts[(index + 3) % shirts.length];
      const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200"><rect width="200" height="200" fill="#a9cfa4"/><path d="M20 200q4-62 80-62t80 62z" fill="${shirt}"/><path d="M82 116h36v30q-18 14-36 0z" fill="${skin}"/><circle cx="100" cy="88" r="42" fill="${skin}"/><path d="M56 80q4-42 44-42t44 42q-44-14-88 0z" fill="${cap}"/><path d="M92 72q50-8 72 10-36-2-72 0z" fill="${cap}"/></svg>`;
      return [path, { type: 'image/svg+xml', bytes: Buffer.from(picture) }];
    }),
  );
}
