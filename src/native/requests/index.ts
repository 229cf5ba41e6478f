import type { Requests } from './types';

export const requests: Requests = {
  // `fetch` doesn't tell how much has gone out.
  send: (address, { method, headers, body, signal }, onProgress) =>
    new Promise((resolve, reject) => {
      const request = new XMLHttpRequest();
      const fail = () => reject(new TypeError('The request was broken off'));
      request.open(method, address);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.upload.onprogress = onProgress;
      request.onprogress = onProgress;
      request.onload = () => resolve({ status: request.status, text: request.responseText });
      request.onerror = fail;
      // An iPhone gives up by itself; after that there is nothing to abort.
      request.ontimeout = fail;
      request.onabort = fail;
      signal.addEventListener('abort', () => request.abort());
      request.send(typeof body === 'object' ? withPlainFiles(body) : body);
    }),
};

type PhoneFile = { uri: string; name: string; type: string };

/** It reads a file's fields only where they are the record's own. */
function withPlainFiles(form: FormData): FormData {
  const plain = new FormData();
  for (const [name, value] of form as unknown as Iterable<[string, string | PhoneFile]>) {
    const isText = typeof value === 'string';
    plain.append(name, (isText ? value : { uri: value.uri, name: value.name, type: value.type }) as string);
  }
  return plain;
}
