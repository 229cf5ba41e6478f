/*
 * Tests the realtime service against a sandbox server. Each test signs in a golfer, breaks or
 * renews the connection, and moves the clock by hand through the five seconds that the service
 * rests. The service is one shared object, so each test starts from what afterEach has put back.
 * Promises for a connection or an event are made before the step that brings it about, or they
 * would miss it.
 */
import { phone } from '@sandbox/phone';
import { openSession } from '@sandbox/server';
import { sandboxForTests } from '@sandbox/testing';
import { SocketSservice } from '@/api/SocketSservice';

const sandbox = sandboxForTests();

beforeEach(() => {
  // Only the clock stands still; the sockets are real.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
});
afterEach(() => {
  // Comes first, while the fake clock still runs, since it clears the timer of a waiting
  // reconnection. A timer left in the service's `reconnection` would make renew return early in
  // the next test.
  SocketSservice.disconnect();
  Object.assign(SocketSservice, { Token: null, onConnect: () => {}, onDisConnect: () => {} });
  jest.useRealTimers();
});

/** Resolves when the service's next connection stands. */
const nextConnection = () =>
  new Promise<void>((resolve) => {
    // There is room for one callback: a second call before the connection stands leaves the first
    // promise open for good.
    SocketSservice.onConnect = resolve;
  });

async function connect() {
  const { world } = sandbox.current;
  const { token } = openSession(world, world.regular);
  // connect uses only its argument; the service's own reconnections read Token, and without it
  // none would be made.
  SocketSservice.Token = token;
  const connected = nextConnection();
  SocketSservice.connect(token);
  await connected;
  return token;
}

const tell = (event: string, payload?: unknown) =>
  sandbox.current.tell(sandbox.current.world.regular.profile._id, event, payload);

/**
 * Listens on the present socket only, so it must be called anew after each reconnection.
 */
const heard = (event: string) => new Promise((resolve) => SocketSservice.event(event, resolve));

/** Lets everything arrive that is on its way. */
async function settle() {
  // One connection delivers in the order of sending, so when this last event is here, those told
  // before it are too.
  const arrived = heard('settled');
  tell('settled');
  await arrived;
}

/** Cuts the line under the connection, as a lost network does. */
async function loseConnection() {
  const lost = new Promise<void>((resolve) => {
    SocketSservice.onDisConnect = resolve;
  });
  // Closed from below, the socket reports another reason than the client's own disconnect, so the
  // service starts its rest. It does so before it calls onDisConnect: once `lost` resolves, the
  // timer is set and the clock may be moved.
  SocketSservice.socket?.io.engine.close();
  await lost;
}

test('brings events, and drops one listener or all of a name', async () => {
  const [table, board, other] = [jest.fn(), jest.fn(), jest.fn()];
  // Too early to count: connect makes a new socket, and this listener doesn't move over to it.
  SocketSservice.event('score', table);
  await connect();
  for (const listener of [table, table, board]) SocketSservice.event('score', listener);
  SocketSservice.event('joined', other);
  const tellBoth = async () => {
    tell('score', 1);
    tell('joined', 2);
    await settle();
  };

  await tellBoth();
  expect([table, board, other].map(({ mock }) => mock.calls)).toEqual([[[1]], [[1]], [[2]]]);
  SocketSservice.removeEventListener('score', table);
  await tellBoth();
  SocketSservice.removeEventListener('score');
  await tellBoth();
  // Three rounds were told: `table` heard the first, `board` the first two, and `other`, of
  // another name, all three.
  expect([table, board, other].map(({ mock }) => mock.calls.length)).toEqual([1, 2, 3]);
});

test('sends only while it is connected', async () => {
  const { rooms, regular } = sandbox.current.world;
  const [room] = rooms;
  const write = (text: string) => SocketSservice.emit('message', { text, room: room?._id, custom_id: text });
  write('too early');
  await connect();
  const taken = heard(`new-chat-${regular.profile._id}`);
  write('now');
  expect(await taken).toMatchObject({ _id: room?._id, last_message_text: 'now' });
  await loseConnection();
  write('too late');
  // The newest comes first. Had "too early" been kept and sent on connecting, it would stand
  // second.
  expect(room?.messages.slice(0, 2).map(({ text }) => text)).toEqual(['now', expect.stringMatching(/^Alder/)]);
});

