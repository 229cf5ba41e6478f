/*
 * Answers the requests about rounds, statistics, clubs, courses and reference data. Rounds lie in
 * each golfer's own list, and the members of a group have a round each, tied together by
 * `team_id`, which is why deleting has to look beyond one list. Devices hand over finished rounds
 * in a batch or sync a running one, and both ways end in `saveRound`. Course searches join the
 * world's own courses with those that the apps have sent in. The rest answers from fixed lists,
 * against which the ids in reports, feedback and votes are checked.
 */
import { anything, filled, flag, listOf, number, optional, record, recordWith, text, textOrNumber } from '../kinds';
import { Refusal } from '../Refusal';
import { clubs } from '../world/clubs';
import { listedCourse } from '../world/courses';
import type { Golfer } from '../world/golfers';
import { groupMembers, visibleRound } from '../world/groups';
import { clubBrands, faq, gameTypes, media, placesOfPurchase, problems, surveyQuestions } from '../world/reference';
import type { WorldRound } from '../world/rounds';
import { type SentRound, saveRound } from '../world/savedRounds';
import {
  analyticsOf,
  clubDistances,
  finishedRounds,
  golferClubs,
  latestFirst,
  statisticsOf,
} from '../world/statistics';
import { teeUp } from '../world/teams';
import { type AppRequest, type Rows, row } from './row';

/** Answers without data still say something, which the app shows. */
const done = (message: string) => ({ message });

/** A round as a device has scored it; the figures that the app adds come along. */
const scoredRound = recordWith({
  courseId: textOrNumber,
  courseName: text,
  roundData: listOf(recordWith({ hole: number, par: number, strokes: number, putts: number })),
});

