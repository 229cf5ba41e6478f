import { getDravikDistance } from '@/core/Utils/courses';
import type { HistoryModel } from '@/device/deviceState';
import type { BallPosition } from '@/device/storedRounds/shotRecord';
import type { GolferClub, HoleResult } from '@/store/master/records';

/** In metres; what measures more wasn't one shot. */
const LONGEST_SHOT = 913;

/** How the server names what scored a round. */
export const makers = { dravik: 'dravik', kestrin_plus: 'kestrin+' };

/** The shots between the positions of one hole, and where the first of them began. */
export function shotsBetween(positions: readonly BallPosition[], model: HistoryModel, clubs: readonly GolferClub[]) {
  // A position that is missing leaves a longer shot, not one from the equator.
  const known = positions.filter(({ lat, long }) => lat !== 0 && long !== 0);
  const shots = known.slice(1).flatMap((end, index) => {
    const start = known[index] as BallPosition;
    const distance = Math.min(getDravikDistance(start.lat, start.long, end.lat, end.long), LONGEST_SHOT);
    return distance === 0 ? [] : [{ start, end, distance }];
  });
  const start = shots[0]?.start ?? { lat: 0, long: 0 };
  return {
    start: { lat: String(start.lat), long: String(start.long) },
    shots: shots.map(({ end, distance }) => ({
      ...clubOf(end.club, clubs),
      lat: String(end.lat),
      long: String(end.long),
      distance,
      short_title: '',
      locate_by: makers[model],
    })),
  };
}

/** By the number that a Kestrin+ gives them; 0 is no club. */
const clubNames = [
  '',
  'Driver',
  '3 Wood',
  '3 Iron',
  '4 Iron',
  '5 Iron',
  '6 Iron',
  '7 Iron',
  '8 Iron',
  '9 Iron',
  'P Wedge',
  'S Wedge',
  'Putter',
];

/** The club of a shot, as the server names it. */
function clubOf(number: number, clubs: readonly GolferClub[]) {
  const club_name = clubNames[number];
  const club = club_name && clubs.find(({ title }) => title === club_name);
  return { clubId: club ? club.clubId : null, club_name };
}

/** By how many strokes a hole was played under par. */
const results: Record<number, HoleResult> = {
  3: 'albatross',
  2: 'eagle',
  1: 'birdie',
  0: 'par',
  [-1]: 'bogey',
  [-2]: 'double_bogey',
  [-3]: 'triple_bogey',
};

/** A flag for each result that a hole can have; none is set while it wasn't played. */
export function getShotType(strokes: number, par: number) {
  const result = strokes === 0 ? undefined : strokes === 1 ? 'ace' : (results[par - strokes] ?? 'over');
  const flag = (name: HoleResult) => (result === name ? 1 : 0);
  return {
    user_par: flag('par'),
    user_birdie: flag('birdie'),
    user_double_bogey: flag('double_bogey'),
    user_eagle: flag('eagle'),
    user_bogey: flag('bogey'),
    user_triple_bogey: flag('triple_bogey'),
    user_over: flag('over'),
    user_ace: flag('ace'),
    user_albatross: flag('albatross'),
  };
}
