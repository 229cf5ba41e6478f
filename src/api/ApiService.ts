/*
 * Sends the app's requests to the app server. The functions for the single HTTP methods all end in
 * callServer, which turns the caller's RequestHeaders into real HTTP headers, adds what describes
 * the app and the phone, and hands the whole to send. The Answer comes back unjudged: whether it
 * is a success is for the caller to find out, for instance with outcomeOf.
 */
import type { Answer } from '@/api/answers';
import { type Method, send } from '@/api/send';
import { AppConfig } from '@/core/AppConfig';
import deployment from '@/deployment';
import { platform } from '@/native/platform';

/** What the app server puts around every answer. */
export type ApiResponse<Data = unknown> = { type: string; message: string; data: Data; [field: string]: unknown };

export type RequestHeaders = { Accept: string; contenttype: string; authorization?: string | null };

/** `token` is the session's; null goes out without one. */
export function jsonHeaders(token: string | null): RequestHeaders {
  return { Accept: 'application/json', contenttype: 'application/json', authorization: token };
}

export const getApi = (path: string, headers: RequestHeaders) => callServer('GET', path, undefined, headers);
export const postApi = (path: string, body: unknown, headers: RequestHeaders) =>
  callServer('POST', path, body, headers);
export const putApi = (path: string, body: unknown, headers: RequestHeaders) => callServer('PUT', path, body, headers);
export const deleteApi = (path: string, headers: RequestHeaders) => callServer('DELETE', path, undefined, headers);

/** Wraps a record as the app server wants it where it names a golfer or a phone number. */
export function encipheredBody(record: unknown): { _pl: string } {
  return { _pl: deployment.encipherPayload(JSON.stringify(record)) };
}

function callServer(method: Method, path: string, body: unknown, record: RequestHeaders): Promise<Answer> {
  // The caller's `authorization` leaves as x-access-token, with null as an empty text, because the
  // HTTP header named authorization is taken by AppConfig.ATH.
  const headers = {
    ...contentHeaders(record),
    'x-access-token': record.authorization ?? '',
    authorization: AppConfig.ATH,
    platform: platform.os,
    'app-version': platform.os === 'android' ? AppConfig.VERSION_ANDROID : AppConfig.VERSION_IOS,
    'os-version': platform.version,
  };
  // The slash is added here, so `path` comes without one in front: "image/list" becomes BASE_URL
  // followed by "/image/list".
  return send({ method, address: `${AppConfig.BASE_URL}/${path}`, body, headers });
}

export function contentHeaders({ Accept, contenttype }: RequestHeaders): Record<string, string> {
  return { Accept, 'Content-Type': contenttype };
}