export const masterRequests: Rows = {
  // Rounds, summary and clubs
  'GET user-golf-round/list': row({
    // The whole list goes out at once, so there is one page however many rounds there are.
    answer: ({ golfer }) => ({ data: latestFirst(golfer.rounds), stats: statisticsOf(golfer), numOfPages: 1 }),
  }),
  'GET user-golf-round/summary': row({
    // Unfinished rounds are dropped before the cut to four, or a running round would take the
    // place of a finished one. A golfer with fewer finished rounds gets a shorter list.
    answer: ({ golfer }) => ({
      stats: statisticsOf(golfer),
      latest_four: latestFirst(finishedRounds(golfer.rounds)).slice(0, 4),
      allClub: golferClubs(golfer),
      myClubDistance: clubDistances(golfer),
    }),
  }),
  'GET user-golf-round/analytic': row({ answer: ({ golfer }) => ({ data: analyticsOf(golfer) }) }),
  'GET user-golf-round/analytic/permission': row({ answer: () => ({ data: { permission: true } }) }),
  'GET user-golf-round/shot/reset': row({
    query: ['club_id'],
    answer(request) {
      // Stores only the moment of the reset under the club's id, and a later reset overwrites it.
      // The rounds and their shots stay untouched. Average and longest distance have separate
      // maps, so resetting one leaves the other alone.
      request.golfer.resets.average[clubOf(request)] = new Date().toISOString();
      return done('The average distance has been reset.');
    },
  }),
  'GET user-golf-round/shot/reset-longest-distance': row({
    query: ['club_id'],
    answer(request) {
      request.golfer.resets.longest[clubOf(request)] = new Date().toISOString();
      return done('The longest distance has been reset.');
    },
  }),
  'PUT user-golf-round/reset-longest-drive': row({
    body: record({}),
    answer({ golfer }) {
      // One moment serves for the golfer as a whole, unlike the two resets above, which go by
      // club.
      golfer.resets.longestDrive = new Date().toISOString();
      return done('Your longest drive has been reset.');
    },
  }),
  'GET user-golf-round/:id': row({ answer: (request) => ({ data: roundOf(request) }) }),
  'DELETE user-golf-round/:id': row({
    answer(request) {
      const { world, golfer } = request;
      const round = roundOf(request);
      // A group's round goes for all its members, so only its creator may delete it, and only when
      // the game is over. A round played alone skips both checks.
      if (round.is_group) {
        if (round.created_by !== golfer.profile._id) {
          throw new Refusal('Round must be deleted by the original Round Scorer', 403);
        }
        if (!round.game_over) throw new Refusal('Round is still in progress', 409);
      }
      // Each member's round has an `_id` of its own, so it is removed by that id from that
      // member's list. A round played alone is put into the same shape, so that one loop serves
      // both.
      const members = round.is_group ? groupMembers(world, round.team_id) : [{ golfer, round }];
      for (const member of members) removeRound(member.golfer, member.round._id);
      return done('The round has been deleted.');
    },
  }),
  'DELETE user-golf-round/delete-guest-round/:id': row({
    answer(request) {
      const { golfer } = request;
      const { _id, team_id } = roundOf(request);
      // The app names the round that shows, which can be another player's.
      const own = golfer.rounds.find((round) => round._id === _id || (team_id && round.team_id === team_id));
      // Finding no round of one's own is no error, so repeating the request does no harm as long
      // as the named round is still visible.
      if (own) removeRound(golfer, own._id);
      return done('The round has been deleted.');
    },
  }),
  'GET user/golfclub/list': row({ answer: () => ({ data: clubs }) }),

  // Rounds that the devices hand over
  'POST user-golf-round/save/round': row({
    body: listOf(scoredRound),
    answer: ({ golfer, body }) => ({
      message: 'Your rounds have been saved.',
      data: (body as SentRound[]).map((round) => saveRound(golfer, round)),
    }),
  }),
  'POST logger/dravik': row({ body: recordWith({ data: listOf(anything) }), answer: () => ({}) }),
  'POST golf-round/device/sync': row({
    body: scoredRound,
    answer(request) {
      const { golfer, body } = request;
      // The first sync of a `kestrin_round_id` starts the group's round and later ones only save.
      // Without this test each sync would tee up another group and invite the players again.
      const isKnown = golfer.rounds.some(({ kestrin_round_id }) => kestrin_round_id === body.kestrin_round_id);
      if (!isKnown) startLiveRound(request);
      const { team_id } = saveRound(golfer, body as SentRound);
      return { team_id, data: { team_id } };
    },
  }),
  'GET golf-round/device/exists': row({
    query: ['kestrinRoundId'],
    answer({ golfer, query }) {
      // The query holds text and the rounds are compared with a number, so "42" has to become 42.
      // A missing parameter becomes NaN, which equals nothing, and the answer is false.
      const exists = golfer.rounds.some(({ kestrin_round_id }) => kestrin_round_id === Number(query.kestrinRoundId));
      return { exists, data: { exists } };
    },
  }),

  // Courses that the app's users have met
  'POST course-master/search': row({
    body: record({ courseName: text }),
    answer({ world, body }) {
      const wanted = body.courseName.trim().toLowerCase();
      // `listedCourse` brings the world's own courses into the form of the sent ones, so both can
      // be searched together. A blank search text matches every course.
      const known = [...world.courses.map(listedCourse), ...world.metCourses.values()];
      return { data: known.filter(({ courseName }) => courseName.toLowerCase().includes(wanted)) };
    },
  }),
  'POST course-master/save': row({
    body: listOf(recordWith({ id_course: filled, courseName: text })),
    answer({ world, body }) {
      const own = new Set(world.courses.map(({ id_course }) => id_course));
      // Courses of the world's own are skipped, or they would show twice in a search. The map goes
      // by id, so a course that is sent again replaces its earlier entry.
      for (const course of body) if (!own.has(course.id_course)) world.metCourses.set(course.id_course, course);
      return {};
    },
  }),

  // Reference data, help, surveys and game types
  'GET image/list': row({
    session: 'none',
    answer: () => ({ data: [1, 2, 3].map((page) => ({ image: `welcome-${page}.jpg` })) }),
  }),
  'GET social-media/list': row({ session: 'none', query: ['lang'], answer: () => ({ data: media }) }),
  'GET purchase/list/:region': row({
    session: 'none',
    query: ['lang'],
    answer: ({ parameters }) => ({ data: placesOfPurchase(parameters.region ?? '') }),
  }),
  'GET faq/list': row({ query: ['lang'], answer: () => ({ data: faq }) }),
  'POST faq-feedback/submit': row({
    body: record({ faq_id: filled, feedback_type: flag }),
    answer({ body }) {
      if (!faq.some(({ _id }) => _id === body.faq_id)) throw new Refusal('There is no such question.', 404);
      return done('Thank you for telling us.');
    },
  }),
  'GET problem/list': row({ session: 'either', query: ['lang'], answer: () => ({ data: problems }) }),
  'POST problem/report/:id': row({
    body: record({ problemId: filled, problem: text, courseName: optional(text) }),
    answer: ({ body }) => takeReport(body),
  }),
  'POST guest/report/issue': row({
    session: 'none',
    body: record({
      problemId: filled,
      problem: text,
      courseName: optional(text),
      first_name: filled,
      last_name: text,
      email: filled,
    }),
    answer: ({ body }) => takeReport(body),
  }),
  'GET golf/brand/list': row({ answer: () => ({ data: clubBrands }) }),
  'GET survey-master/list': row({
    query: ['lang', 'courseId'],
    answer: () => ({ data: surveyQuestions, show_survey_popup: true }),
  }),
  'POST user-survey/create': row({
    body: record({
      golfCourseId: textOrNumber,
      course_name: text,
      roundTime: textOrNumber,
      totalScore: textOrNumber,
      surveyFeedback: listOf(anything),
    }),
    answer: () => done('Thank you for your answers.'),
  }),
  'GET user/send-welcome': row({ answer: () => done('Welcome to the club!') }),
  'GET game_type/list': row({ answer: () => ({ data: gameTypes }) }),
  'POST next_game_voting/save': row({
    body: record({ votedGames: listOf(filled), otherGame: text }),
    answer({ body: { votedGames } }) {
      // A single unknown id makes `known` shorter than the vote: one known and one unknown give 1
      // against 2, and the whole vote is refused. An empty vote passes that test as 0 against 0
      // and fails the next. `otherGame` does not count towards the one to three.
      const known = votedGames.filter((voted) => gameTypes.some(({ _id }) => _id === voted));
      if (known.length !== votedGames.length) throw new Refusal('There is no such game.', 404);
      if (known.length < 1 || known.length > 3) throw new Refusal('Please vote for one to three games.', 400);
      return done('Thank you for your vote.');
    },
  }),
};

