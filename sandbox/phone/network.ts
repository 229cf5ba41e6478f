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

/** An answer that was on its way when the traffic stopped never comes, not even the rest of its body. */
function carryRequests(phone: Phone, fetch: Network['fetch']): Network['fetch'] {
  let stops = 0;
  phone.on('change', () => {
    if (phone.traffic !== 'all') stops++;
  });
  const takePlace = placesOf(phone);
  return async (address, options) => {
    if (!toServers.test(String(address))) return fetch(address, options);
    const signal = options?.signal;
    signal?.throwIfAborted();
    const givenUp = new Promise<never>((_, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    givenUp.catch(() => {});
    let stopsBefore = phone.traffic === 'all' ? stops : null;
    const place = takePlace(String(address));
    givenUp.catch(() => place.taken.then(place.leave));
    if (place.isFree && phone.traffic !== 'held') await place.taken;
    else {
      await Promise.race([place.taken, givenUp]);
      if (phone.traffic === 'held') await Promise.race([nextTry(phone), givenUp]);
      // Only now it leaves the phone.
      stopsBefore = phone.traffic === 'all' ? stops : null;
    }
    const carry = <Part>(part: Promise<Part>) => part.finally(() => stops === stopsBefore || givenUp);
    const answer = await carry(phone.traffic === 'none' ? givenUp : fetch(address, options)).finally(place.leave);
    const reader = answer.body?.getReader();
    const body = reader
      ? new ReadableStream({
          async pull(controller) {
            const { done, value } = await carry(reader.read());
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

/** Android lets only so many requests out to a server at a time; the others wait until one of them has ended. */
function placesOf(phone: Phone) {
  const servers = new Map<string, { out: Set<object>; waiting: (() => void)[] }>();
  return (address: string) => {
    const name = address.split('/')[2] ?? '';
    const server = servers.get(name) ?? { out: new Set(), waiting: [] };
    servers.set(name, server);
    const place = {};
    const isFree = phone.os !== 'android' || server.out.size < ANDROIDS_PLACES;
    if (isFree) server.out.add(place);
    const waits = (resolve: () => void) =>
      server.waiting.push(() => {
        server.out.add(place);
        resolve();
      });
    return {
      isFree,
      taken: isFree ? Promise.resolve() : new Promise<void>(waits),
      leave() {
        if (server.out.delete(place)) server.waiting.shift()?.();
      },
    };
  };
}

/** Each time a phone tries again, it has waited as long again as before. */
async function nextTry(phone: Phone): Promise<void> {
  const sentAt = Date.now();
  await new Promise<void>((resolve) => {
    const stop = phone.on('change', () => {
      if (phone.traffic !== 'all') return;
      stop();
      resolve();
    });
  });
  await new Promise((resolve) => setTimeout(resolve, Date.now() - sentAt));
}

type Hears = ((event: object) => void) | null;

/**
 * The app's realtime connection, as far as its client uses one. It ends with the phone's. Once the traffic has stopped it
 * is dead for good, which nobody tells the app.
 */
function realtimeSocket(phone: Phone, connect: () => WebSocket): object {
  let hears = phone.connected !== false && phone.traffic === 'all';
  let speaks = hears;
  const line = hears ? connect() : null;
  const socket = {
    onopen: null as Hears,
    onmessage: null as Hears,
    onerror: null as Hears,
    onclose: null as Hears,
    set binaryType(type: BinaryType) {
      if (line) line.binaryType = type;
    },
    send(...message: Parameters<WebSocket['send']>) {
      if (speaks) line?.send(...message);
    },
    close() {
      stop();
      // Otherwise the server has to notice by itself.
      if (speaks) line?.close();
    },
  };
  const follow = () => {
    hears &&= phone.traffic === 'all';
    speaks &&= hears || phone.traffic === 'outgoing';
    if (phone.connected !== false) return;
    stop();
    hears = false;
    line?.close();
    socket.onclose?.({ type: 'close' });
  };
  const stop = phone.on('change', follow);
  // Its client listens only after it has it.
  Promise.resolve().then(follow);

  for (const name of ['onopen', 'onmessage', 'onerror', 'onclose'] as const) {
    if (!line) break;
    line[name] = (event: object) => {
      if (hears) socket[name]?.(event);
      if (name === 'onclose') stop();
    };
  }
  return socket;
}
