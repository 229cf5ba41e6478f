/*
 * Answers the requests about leaderboards: planning, listing, inviting, joining and leaving.
 * Tournaments are kept in the world, each with a `players` list in which `joined` tells an open
 * invitation from taking part. Changes that belong to the host run through `tournamentBy` and then
 * `hostedBy` before anything is touched. Creating and editing share one body shape and the checks
 * in `refuseImpossible`. Where a tournament goes back to the app, `shown` turns it into the form
 * that the app reads.
 */
import dayjs from 'dayjs';
import type { Tournament, TournamentCourse } from '@/store/leaderboard/records';
import { filled, type Kind, listOf, number, oneOf, optional, record, recordWith, text } from '../kinds';
import { Refusal } from '../Refusal';
import { golferByPhone } from '../world';
import {
  createTournament,
  hasEnded,
  hostedBy,
  invite,
  isLive,
  isNear,
  join,
  playerOf,
  shownTournament,
  statusFor,
  takePart,
  tellOfInvitations,
  tournamentBy,
  tournamentByCode,
  type WorldTournament,
} from '../world/tournaments';
import { type AppRequest, type Rows, row } from './row';

/**
 * Shared by creating and editing, so a new field here is demanded by both. Editing adds only the
 * `_id`.
 */
const tournament = {
  tournament_name: filled,
  start_dt: filled,
  end_dt: filled,
  scoring_options: listOf(
    recordWith({
      label: filled,
      slug: oneOf(
        'gross',
        'net',
        'skins_net',
        'skins_bob',
        'stableford_net',
        'stableford_gross',
        'modified_stableford_net',
        'modified_stableford_gross',
      ),
    }),
  ),
  noOfPlayers: text,
  passcode: text,
  course_info: listOf(recordWith({ courseId: filled, round_sequence: number, totalHoles: number })) as Kind<
    TournamentCourse[]
  >,
};

const contact = record({ name: text, phone: text, country_code: text });

type ListType = 'individual' | 'nearby' | 'upcoming' | 'inplay' | 'recentplay';

/** Which leaderboards each list holds for a golfer at a position. */
const lists: Record<ListType, (each: WorldTournament, request: ListRequest) => boolean> = {
  // Goes by the host alone, so leaderboards that have ended stay in this list.
  individual: (each, { golfer }) => each.hostId === golfer.profile._id,
  nearby: (each, { body }) => !hasEnded(each) && isNear(each, body),
  // A live leaderboard leaves this list once the golfer has joined it. While the invitation is
  // open it stands both here and under `inplay`, because `takesPart` counts invitations too. A
  // leaderboard nearby is listed even for a golfer who has no part in it.
  upcoming: (each, request) =>
    !hasEnded(each) &&
    !(isLive(each) && playerOf(each, request.golfer)?.joined) &&
    (takesPart(each, request) || isNear(each, request.body)),
  inplay: (each, request) => isLive(each) && takesPart(each, request),
  recentplay: (each, request) => hasEnded(each) && takesPart(each, request),
};
type ListRequest = AppRequest<{ type: ListType; latitude?: number; longitude?: number }>;

/**
 * True for the host, even one who does not play, and for every player in the list, whether the
 * invitation has been accepted or not.
 */
function takesPart(each: WorldTournament, { golfer }: ListRequest): boolean {
  return each.hostId === golfer.profile._id || playerOf(each, golfer) !== undefined;
}

