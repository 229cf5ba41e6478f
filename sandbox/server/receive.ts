import type { IncomingHttpHeaders } from 'node:http';
import express, { type ErrorRequestHandler, type RequestHandler } from 'express';
import multer from 'multer';
import { decrypte } from '@/core/cipher';
import { PAYLOAD_PASSPHRASE } from '../deployment';
import { Refusal } from './Refusal';

/** A request as it arrived. */
export type Received = {
  method: string;
  /** Path and query, without situations. */
  path: string;
  headers: IncomingHttpHeaders;
  /** The record sent, deciphered when it came as `_pl`; a form's fields by name. */
  body: unknown;
  enciphered: boolean;
};

/** Reads the body and keeps the request in the log, where the server's own answers find it in `locals.received`. */
export function receive(log: Received[]): (RequestHandler | ErrorRequestHandler)[] {
  const enter: RequestHandler = ({ method, originalUrl, headers }, { locals }, next) => {
    const path = originalUrl.slice(locals.prefix.length);
    const received: Received = { method, path, headers, body: undefined, enciphered: false };
    locals.received = received;
    log.push(received);
    next();
  };
  const decode: RequestHandler = (request, { locals }, next) => {
    // The reader takes an empty body for an empty record.
    const body = request.get('content-length') === '0' ? undefined : request.body;
    locals.received.enciphered = typeof body?._pl === 'string';
    locals.received.body = locals.received.enciphered ? decipher(body._pl) : body;
    next();
  };
  const explain: ErrorRequestHandler = (error, _request, _response, next) => {
    next(error instanceof Refusal ? error : new Refusal(`The body can't be read: ${error.message}`, 400));
  };
  return [enter, express.json({ limit: '50mb', strict: false }), multer().any(), decode, explain];
}

function decipher(payload: string): unknown {
  try {
    return JSON.parse(decrypte(payload, PAYLOAD_PASSPHRASE));
  } catch {
    throw new Refusal('"_pl" holds no record enciphered with the payload cipher.', 400);
  }
}
