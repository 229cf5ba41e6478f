import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import path from 'node:path';
import express, { type RequestHandler } from 'express';

/** Passes everything on to the bundler, websockets too. */
export async function passTo(bundler: string, server: Server): Promise<RequestHandler> {
  // Loaded here because Jest, which never comes here, can't load it.
  const { createProxyServer } = await import('httpxy');
  const proxy = createProxyServer({ target: bundler });
  const away = `The bundler at ${bundler} doesn't answer.`;
  server.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/socket.io/')) return;
    proxy.ws(request, socket as Socket, {}, head).catch(() => socket.destroy());
  });
  return (request, response) => {
    proxy.web(request, response).catch(() => {
      if (response.headersSent) response.destroy();
      else response.status(502).type('text').send(away);
    });
  };
}

/** Serves an exported app; what is no file of it is a page that the app itself finds by its address. */
export function serveExport(folder: string): RequestHandler[] {
  const root = path.resolve(folder);
  return [
    express.static(root, {
      setHeaders(response, file) {
        // The exported files have a hash of their content in their names.
        const fixed = /[.-][0-9a-f]{32}\./.test(path.basename(file));
        response.set('cache-control', fixed ? 'public, max-age=31536000, immutable' : 'no-cache');
      },
    }),
    (request, response, next) => {
      if (path.extname(request.path)) next();
      else response.set('cache-control', 'no-cache').sendFile(path.join(root, 'index.html'));
    },
  ];
}