export const leaderboardRequests: Rows = {
  'POST tournament/create/tournament': row({
    body: record(tournament),
    answer(request) {
      const { world, golfer, body } = request;
      // Has to come before `createTournament`, so that an impossible plan never reaches the world.
      refuseImpossible(body);
      return { message: 'Your leaderboard is ready.', data: shown(request, createTournament(world, golfer, body)) };
    },
  }),
  'PUT tournament/edit/leaderboard/:id': row({
    body: record({ ...tournament, _id: filled }),
    answer(request) {
      const { world, golfer, parameters, body } = request;
      const edited = hostedBy(golfer, tournamentBy(world, parameters.id ?? ''));
      refuseImpossible(body);
      // The body brings an `_id` of its own, and writing the old one last keeps it from winning:
      // with t1 in the path and t2 in the body, the leaderboard stays t1. The object is changed in
      // place, so fields that the body lacks keep their values.
      Object.assign(edited, { ...body, _id: edited._id });
      return { message: 'Your leaderboard has been changed.', data: shown(request, edited) };
    },
  }),
  'DELETE leaderboard/delete/:id': row({
    answer(request) {
      const { world, golfer, parameters } = request;
      const deleted = hostedBy(golfer, tournamentBy(world, parameters.id ?? ''));
      // Removed before the players are told, so the world no longer holds the leaderboard when
      // `tellOfInvitations` runs. The list of players comes from the object still in hand.
      world.tournaments = world.tournaments.filter((each) => each !== deleted);
      for (const { _id } of deleted.players) tellOfInvitations(request, _id);
      return { message: 'Your leaderboard has been deleted.' };
    },
  }),
  'GET tournament/details/:id': row({
    answer: (request) => ({ data: shown(request, tournamentBy(request.world, request.parameters.id ?? '')) }),
  }),
  'POST tournament/checkById': row({
    body: record({ tournamentId: filled }),
    answer: (request) => ({ data: shown(request, tournamentBy(request.world, request.body.tournamentId)) }),
  }),
  'POST tournament/my/leaderboard': row({
    // Without a known position the app sends none.
    body: record({
      type: oneOf('individual', 'nearby', 'upcoming', 'inplay', 'recentplay'),
      latitude: optional(number),
      longitude: optional(number),
    }),
    answer(request) {
      const { type } = request.body;
      // `filter` makes a new array, so sorting does not reorder the world's own list. The start
      // days are compared as texts, which puts ISO texts of the same form in order of time.
      const listed = request.world.tournaments
        .filter((each) => !each.isScramble && lists[type](each, request))
        .sort((one, other) => one.start_dt.localeCompare(other.start_dt));
      // The upcoming list mixes leaderboards of later days with live ones that the golfer has not
      // joined, so each entry says which it is.
      return {
        data: listed.map((each) => ({
          ...shown(request, each),
          ...(type === 'upcoming' ? { isLive: isLive(each) } : {}),
        })),
      };
    },
  }),

  // Players
  'PUT tournament/leaderboard/add/player': row({
    body: record({ tournament_id: filled, member: optional(contact), exMember: optional(filled) }),
    answer(request) {
      const { world, golfer, body } = request;
      const { member, exMember } = body;
      const played = hostedBy(golfer, tournamentBy(world, body.tournament_id));
      if (!member?.phone && !exMember) throw new Refusal('Whom do you want to invite?');
      // An `exMember` is a golfer's id and wins over a `member`. A contact is looked up by phone,
      // with +1 when it has no country code, and is invited as a bare contact if no golfer has
      // that number.
      const invited = exMember
        ? world.golfers.get(exMember)
        : member && (golferByPhone(world, member.country_code || '+1', member.phone) ?? member);
      // Only an unknown `exMember` can lead here, since a contact falls back to itself.
      if (!invited) throw new Refusal('This golfer no longer exists.');
      invite(request, played, invited);
      return { message: 'The invitation has been sent.', data: shown(request, played) };
    },
  }),
  'PUT tournament/leaderboard/remove/player': row({
    body: record({ tournament_id: filled, user_id: filled }),
    answer(request) {
      const { world, golfer, body } = request;
      const played = hostedBy(golfer, tournamentBy(world, body.tournament_id));
      // `removePlayer` does nothing for an unknown id, so without this check the host would be
      // told of a withdrawal that never happened.
      if (!played.players.some(({ _id }) => _id === body.user_id)) {
        throw new Refusal('This player has not been invited.');
      }
      removePlayer(played, body.user_id);
      tellOfInvitations(request, body.user_id);
      return { message: 'The invitation has been withdrawn.', data: shown(request, played) };
    },
  }),
  'GET tournament/leaderboard/todays/tournament': row({
    // Lists open invitations to live leaderboards. The strict comparison with false matters: for a
    // golfer who is not in the list the value is undefined, and that must not count as an
    // invitation.
    answer: (request) => ({
      data: request.world.tournaments
        .filter((each) => !each.isScramble && isLive(each) && playerOf(each, request.golfer)?.joined === false)
        .map((each) => shown(request, each)),
    }),
  }),
  'POST tournament/upcoming/acceptance': row({
    body: record({ tournament_id: filled, acceptance: oneOf('yes', 'no') }),
    answer({ world, golfer, body }) {
      const played = tournamentBy(world, body.tournament_id);
      if (body.acceptance === 'yes') {
        // Only accepting is tied to time. An invitation can be declined after the end too, and
        // declining without one changes nothing.
        if (hasEnded(played)) throw new Refusal('This leaderboard has ended.');
        takePart(played, golfer);
        return { message: `You take part in ${played.tournament_name}.` };
      }
      removePlayer(played, golfer.profile._id);
      return { message: 'The invitation has been declined.' };
    },
  }),
  'GET tournament/status': row({
    query: ['invitation_code'],
    answer({ world, golfer, query }) {
      const found = tournamentByCode(world, query.invitation_code ?? '', 200);
      // A leaderboard that is not live is no refusal: its status still goes out, with a message
      // that explains. An empty message means that play is on.
      const message = isLive(found) ? '' : `${found.tournament_name} is not being played today.`;
      return { message, data: statusFor(world, golfer, found) };
    },
  }),
  'POST tournament/update/team': row({
    body: record({ tournament_id: filled, team_name: text }),
    answer({ world, golfer, body }) {
      const team_name = body.team_name.trim();
      if (!team_name) throw new Refusal('Please name your team.', 400);
      // The name is stored on what `takePart` returns, so naming a team runs the same step as
      // accepting an invitation.
      takePart(tournamentBy(world, body.tournament_id), golfer).teamName = team_name;
      return { message: 'Your team has its name.' };
    },
  }),
  'POST tournament/leaderboard/join': row({
    // Refuses with HTTP errors: their messages show in the app's own dialog.
    body: record({ round_sequence: number, tournament_code: filled, passcode: text }),
    answer(request) {
      const { world, golfer, body } = request;
      const played = tournamentByCode(world, body.tournament_code);
      // Compared exactly, so capitals count, and before `join`, so a wrong passcode changes
      // nothing.
      if (played.passcode !== body.passcode) throw new Refusal('This passcode is wrong.', 400);
      join(request, played, golfer, body.round_sequence);
      return { message: `Welcome to ${played.tournament_name}.`, data: { tournament_id: played._id } };
    },
  }),
};

