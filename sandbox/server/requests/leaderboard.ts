import { anything, filled, type Kind, listOf, number, oneOf, optional, record, text } from '../kinds';
import { type Rows, row } from './row';

const tournament = {
  tournament_name: filled,
  start_dt: filled,
  end_dt: filled,
  scoring_options: listOf(record({ label: filled, slug: filled })),
  noOfPlayers: text,
  passcode: text,
  course_info: listOf(anything),
};

const contact = record({ name: text, phone: text, country_code: text });

/** The golfer's own leaderboards, or those near a position. */
const list: Kind<{ type: string; latitude?: number; longitude?: number }> = {
  take(value, platform) {
    const isOwn = (value as { type?: unknown } | undefined)?.type === 'individual';
    return (isOwn ? ownList : listNearby).take(value, platform);
  },
};
const ownList = record({ type: oneOf('individual') });
const listNearby = record({
  type: oneOf('nearby', 'upcoming', 'inplay', 'recentplay'),
  latitude: number,
  longitude: number,
});

export const leaderboardRequests: Rows = {
  'POST tournament/create/tournament': row({ body: record(tournament) }),
  'PUT tournament/edit/leaderboard/:id': row({ body: record({ ...tournament, _id: filled }) }),
  'PUT tournament/leaderboard/add/player': row({
    body: record({ tournament_id: filled, member: optional(contact), exMember: optional(filled) }),
  }),
  'PUT tournament/leaderboard/remove/player': row({ body: record({ tournament_id: filled, user_id: filled }) }),
  'POST tournament/leaderboard/join': row({
    body: record({ round_sequence: number, tournament_code: filled, passcode: text }),
  }),
  'POST tournament/checkById': row({ body: record({ tournamentId: filled }) }),
  'GET tournament/details/:id': row({}),
  'POST tournament/my/leaderboard': row({ body: list }),
  'GET tournament/leaderboard/todays/tournament': row({}),
  'POST tournament/upcoming/acceptance': row({
    body: record({ tournament_id: filled, acceptance: oneOf('yes', 'no') }),
  }),
  'DELETE leaderboard/delete/:id': row({}),
};
