/*
 * Carries a leaderboard from its creation through invitations, joining and scores to the form that
 * the app reads. The stored players have their rounds in gross strokes; net scores, points and
 * standings are worked out each time they are shown. A golfer comes in through invite or takePart,
 * both by way of addPlayer, and join adds a round for one course once play is on. A changed hole
 * goes through changeHole, which replaces the round and sends the new standing to every golfer.
 * Tournaments and players are changed in place in the world's list.
 */
import dayjs from 'dayjs';
import type {
  NewTournament,
  Tournament,
  TournamentCourse,
  TournamentMember,
  TournamentRound,
} from '@/store/leaderboard/records';
import type { RoundHole, TournamentStatus } from '@/store/master/records';
import { Refusal } from '../Refusal';
import { courses, type Position, tees, type WorldCourse } from './courses';
import { nameOf } from './friendships';
import { type Golfer, newId } from './golfers';
import type { World } from './index';
import { notify, type Reach } from './notifications';
import { qrCode } from './qrCode';
import { flagsOf, newRound, playRound, resultOf, type WorldRound } from './rounds';
import { scoredHole, standingAfter } from './scoring';

/**
 * The sequence is the round_sequence of the course in course_info that the round is played on.
 */
type PlayedRound = { sequence: number; round: WorldRound };

export type Player = {
  /** The golfer's id; for somebody without an account an id of their own, with what the host knows. */
  _id: string;
  contact?: { name: string; phone: string };
  /**
   * Set by takePart when the player agrees, whether or not play has begun.
   */
  accepted: boolean;
  joined: boolean;
  teamName?: string;
  rounds: PlayedRound[];
};

export type WorldTournament = NewTournament & {
  _id: string;
  hostId: string;
  invitation_code: string;
  players: Player[];
  /** Set up elsewhere and played in teams: no list shows it, the code alone leads to it. */
  isScramble?: true;
};

/** How near a leaderboard's first course must be to be found by position, in kilometres. */
const NEARBY = 80;

/**
 * Upper case is a must, since tournamentByCode turns what is typed into upper case before
 * comparing.
 */
export const tournamentCode = () => newId().slice(0, 8).toUpperCase();

/** One round of a leaderboard on one of the world's courses. */
export function tournamentCourse(course: number, round_sequence: number, tee = 2): TournamentCourse {
  const { id_course, courseName, city, stateShort, countryFull, latitude, longitude, holes } = courses[
    course
  ] as WorldCourse;
  // displayOrder is the place in tees and also picks the yards of each hole, so a hole's tees must
  // be in the same order. The location's coordinates have the longitude first, as in GeoJSON.
  return {
    courseId: id_course,
    courseName,
    courseCity: city,
    courseState: stateShort,
    courseCountry: countryFull,
    courseLatitude: latitude,
    courseLongitude: longitude,
    totalHoles: holes.length,
    round_sequence,
    startTBox: tees[tee]?.teeName ?? '',
    gender: tees[tee]?.gender ?? '',
    roundType: '',
    isActive: true,
    teeBoxPos: 2,
    teeBoxList: tees.map(({ share: _, ...itself }, displayOrder) => ({
      ...itself,
      displayOrder,
      ydsHole: holes.map((hole) => hole.tees[displayOrder]?.yards),
    })),
    courseLocation: { type: 'Point', coordinates: [longitude, latitude] },
  };
}

/** Days are those of the place where the server runs. */
export const hasStarted = ({ start_dt }: WorldTournament) => !dayjs().isBefore(start_dt, 'day');
/**
 * The last day still counts as a whole: with an end on the 4th, it is over from the 5th.
 */
export const hasEnded = ({ end_dt }: WorldTournament) => dayjs().isAfter(end_dt, 'day');
export const isLive = (tournament: WorldTournament) => hasStarted(tournament) && !hasEnded(tournament);

export const playerOf = ({ players }: WorldTournament, { profile }: Golfer) =>
  players.find(({ _id }) => _id === profile._id);

export function tournamentBy({ tournaments }: World, id: string): WorldTournament {
  const tournament = tournaments.find(({ _id }) => _id === id);
  if (!tournament) throw new Refusal('This leaderboard no longer exists.');
  return tournament;
}

