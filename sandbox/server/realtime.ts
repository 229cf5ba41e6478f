import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { World } from './world';

export type Tell = (golferId: string, event: string, payload?: unknown) => void;

/** The realtime endpoint at "/socket.io/". Clients take a path behind the address for a namespace: any will do. */
export function openRealtime(server: HttpServer, world: World) {
  const endpoint = new Server(server, { serveClient: false, destroyUpgrade: false, cors: { origin: true } });
  const connected = new Map<Socket, string>();

  for (const namespace of [endpoint.of('/'), endpoint.of(/./)]) {
    namespace.use((socket, next) => {
      const problem = problemOf(socket, world);
      next(problem ? new Error(problem) : undefined);
    });
    namespace.on('connection', (socket) => {
      connected.set(socket, golferOf(socket, world) as string);
      socket.on('disconnect', () => connected.delete(socket));
    });
  }

  const tell: Tell = (golferId, event, payload) => {
    for (const [socket, owner] of connected) if (owner === golferId) socket.emit(event, payload);
  };
  return { tell, close: () => endpoint.close() };
}

const golferOf = (socket: Socket, world: World) => world.sessions.get(socket.handshake.auth['x-access-token']);

function problemOf(socket: Socket, world: World): string | null {
  const { platform, 'user-agent': client = '' } = socket.handshake.headers;
  // Browsers let no page add headers to a websocket.
  const isBrowser = platform === undefined && client.startsWith('Mozilla/');
  if (!isBrowser && platform !== 'android' && platform !== 'ios') {
    return 'The header "platform" must say "android" or "ios".';
  }
  if (!golferOf(socket, world)) return 'The handshake\'s "x-access-token" is no session.';
  return null;
}
