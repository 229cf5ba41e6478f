/*
 * Sends requests to the handicap service through the shared sender, after adding the caller's
 * token in the form that service is given.
 */
import { contentHeaders, type RequestHeaders } from '@/api/ApiService';
import { type Method, send } from '@/api/send';
import { AppConfig } from '@/core/AppConfig';

export const getApiUSGA = (path: string, headers: RequestHeaders) => callHandicapService('GET', path, headers);
export const postApiUSGA = (path: string, body: unknown, headers: RequestHeaders) =>
  callHandicapService('POST', path, headers, body);

function callHandicapService(method: Method, path: string, headers: RequestHeaders, body?: unknown) {
  return send({ method, address: `${AppConfig.USGA_URL}/${path}`, body, headers: handicapHeaders(headers) });
}

/**
 * The bare token gains its "Bearer " prefix here. Spread last, it wins over an authorization from
 * contentHeaders; a missing or empty one adds nothing.
 */
function handicapHeaders(headers: RequestHeaders): Record<string, string> {
  return {
    ...contentHeaders(headers),
    ...(headers.authorization ? { authorization: `Bearer ${headers.authorization}` } : {}),
  };
}