test('a new connection closes the one before', async () => {
  const token = await connect();
  const first = SocketSservice.socket;
  const connected = nextConnection();
  SocketSservice.connect(token);
  SocketSservice.connect(token);
  await connected;
  // Twice the rest: had closing the old sockets started a reconnection, it would have replaced the
  // present one by now.
  jest.advanceTimersByTime(10_000);
  expect(first?.connected).toBe(false);
  expect(SocketSservice.socket?.connected).toBe(true);
});

test('a lost connection is made anew after five seconds, and who must catch up is told', async () => {
  const [early, late] = [jest.fn(), jest.fn()];
  const stopEarly = SocketSservice.followReconnections(early);
  await connect();
  const stopLate = SocketSservice.followReconnections(late);
  await loseConnection();
  const lost = SocketSservice.socket;
  jest.advanceTimersByTime(4999);
  expect(SocketSservice.socket).toBe(lost);
  const connected = nextConnection();
  jest.advanceTimersByTime(1);
  await connected;
  await settle();
  // `early` followed before there was this connection, so it hears of both; `late` already knew
  // the first and hears only of the second.
  expect([early, late].map(({ mock }) => mock.calls.length)).toEqual([2, 1]);
  stopEarly();
  stopLate();
});

// The first change leaves the timer running, which reads Token only when it fires; the second
// takes the timer away.
test.each([
  ['the golfer has signed out', () => Object.assign(SocketSservice, { Token: '' })],
  ['the app has disconnected', () => SocketSservice.disconnect()],
])('a lost connection stays closed when %s meanwhile', async (_, change) => {
  await connect();
  await loseConnection();
  const lost = SocketSservice.socket;
  change();
  jest.advanceTimersByTime(60_000);
  expect(SocketSservice.socket).toBe(lost);
});

test('an error leads to a new connection at once, the next ones within five seconds wait', async () => {
  await connect();
  for (const wait of [0, 5000, 5000]) {
    const failed = SocketSservice.socket;
    const connected = nextConnection();
    // The service's own listener was added earlier, in connect, so renew has run by the time this
    // one is called.
    const error = heard('error');
    tell('error');
    await error;
    // Stops one millisecond short of the wait. In the first round that is no time at all, and the
    // new socket must be there already; in the others the failed one must still be in place.
    jest.advanceTimersByTime(Math.max(0, wait - 1));
    expect(SocketSservice.socket === failed).toBe(wait > 0);
    jest.advanceTimersByTime(1);
    await connected;
  }
});

test('a phone that finds a connection has one made soon; one that stands is left alone', async () => {
  await connect();
  const first = SocketSservice.socket;
  phone.goAway();
  phone.comeBack();
  expect(SocketSservice.socket).toBe(first);
  phone.set({ connected: false });
  // The next one has failed, and its client rests.
  await jest.advanceTimersByTimeAsync(6000);
  const resting = SocketSservice.socket;
  const connected = nextConnection();
  phone.set({ connected: true });
  // Enough for both ways of renew, at once or after the full rest.
  jest.advanceTimersByTime(5000);
  await connected;
  // The client's own retry would keep the same Socket object; another one shows that the service
  // made it.
  expect(SocketSservice.socket).not.toBe(resting);
});

test('who asks for a new connection each second gets one every five', async () => {
  await connect();
  const connections = new Set();
  for (let seconds = 0; seconds < 12; seconds++) {
    SocketSservice.renew();
    jest.advanceTimersByTime(1000);
    connections.add(SocketSservice.socket);
  }
  // If the first call connects at once, new sockets come at seconds 0, 6 and 11. If an earlier
  // test's renewal still counts as recent, the set holds the socket from connect and those of
  // seconds 5 and 10. Both make three.
  expect(connections.size).toBe(3);
});

test('a connection that the server refuses is tried again', async () => {
  const { sessions, regular } = sandbox.current.world;
  const { token } = openSession(sandbox.current.world, regular);
  // Leaves a well-formed token that the server doesn't know, so it refuses the connection and the
  // client won't retry by itself.
  sessions.delete(token);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  const refused = SocketSservice.socket;
  await new Promise((resolve) => refused?.on('connect_error', resolve));
  sessions.set(token, regular.profile._id);
  const connected = nextConnection();
  jest.advanceTimersByTime(5000);
  await connected;
});
