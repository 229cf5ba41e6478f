import type { Kind, Platform } from '../kinds';
import type { Tell } from '../realtime';
import type { World } from '../world';
import type { Golfer } from '../world/golfers';

/** What an answer may draw on. */
export type AppRequest<Body = unknown> = {
  world: World;
  /** Whose session it is; asking for it in a request without a session fails. */
  readonly golfer: Golfer;
  platform: Platform;
  /** The values of the path's ":" parts and of the query. */
  parameters: Record<string, string>;
  query: Record<string, string>;
  body: Body;
  /** The pictures of a form. */
  files: { name: string; type: string; bytes: Buffer }[];
  /** The sandbox as the app addresses it, situations included. */
  address: string;
  /** Sends a realtime event to a golfer who is connected. */
  tell: Tell;
};

/** The answer's message, data and whatever stands beside them; refusals are thrown. */
export type Answer = { message?: string; data?: unknown; [beside: string]: unknown };

type RowOf<Body> = {
  /** Whether the session token goes along; it does unless this says no. */
  session?: 'none' | 'either';
  /** The body arrives as `_pl`. */
  enciphered?: true;
  /** The body is a multipart form, whose fields arrive as texts. */
  form?: true;
  /** What the body must be; without it there is none. */
  body?: Kind<Body>;
  /** The names that the path's query must hold. */
  query?: string[];
  /** What the server does and answers. */
  answer?(request: AppRequest<Body>): Answer | Promise<Answer>;
};

export type Row = RowOf<unknown>;

/** Requests by method and path, as in "GET user-golf-round/:id". */
export type Rows = Record<string, Row>;

/** Gives a row's answer the type of its body. */
export function row<Body>(itself: RowOf<Body>): Row {
  return itself;
}