function shown({ world, address }: AppRequest, tournament: WorldTournament): Tournament {
  return shownTournament(world, tournament, address);
}

/**
 * Puts a new array in place of the old one, so read `players` afresh from the tournament after a
 * call.
 */
function removePlayer(tournament: WorldTournament, id: string): void {
  tournament.players = tournament.players.filter(({ _id }) => _id !== id);
}

function refuseImpossible({ start_dt, end_dt, noOfPlayers, passcode, course_info }: PlannedTournament): void {
  // Has to run before the days are compared: comparing with an invalid date gives false, so the
  // next check would let it pass.
  if (![start_dt, end_dt].every((day) => dayjs(day).isValid()))
    throw new Refusal('The days of play must be ISO texts.', 400);
  // Compares whole days. A start at 18:00 and an end at 09:00 on the same day pass, while an end
  // on the day before is refused.
  if (dayjs(start_dt).isAfter(end_dt, 'day')) throw new Refusal('A leaderboard can not end before it starts.', 400);
  // The number comes as text. 12 and 999 pass, while 0, 007 and 1000 do not, as the first digit
  // must not be zero and at most two may follow.
  if (!/^[1-9]\d{0,2}$/.test(noOfPlayers)) throw new Refusal('1 to 999 players can take part.', 400);
  // An empty passcode passes, as the pattern allows zero characters.
  if (!/^[A-Za-z0-9]{0,10}$/.test(passcode)) throw new Refusal('A passcode has up to 10 letters and digits.', 400);
  if (!course_info.length || course_info.length > 6) throw new Refusal('A leaderboard has 1 to 6 rounds.', 400);
}
/**
 * The body's kind has `noOfPlayers` as text, so it is declared here as a string instead of being
 * picked from Tournament.
 */
type PlannedTournament = Pick<Tournament, 'start_dt' | 'end_dt' | 'passcode' | 'course_info'> & { noOfPlayers: string };
