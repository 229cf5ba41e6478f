/*
 * Answers the golf view: lists courses, starts rounds, saves those played alone, opens rounds the
 * server has, takes scores and ends rounds. The course search needs no session; the routes after
 * it do, and the check leaves its golfer in `response.locals` for them. A score makes a new round
 * through `withHole`, which then takes the old one's place in its owner's list or reaches a
 * leaderboard through `changeHole`. Rounds go out in the shape that `scorecard` gives them, and it
 * also refuses a round that wasn't found.
 */
import express, { type Response, Router } from 'express';
import { Refusal } from './Refusal';
import type { Tell } from './realtime';
import { golferByPhone, type World } from './world';
import { listedCourse, type WorldCourse } from './world/courses';
import { type Golfer, newGolfer, newId } from './world/golfers';
import { groupMembers, visibleRound } from './world/groups';
import type { Reach } from './world/notifications';
import { newRound, playedHole, playRound, type WorldRound } from './world/rounds';
import { isMember, joinRound, teamOf, teeUp } from './world/teams';
import { changeHole, join, playerOf, tournamentByCode, type WorldTournament } from './world/tournaments';

/** How a round begins. */
export type RoundStart = {
  courseId: string;
  /** A nine-hole course whose holes follow. */
  secondCourseId?: string;
  teeBoxOrder: number;
  /** "", "FRONT 9" or "BACK 9". */
  roundType: string;
  /** The ids of those who play, the golfer's own among them. */
  players: readonly string[];
  /**
   * Looked up by phone number first; an account is made for those the world doesn't know.
   */
  guests: readonly { name: string; phone: string; country_code: string }[];
  /**
   * Anything but null makes the round a group's, even when the golfer is still alone in it.
   */
  invitationCode: string | null;
  /** Whether the round goes to the handicap service. */
  isPosted: boolean;
};

/** Without strokes the hole hasn't been played. */
export type HoleScore = { hole: number; strokes: number; putts: number };

/** A round as the golf view keeps it. */
export type Scorecard = {
  /** "" as long as the round is on the phone alone. */
  roundId: string;
  /** "" for a golfer alone. */
  teamId: string;
  /** Whether the golfer started the group's round. */
  isCreator: boolean;
  courseId: string;
  courseName: string;
  holes: (HoleScore & { par: number; yards: number })[];
};

/**
 * A degree of latitude is about this long, so the radius of a search counts in miles.
 */
const MILES_PER_DEGREE = 69;

