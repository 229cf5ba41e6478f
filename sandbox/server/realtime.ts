/*
 * Attaches a socket.io endpoint to the HTTP server and ties each live socket to the golfer whose
 * session token it presented. Once past the handshake check, a socket is entered in a map shared
 * by everything below, and its events are looked up by name, parsed by their kind and handed to
 * functions of the world. The same map serves the way back: messages for a golfer go to the
 * sockets filed under their id, and presence is worked out from it after each connect and
 * disconnect.
 */
import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import { filled, type Kind, listOf, number, oneOf, optional, record, recordWith, text } from './kinds';
import type { World } from './world';
import { readRoom, tellPresence, writeMessage } from './world/chats';
import type { Golfer } from './world/golfers';
import type { Reach } from './world/notifications';
import { addScore } from './world/tournaments';

export type Tell = (golferId: string, event: string, payload?: unknown) => void;

/**
 * The payload is unknown here so that events with different payloads fit into one record.
 */
type Event = { payload: Kind<unknown>; handle(reach: Reach, golfer: Golfer, payload: unknown): void };

function event<Payload>(
  payload: Kind<Payload>,
  handle: (reach: Reach, golfer: Golfer, payload: Payload) => void,
): Event {
  // The cast holds as long as a handler is given only what its own payload kind returned, which is
  // how take calls it.
  return { payload, handle: handle as Event['handle'] };
}

/** What the app sends. */
const events: Record<string, Event> = {
  message: event(record({ text, room: filled, custom_id: filled, reply_on: optional(filled) }), writeMessage),
  seen: event(record({ room: filled }), (reach, golfer, { room }) => readRoom(reach, golfer, room)),
  'device-status': event(
    record({ user_device_id: filled, battery_status: filled }),
    (_, golfer, { user_device_id, battery_status }) => {
      const device = golfer.devices.find(({ _id }) => _id === user_device_id);
      // An id that is not among the golfer's devices is passed over without an error.
      if (device) device.battery = battery_status;
    },
  ),
  scoreAdd: event(
    record({
      roundData: listOf(
        recordWith({
          tournament_id: filled,
          roundId: filled,
          hole: number,
          strokes: number,
          putts: number,
          isCompleted: oneOf(true),
        }),
      ),
    }),
    (reach, golfer, { roundData }) => {
      for (const score of roundData) addScore(reach, golfer, score);
    },
  ),
};

/** The realtime endpoint at "/socket.io/". Clients take a path behind the address for a namespace: any will do. */
export function openRealtime(server: HttpServer, world: World) {
  const endpoint = new Server(server, { serveClient: false, destroyUpgrade: false, cors: { origin: true } });
  // Keyed by socket, not by golfer, since one golfer can be connected several times.
  const connected = new Map<Socket, string>();

  const tell: Tell = (golferId, name, payload) => {
    for (const [socket, owner] of connected) if (owner === golferId) socket.emit(name, payload);
  };

  const updatePresence = (golferId: string) => {
    const isOnline = [...connected.values()].includes(golferId);
    // Only a change is told. When a second phone connects, the golfer is already in the online set
    // and nothing goes out; when one of two disconnects, the other still counts.
    if (isOnline === world.online.has(golferId)) return;
    if (isOnline) world.online.add(golferId);
    else world.online.delete(golferId);
    // A golfer deleted while connected is still taken off the online set above, but there is no
    // one left to tell about.
    const golfer = world.golfers.get(golferId);
    if (golfer) tellPresence({ world, tell }, golfer);
  };

  // The pattern is consulted only for namespaces that don't exist yet, and "/" exists from the
  // start, so it needs handlers of its own.
  for (const namespace of [endpoint.of('/'), endpoint.of(/./)]) {
    namespace.use((socket, next) => {
      const problem = problemOf(socket, world);
      next(problem ? new Error(problem) : undefined);
    });
    namespace.on('connection', (socket) => {
      // The middleware has turned away sockets without a session, hence the cast. The id stays
      // with the connection, while the golfer is looked up anew for each event.
      const golferId = golferOf(socket, world) as string;
      connected.set(socket, golferId);
      updatePresence(golferId);
      socket.on('disconnect', () => {
        // The socket must be gone from the map before presence is worked out, or the golfer would
        // still count as online.
        connected.delete(socket);
        updatePresence(golferId);
      });
      socket.onAny((name: string, payload: unknown) => {
        try {
          take(name, payload, { world, tell }, world.golfers.get(golferId));
        } catch (error) {
          // Events have no answer that could say it.
          world.print(`Realtime event "${name}": ${(error as Error).message}`);
        }
      });
    });
  }
  return { tell, close: () => endpoint.close() };
}

function take(name: string, payload: unknown, reach: Reach, golfer: Golfer | undefined): void {
  // Looking only at own keys keeps a name such as "toString" from finding a method every object
  // inherits.
  const known = Object.hasOwn(events, name) ? events[name] : undefined;
  if (!known) throw new Error('The app server knows no such event.');
  if (!golfer) throw new Error('The account has been deleted.');
  // No event differs between the platforms.
  known.handle(reach, golfer, known.payload.take(payload, 'android'));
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
