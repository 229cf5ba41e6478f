import { getKoreanText, getMeterToYard, setMeter } from '@/core/Utils';
import type { Club } from '@/store/master/records';

/** A club that the golfer carries, as the profile holds it; the distance is in metres, 0 for none. */
export type SavedClub = { clubId: string; distance: number };

/** A club of the bag with its average distance: digits, in yards, or "" for none. */
export type CarriedClub = Club & { yards: string };

type Language = Parameters<typeof getKoreanText>[0];

export const inOrder = <Listed extends Club>(clubs: readonly Listed[]): Listed[] =>
  [...clubs].sort((one, other) => one.short_number - other.short_number);

/** The golfer's clubs in their order; what was typed but not saved yet stands over what is saved. */
export function bagOf(
  clubs: readonly Club[],
  saved: readonly SavedClub[],
  typed: ReadonlyMap<string, string>,
): CarriedClub[] {
  const distances = new Map(saved.map(({ clubId, distance }) => [clubId, getMeterToYard(distance) || '']));
  return clubs
    .filter(({ _id }) => distances.has(_id))
    .map((club) => ({ ...club, yards: typed.get(club._id) ?? String(distances.get(club._id)) }));
}

/** What an average golfer has with the clubs that are new in a bag, in yards by the club's code. */
const usualYards: ReadonlyMap<string, number> = new Map([
  ['D', 250],
  ['3W', 225],
  ['5W', 215],
  ['4I', 180],
  ['5I', 170],
  ['6I', 160],
  ['7I', 150],
  ['8I', 140],
  ['9I', 125],
  ['PW', 115],
  ['GW', 100],
  ['SW', 85],
  ['LW', 70],
  ['P', 15],
]);

/** The bag that holds exactly these clubs: those that were in it keep their distance, the others get the usual one. */
export function changedBag(
  clubs: readonly Club[],
  bag: readonly CarriedClub[],
  chosen: ReadonlySet<string>,
): CarriedClub[] {
  return clubs
    .filter(({ _id }) => chosen.has(_id))
    .map(
      (club) =>
        bag.find(({ _id }) => _id === club._id) ?? {
          ...club,
          yards: String(usualYards.get(club.short_title.toUpperCase()) ?? ''),
        },
    );
}

export function bagForm(bag: readonly CarriedClub[]): FormData {
  const form = new FormData();
  for (const [index, { _id, yards }] of bag.entries()) {
    form.append(`selected_golfclub_ids[${index}][clubId]`, _id);
    form.append(`selected_golfclub_ids[${index}][distance]`, String(setMeter(yards)));
  }
  return form;
}

/** How much shorter and longer shots get, in yards, by a word in the club's name. */
const spreads: [word: string, shorter: number, longer: number][] = [
  ['wood', 15, 10],
  ['hybrid', 15, 10],
  ['utility', 15, 10],
  ['iron', 10, 5],
  ['wedge', 15, 5],
  ['', 20, 20],
];

/** Between which distances most shots with a club end: "140 - 155". */
export function getDistanceText(title: string, yards: string): string {
  if (yards === '') return '';
  const [, shorter, longer] = spreads.find(([word]) => title.toLowerCase().includes(word)) ?? ['', 0, 0];
  return `${Math.max(0, Number(yards) - shorter)} - ${Number(yards) + longer}`;
}

/** A club's name with its type, the last of two words, in the golfer's language. */
export function clubName(title: string, profileState: Language): string {
  const [first = '', second] = title.split(' ');
  return second === undefined ? getKoreanText(profileState, first) : `${first} ${getKoreanText(profileState, second)}`;
}

export function matchingClubs(clubs: readonly Club[], text: string, profileState: Language): Club[] {
  const query = text.trim().toLowerCase();
  return clubs.filter(({ title }) => `${title}\n${clubName(title, profileState)}`.toLowerCase().includes(query));
}
