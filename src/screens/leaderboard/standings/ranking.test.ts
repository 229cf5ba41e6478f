/*
 * Checks the order of players and the places they get, shared ones included. Small builders make
 * members with just the values that a format ranks by, and places turns the result into one line
 * of text such as "a:T1 c:T1 b:3", so that each case of the table reads as input and expected
 * line.
 */
import { leaderBoardCalculation } from '@/screens/leaderboard/standings/ranking';
import type { Standing, TournamentMember } from '@/store/leaderboard/records';

/**
 * Without a standing there is no pos_data, which counts as not having played; with one, nine holes
 * are played unless the case says otherwise.
 */
const player = (_id: string, standing?: Partial<Standing>, changes?: Partial<TournamentMember>) =>
  ({
    _id,
    active: true,
    joined_status: true,
    ...changes,
    ...(standing && { pos_data: { total_playedHoles: 9, total_scoring_value: {}, ...standing } }),
  }) as TournamentMember;

/**
 * The word 'nothing' would remain if the callback never ran, which tells that apart from an empty
 * ranking, ''.
 */
function places(members: TournamentMember[], format = 'gross'): string {
  let places = 'nothing';
  leaderBoardCalculation({ members }, format, (ranked) => {
    places = ranked.map(({ _id, pos }) => `${_id}:${pos}`).join(' ');
  });
  return places;
}

const gross = (...totals: number[]) => totals.map((TOT, index) => player('abcdef'.charAt(index), { TOT }));
const points = (slug: string, ...totals: number[]) =>
  totals.map((total, index) => player('abc'.charAt(index), { total_scoring_value: { [slug]: total } }));

// Three that share the top use up places 1 to 3, so the next player is 4. Skins have no value to
// rank by: the players keep their given order and don't share places.
test.each([
  ['nobody', [], 'gross', ''],
  ['inactive players', [player('a', { TOT: 1 }, { active: false })], 'gross', ''],
  ['three at the top', gross(-2, 1, -2, -2), 'gross', 'a:T1 c:T1 d:T1 b:4'],
  ['two in the middle', gross(2, 0, -3, 0), 'gross', 'c:1 b:T2 d:T2 a:4'],
  ['net', [player('a', { TOT: 1, netTOT: 5 }), player('b', { TOT: 4, netTOT: 2 })], 'net', 'b:1 a:2'],
  ['points', points('stableford_net', 34, 36, 34), 'stableford_net', 'b:1 a:T2 c:T2'],
  ['points twice over', points('modified_stableford_gross', 1, 2), 'modified_stableford_gross', 'b:1 a:2'],
  ['skins', gross(3, 1, 1), 'skins_net', 'a:1 b:2 c:3'],
  [
    'who has joined and played comes first',
    [
      player('invited', { TOT: -9 }, { joined_status: false }),
      player('idle', { TOT: 0, total_playedHoles: 0 }),
      player('last', { TOT: 10 }),
    ],
    'gross',
    'last:1 idle:2 invited:3',
  ],
  ['nobody of three has played', ['a', 'b', 'c'].map((id) => player(id)), 'gross', 'a:T1 b:T1 c:T1'],
  [
    'a player without a total doesn’t part the others',
    [player('a', { TOT: 5 }), player('none', {}), player('b', { TOT: 3 })],
    'gross',
    'b:1 a:2 none:3',
  ],
])('%s', (_, members, format, expected) => {
  expect(places(members, format)).toBe(expected);
});

test('without a leaderboard the caller keeps what it had', () => {
  const receive = jest.fn();
  leaderBoardCalculation(null, 'gross', receive);
  expect(receive).not.toHaveBeenCalled();
});
