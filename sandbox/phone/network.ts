import type { phone as simulatedPhone } from './index';

type Phone = typeof simulatedPhone;
type Network = Pick<typeof globalThis, 'fetch' | 'WebSocket'>;

/** Requests to the servers and the golfers' pictures; the app's own files lie on a phone. */
const toServers = /^https?:\/\/[^/]+(\/~[^/]*)?\/(api|igolf|ghin|golf-view|pictures)\//;

/** What the phone's programs reach the network with: it carries what `phone.traffic` lets through. */
export function networkOf(phone: Phone, { fetch, WebSocket }: Network): Network {
  return {
    fetch: carryRequests(phone, fetch),
    WebSocket: new Proxy(WebSocket, {
      construct(_, [address, ...options]) {
        const connect = () => new WebSocket(address, ...options);
        // The page's own connections, such as the bundler's, go on.
        return String(address).includes('/socket.io/') ? realtimeSocket(phone, connect) : connect();
      },
    }),
  };
}

/**
 * Resolves once something has got through that leaves now. Phones try again by themselves, each time after twice as long:
 * what meets a dead spot may arrive as long after it as it has waited there.
 */
async function getThrough(phone: Phone, isOpen: () => boolean): Promise<void> {
  const leftAt = Date.now();
  while (!isOpen()) {
    await new Promise<void>((resolve) => {
      const stop = phone.on('change', () => {
        if (!isOpen()) return;
        stop();
        resolve();
      });
    });
    await new Promise((resolve) => setTimeout(resolve, Date.now() - leftAt));
  }
}

/** What an app has broken off no longer arrives, nor what a phone was asked before its restart. */
function carryRequests(phone: Phone, fetch: Network['fetch']): Network['fetch'] {
  const takePlace = placesOf(phone);
  return async (address, options) => {
    if (!toServers.test(String(address))) return fetch(address, options);
    const { disk } = phone;
    const signal = options?.signal;
    signal?.throwIfAborted();
    const givenUp = new Promise<never>((_, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    givenUp.catch(() => {});
    const goOut = () => getThrough(phone, () => phone.traffic !== 'none');
    const arrive = async <Part>(part: Promise<Part>) => {
      await part.catch(() => {});
      await Promise.race([getThrough(phone, () => phone.traffic === 'all' && phone.disk === disk), givenUp]);
      return part;
    };
    const place = takePlace(String(address));
    const answer = await Promise.race([place.then(goOut), givenUp])
      .then(() => arrive(fetch(address, options)))
      .finally(() => place.then((leave) => leave()));
    const reader = answer.body?.getReader();
    const body = reader
      ? new ReadableStream({
          async pull(controller) {
            const { done, value } = await arrive(reader.read());
            if (done) controller.close();
            else controller.enqueue(value);
          },
          cancel: (reason) => reader.cancel(reason),
        })
      : null;
    return new Response(body, answer);
  };
}

const ANDROIDS_PLACES = 5;

/** Android lets only so many requests out to a server at a time. Resolves once there is a place, with how to leave it. */
function placesOf(phone: Phone) {
  const servers = new Map<string, { out: number; waiting: (() => void)[] }>();
  return async (address: string) => {
    const name = address.split('/')[2] ?? '';
    const server = servers.get(name) ?? { out: 0, waiting: [] };
    servers.set(name, server);
    if (phone.os !== 'android' || server.out < ANDROIDS_PLACES) server.out++;
    else await new Promise<void>((resolve) => server.waiting.push(resolve));
    return () => {
      const next = server.waiting.shift();
      if (next) next();
      else server.out--;
    };
  };
}

/** What goes one way over a connection, in its order. */
function createLane(phone: Phone, isOpen: () => boolean) {
  const held: (() => void)[] = [];
  return {
    async pass(step: () => void) {
      if (!held.length && isOpen()) return step();
      if (held.push(step) > 1) return;
      await getThrough(phone, isOpen);
      for (const each of held.splice(0)) each();
    },
    empty: () => held.splice(0),
  };
}

type Hears = ((event: object) => void) | null;

/**
 * The app's realtime connection, as far as its client uses one. What is on its way when the traffic stops arrives after
 * all, unless the connection has ended by then: by the app, the phone or the server.
 */
function realtimeSocket(phone: Phone, connect: () => WebSocket): object {
  const out = createLane(phone, () => phone.connected !== false && phone.traffic !== 'none');
  const back = createLane(phone, () => phone.traffic === 'all');
  let line: WebSocket | null = null;
  const socket = {
    onopen: null as Hears,
    onmessage: null as Hears,
    onerror: null as Hears,
    onclose: null as Hears,
    send: (...message: Parameters<WebSocket['send']>) => out.pass(() => line?.send(...message)),
    close: end,
  };
  const events = ['onopen', 'onmessage', 'onerror', 'onclose'] as const;
  out.pass(() => {
    line = connect();
    for (const name of events) {
      line[name] = (event: object) => {
        if (name === 'onclose') stop();
        back.pass(() => socket[name]?.(event));
      };
    }
  });
  function end() {
    stop();
    out.empty();
    back.empty();
    for (const name of events) if (line) line[name] = null;
    out.pass(() => line?.close());
  }
  const follow = () => {
    if (phone.connected !== false) return;
    end();
    socket.onclose?.({ type: 'close' });
  };
  const stop = phone.on('change', follow);
  // Its client listens only after it has it.
  Promise.resolve().then(follow);
  return socket;
}