/**
 * Returns only ids from the list of clubs, so the reset maps never get a key that the app has made
 * up.
 */
function clubOf({ query }: AppRequest): string {
  const club = clubs.find(({ _id }) => _id === query.club_id);
  if (!club) throw new Refusal('There is no such club.', 404);
  return club._id;
}

/**
 * The result can be the round of another player in the group. Callers that change or delete must
 * settle for themselves whose round they touch.
 */
function roundOf({ world, golfer, parameters }: AppRequest): WorldRound {
  const round = visibleRound(world, golfer, parameters.id ?? '');
  if (!round) throw new Refusal('This round no longer exists.', 404);
  return round;
}

function removeRound(golfer: Golfer, id: string): void {
  golfer.rounds = golfer.rounds.filter(({ _id }) => _id !== id);
}

/** The round that runs on a watch becomes a group's, to which the golfer's choice of players is invited. */
function startLiveRound(request: AppRequest<Record<string, unknown>>): void {
  const { world, golfer, body } = request;
  const course = world.courses.findIndex(({ id_course }) => id_course === body.courseId);
  // The place in the list is needed for `teeUp`. Zero is a valid place, so the test is for a
  // negative number and not for a falsy one.
  if (course < 0) throw new Refusal('There is no such course.', 404);
  // `scoredRound` does not name `members`, so its form is checked here, and anything but an array
  // counts as no players.
  const members = Array.isArray(body.members) ? body.members : [];
  // Unknown ids drop out without an error, and so does the golfer who plays: from g1, the ids g2,
  // zz and g1 leave only g2.
  const invited = members.flatMap((id) => world.golfers.get(id) ?? []).filter((member) => member !== golfer);
  const { _id } = teeUp(request, golfer, invited, course);
  const round = golfer.rounds.find(({ team_id }) => team_id === _id);
  // This mark is what the sync looks for next time, so without it the same watch round would count
  // as new again.
  Object.assign(round ?? {}, { kestrin_round_id: body.kestrin_round_id });
}

/**
 * Serves golfers and guests alike, and so relies on nothing but the `problemId`.
 */
function takeReport({ problemId }: { problemId: string }) {
  if (!problems.some(({ _id }) => _id === problemId)) throw new Refusal('There is no such problem.', 404);
  return done('Thank you. We will look into it.');
}
