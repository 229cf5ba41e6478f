import { setTimeout as wait } from 'node:timers/promises';
import type { Response } from 'express';

type Situation = (response: Response) => unknown;

const PAGE = '<!doctype html><title>Welcome to the club house</title><h1>Sign in to the wireless network</h1>';
/** Long enough to see and use the screen that waits, short enough to go through it again and again. */
const LATE = 3000;

/** What the server can be made to do in place of its answer, or before it. */
export const situations: Record<string, Situation> = {
  refuse: (response) => response.json({ type: 'error', message: 'The sandbox refuses this request.' }),
  unauthorised: (response) => response.status(401).json({ type: 'error', message: 'Your session has ended.' }),
  maintenance: (response) =>
    response.status(503).json({
      type: 'error',
      message: 'We are improving the app. Please try again in an hour.',
      title1: 'Under',
      title2: 'Maintenance',
    }),
  'maintenance-bare': (response) => response.status(503).end(),
  broken: (response) => response.status(500).json({ type: 'error', message: 'Something went wrong in the sandbox.' }),
  /** As a hotel's network answers before one has signed in there. */
  html: (response) => response.send(PAGE),
  // Successes that lack something, or hold what they shouldn't.
  empty: (response) => response.end(),
  incomplete: (response) => response.json({ type: 'success' }),
  odd: (response) => response.json({ type: 'success', message: { text: 'odd' }, data: 'odd' }),
  /** Breaks the connection off. */
  cut: (response) => response.destroy(),
  /** Never answers. */
  silent: () => new Promise(() => {}),
  /** Goes on to the answer, or to the next situation, after a while. */
  late: () => wait(LATE, undefined, { ref: false }),
};

/**
 * Plays the situations that a path's first part names ("maintenance", "late+refuse"). Each holds for the app server, or
 * for what "@" limits it to: the beginning of an app server's path ("refuse@user/verify") or another service
 * ("broken@ghin", "late@pictures").
 */
export async function playSituations(names: string, path: string, response: Response): Promise<void> {
  const ofAppServer = path.startsWith('/api/');
  const place = path.slice(ofAppServer ? '/api/'.length : 1);
  // A "+" in a page's address reads as a blank.
  for (const part of names.split(/[+ ]/)) {
    const [name = '', limit] = part.split('@');
    const situation = Object.hasOwn(situations, name) ? situations[name] : undefined;
    if (!situation) {
      const known = Object.keys(situations).join(', ');
      response.status(400).json({ type: 'error', message: `No situation is named "${name}". There are: ${known}.` });
    } else if (limit === undefined ? ofAppServer : place.startsWith(limit)) {
      await situation(response);
    }
    if (response.headersSent || response.destroyed) return;
  }
}
