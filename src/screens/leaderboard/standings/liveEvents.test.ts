/*
 * Checks how scores and newcomers are worked into a leaderboard. The tests can share one
 * tournament because withScore and withJoined build new objects and leave the given one as it was.
 */
import { type GolferJoined, type ScoreAdded, withJoined, withScore } from '@/screens/leaderboard/standings/liveEvents';
import type { Standing, Tournament, TournamentHole } from '@/store/leaderboard/records';

const holes = (strokes: number) => [{ hole: 1, strokes }] as TournamentHole[];
/**
 * One player has a round, one has none yet, and the guest lacks a user_id, by which members are
 * found, so no event here reaches that entry.
 */
const tournament = {
  members: [
    { _id: 'ada', user_id: 'ada', active: true, rounds: [{ _id: 'first', roundType: 'BACK 9', hole_data: holes(0) }] },
    { _id: 'ben', user_id: 'ben', active: false, joined_status: false },
    { _id: 'guest', first_name: 'Gil' },
  ],
} as unknown as Tournament;
const pos = { ada: { TOT: -1 }, ben: { TOT: 2 } } as unknown as Record<string, Standing>;

// The event carries no roundType, so its presence afterwards shows that the old round was kept
// beneath the news.
test('a score changes the round in both of its lists, and the standing', () => {
  const data = { _id: 'first', userId: 'ada', roundData: holes(3), playedHoles: 1 };
  expect(withScore(tournament, { data, pos }).members[0]).toMatchObject({
    pos_data: { TOT: -1 },
    rounds: [{ _id: 'first', roundType: 'BACK 9', roundData: holes(3), hole_data: holes(3), playedHoles: 1 }],
  });
});

test('the first score of a round adds it, also to a player who had none', () => {
  const data = { _id: 'second', userId: 'ben', roundData: holes(5), playedHoles: 1, tournament_round_sequence: 2 };
  expect(withScore(tournament, { data, pos }).members[1]?.rounds).toEqual([{ ...data, hole_data: holes(5) }]);
});

// Compared with toBe: an event without data, player or standings, or for an unknown player, must
// give back the very same object and not an equal copy.
test.each<ScoreAdded>([
  null,
  {},
  { data: { _id: 'first', userId: 'ada' } },
  { data: { _id: 'first', userId: 'nobody', roundData: holes(3) }, pos },
  { data: { _id: 'first', roundData: holes(3) }, pos },
])('the score %j changes nothing', (event) => expect(withScore(tournament, event)).toBe(tournament));

// Ben is changed where he stands, while cleo is unknown and goes to the end.
test('who joins counts from then on, invited before or not', () => {
  const joins = (_id: string): GolferJoined => ({ data: { members_details: { _id, joined_status: true } } });
  const { members } = withJoined(withJoined(tournament, joins('ben')), joins('cleo'));
  expect(members.slice(1)).toMatchObject([
    { _id: 'ben', active: true, joined_status: true },
    { _id: 'guest' },
    { _id: 'cleo', user_id: 'cleo', active: true, joined_status: true, rounds: [] },
  ]);
  expect(withJoined(tournament, { data: {} })).toBe(tournament);
});