export function tournamentByCode({ tournaments }: World, code: string, refusalStatus = 404): WorldTournament {
  const tournament = tournaments.find(({ invitation_code }) => invitation_code === code.trim().toUpperCase());
  if (!tournament) throw new Refusal('No leaderboard has this code.', refusalStatus);
  return tournament;
}

export function isNear({ course_info: [first] }: WorldTournament, { latitude, longitude }: Partial<Position>): boolean {
  // Compares with undefined, as 0 is a valid degree on the equator or the prime meridian.
  if (!first || latitude === undefined || longitude === undefined) return false;
  const north = first.courseLatitude - latitude;
  // Degrees of longitude shrink towards the poles. At latitude 60, half a degree north and half a
  // degree east make 0.5 and 0.25, so 0.56 degrees or about 62 km: near.
  const east = (first.courseLongitude - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.hypot(north, east) * 111.3 <= NEARBY;
}

/** The leaderboard as the app reads it; `address` is the sandbox's. */
export function shownTournament(world: World, tournament: WorldTournament, address: string): Tournament {
  // The host's id and the stored players are taken out of the copy; admin_details and members
  // carry them in the app's form.
  const { hostId, players, ...itself } = tournament;
  const host = world.golfers.get(hostId);
  const link = `${address}/t/${tournament.invitation_code}`;
  // Players who have neither an account nor a contact are skipped; a missing host leaves an empty
  // name instead of an error.
  return {
    ...itself,
    scoring_options: itself.scoring_options.map((option) => ({ ...option, _id: `format-${option.slug}` })),
    qr_code: qrCode(link),
    invitation_url: link,
    public_url: `${address}/website/leaderboards/${tournament.invitation_code}`,
    admin_details: {
      _id: hostId,
      full_name: host ? nameOf(host) : '',
      profile_image: String(host?.profile.profile_image ?? ''),
    },
    members: players
      .filter(({ _id, contact }) => contact || world.golfers.has(_id))
      .map((player) => shownMember(world, tournament, player)),
  };
}

function shownMember(world: World, tournament: WorldTournament, player: Player): TournamentMember {
  const { _id, contact, accepted, joined, teamName = '' } = player;
  const golfer = world.golfers.get(_id);
  // "Ann May Lee" becomes Ann and May Lee. The account's own name goes first where there is one.
  const [first_name = '', ...last] = (contact?.name ?? '').split(' ');
  const picture = String(golfer?.profile.profile_image ?? '');
  const rounds = shownRounds(world, tournament, player);
  return {
    _id,
    user_id: _id,
    first_name: golfer?.profile.first_name ?? first_name,
    last_name: golfer?.profile.last_name ?? last.join(' '),
    member_image: picture,
    profile_image: picture,
    phone: golfer?.profile.phone ?? contact?.phone ?? '',
    team_name: teamName,
    has_accepted: accepted,
    joined_status: joined,
    active: accepted,
    is_tournament_HDCP: false,
    pos_data: standingAfter(rounds),
    rounds,
  };
}

function shownRounds(world: World, { _id }: WorldTournament, player: Player): TournamentRound[] {
  // Without an account or a handicap, 18 applies, one stroke on each hole with an index from 1 to
  // 18. The handicap is read at each showing, so a new one changes the net scores of earlier
  // rounds too.
  const handicap = Number(world.golfers.get(player._id)?.profile.handicap ?? 18);
  return player.rounds.map(({ sequence, round }) => {
    // The completed holes are also counted below, because standingAfter leaves out rounds where
    // playedHoles is 0.
    const holes = round.roundData.map((hole) => scoredHole(hole, handicap));
    return {
      ...round,
      userId: player._id,
      tournament_id: _id,
      tournament_round_sequence: sequence,
      playedHoles: holes.filter(({ isCompleted }) => isCompleted).length,
      roundData: holes,
      hole_data: holes,
    };
  });
}

export function createTournament({ tournaments }: World, { profile }: Golfer, plan: NewTournament): WorldTournament {
  // The fields after the plan can't be overridden by it. The host is no player until they take
  // part.
  const tournament = {
    ...plan,
    _id: newId(),
    hostId: profile._id,
    invitation_code: tournamentCode(),
    players: [],
  };
  tournaments.push(tournament);
  return tournament;
}

/** The host's own leaderboard; nobody else may change it. */
export function hostedBy({ profile }: Golfer, tournament: WorldTournament): WorldTournament {
  if (tournament.hostId !== profile._id) throw new Refusal('Only the host can do this.');
  return tournament;
}

function addPlayer(tournament: WorldTournament, player: Omit<Player, 'rounds'>): Player {
  // Invited players take places too, even before they accept: with 4 places and 4 invitations, a
  // fifth player is refused.
  if (tournament.players.length >= Number(tournament.noOfPlayers)) {
    throw new Refusal('This leaderboard is full.');
  }
  const added = { ...player, rounds: [] };
  tournament.players.push(added);
  return added;
}

export function invite(reach: Reach, tournament: WorldTournament, guest: Golfer | { name: string; phone: string }) {
  const golfer = 'profile' in guest ? guest : undefined;
  const phone = 'profile' in guest ? guest.profile.phone : guest.phone;
  // Golfers are compared by id, guests without an account by phone, since their id is made only
  // when they are added.
  const invited = tournament.players.some(({ _id, contact }) =>
    golfer ? _id === golfer.profile._id : contact?.phone === phone,
  );
  if (invited) throw new Refusal('This player has already been invited.');
  const contact = 'profile' in guest ? undefined : guest;
  // Comes before the notice: a full leaderboard throws here and nobody is told.
  addPlayer(tournament, { _id: golfer?.profile._id ?? newId(), contact, accepted: false, joined: false });
  if (!golfer) return;
  const { tournament_name, invitation_code, hostId } = tournament;
  const host = reach.world.golfers.get(hostId);
  const live = isLive(tournament);
  notify(reach, golfer, {
    notification_type: live ? 'tournament_start' : 'screen',
    title: `${host ? nameOf(host) : 'A golfer'} invites you to ${tournament_name}`,
    description: live ? `Play starts today. Your code is ${invitation_code}.` : 'Find it among the upcoming ones.',
    icon: String(host?.profile.profile_image ?? ''),
    priority: 'high',
    notification_data: live ? {} : { screen: 'Leaderboard' },
  });
  tellOfInvitations(reach, golfer.profile._id);
}

/** Has a golfer's home load today's invitations anew. */
export function tellOfInvitations({ tell }: Reach, golferId: string): void {
  tell(golferId, `${golferId}_tournamentInvitation`);
}

/** An accepted invitation; without one, a wish to take part, which the sandbox's hosts always grant. */
export function takePart(tournament: WorldTournament, golfer: Golfer): Player {
  // An invited golfer already has a place, so a full leaderboard stops only those without an
  // invitation.
  const player =
    playerOf(tournament, golfer) ?? addPlayer(tournament, { _id: golfer.profile._id, accepted: false, joined: false });
  player.accepted = true;
  return player;
}

export function join(reach: Reach, tournament: WorldTournament, golfer: Golfer, sequence: number): void {
  // This check and the next come before takePart, so a refused golfer isn't added or marked as
  // accepted.
  if (!isLive(tournament)) {
    throw new Refusal(`This leaderboard has ${hasEnded(tournament) ? 'ended' : 'not started yet'}.`, 409);
  }
  const course = tournament.course_info.find(({ round_sequence }) => round_sequence === sequence);
  if (!course) throw new Refusal('This leaderboard has no such round.', 404);
  const player = takePart(tournament, golfer);
  // Read before joined is set, or the first join could not be told from later ones; only the first
  // is announced.
  const wasIn = player.joined;
  player.joined = true;
  // Joining again for the same sequence keeps the round with its scores; another sequence adds a
  // further round.
  if (!player.rounds.some((played) => played.sequence === sequence)) {
    player.rounds.push(roundIn(course, player._id, { played: 0, overPar: 0 }));
  }
  if (wasIn) return;
  const { _id, first_name, last_name, joined_status, member_image, profile_image, team_name } = shownMember(
    reach.world,
    tournament,
    player,
  );
  const members_details = { _id, first_name, last_name, joined_status, member_image, profile_image, team_name };
  tellAll(reach, `${tournament._id}joined`, { data: { members_details } });
}

/** A round of a leaderboard with its first holes played. */
export function roundIn(
  { courseId, round_sequence: sequence, roundType, startTBox, gender }: TournamentCourse,
  userId: string,
  { played, overPar, daysAgo = 0 }: { played: number; overPar: number; daysAgo?: number },
): PlayedRound {
  // An unknown course gives -1, which Math.max turns into the first course.
  const course = Math.max(
    0,
    courses.findIndex(({ id_course }) => id_course === courseId),
  );
  // Name and gender are compared together. No match gives -1, and then teeBoxOrder is left out of
  // what playRound gets.
  const tee = tees.findIndex(({ teeName, gender: whose }) => teeName === startTBox && whose === gender);
  const round = playRound({
    _id: newId(),
    userId,
    course,
    daysAgo,
    overPar,
    played,
    is_tournament: true,
    ...(tee >= 0 && { teeBoxOrder: tee }),
  });
  // The holes of the whole course come along, whichever nine is played.
  return { sequence, round: { ...round, roundType } };
}

type SentScore = {
  tournament_id: string;
  roundId: string;
  hole: number;
  strokes: number;
  putts: number;
  isCompleted: true;
};

/** Takes a hole that the host has corrected. */
export function addScore(reach: Reach, golfer: Golfer, score: SentScore): void {
  const tournament = hostedBy(golfer, tournamentBy(reach.world, score.tournament_id));
  // The two ids are split off so that they don't land on the hole. The flags go on last, reckoned
  // from the new strokes.
  const { tournament_id: _, roundId, ...changes } = score;
  changeHole(reach, tournament, roundId, score.hole, (hole) => ({
    ...hole,
    ...changes,
    ...flagsOf(resultOf(score.strokes, hole.par)),
  }));
}

/** Changes a hole of a player's round, and tells everybody who may be watching. */
export function changeHole(
  reach: Reach,
  tournament: WorldTournament,
  roundId: string,
  number: number,
  change: (hole: RoundHole) => RoundHole,
): void {
  const player = tournament.players.find(({ rounds }) => rounds.some(({ round }) => round._id === roundId));
  const played = player?.rounds.find(({ round }) => round._id === roundId);
  if (!player || !played) throw new Refusal('This leaderboard has no such round.', 404);
  const { roundData, ...details } = played.round;
  // The new round replaces the old one and must keep its id, which the event below looks for. A
  // number that no hole has changes nothing, yet the event is sent.
  played.round = newRound(
    details,
    roundData.map((hole) => (hole.hole === number ? change(hole) : hole)),
  );
  // Read after the replacement, so that the hole and the standing sent are the new ones. All
  // rounds of the player are needed, since the standing adds them up.
  const rounds = shownRounds(reach.world, tournament, player);
  tellAll(reach, `${tournament._id}scoreAdded`, {
    data: rounds.find(({ _id }) => _id === roundId),
    pos: { [player._id]: standingAfter(rounds) },
  });
}

/** A leaderboard can be watched by anybody. */
function tellAll({ world, tell }: Reach, event: string, payload: unknown): void {
  for (const id of world.golfers.keys()) tell(id, event, payload);
}

/** What a code opens for a golfer. */
export function statusFor(world: World, golfer: Golfer, tournament: WorldTournament): TournamentStatus {
  const player = playerOf(tournament, golfer);
  const host = world.golfers.get(tournament.hostId)?.profile;
  const handicap = Number(golfer.profile.handicap ?? 0);
  // Looking changes nothing: a golfer who is no player sees join_status false and isn't added.
  return {
    tournament_status: isLive(tournament),
    tournament_id: tournament._id,
    tournament_type: tournament.isScramble ? 'scramble' : 'individual',
    team_name: player?.teamName ?? '',
    join_status: player?.joined ?? false,
    is_tournament_HDCP: false,
    HDCP: handicap,
    tournament_HDCP: handicap,
    passkey_required: tournament.passcode !== '',
    createdFrom: tournament.isScramble ? 'web' : 'app',
    course_info: tournament.course_info,
    admin_name: host ? `${host.first_name} ${host.last_name}` : '',
    admin_email: host?.email ?? '',
    admin_country_code: host?.country_code ?? '',
    admin_phone: host?.phone ?? '',
  };
}
