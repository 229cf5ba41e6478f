import { contentHeaders, type RequestHeaders } from '@/api/ApiService';
import { type Manner, type Method, send } from '@/api/send';
import { AppConfig } from '@/core/AppConfig';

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
