/*
 * Makes an Express route of each row in the request table. A request first passes `accept`, which
 * checks credential, platform, session, query and body in that order and gathers what the row's
 * `answer` works with. A no is a thrown `Refusal`, so writing the error response is left to an
 * error handler. The server must be mounted behind the middleware that fills `response.locals`
 * with `received` and `prefix`.
 */
import { type Request, type Response, Router } from 'express';
import sandbox from '../deployment';
import { appVersions, type Platform } from './kinds';
import { Refusal } from './Refusal';
import type { Tell } from './realtime';
import type { Received } from './receive';
import { requestTable } from './requests';
import type { AppRequest, Row } from './requests/row';
import type { World } from './world';
import type { Golfer } from './world/golfers';

/** The app server: answers the requests of the table, each only once it is as its row says. */
export function appServer(world: World, tell: Tell): Router {
  const router = Router({ caseSensitive: true, strict: true });
  for (const [name, row] of Object.entries(requestTable)) {
    const [method = '', path] = name.split(' ');
    router[method.toLowerCase() as 'get' | 'post' | 'put' | 'delete'](`/${path}`, async (request, response) => {
      // Runs before the check for an answer, so a faulty request is told its mistake even where
      // the row can't answer yet.
      const accepted = accept(name, row, request, response, world, tell);
      if (!row.answer) throw new Refusal(`The sandbox has no answer to "${name}" yet.`, 501);
      // The row's own fields are spread last: it may give `data` alone, or replace the message and
      // the type too.
      response.json({ type: 'success', message: '', data: null, ...(await row.answer(accepted)) });
    });
  }
  // Stands after the routes, so it gets only what none of them matched; paths that differ in case
  // or by a trailing slash end here as well.
  router.use(({ method, path }) => {
    throw new Refusal(`The app server knows no "${method} ${path.slice(1)}".`, 404);
  });
  return router;
}

/** Refuses what the real server wouldn't understand, and says why: it is a mistake in the app. */
function accept(name: string, row: Row, request: Request, response: Response, world: World, tell: Tell): AppRequest {
  const wrong = (problem: string, status = 400) => new Refusal(`${name}: ${problem}`, status);
  const platform = platformOf(request, wrong);
  const golfer = golferOf(request, row, world, wrong);

  // An empty value counts as missing, so "?id=" is refused like no "id" at all.
  for (const part of row.query ?? []) if (!request.query[part]) throw wrong(`"${part}" is missing in the query.`);

  const { body: sent, enciphered } = response.locals.received as Received;
  if (row.body) {
    const type = row.form ? 'multipart/form-data' : 'application/json';
    // `is` gives null when the request has no body and false when the type differs. Only false is
    // refused here; a missing body goes on to `take`.
    if (request.is(type) === false) throw wrong(`the body must be ${type}, not ${request.get('content-type')}.`);
    if (row.enciphered && !enciphered) throw wrong('the record must be enciphered, as "_pl".');
    if (!row.enciphered && enciphered) throw wrong('the record is not to be enciphered.');
  } else if (sent !== undefined) throw wrong('there is no body to send.');
  let body: unknown;
  try {
    body = row.body?.take(sent, platform);
  } catch (error) {
    throw wrong(`${(error as Error).message}.`);
  }

  return {
    world,
    // A getter, so that rows without a session can be accepted; it throws only when such a row
    // reads the golfer. That is a mistake in the table and not in the request, hence a plain
    // Error.
    get golfer() {
      if (!golfer) throw new Error(`${name} runs without a session`);
      return golfer;
    },
    platform,
    parameters: request.params as Record<string, string>,
    query: request.query as Record<string, string>,
    body,
    files: ((request.files ?? []) as Express.Multer.File[]).map(({ fieldname, mimetype, buffer }) => ({
      name: fieldname,
      type: mimetype,
      bytes: buffer,
    })),
    address: `http://${request.get('host')}${response.locals.prefix}`,
    tell,
  };
}

type Wrong = (problem: string, status?: number) => Refusal;

function platformOf(request: Request, wrong: Wrong): Platform {
  if (request.get('authorization') !== sandbox.credential) {
    throw wrong('the header "authorization" must hold the app\'s credential.', 403);
  }
  const platform = request.get('platform');
  if (platform !== 'android' && platform !== 'ios') {
    throw wrong(`the header "platform" must say "android" or "ios", not "${platform}".`);
  }
  const version = request.get('app-version');
  if (version !== appVersions[platform]) {
    throw wrong(`the header "app-version" must be ${appVersions[platform]} on ${platform}, not "${version}".`);
  }
  if (!request.get('os-version')) throw wrong('the header "os-version" is missing.');
  return platform;
}

function golferOf(request: Request, row: Row, world: World, wrong: Wrong): Golfer | undefined {
  const token = request.get('x-access-token');
  if (token === undefined) throw wrong('the header "x-access-token" is missing; without a session it is sent empty.');
  if (row.session === 'none' && token) throw wrong('this request goes without the session token.');
  // Where the row has a `session` value, a request without a token runs without a golfer; a token
  // that is sent must still be valid, except under "none", which has refused it above.
  if (!token && row.session) return undefined;
  // Goes from token to id to golfer, so a session whose golfer has been removed from the world
  // counts as ended.
  const golfer = world.golfers.get(world.sessions.get(token) ?? '');
  if (!golfer) throw wrong(token ? 'this session has ended.' : 'this request needs a session.', 401);
  return golfer;
}
