/*
 * Turns one table of clubs into two lists: the full set of club records, and the clubs that the
 * regular golfer carries with their distances in metres. Both are matched by position in the
 * table, so the carried list looks up its ids before it drops any clubs.
 */
import type { Club } from '@/store/master/records';

const bag: [shortTitle: string, title: string, yards: number][] = [
  ['D', 'Driver', 232],
  ['3W', '3 Wood', 212],
  ['5W', '5 Wood', 200],
  ['4H', '4 Hybrid', 188],
  ['3I', '3 Iron', 185],
  ['4I', '4 Iron', 178],
  ['5I', '5 Iron', 170],
  ['6I', '6 Iron', 160],
  ['7I', '7 Iron', 149],
  ['8I', '8 Iron', 137],
  ['9I', '9 Iron', 124],
  ['PW', 'P Wedge', 111],
  ['GW', 'G Wedge', 97],
  ['SW', 'S Wedge', 82],
  ['LW', 'L Wedge', 60],
  ['P', 'Putter', 0],
];

/**
 * The table's order sets the numbers, from 1 for the driver to 16 for the putter. Ids are in lower
 * case but picture paths keep the title's case: `club-3w`, `clubs/3W-light.svg`.
 */
export const clubs: Club[] = bag.map(([short_title, title], index) => ({
  _id: `club-${short_title.toLowerCase()}`,
  title,
  short_title,
  short_number: index + 1,
  light_image: `clubs/${short_title}-light.svg`,
  dark_image: `clubs/${short_title}-dark.svg`,
}));

/** How far the regular golfer hits the clubs that they carry, in metres. */
export const carriedClubs = bag
  .map(([shortTitle, , yards], index) => ({
    shortTitle,
    clubId: clubs[index]?._id as string,
    distance: yards * 0.9144,
  }))
  .filter(({ shortTitle }) => !['5W', '3I', '4I', 'LW'].includes(shortTitle))
  .map(({ clubId, distance }) => ({ clubId, distance }));
