import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { deleteMessage, type WorldMessage, writeMessage } from '@sandbox/server/world/chats';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { act, cleanup, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { run } from '@/core/run';
import { restart } from '@/core/values';
import { type ShownMessage, useOutbox } from '@/social/chat/outbox';
import { useRoom } from '@/social/chat/useRoom';
import { useWriting } from '@/social/chat/useWriting';
import { appStore } from '@/store/appStore';

/*
 * Plays what golfers do and what happens to their connection in any order. `CHAINS=300` plays more of them, `SEED=17` one
 * again.
 */

const { CHAINS = '6', SEED } = process.env;
const seeds = SEED ? [Number(SEED)] : Array.from({ length: Number(CHAINS) }, (_, index) => index + 1);
const STEPS = 25;

const sandbox = sandboxForTests();
const { fetch } = globalThis;

beforeEach(() => {
  // Only the clock stands still; what goes through the network is real.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
});
afterEach(() => {
  cleanup();
  SocketSservice.Token = null;
  SocketSservice.disconnect();
  jest.useRealTimers();
  globalThis.fetch = fetch;
});

/** Numbers that look like chance, the same for each seed. */
function chanceOf(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return { next, oneOf: <Value,>(values: readonly Value[]) => values[Math.floor(next() * values.length)] as Value };
}

const pass = (milliseconds: number) =>
  act(async () => {
    await wait(3);
    await jest.advanceTimersByTimeAsync(milliseconds);
    await wait(3);
  });

test.each(seeds)('app and server agree at the end, or the golfer was told: chain %d', async (seed) => {
  const { next, oneOf } = chanceOf(seed);
  const { world } = sandbox.current;
  const { regular } = world;
  const [room] = world.rooms;
  const ada = [...world.golfers.values()].find(({ profile }) => profile.first_name === 'Ada');
  if (!room || !ada) throw new Error('Ada has no room');
  // Several pages.
  const [pattern] = room.messages as [WorldMessage];
  for (let age = 1; age <= 40; age++) {
    const createdAt = new Date(Date.parse(room.messages.at(-1)?.createdAt ?? '') - 1000).toISOString();
    room.messages.push({ ...pattern, _id: `old ${age}`, custom_id: `by phone ${age}`, text: `old ${age}`, createdAt });
  }
  const played: string[] = [];

  /** What the golfer wants each message to say, by its `custom_id`; null once it is deleted. */
  const wanted = new Map<string, string | null>();
  const texts = new Set<string>();
  const refused = new Set<string>();
  const told = new Set<string>();
  const stopListening = run.subscribe(() => {
    for (const { message } of run.get('toasts')) told.add(message);
  });

  /** Of all that goes out, in milliseconds of the real clock. */
  let delay = oneOf([0, 10, 100]);
  const lateness = chanceOf(seed);
  const { emit } = SocketSservice;
  let sending = Promise.resolve();
  jest.spyOn(SocketSservice, 'emit').mockImplementation((name, data) => {
    const { socket } = SocketSservice;
    sending = sending.then(async () => {
      await wait(delay);
      if (socket === SocketSservice.socket) emit(name, data);
    });
  });
  let fate: 'arrives' | 'is lost' | 'loses its answer' | 'is refused' = 'arrives';
  globalThis.fetch = async (address, options) => {
    const sender = appStore();
    await wait(delay * lateness.next());
    // What hadn't left the phone ends with the app.
    if (sender !== appStore()) throw new TypeError('lost');
    const isSave = /chat\/(edit|delete|attachments)/.test(String(address));
    if (!isSave || fate === 'arrives') return fetch(address, options);
    if (fate === 'is lost') throw new TypeError('lost');
    if (fate === 'loses its answer') {
      await fetch(address, options);
      throw new TypeError('lost');
    }
    const body = options?.body;
    const id = body instanceof FormData ? `${body.get('custom_id')}` : JSON.parse(`${body ?? '{}'}`).chat_id;
    refused.add(id ?? decodeURIComponent(String(address).split('/').at(-1) ?? ''));
    return new Response(JSON.stringify({ type: 'error', message: 'Not this one.' }));
  };

  async function start() {
    const { store, token } = await signedInStore(sandbox);
    const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
    const outbox = renderHook(useOutbox, { wrapper });
    const enter = () =>
      renderHook(
        () => {
          const golferId = regular.profile._id;
          const { messages, loadOlder } = useRoom(room?._id ?? '', golferId);
          const known = { _id: room?._id ?? '' };
          const writing = useWriting({ room: known, golferId, name: 'Ada', messages, onSent: () => {} });
          return { messages, loadOlder, writing };
        },
        { wrapper },
      );
    SocketSservice.Token = token;
    SocketSservice.connect(token);
    return { token, outbox, enter };
  }
  let app = await start();
  let page: ReturnType<typeof app.enter> | null = app.enter();
  const shown = () => page?.result.current.messages ?? [];
  const write = async (text: string) => {
    act(() => page?.result.current.writing.update({ text }));
    act(() => page?.result.current.writing.send());
  };
  const note = (message: ShownMessage | undefined, text: string | null) => {
    if (!message?.custom_id) return;
    wanted.set(message.custom_id, text);
    refused.delete(message.custom_id);
  };

  const deeds: Record<string, () => unknown> = {
    async writes() {
      const text = `text ${played.length}`;
      await write(text);
      const message = shown().find((each) => each.text === text);
      note(message, text);
      texts.add(message?.custom_id ?? '');
    },
    async changes() {
      const isOwn = ({ _id, from_id, files }: ShownMessage) => _id && from_id !== ada.profile._id && !files?.length;
      const message = shown().find(isOwn);
      // Some change their mind at once.
      for (const text of oneOf([[`change ${played.length}`], [`change ${played.length}`, message?.text ?? '']])) {
        if (!message) return;
        act(() => page?.result.current.writing.edit(message));
        await write(text);
        note(message, text);
      }
    },
    deletes() {
      const message = oneOf(shown().slice(0, 5));
      if (!message) return;
      act(() => page?.result.current.writing.delete(message));
      note(message, null);
    },
    sendsPhoto() {
      if (!page) return;
      const before = shown()[0];
      const file = new Blob(['a photo'], { type: 'image/gif' });
      act(() => page?.result.current.writing.sendPicture({ uri: 'file:///a.gif', file }));
      if (shown()[0] !== before) note(shown()[0], '');
    },
    scrollsBack: () => act(async () => void page?.result.current.loadOlder()),
    leavesOrEnters() {
      page?.unmount();
      page = page ? null : app.enter();
    },
    async startsAnew() {
      // Photos last only as long as the app runs.
      for (const [id, text] of wanted) if (text === '') wanted.delete(id);
      page?.unmount();
      app.outbox.unmount();
      SocketSservice.disconnect();
      await pass(0);
      restart();
      // Without a connection no session begins.
      phone.set({ traffic: 'all', connected: true });
      app = await start();
      page = app.enter();
    },
    friendWrites: () =>
      act(async () => {
        writeMessage(sandbox.current, ada, {
          room: room._id,
          text: `Ada ${played.length}`,
          custom_id: `Ada ${next()}`,
        });
      }),
    friendDeletes() {
      const message = oneOf(room.messages.filter(({ from_id }) => from_id === ada.profile._id).slice(0, 5));
      if (message) act(() => deleteMessage(sandbox.current, ada, message.custom_id));
    },
    losesTraffic: () => phone.set({ traffic: oneOf(['none', 'outgoing'] as const) }),
    hasTraffic: () => phone.set({ traffic: 'all' }),
    disconnects: () => phone.set({ connected: false }),
    connects() {
      phone.set({ connected: true });
      SocketSservice.connect(app.token);
    },
    requestsDiffer() {
      fate = oneOf(['arrives', 'is lost', 'loses its answer', 'is refused']);
      delay = oneOf([0, 10, 100]);
    },
    waits: () => pass(oneOf([1000, 5000, 60_000])),
  };

  for (let step = 0; step < STEPS; step++) {
    const deed =
      next() < 0.3 ? oneOf(['writes', 'writes', 'changes', 'changes', 'deletes']) : oneOf(Object.keys(deeds));
    played.push(deed);
    await deeds[deed]?.();
    await pass(oneOf([0, 0, 300, 1500]));
  }

  fate = 'arrives';
  delay = 0;
  phone.set({ traffic: 'all', connected: true });
  SocketSservice.connect(app.token);
  page ??= app.enter();
  const problem = () => {
    const onServer = new Map(room.messages.map(({ custom_id, text }) => [custom_id, text]));
    const visible = room.messages.filter(({ hiddenFrom }) => hiddenFrom !== regular.profile._id);
    const missing = [...wanted].filter(([id, text]) => {
      const has = visible.some(({ custom_id }) => custom_id === id) ? onServer.get(id) : null;
      return has !== text && !(refused.has(id) && told.has('Not this one.'));
    });
    const ids = room.messages.map(({ custom_id }) => custom_id);
    const inOrder = [...wanted.keys()].filter((id) => texts.has(id) && ids.includes(id)).reverse();
    const isTwice = new Set(ids).size < ids.length;
    const isMixed = isTwice || `${ids.filter((id) => texts.has(id))}` !== `${inOrder}`;
    const shows = shown().filter(({ wish }) => !wish?.isRefused);
    const differs = shows.some(({ text, wish }, index) => wish || text !== visible[index]?.text);
    if (!missing.length && !differs && !isMixed && shows.length === visible.length) return null;
    return {
      isMixed,
      missing,
      shows: shows.map(({ text, wish }) => (wish ? `${text}?` : text)).slice(0, 12),
      server: visible.map(({ text }) => text).slice(0, 12),
    };
  };
  for (let tries = 0; problem() && tries < 60; tries++) {
    await deeds.scrollsBack?.();
    await pass(5000);
  }
  stopListening();
  expect([played.join(' '), problem()]).toEqual([played.join(' '), null]);
});
