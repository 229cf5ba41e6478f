import type { ApiResponse } from '@/api/ApiService';
import { translate } from '@/i18n/Localization';

/*
 * What servers say. An answer is what a request brings; a failure is either an answer that refuses, or the error that was
 * thrown in place of one. Slices keep the last failure as `error`.
 */

/** `data` is the decoded body; no `status` means that the phone was offline and nothing was sent. */
export type Answer = { status?: number; data: unknown };

/** Thrown for a status outside 200 to 299, and without `response` when no answer came. */
export class RequestError extends Error {
  /** Private, since a log writes all other fields of an error along with it. */
  readonly #response?: { status: number; data: unknown };

  constructor(response?: { status: number; data: unknown }) {
    super(response ? `The server answered ${response.status}` : 'The server gave no answer');
    this.name = 'RequestError';
    this.#response = response;
  }

  get response() {
    return this.#response;
  }
}

/**
 * How a request ended: with the server's answer, or with its refusal or the error that came in place of one. Nobody hears
 * of a failure that is null: another golfer is signed in by now. Neither stands where another request counts in its place.
 */
export type Outcome<Data = unknown> = { answer?: ApiResponse<Data>; failure?: unknown };

/**
 * The app server's answer. Throws, as where none came, for something else in its place, such as the page of a hotel's
 * network, and for a success that isn't `usable` since it lacks what it must hold.
 */
function readAnswer<Data>(
  { data }: Answer,
  usable: (answer: ApiResponse<Data>) => boolean = () => true,
): ApiResponse<Data> {
  const answer = data as ApiResponse<Data>;
  if (typeof answer?.type !== 'string' || (isSuccess(answer) && !usable(answer))) throw new RequestError();
  return answer;
}

/** How a request ends, whatever comes of it. */
export async function outcomeOf<Data>(
  request: Promise<Answer>,
  usable?: (answer: ApiResponse<Data>) => boolean,
): Promise<Outcome<Data>> {
  try {
    const answer = readAnswer(await request, usable);
    return isSuccess(answer) ? { answer } : { failure: answer };
  } catch (failure) {
    return { failure };
  }
}

export function isSuccess(answer: unknown): answer is ApiResponse {
  return (answer as ApiResponse | null | undefined)?.type === 'success';
}

/** Usable: a list that didn't come must not empty the one that shows. */
export function holdsList({ data }: ApiResponse): boolean {
  return Array.isArray(data);
}

/** Usable, where a list that didn't come shows as an empty one. */
export function holdsListOrNothing({ data }: ApiResponse): boolean {
  return data === undefined || data === null || Array.isArray(data);
}

/** Usable: a page or a message can't do without the record. */
export function holdsRecord({ data }: ApiResponse): boolean {
  return typeof data === 'object' && data !== null;
}

/** The message of an answer, or "" when the answer holds none or isn't what the app server sends. */
export function messageOf(answer: unknown): string {
  const message = (answer as ApiResponse | null | undefined)?.message;
  return typeof message === 'string' ? message : '';
}

/** The body that came with an error's HTTP status, when it is a record. */
export function answerOf(error: unknown): Record<string, unknown> | undefined {
  const data = error instanceof RequestError ? error.response?.data : undefined;
  return typeof data === 'object' && data !== null ? (data as Record<string, unknown>) : undefined;
}

/** A text of an error's body, or "" when it holds none. */
export function errorText(error: unknown, field = 'message'): string {
  const text = answerOf(error)?.[field];
  return typeof text === 'string' ? text : '';
}

/** What the server has against a request, by its refusal or the error that came in place of one. */
export function wordOf(failure: unknown): string {
  return failure instanceof RequestError ? errorText(failure) : messageOf(failure);
}

export const statusOf = (failure: unknown) => (failure instanceof RequestError ? failure.response?.status : undefined);

/** Whether a request failed because the server refuses the session, or is being worked on. */
export const endsSession = (failure: unknown) => [401, 503].includes(statusOf(failure) ?? 0);

/**
 * Whether the server had its say in what a Failure carries: it hadn't when the connection was lost, nor when a proxy's
 * page came in its place. What ends the session says enough by its status.
 */
export function wasAnswered(failure: unknown): boolean {
  if (failure instanceof RequestError) return endsSession(failure) || answerOf(failure) !== undefined;
  return (failure as { type?: unknown } | null | undefined)?.type !== 'faild';
}

/** Statuses that say something else of a request than that the server won't take it. */
const TRY_LATER = [408, 429];

/** Whether the server won't ever take it: after the end of the session, or of its maintenance, it may. */
export function isRefusal(failure: unknown): boolean {
  const status = statusOf(failure) ?? 0;
  if (!failure || endsSession(failure) || TRY_LATER.includes(status)) return false;
  // Also where a proxy says so with a page of its own, such as of a photo that is too large.
  return wasAnswered(failure) || (status >= 400 && status < 500);
}

/** What a golfer is told of an error: the server's word where it had its say, else that the connection is missing. */
export function errorMessage(error: unknown, word = wordOf): string {
  return wasAnswered(error) ? word(error) : translate('please connect with nternet');
}

/** What was sent may have arrived all the same. */
export const NO_ANSWER = 'No answer came: it may not have arrived. Please try again.';

/** What the golfer is told of a save that failed. */
export function complaintOf(failure: unknown, word = wordOf): string {
  if (isRefusal(failure)) return word(failure) || translate('Something went wrong');
  const isUnknown = failure instanceof RequestError && !wasAnswered(failure);
  return isUnknown ? translate(NO_ANSWER) : errorMessage(failure, word);
}