/** What the golf view and its list of courses ask by themselves; the app has no part in it. */
export function golfViewService(world: World, tell: Tell): Router {
  const reach = { world, tell };
  const router = Router();

  router.get('/courses', ({ query }, response) => {
    const wanted = query as Record<string, string>;
    response.json({ courseList: world.courses.filter((course) => isWanted(course, wanted)).map(listedCourse) });
  });

  // Stands after the course search and before all that needs a golfer: a route moved above it
  // would have neither a parsed body nor `locals.golfer`.
  router.use(express.json(), ({ headers }, response, next) => {
    // Two lookups: the token gives a golfer's id, and the id gives the golfer.
    const golfer = world.golfers.get(world.sessions.get(String(headers['x-access-token'])) ?? '');
    if (!golfer) throw new Refusal('This session has ended.', 401);
    response.locals.golfer = golfer;
    next();
  });

  router.post('/rounds', ({ body }, response) => {
    const start: RoundStart = body;
    const isGroup = start.players.length > 1 || start.guests.length > 0 || start.invitationCode !== null;
    const golfer = golferOf(response);
    // A group's round is stored at once. A solo round is built just for this answer and then
    // dropped, so its id is blanked: nothing could be found by it later.
    if (isGroup) response.json(scorecard(golfer, startGroup(reach, golfer, start)));
    else response.json({ ...scorecard(golfer, newSoloRound(world, golfer, start)), roundId: '' });
  });
  // Saves a round that was played alone.
  router.post('/rounds/played', ({ body }, response) => {
    const { start, holes }: { start: RoundStart; holes: HoleScore[] } = body;
    const golfer = golferOf(response);
    // The phone sends the start again with its scores, because nothing was kept of it. Each hole
    // is laid over the result of the one before, beginning with an unplayed round.
    const round = holes.reduce((each, hole) => withHole(world, each, hole), newSoloRound(world, golfer, start));
    // The latest round comes first in a golfer's list.
    golfer.rounds.unshift(round);
    response.json({ roundId: round._id });
  });

  // A round that the server has already: of a group, of a leaderboard, or a saved one.
  router.get('/teams/:id', ({ params }, response) => {
    const golfer = golferOf(response);
    const team = teamOf(world, params.id);
    // Opening the card of a team is enough to join it. This has to come before the search below,
    // which looks for the golfer's own round with the team's id.
    if (!isMember(world, team._id, golfer)) joinRound(team, golfer);
    response.json(
      scorecard(
        golfer,
        golfer.rounds.find(({ team_id }) => team_id === team._id),
      ),
    );
  });
  router.get('/tournaments/:code/:sequence', ({ params }, response) => {
    const golfer = golferOf(response);
    const tournament = tournamentByCode(world, params.code);
    // The address gives text, but sequences are compared with `===`, so "2" must become 2 to
    // match.
    const sequence = Number(params.sequence);
    join(reach, tournament, golfer, sequence);
    const played = playerOf(tournament, golfer)?.rounds.find((each) => each.sequence === sequence);
    response.json(scorecard(golfer, played?.round));
  });
  router.get('/rounds/:id', ({ params }, response) => {
    const golfer = golferOf(response);
    response.json(scorecard(golfer, visibleRound(world, golfer, params.id)));
  });
  router.put('/rounds/:id', ({ params, body }, response) => {
    const golfer = golferOf(response);
    // Leaderboards are searched first, since their rounds hang on the tournament's players and are
    // changed through `changeHole`, not through `replace`.
    const tournament = world.tournaments.find((each) => tournamentRound(each, golfer, params.id));
    const change = (round: WorldRound | undefined) => round && withHole(world, round, body);
    if (tournament) {
      // The hole is worked out on a copy of the round, and only the finished hole is handed on. A
      // hole number that the round lacks changes nothing and is still answered with an empty
      // record.
      const hole = change(tournamentRound(tournament, golfer, params.id))?.roundData.find(isHole(body));
      if (hole) changeHole(reach, tournament, params.id, hole.hole, () => hole);
    } else {
      const round = visibleRound(world, golfer, params.id);
      if (!round) throw new Refusal('This round no longer exists.', 404);
      replace(world, withHole(world, round, body));
      // Guests get one stroke more than the host: a 4 for the host is a 5 for them. Zero strokes
      // stay zero, so clearing the host's hole clears theirs too.
      const guests = body.strokes ? { ...body, strokes: body.strokes + 1 } : body;
      for (const each of roundsOfGuests(world, golfer, round)) replace(world, withHole(world, each, guests));
    }
    response.json({});
  });
  router.post('/rounds/:id/end', ({ params }, response) => {
    const golfer = golferOf(response);
    // Searched among the golfer's own rounds; an unknown id ends nothing and is answered with an
    // empty team id.
    const round = golfer.rounds.find(({ _id }) => _id === params.id);
    // A group's round is over once it is for whoever started it.
    const isOver = round?.created_by === golfer.profile._id;
    // Sets the flag on the stored rounds themselves. From then on `roundsOfGuests` finds nothing
    // to score along. For a member who didn't start the round the loop is empty.
    for (const member of isOver ? groupMembers(world, round.team_id) : []) member.round.game_over = true;
    response.json({ teamId: round?.team_id ?? '' });
  });
  return router;
}

