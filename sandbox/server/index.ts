import { createServer } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import path from 'node:path';
import express, { type ErrorRequestHandler } from 'express';
import { appServer } from './appServer';
import { courseDataService } from './courseData';
import { passTo, serveExport } from './frontEnd';
import { golfViewService } from './golfView';
import { handicapService } from './handicapService';
import { Refusal } from './Refusal';
import { openRealtime, type Tell } from './realtime';
import { type Received, receive } from './receive';
import { playSituations } from './situations';
import { webServices } from './webServices';
import { createWorld, golferCalled, openSession, type World } from './world';

export { openSession, signInHints } from './world';

export type Sandbox = {
  /** "http://localhost:" and the port. */
  address: string;
  world: World;
  /** What the three services received, the latest last. */
  requests: Received[];
  /** Sends a realtime event to a golfer who is connected. */
  tell: Tell;
  /** Puts every request from now on in the situations named, unless its path names its own. */
  play(situations: string): void;
  /** Ends everything, requests that still wait included. */
  close(): Promise<void>;
};

type Options = {
  /** Any free port unless given. */
  port?: number;
  /** Where the bundler serves the app: what isn't the sandbox's own goes there. */
  app?: string;
  /** In place of it, the folder of an exported app. */
  dist?: string;
  /** Takes the lines that a developer should see, one-time codes above all. */
  print?: (line: string) => void;
};

/** Starts the outside world of the app, new and in memory, on one address. */
export async function startSandbox({ port = 0, app, dist, print = () => {} }: Options = {}): Promise<Sandbox> {
  const world = createWorld(print);
  const requests: Received[] = [];
  const site = express().disable('x-powered-by');
  // A page's address can hold all that a screen is opened with.
  const server = createServer({ maxHeaderSize: 1_000_000 }, site);
  // A busy machine would send its next request just while a resting connection is closed.
  server.keepAliveTimeout = 0;
  const open = new Set<Socket>();
  server.on('connection', (socket) => {
    open.add(socket);
    socket.on('close', () => open.delete(socket));
  });
  const realtime = openRealtime(server, world);
  let played = '';

  site.use((request, { locals }, next) => {
    const [prefix = '', names = ''] = /^\/~([^/?]*)/.exec(request.url) ?? [];
    locals.prefix = prefix;
    locals.situations = decodeURIComponent(names) || played;
    request.url = request.url.slice(prefix.length) || '/';
    next();
  });
  const services = ['/api', '/igolf', '/ghin/v1'];
  site.use([...services, '/pictures'], (request, response, next) => {
    response.set({
      'access-control-allow-origin': '*',
      'access-control-allow-methods': '*',
      'access-control-allow-headers': request.get('access-control-request-headers') ?? '*',
    });
    if (request.method === 'OPTIONS') response.end();
    else next();
  });
  site.use(services, receive(requests));
  site.use([...services, '/pictures'], async ({ originalUrl }, response, next) => {
    const { prefix, situations } = response.locals;
    if (situations) await playSituations(situations, originalUrl.slice(prefix.length), response);
    if (!response.headersSent && !response.destroyed) next();
  });
  site.use('/api', appServer(world, realtime.tell));
  site.use('/igolf', courseDataService(world));
  site.use('/ghin/v1', handicapService(world));
  site.use('/pictures', express.static(path.join(__dirname, 'pictures')), ({ path: name }, response) => {
    const picture = world.pictures.get(name.slice(1));
    if (!picture) throw new Refusal(`There is no picture "${name.slice(1)}".`, 404);
    response.type(picture.type).send(picture.bytes);
  });

  site.use('/golf-view', golfViewService(world, realtime.tell));
  site.use(webServices());
  site.get('/website/*page', ({ path: page }, response) => {
    response.send(`<!doctype html><title>Corvane</title><p>The maker's page ${page.replace(/[^\w/-]/g, '')}`);
  });

  // Signs the page in: "/as/miles?theme=light&language=de-US&phone=iphone" opens the app at Miles' home.
  site.get('/as/:name', ({ params, query }, response) => {
    const { theme, language, ...situation } = query as Record<string, string>;
    const golfer = golferCalled(world, params.name);
    Object.assign(golfer.profile, theme && { theme }, language && { language });
    const { token } = openSession(world, golfer);
    const stored = { 'secret/TOKEN': JSON.stringify({ token }), 'ordinary/BIOMETRIC_VERIFY': 'Yes' };
    const steps = [
      `Object.assign(localStorage, ${JSON.stringify(stored)})`,
      `location.replace('/?${new URLSearchParams(situation)}')`,
    ];
    response.send(`<!doctype html><script>${steps.join('; ')}</script>`);
  });

  if (app) site.use(await passTo(app, server));
  if (dist) site.use(serveExport(dist));
  site.use(({ path: unknown }) => {
    throw new Refusal(`There is nothing at "${unknown}".`, 404);
  });
  site.use(explainTo(print));

  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    requests,
    tell: realtime.tell,
    play(situations) {
      played = situations;
    },
    async close() {
      const closed = realtime.close();
      for (const socket of open) socket.destroy();
      await closed;
    },
  };
}

/** Turns what an answer threw into one: its refusal, or a failure of the sandbox itself. */
function explainTo(print: (line: string) => void): ErrorRequestHandler {
  return (error, _request, response, next) => {
    if (response.headersSent) return next(error);
    if (error instanceof Refusal) {
      response.status(error.status).json({ type: 'error', message: error.message, ...error.details });
      return;
    }
    print(error.stack);
    response.status(500).json({ type: 'error', message: `The sandbox failed: ${error.message}` });
  };
}
