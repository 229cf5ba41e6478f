import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import dayjs from 'dayjs';
import { AppConfig } from '@/core/AppConfig';
import { bytesToBase64Url } from '@/core/base64';
import { connectionrequest } from '@/core/connectionrequest';
import deployment from '@/deployment';
import { platform } from '@/native/platform';
import { readJson } from '@/native/readJson';
import { uploads } from '@/native/uploads';
import type { UploadAnswer } from '@/native/uploads/types';

/** What the app server puts around every answer. */
export type ApiResponse<Data = unknown> = { type: string; message: string; data: Data; [field: string]: unknown };

/** `data` is the decoded body; no `status` means that the phone was offline and nothing was sent. */
export type Answer = { status?: number; data: unknown };

export type RequestHeaders = { Accept: string; contenttype: string; authorization?: string | null };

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

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** How long nothing may come or go before a request counts as lost, in milliseconds: what phones allow by themselves. */
const STANDSTILL = 60_000;

/** `token` is the session's; null goes out without one. */
export function jsonHeaders(token: string | null): RequestHeaders {
  return { Accept: 'application/json', contenttype: 'application/json', authorization: token };
}

/** `time` is how long the answer may take. */
export const getApi = (path: string, headers: RequestHeaders, time?: number) =>
  callServer('GET', path, undefined, headers, time);
export const postApi = (path: string, body: unknown, headers: RequestHeaders) =>
  callServer('POST', path, body, headers);
export const putApi = (path: string, body: unknown, headers: RequestHeaders) => callServer('PUT', path, body, headers);
export const deleteApi = (path: string, headers: RequestHeaders) => callServer('DELETE', path, undefined, headers);

/** Wraps a record as the app server wants it where it names a golfer or a phone number. */
export function encipheredBody(record: unknown): { _pl: string } {
  return { _pl: deployment.encipherPayload(JSON.stringify(record)) };
}

function callServer(
  method: Method,
  path: string,
  body: unknown,
  headers: RequestHeaders,
  time?: number,
): Promise<Answer> {
  const sentHeaders = {
    ...contentHeaders(headers),
    'x-access-token': headers.authorization ?? '',
    authorization: AppConfig.ATH,
    platform: platform.os,
    'app-version': platform.os === 'android' ? AppConfig.VERSION_ANDROID : AppConfig.VERSION_IOS,
    'os-version': platform.version,
  };
  return send(method, () => `${AppConfig.BASE_URL}/${path}`, body, sentHeaders, time);
}

/** A signed request to the course data service; `operation` names what it answers. */
export function postApiGolf(
  operation: string,
  body: unknown,
  user: { email: string; userkey: string } = { email: '', userkey: '' },
  headers: RequestHeaders = jsonHeaders(null),
): Promise<Answer> {
  const time = courseDataTime();
  const key = AppConfig.APPLICATION_KEY;
  const versions = `${user.email}1.1/2.0/HmacSHA256`;
  const signature = bytesToBase64Url(
    hmac(
      sha256,
      utf8ToBytes(AppConfig.APP_SECRET_KEY + user.userkey),
      utf8ToBytes(`${operation}/${key}/${versions}/${time}/JSON`),
    ),
  );
  const path = `${operation}/${key}/${versions}/${signature}/${time}/JSON`;
  return send('POST', () => `${AppConfig.BASE_URL_GOLF}/${path}`, body, contentHeaders(headers));
}

/** Local time as two-digit year to second, then the offset from UTC three times, the last one with a colon. */
export function courseDataTime(now = dayjs()): string {
  return now.format('YYMMDDHHmmssZZZZZ');
}

export const getApiUSGA = (path: string, headers: RequestHeaders) =>
  send('GET', () => `${AppConfig.USGA_URL}/${path}`, undefined, handicapHeaders(headers));
export const postApiUSGA = (path: string, body: unknown, headers: RequestHeaders) =>
  send('POST', () => `${AppConfig.USGA_URL}/${path}`, body, handicapHeaders(headers));

function handicapHeaders(headers: RequestHeaders): Record<string, string> {
  return {
    ...contentHeaders(headers),
    ...(headers.authorization ? { authorization: `Bearer ${headers.authorization}` } : {}),
  };
}

function contentHeaders({ Accept, contenttype }: RequestHeaders): Record<string, string> {
  return { Accept, 'Content-Type': contenttype };
}

async function send(
  method: Method,
  address: () => string,
  body: unknown,
  headers: Record<string, string>,
  time?: number,
): Promise<Answer> {
  try {
    await connectionrequest();
  } catch {
    return { data: { type: 'faild', message: '' } };
  }
  const isForm = body instanceof FormData;
  const sentHeaders = { ...headers };
  // The client writes a form's content type itself, with the boundary that only it knows.
  if (isForm) delete sentHeaders['Content-Type'];
  const clock = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const goOn = () => {
    clearTimeout(timer);
    timer = setTimeout(() => clock.abort(), time ?? STANDSTILL);
  };
  goOn();
  const request = { method, headers: sentHeaders, signal: clock.signal };
  let response: UploadAnswer;
  let data: unknown;
  try {
    response =
      isForm && holdsFile(body)
        ? await uploads.send(address(), { ...request, body }, goOn)
        : await fetch(address(), { ...request, body: isForm ? body : JSON.stringify(body) });
    data = decodeBody(await response.text());
  } catch {
    throw new RequestError();
  } finally {
    clearTimeout(timer);
  }
  if (!response.ok) throw new RequestError({ status: response.status, data });
  return { status: response.status, data };
}

/** React Native's forms have their parts, the others their values. */
function holdsFile(form: FormData): boolean {
  const parts = (form as { getParts?: () => object[] }).getParts?.();
  if (parts) return parts.some((part) => !('string' in part));
  return [...(form as unknown as Map<string, unknown>).values()].some((value) => typeof value !== 'string');
}

/** What isn't JSON (a proxy's HTML page, an empty body) is handed on as the text it is. */
function decodeBody(text: string): unknown {
  const data = readJson(text);
  return data === undefined ? text : data;
}