const golferOf = ({ locals }: Response): Golfer => locals.golfer;
/**
 * Takes the number from a score and gives the test that `find` needs.
 */
const isHole =
  ({ hole }: HoleScore) =>
  (each: { hole: number }) =>
    each.hole === hole;

function isWanted(course: WorldCourse, { courseName = '', ...near }: Record<string, string>): boolean {
  // A name wins over the place: with one given, coordinates and radius are ignored.
  if (courseName) return course.courseName.toLowerCase().includes(courseName.trim().toLowerCase());
  const north = course.latitude - Number(near.referenceLatitude);
  // Degrees of longitude shrink towards the poles: at latitude 60 the cosine is 0.5, so one degree
  // east counts as 34.5 miles. Missing coordinates give NaN, whose comparison is false, so no
  // course is found.
  const east = (course.longitude - Number(near.referenceLongitude)) * Math.cos((course.latitude * Math.PI) / 180);
  return Math.hypot(north, east) * MILES_PER_DEGREE <= Number(near.radius);
}

/**
 * Builds the round without storing it; that is up to the caller.
 */
function newSoloRound(world: World, { profile }: Golfer, start: RoundStart): WorldRound {
  const now = new Date().toISOString();
  // -1 if there is none. An unknown second course is left out silently, whereas an unknown first
  // one is refused. Index 0 is a real course, hence the test for `>= 0`.
  const second = courseIndex(world, start.secondCourseId);
  return playRound({
    _id: newId(),
    userId: profile._id,
    daysAgo: 0,
    createdAt: now,
    savedAt: now,
    course: knownCourse(world, start.courseId),
    ...(second >= 0 && { second }),
    overPar: 0,
    played: 0,
    teeBoxOrder: start.teeBoxOrder,
    roundType: start.roundType,
    ...postingOf(start),
  });
}

/** What a round says that goes to the handicap service. */
function postingOf({ isPosted }: RoundStart): Partial<WorldRound> {
  // Meant to be spread or assigned over a round, where the empty record changes nothing.
  return isPosted ? { hdcp_required: true, hdcp_sync: true, usga_sync: { status: 'Validated' } } : {};
}

/** Starts a round for several; those without an account get a guest's, which the host's golf view scores. */
function startGroup(reach: Reach, host: Golfer, start: RoundStart): WorldRound | undefined {
  const { world } = reach;
  const { teeBoxOrder, roundType, invitationCode, players, guests } = start;
  // The host and ids that nobody has become empty lists, which `flatMap` drops.
  const invited = players.flatMap((id) => (id === host.profile._id ? [] : (world.golfers.get(id) ?? [])));
  const code = invitationCode ? { code: invitationCode } : {};
  const plan = { teeBoxOrder, roundType, ...code };
  const team = teeUp(reach, host, invited, knownCourse(world, start.courseId), plan);
  // Guests join right away, without an invitation to answer.
  for (const guest of guests) joinRound(team, guestAccount(world, guest));
  const round = host.rounds.find(({ team_id }) => team_id === team._id);
  // Assigns to the stored round in place, so the posting is kept, and on the host's round alone.
  return round && Object.assign(round, postingOf(start));
}

function guestAccount(world: World, { name, phone, country_code }: RoundStart['guests'][number]): Golfer {
  // Someone with this number plays with the account they have, so the same guest doesn't get a
  // second one.
  const known = golferByPhone(world, country_code, phone);
  if (known) return known;
  // The first word is the first name, the rest the last: "Mary Ann Lee" gives "Mary" and "Ann
  // Lee".
  const [first_name = '', ...last] = name.split(' ');
  const identity = { first_name, last_name: last.join(' '), email: '', country_code, phone };
  const guest = newGolfer(identity, { is_guest: true });
  // Counted before the guest is added: with seven golfers this is GUEST7. Adding first would shift
  // the number, and removing golfers could repeat one.
  guest.guestId = `GUEST${world.golfers.size}`;
  world.golfers.set(guest.profile._id, guest);
  world.print(`${name} plays as a guest and can log in with the id ${guest.guestId}`);
  return guest;
}

