import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import dayjs from 'dayjs';
import type { Answer } from '@/api/answers';
import { type Manner, type Method, send } from '@/api/send';
import { AppConfig } from '@/core/AppConfig';
import { bytesToBase64Url } from '@/core/base64';
import deployment from '@/deployment';
import { platform } from '@/native/platform';

/** What the app server puts around every answer. */
export type ApiResponse<Data = unknown> = { type: string; message: string; data: Data; [field: string]: unknown };

export type RequestHeaders = { Accept: string; contenttype: string; authorization?: string | null };

/** `token` is the session's; null goes out without one. */
export function jsonHeaders(token: string | null): RequestHeaders {
  return { Accept: 'application/json', contenttype: 'application/json', authorization: token };
}

export const getApi = (path: string, headers: RequestHeaders, manner: Manner = 'asks') =>
  callServer('GET', path, undefined, headers, manner);
export const postApi = (path: string, body: unknown, headers: RequestHeaders, manner: Manner = 'saves') =>
  callServer('POST', path, body, headers, manner);
export const putApi = (path: string, body: unknown, headers: RequestHeaders) =>
  callServer('PUT', path, body, headers, 'saves');
export const deleteApi = (path: string, headers: RequestHeaders) =>
  callServer('DELETE', path, undefined, headers, 'saves');

/** Wraps a record as the app server wants it where it names a golfer or a phone number. */
export function encipheredBody(record: unknown): { _pl: string } {
  return { _pl: deployment.encipherPayload(JSON.stringify(record)) };
}

function callServer(
  method: Method,
  path: string,
  body: unknown,
  record: RequestHeaders,
  manner: Manner,
): Promise<Answer> {
  const headers = {
    ...contentHeaders(record),
    'x-access-token': record.authorization ?? '',
    authorization: AppConfig.ATH,
    platform: platform.os,
    'app-version': platform.os === 'android' ? AppConfig.VERSION_ANDROID : AppConfig.VERSION_IOS,
    'os-version': platform.version,
  };
  return send({ method, address: () => `${AppConfig.BASE_URL}/${path}`, body, headers, manner });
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
  const address = () => `${AppConfig.BASE_URL_GOLF}/${path}`;
  return send({ method: 'POST', address, body, headers: contentHeaders(headers), manner: 'asks' });
}

/** Local time as two-digit year to second, then the offset from UTC three times, the last one with a colon. */
export function courseDataTime(now = dayjs()): string {
  return now.format('YYMMDDHHmmssZZZZZ');
}

export const getApiUSGA = (path: string, headers: RequestHeaders) => callHandicapService('GET', path, headers, 'asks');
export const postApiUSGA = (path: string, body: unknown, headers: RequestHeaders, manner: Manner = 'saves') =>
  callHandicapService('POST', path, headers, manner, body);

function callHandicapService(method: Method, path: string, headers: RequestHeaders, manner: Manner, body?: unknown) {
  const address = () => `${AppConfig.USGA_URL}/${path}`;
  return send({ method, address, body, headers: handicapHeaders(headers), manner });
}

function handicapHeaders(headers: RequestHeaders): Record<string, string> {
  return {
    ...contentHeaders(headers),
    ...(headers.authorization ? { authorization: `Bearer ${headers.authorization}` } : {}),
  };
}

function contentHeaders({ Accept, contenttype }: RequestHeaders): Record<string, string> {
  return { Accept, 'Content-Type': contenttype };
}
