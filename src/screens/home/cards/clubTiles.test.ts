/*
 * Checks how clubTiles picks, orders and measures the clubs of a bag, and how tileRows cuts them
 * into rows.
 */
import { clubTiles, tileRows } from '@/screens/home/cards/clubTiles';
import type { GolferClub, RoundSummary } from '@/store/master/records';

/**
 * Selected unless the rest says otherwise, since the rest is spread last.
 */
const club = (clubId: string, short_number: number, rest = {}) =>
  ({ clubId, short_number, isSelected: true, ...rest }) as GolferClub;

test('the clubs of the bag stand in rows of three in their order, with what the golfer has hit', () => {
  const summary = {
    allClub: [
      club('7I', 7, { user_max_distance: 151.5 }),
      club('PW', 10),
      club('D', 1),
      club('LW', 12, { isSelected: false }),
      club('P', 14),
    ],
    myClubDistance: [
      { _id: '7I', distance: 140 },
      { _id: 'LW', distance: 60 },
    ],
  } as RoundSummary;
  const rows = tileRows(clubTiles(summary));
  // The numbers 1, 7, 10 and 14 set the order, so P begins the second row. LW isn't selected and
  // is dropped although it has a distance; a club without figures gets 0.
  expect(rows.map((row) => row.map(({ clubId, average, longest }) => [clubId, average, longest]))).toEqual([
    [
      ['D', 0, 0],
      ['7I', 140, 151.5],
      ['PW', 0, 0],
    ],
    [['P', 0, 0]],
  ]);
  expect(tileRows(clubTiles(null))).toEqual([]);
});