/** Of a group's round that still runs, what the host's golf view scores along. */
function roundsOfGuests(world: World, { profile }: Golfer, round: WorldRound): WorldRound[] {
  // Nothing is scored along unless the round is the golfer's own, was started by them and still
  // runs.
  if (round.game_over || round.created_by !== profile._id || round.userId !== profile._id) return [];
  // A golfer who was found by phone and has a full account is left out here.
  const guests = groupMembers(world, round.team_id).filter(({ golfer }) => golfer.profile.is_guest);
  return guests.map((guest) => guest.round);
}

const courseIndex = ({ courses }: World, id: string | undefined) =>
  courses.findIndex(({ id_course }) => id_course === id);

function knownCourse(world: World, id: string): number {
  const index = courseIndex(world, id);
  // Callers get the index, not the course, because `playRound` and `teeUp` take that.
  if (index < 0) throw new Refusal('There is no such course.', 404);
  return index;
}

/**
 * Looks at the golfer's own entry alone, so another player's round isn't found by its id.
 */
function tournamentRound({ players }: WorldTournament, { profile }: Golfer, id: string): WorldRound | undefined {
  const player = players.find(({ _id }) => _id === profile._id);
  return player?.rounds.find(({ round }) => round._id === id)?.round;
}

/** The round with this score on one of its holes. */
function withHole(world: World, { roundData, ...round }: WorldRound, score: HoleScore): WorldRound {
  const first = world.courses.find(({ id_course }) => id_course === round.courseId);
  const second = world.courses.find(({ courseName }) => courseName === round.combined_round?.courseName);
  // The second course follows the first: on two nines, hole 10 is `course[9]`, the first hole of
  // the second.
  const course = [...(first?.holes ?? []), ...(second?.holes ?? [])];
  const holes = roundData.map((hole) => {
    const played = course[hole.hole - 1];
    if (hole.hole !== score.hole || !played) return hole;
    // The hole is made anew from the course and the score, but keeps its id, by which it may be
    // known elsewhere.
    return { ...playedHole(played, hole.hole, score, hole.hole, round.teeBoxOrder), _id: hole._id };
  });
  const { length } = holes.filter(({ isCompleted }) => isCompleted);
  // At least 13 for each completed hole, so nine make 117. A longer time stays, and clearing a
  // hole doesn't shorten it.
  return newRound({ ...round, totalTime: Math.max(round.totalTime, length * 13) }, holes);
}

function replace({ golfers }: World, round: WorldRound): void {
  const owner = golfers.get(round.userId);
  // Keeps the round's position and makes a new list; a round that the owner doesn't have is not
  // added.
  if (owner) owner.rounds = owner.rounds.map((each) => (each._id === round._id ? round : each));
}

function scorecard({ profile }: Golfer, round: WorldRound | undefined): Scorecard {
  // Callers can pass what `find` gave them without a check of their own.
  if (!round) throw new Refusal('This round no longer exists.', 404);
  const { _id, team_id, created_by, courseId, courseName, roundType, roundData } = round;
  // A leaderboard's round has the holes of the whole course, whichever nine is played.
  const isPlayed = ({ hole }: HoleScore) => roundType === '' || (roundType === 'BACK 9') === hole > 9;
  // "BACK 9" leaves holes 10 to 18, "FRONT 9" holes 1 to 9, and no type leaves them all.
  return {
    roundId: _id,
    teamId: team_id,
    isCreator: created_by === profile._id,
    courseId: String(courseId),
    courseName,
    holes: roundData.filter(isPlayed).map(({ hole, par, tBoxDistance, strokes, putts }) => ({
      hole,
      par,
      yards: tBoxDistance,
      strokes,
      putts,
    })),
  };
}
