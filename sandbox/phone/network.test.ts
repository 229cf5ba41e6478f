/*
 * Checks what requests and the realtime connection do while `phone.traffic` is cut, against a
 * sandbox server reached over real sockets. Two clocks run here: the faked one, by which the phone
 * measures how long something has waited, and real time, in which the sockets deliver. The tests
 * cut the traffic, let faked seconds pass, and compare what the server got with what the app
 * heard. Opening the traffic is not enough for what was held: as long again as it has waited must
 * pass first.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { SocketSservice } from '@/api/SocketSservice';
import { openSession } from '../server';
import { sandboxForTests } from '../testing';
import { phone } from './index';

const sandbox = sandboxForTests();

beforeEach(() => {
  // Only the clock stands still; what goes through the network is real.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
});
// The tests share one realtime client, so each has to leave it without a connection and a token.
afterEach(() => {
  SocketSservice.disconnect();
  SocketSservice.Token = null;
  jest.useRealTimers();
});

/**
 * Polls in real time, so it works while the faked clock stands. It gives up after some 2000 waits
 * of 5 ms, about ten seconds.
 */
async function until(isMet: () => unknown): Promise<void> {
  for (let tries = 0; !isMet(); tries++) {
    if (tries > 2000) throw new Error('It never came');
    await wait(5);
  }
}

/** Lets time pass, and then everything through that may pass. */
async function pass(seconds: number): Promise<void> {
  // The async variant lets promises settle between timers, so a timer that is set only after a
  // promise resolves still fires within these seconds.
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  await wait(50);
}

test.each([
  ['none', 0],
  ['outgoing', 1],
] as const)('with the traffic "%s" a request gets its answer late', async (traffic, arrivedBefore) => {
  const arrived = () => sandbox.current.requests.length;
  phone.set({ traffic });
  const settled = jest.fn();
  const answer = fetch(`${sandbox.current.address}/api/image/list`).then((found) => found.text());
  answer.then(settled);
  await until(() => arrived() === arrivedBefore);
  await pass(12);
  phone.set({ traffic: 'all' });
  // What began to wait at 0 s and finds the traffic open at 12 s is held until 24 s, so opening it
  // has changed nothing yet.
  expect([arrived(), settled.mock.calls.length]).toEqual([arrivedBefore, 0]);
  await pass(12);
  await until(() => settled.mock.calls.length);
  expect([arrived(), await answer]).toEqual([1, expect.stringContaining('type')]);
});

test('a request that is broken off in a dead spot never arrives', async () => {
  phone.set({ traffic: 'none' });
  const clock = new AbortController();
  const answer = fetch(`${sandbox.current.address}/api/image/list`, { signal: clock.signal });
  clock.abort();
  await expect(answer).rejects.toBe(clock.signal.reason);
  phone.set({ traffic: 'all' });
  // The wait for traffic ends within this time, but the abort has already won the race, so the
  // fetch that would follow is not made.
  await pass(60);
  expect(sandbox.current.requests).toEqual([]);
});

test('the rest of an answer waits for the traffic, too', async () => {
  const picture = `${sandbox.current.address}/pictures/welcome-1.jpg`;
  const answer = await fetch(picture);
  // The head of the answer is here already; each read of its body has to pass the same gate.
  phone.set({ traffic: 'none' });
  const settled = jest.fn();
  const size = answer.blob().then((blob) => blob.size);
  size.then(settled);
  await pass(5);
  expect(settled).not.toHaveBeenCalled();
  phone.set({ traffic: 'all' });
  await pass(5);
  expect(await size).toBeGreaterThan(1000);
});

/** Miles, who writes to Ada and hears the server's news, over a connection that stands. */
async function connect() {
  const { world, tell } = sandbox.current;
  const { profile } = world.regular;
  const [room] = world.rooms;
  const before = room?.messages.length ?? 0;
  const { token } = openSession(world, world.regular);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  await until(() => SocketSservice.isConnected);
  const heard: string[] = [];
  SocketSservice.event('news', (text: string) => heard.push(text));
  return {
    heard,
    // The newest message comes first: with 3 there before and 2 new ones, `slice(0, -3)` keeps the
    // 2. It needs at least one earlier message, since `slice(0, -0)` is empty.
    written: () => room?.messages.slice(0, -before).map(({ text }) => text),
    /** Both ways. */
    say(text: string) {
      SocketSservice.emit('message', { text, room: room?._id, custom_id: text });
      tell(profile._id, 'news', text);
    },
  };
}

test.each([
  ['none', []],
  ['outgoing', ['one', 'two']],
] as const)(
  'with the traffic "%s" what goes over the realtime connection arrives late and in order',
  async (traffic, arrived) => {
    const { say, written, heard } = await connect();
    phone.set({ traffic });
    say('one');
    await pass(6);
    say('two');
    await pass(6);
    await until(() => written()?.length === arrived.length);
    expect([written()?.toReversed(), heard]).toEqual([arrived, []]);
    phone.set({ traffic: 'all' });
    // Its news queues behind the two still held, though the traffic is open; otherwise it would
    // overtake them.
    say('three');
    await pass(12);
    await until(() => heard.length === 3);
    expect([written()?.toReversed(), heard]).toEqual([
      ['one', 'two', 'three'],
      ['one', 'two', 'three'],
    ]);
  },
);

test('a realtime connection that ends in a dead spot says so, and what was on its way is lost', async () => {
  const { say, written, heard } = await connect();
  phone.set({ traffic: 'none' });
  say('into the hole');
  // The client's own heartbeat.
  await pass(45);
  expect(SocketSservice.isConnected).toBe(false);
  phone.set({ traffic: 'all' });
  await pass(5);
  await until(() => SocketSservice.isConnected);
  // Gives anything still held the time to arrive; closing the socket has emptied both lanes.
  await pass(60);
  expect([written(), heard]).toEqual([[], []]);
});

test('a phone that notices the hole ends the connection', async () => {
  await connect();
  phone.set({ traffic: 'none' });
  phone.set({ connected: false });
  // No time passes before this: the phone's change event closes the socket at once, without
  // waiting for a heartbeat.
  expect(SocketSservice.isConnected).toBe(false);
});
