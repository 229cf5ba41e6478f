import { setTimeout as wait } from 'node:timers/promises';
import { getApi } from '@/api/ApiService';
import { SocketSservice } from '@/api/SocketSservice';
import { openSession } from '../server';
import { sandboxForTests } from '../testing';
import { phone } from './index';

const sandbox = sandboxForTests();

beforeEach(() => {
  // Only the clock stands still; what goes through the network is real.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
});
afterEach(() => {
  SocketSservice.disconnect();
  SocketSservice.Token = null;
  jest.useRealTimers();
});

async function until(isMet: () => unknown): Promise<void> {
  while (!isMet()) await wait(5);
}

const headers = { Accept: 'application/json', contenttype: 'application/json' };

test.each([
  ['none', false, []],
  ['outgoing', false, ['/api/lost']],
  ['held', false, ['/api/lost']],
  ['held', true, []],
] as const)(
  'with the traffic "%s" a request that is broken off (%s) arrives as %j',
  async (traffic, isBrokenOff, lost) => {
    phone.set({ traffic });
    const settled = jest.fn();
    const clock = new AbortController();
    const answer = fetch(`${sandbox.current.address}/api/lost`, { signal: clock.signal });
    answer.then(settled, settled);
    const arrived = () => sandbox.current.requests.map(({ path }) => path);
    await jest.advanceTimersByTimeAsync(12_000);
    phone.set({ traffic: 'all' });
    await getApi('image/list', headers);
    if (isBrokenOff) clock.abort();
    await jest.advanceTimersByTimeAsync(12_000);
    await until(() => arrived().length > lost.length);
    expect(arrived().filter((path) => path !== '/api/image/list')).toEqual(lost);
    await wait(50);
    expect(settled).toHaveBeenCalledTimes(traffic === 'held' ? 1 : 0);
    clock.abort();
  },
);

function loseTraffic(): void {
  phone.set({ traffic: 'none' });
  phone.set({ traffic: 'all' });
}

test.each([
  [
    'an answer',
    (request: Promise<Response>) => {
      loseTraffic();
      return request;
    },
  ],
  [
    'the rest of one',
    async (request: Promise<Response>) => {
      const answer = await request;
      loseTraffic();
      return answer.text();
    },
  ],
])('%s that is on its way when the traffic stops is lost', async (_, read) => {
  const picture = `${sandbox.current.address}/pictures/welcome-1.jpg`;
  const clock = new AbortController();
  const settled = jest.fn();
  const answer = read(fetch(picture, { signal: clock.signal }));
  answer.then(settled, settled);
  await wait(50);
  await (await fetch(picture)).text();
  expect(settled).not.toHaveBeenCalled();
  clock.abort();
  await expect(answer).rejects.toBe(clock.signal.reason);
});

test.each([
  ['none', []],
  ['outgoing', ['into the hole']],
] as const)('with the traffic "%s" the realtime connection dies unnoticed', async (traffic, arrived) => {
  const { world, tell } = sandbox.current;
  const { profile } = world.regular;
  const [room] = world.rooms;
  const before = room?.messages.length ?? 0;
  const written = () => room?.messages.slice(0, -before).map(({ text }) => text);
  const write = (text: string) => SocketSservice.emit('message', { text, room: room?._id, custom_id: text });
  const { token } = openSession(world, world.regular);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  await until(() => SocketSservice.isConnected);
  const dead = SocketSservice.socket;
  const heard: string[] = [];
  const listen = () => SocketSservice.event('news', (text: string) => heard.push(text));
  listen();

  phone.set({ traffic });
  write('into the hole');
  tell(profile._id, 'news', 'into the hole');
  await until(() => written()?.length === arrived.length);
  phone.set({ traffic: 'all' });
  write('after it');
  tell(profile._id, 'news', 'after it');
  await wait(100);
  expect([SocketSservice.isConnected, written(), heard]).toEqual([true, arrived, []]);

  // The client's own heartbeat, then the rest before a new connection.
  await jest.advanceTimersByTimeAsync(45_000);
  expect(SocketSservice.isConnected).toBe(false);
  await jest.advanceTimersByTimeAsync(5_000);
  await until(() => SocketSservice.isConnected);
  expect(SocketSservice.socket).not.toBe(dead);
  listen();
  write('again');
  tell(profile._id, 'news', 'again');
  await until(() => heard.length && written()?.includes('again'));
  expect([written(), heard]).toEqual([['again', ...arrived], ['again']]);
});

test('a phone that notices the hole ends the connection', async () => {
  const { world } = sandbox.current;
  const { token } = openSession(world, world.regular);
  SocketSservice.connect(token);
  await until(() => SocketSservice.isConnected);
  phone.set({ traffic: 'none' });
  phone.set({ connected: false });
  expect(SocketSservice.isConnected).toBe(false);
});
