import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import dayjs from 'dayjs';
import { contentHeaders, jsonHeaders, type RequestHeaders } from '@/api/ApiService';
import type { Answer } from '@/api/answers';
import { send } from '@/api/send';
import { AppConfig } from '@/core/AppConfig';
import { bytesToBase64Url } from '@/core/base64';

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
  const address = `${AppConfig.BASE_URL_GOLF}/${path}`;
  return send({ method: 'POST', address, body, headers: contentHeaders(headers) });
}

/** Local time as two-digit year to second, then the offset from UTC three times, the last one with a colon. */
export function courseDataTime(now = dayjs()): string {
  return now.format('YYMMDDHHmmssZZZZZ');
}
