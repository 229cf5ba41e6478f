/*
 * Plays the handicap service on the world's golfers and courses. The app logs in first and gets a
 * token, which the routes after the login demand. A golfer's consent goes through the shared
 * `accessFrom`: a request sets it to a time ahead, and the route for accesses compares it with the
 * clock. Refusals carry their text in `error` as well, except that of an access request, which
 * lists it under `errors`.
 */
import { type Request, type RequestHandler, Router } from 'express';
import { Refusal } from './Refusal';
import type { World } from './world';
import { tees, type WorldCourse } from './world/courses';
import { newId } from './world/golfers';
import { serviceAccount } from './world/handicaps';

/** How long a golfer takes to accept that the app reads the handicap, in milliseconds. */
const UNTIL_ACCEPTED = 20_000;

/** The handicap service: the app signs in with an account of its own and sends the token along from then on. */
export function handicapService({ handicaps, courses, print }: World): Router {
  const router = Router({ caseSensitive: true });
  // Kept for as long as this router lives; tokens don't expire.
  const tokens = new Set<string>();

  router.post('/users/login.json', ({ body }, response) => {
    // A request without a body ends in the 401 below instead of a crash.
    const { email, password, remember_me } = body?.user ?? {};
    if (email !== serviceAccount.email || password !== serviceAccount.password || remember_me !== true) {
      throw problem('The e-mail address or the password is wrong.', 401);
    }
    const token = newId();
    tokens.add(token);
    response.json({ user: { email }, token });
  });

  const checkToken: RequestHandler = (request, _response, next) => {
    // "Bearer abc" splits into the scheme and the token; without the header both are empty and the
    // request is refused.
    const [scheme, token = ''] = (request.get('authorization') ?? '').split(' ');
    if (scheme !== 'Bearer' || !tokens.has(token)) throw problem('The token is missing or unknown.', 401);
    next();
  };
  // Has to follow the login, which couldn't be reached without a token otherwise.
  router.use(checkToken);

  router.get('/golfers/search.json', ({ query }, response) => {
    const found = handicaps.filter(({ ghin }) => ghin === query.golfer_id);
    // Takes out the two fields that are the sandbox's own business; the rest goes out as it is.
    response.json({ golfers: found.map(({ accessFrom: _, email: __, ...golfer }) => golfer) });
  });

  router.get('/users/accesses.json', ({ query }, response) => {
    // A golfer who was never asked is missing from the answer, which differs from one who is still
    // pending.
    const asked = handicaps.filter(({ ghin, accessFrom }) => ghin === query.golfer_ids && accessFrom !== undefined);
    response.json({
      golfers: asked.map(({ ghin, accessFrom = 0 }) => ({
        id: ghin,
        user_access: { gpa_status: accessFrom <= Date.now() ? 'approved' : 'pending' },
      })),
    });
  });

  router.post('/users/golfers/:ghin/request_golfer_product_access.json', ({ params, body }, response) => {
    // Both the ID and the e-mail address must fit.
    const golfer = handicaps.find(({ ghin, email }) => ghin === params.ghin && email === body?.email);
    if (!golfer) {
      const complaint = 'No golfer has this handicap ID and e-mail address.';
      throw new Refusal(complaint, 422, { errors: { golfer: [complaint] } });
    }
    // Written to the world's own golfer, where the route for accesses reads it. Asking again keeps
    // the first time, so it doesn't prolong the wait.
    golfer.accessFrom ??= Date.now() + UNTIL_ACCEPTED;
    print(`The golfer with the handicap ID ${golfer.ghin} accepts the app's request in ${UNTIL_ACCEPTED / 1000} s.`);
    response.json({ success: true });
  });

  // Must stand before `/courses/:id.json`, which would take "search" for an id.
  router.get('/courses/search.json', ({ query }, response) => {
    // Without a name each course matches.
    const wanted = String(query.name ?? '').toLowerCase();
    const found = courses.filter(({ courseName }) => courseName.toLowerCase().includes(wanted));
    response.json({
      courses: found.map(({ id_courseInt, courseName, stateShort, otherState }) => ({
        CourseID: id_courseInt,
        CourseName: courseName,
        State: stateShort || otherState,
        FacilityID: id_courseInt + 10_000,
      })),
    });
  });

  const courseOf = ({ params }: Request) => {
    // The address holds text, so the number is compared as text.
    const found = courses.find(({ id_courseInt }) => String(id_courseInt) === params.id);
    if (!found) throw problem('There is no such course.', 404);
    return found;
  };
  router.get('/courses/:id.json', (request, response) => {
    response.json({ TeeSets: teeSets(courseOf(request)) });
  });
  router.get('/courses/:id/tee_set_ratings.json', (request, response) => {
    response.json({ TeeSets: teeSets(courseOf(request)).map(({ Holes: _, ...teeSet }) => teeSet) });
  });
  // Ends unknown paths here, so they don't wander on to the site's later handlers.
  router.use(({ method, path }) => {
    throw problem(`The handicap service knows no "${method} ${path}".`, 404);
  });
  return router;
}

function teeSets({ id_courseInt, holes }: WorldCourse) {
  // The position in `tees` makes the id and also picks each hole's length: course 12 at position 3
  // gets 123. Ids stay distinct for up to ten tees.
  return tees.map(({ teeName, gender }, order) => ({
    TeeSetRatingId: id_courseInt * 10 + order,
    TeeSetRatingName: teeName,
    Gender: gender === 'men' ? 'Male' : 'Female',
    HolesNumber: holes.length,
    Holes: holes.map(({ par, strokeIndex, tees: itsTees }, index) => ({
      Number: index + 1,
      Par: par,
      Allocation: strokeIndex,
      Length: itsTees[order]?.yards,
    })),
  }));
}

/** The app reads this service's complaints from `error`. */
const problem = (message: string, status: number) => new Refusal(message, status, { error: message });
