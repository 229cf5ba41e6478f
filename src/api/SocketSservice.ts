import { io, type Socket } from 'socket.io-client';
import { AppConfig } from '@/core/AppConfig';
import { followConnection } from '@/core/connectionrequest';
import { presentToken } from '@/core/storedSession';
import { platform } from '@/native/platform';

// biome-ignore lint/suspicious/noExplicitAny: each event's listeners name the payload that they expect.
type Listener = (payload: any) => void;

/** How long a lost connection rests before a new one is made, in milliseconds. */
const REST = 5000;

/**
 * Parts of the events' names: the first four follow a golfer's id; the id follows those that end in "-", and "seen"
 * where it arrives.
 */
const events = {
  notification: 'notification',
  gameInvitation: 'gameinvitation',
  deleteFleetDevice: 'deleteFleetDevice',
  tournamentInvitation: '_tournamentInvitation',
  deviceStatus: 'device-status',
  sendMessage: 'message',
  getMessage: 'new-msg-',
  seenStatus: 'seen',
  newChat: 'new-chat-',
  deleteChat: 'delete-',
  editChat: 'edit-',
} as const;

let reconnection: ReturnType<typeof setTimeout> | undefined;
/** When the last connection was due that took the place of a failed one. */
let renewedAt = Number.NEGATIVE_INFINITY;
/** Who is told when a connection stands again, with the connection that they already know. */
const followers = new Map<() => void, Socket | null>();

/** The app's one realtime connection. */
export const SocketSservice = {
  events,
  /** Stays after `disconnect`, closed, until the next `connect`. */
  socket: null as Socket | null,
  /** With which the service connects anew by itself; its owner keeps it up to date. */
  Token: null as string | null,
  isConnected: false,
  onConnect: () => {},
  onDisConnect: () => {},

  /** Opens a new connection in place of the one there is. Listeners don't move over to it. */
  connect(token: string): void {
    stopWaiting();
    try {
      SocketSservice.socket?.disconnect().off();
      const socket = io(AppConfig.SOCKET_URL, {
        transports: ['websocket'],
        forceNew: true,
        reconnectionAttempts: 10_000,
        reconnectionDelay: 10_000,
        reconnectionDelayMax: 15_000,
        extraHeaders: { platform: platform.os },
        auth: { 'x-access-token': `${token}` },
      });
      SocketSservice.socket = socket;
      socket.on('connect', () => {
        SocketSservice.isConnected = true;
        SocketSservice.onConnect();
        tellFollowers(socket);
      });
      socket.on('disconnect', (reason) => {
        SocketSservice.isConnected = false;
        if (reason !== 'io client disconnect') reconnectAfter(REST);
        SocketSservice.onDisConnect();
      });
      socket.on('error', renew);
      // The client tries again by itself unless the server refused the connection.
      socket.on('connect_error', () => socket.active || renew());
    } catch {
      // The golfer isn't told; the next sign-in or start tries again.
    }
  },

  /** For who needs a connection where there is none. */
  renew,

  disconnect(): void {
    stopWaiting();
    SocketSservice.socket?.off().disconnect();
    SocketSservice.isConnected = false;
  },

  emit(name: string, data?: unknown): void {
    if (!SocketSservice.isConnected) return;
    try {
      SocketSservice.socket?.emit(name, data);
    } catch {
      // What can't be sent is lost, as without a connection.
    }
  },

  /** Adds a listener to the present connection; one that is there already isn't added again. */
  event(name: string, callback: Listener): void {
    const { socket } = SocketSservice;
    if (!socket?.listeners(name).includes(callback)) socket?.on(name, callback);
  },

  /** Removes one listener of an event, without `callback` all of them, and without a name every listener there is. */
  removeEventListener(name?: string, callback?: Listener): void {
    const { socket } = SocketSservice;
    if (name === undefined) socket?.off();
    else if (callback === undefined) socket?.off(name);
    else socket?.off(name, callback);
  },

  /**
   * Calls back each time a connection stands that doesn't have the caller's listeners: the place to add them again and
   * to load what was missed. Returns how to end it. `known` is the connection for which the caller needs no call.
   */
  followReconnections(callback: () => void, known?: Socket | null): () => void {
    followers.set(callback, known === undefined ? SocketSservice.socket : known);
    return () => followers.delete(callback);
  },
};

// Its client rests long before it tries again.
followConnection(() => SocketSservice.isConnected || renew());

/** Replaces a connection that has failed: at once, unless the one before failed just now. Asking again delays nothing. */
function renew(): void {
  SocketSservice.isConnected = false;
  if (reconnection) return;
  const rest = Date.now() - renewedAt < REST ? REST : 0;
  renewedAt = Date.now() + rest;
  reconnectAfter(rest);
}

function stopWaiting(): void {
  clearTimeout(reconnection);
  reconnection = undefined;
}

function reconnectAfter(rest: number): void {
  stopWaiting();
  const reconnect = () => {
    stopWaiting();
    const token = presentToken(SocketSservice.Token);
    if (token) SocketSservice.connect(token);
  };
  if (rest) reconnection = setTimeout(reconnect, rest);
  else reconnect();
}

function tellFollowers(socket: Socket): void {
  for (const [callback, known] of [...followers]) {
    if (known === socket) continue;
    followers.set(callback, socket);
    callback();
  }
}
