/*
 * Runs the chat's hooks against the sandbox's server under a faked clock, so that minutes of
 * retrying cost little real time. `start` signs in, mounts the outbox and connects; `inRoom` also
 * opens a room and waits until it has loaded. The first four tests each spoil the network in one
 * way and then look at what the server holds. The last one draws deeds for both sides from a seed,
 * keeps its own record of what the golfer wanted, and compares it with server, page and disk after
 * each round. Waiting goes through `pass`, which moves the fake clock and gives real traffic time
 * to come in.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { deleteMessage, editMessage, readRoom, type WorldMessage, writeMessage } from '@sandbox/server/world/chats';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { act, cleanup, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { AppConfig } from '@/core/AppConfig';
import { run } from '@/core/run';
import { sleep } from '@/core/sleep';
import { restart } from '@/core/values';
import { type ShownMessage, useOutbox, type Wish } from '@/social/chat/outbox';
import { useRoom } from '@/social/chat/useRoom';
import { useWriting } from '@/social/chat/useWriting';
import { appStore } from '@/store/appStore';

/*
 * Plays what two friends do in their chat and what happens to the connection, in any order. Now and then the connection
 * gets better, and app and server must agree. `SEED=17` plays a chain again, `CHAINS=300` so many others.
 */

const { CHAINS, SEED } = process.env;
/** Together they find each fault that was ever planted here. */
const telling = [2, 4, 5, 9, 13, 18];
/**
 * `SEED` wins over `CHAINS`; with `CHAINS=300` the seeds 1 to 300 are played.
 */
const seeds = SEED
  ? [Number(SEED)]
  : CHAINS
    ? Array.from({ length: Number(CHAINS) }, (_, index) => index + 1)
    : telling;
/** Of a change, a deletion or a photo. */
const fates = ['arrives', 'is lost', 'loses its answer', 'is refused'] as const;
const ROUNDS = 5;
const STEPS = 10;

const sandbox = sandboxForTests();
/**
 * Kept from before the chain test puts its own function in `globalThis.fetch`: `carry` sends
 * through this one, where the global one would call itself, and `afterEach` puts it back.
 */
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
    // `>>> 0` makes the mixed bits unsigned before the division, so the result is at least 0 and
    // below 1, and `oneOf` can't reach past the end of its list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  // An empty list gives undefined in spite of the cast, so deeds that pick from a filtered list
  // check what they got.
  return { next, oneOf: <Value,>(values: readonly Value[]) => values[Math.floor(next() * values.length)] as Value };
}

/**
 * The real waits on both sides let answers come in before the timers run, and let what the timers
 * send get out. So even `pass(0)` gives the network about 4 ms.
 */
const pass = (milliseconds: number) =>
  act(async () => {
    await wait(2);
    await jest.advanceTimersByTimeAsync(milliseconds);
    await wait(2);
  });

/** Starts the app as Miles, who then can enter his room with Ada. */
async function start() {
  const { store, token } = await signedInStore(sandbox);
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  // The outbox is mounted apart from the room's page, so what is pending goes on being delivered
  // while no page is open.
  const outbox = renderHook(useOutbox, { wrapper });
  const { rooms, regular } = sandbox.current.world;
  const room = { _id: rooms[0]?._id ?? '' };
  const golferId = regular.profile._id;
  const enter = () =>
    renderHook(
      () => {
        const { messages, loadOlder } = useRoom(room._id, golferId);
        const writing = useWriting({ room, golferId, name: 'Ada', messages, onSent: () => {} });
        return { messages, loadOlder, writing };
      },
      { wrapper },
    );
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  return { token, outbox, enter };
}

/** Miles in his room with Ada, of which he has seen the messages. */
async function inRoom() {
  const { enter } = await start();
  const { result } = enter();
  // Without a connection `emit` in the outbox returns at once, so a test that wrote earlier would
  // not test what it means to.
  while (!result.current.messages.length || !SocketSservice.isConnected) await pass(100);
  const room = sandbox.current.world.rooms[0];
  const before = room?.messages.length ?? 0;
  return {
    room: result,
    write(text: string) {
      act(() => result.current.writing.update({ text }));
      act(() => result.current.writing.send());
    },
    // The server lists the newest first, so cutting off the `before` last ones leaves what is new:
    // with 3 at the start and 5 now, the first 2. A photo without text appears as its number of
    // files, 1.
    sent: () => room?.messages.slice(0, -before).map(({ text, files }) => text || files.length),
    async passSeconds(seconds: number) {
      // Second by second, as each `pass` gives the network the same few real milliseconds however
      // far it moves the clock.
      for (let passed = 0; passed < seconds; passed++) await pass(1000);
    },
    /** The network takes real time, of which a busy machine takes a lot. */
    async until(isSo: () => unknown) {
      for (let seconds = 0; !isSo(); seconds++) {
        if (seconds > 2000) throw new Error('It never came about');
        await pass(1000);
      }
    },
  };
}

test('a text to a server that takes its time arrives once', async () => {
  const { room, write, sent, passSeconds, until } = await inRoom();
  const { emit } = SocketSservice;
  // The text is under way for 30 s, while the outbox first reads the room after 1 s and doesn't
  // find it. As the connection stands, `hasGoneOut` has to keep it from going out again.
  jest.spyOn(SocketSservice, 'emit').mockImplementation((...event) => void setTimeout(() => emit(...event), 30_000));
  write('At four?');
  await until(() => room.current.messages[0]?._id && room.current.messages[0].text === 'At four?');
  // A second copy would be held up for 30 s too, so it would show within this minute.
  await passSeconds(60);
  expect(sent()).toEqual(['At four?']);
});

test('a text that the server never takes has no new connection made', async () => {
  const { write, sent, passSeconds } = await inRoom();
  const { emit } = SocketSservice;
  const renew = jest.spyOn(SocketSservice, 'renew');
  // Events named 'message' vanish while the connection stands. The outbox notes the text as gone
  // out all the same and can only go on waiting for it.
  jest.spyOn(SocketSservice, 'emit').mockImplementation((name, data) => name !== 'message' && emit(name, data));
  write('At four?');
  await passSeconds(600);
  expect([sent(), renew.mock.calls]).toEqual([[], []]);
});

test('on a slow server photos and deletions go out also while the golfer goes on writing', async () => {
  const { room, write, sent, passSeconds, until } = await inRoom();
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await fetch(...request);
    // The server has acted by now, only its answer is late. Reading the room thus takes longer
    // than the 5 s between two texts below, each of which starts a new `deliver` that takes over
    // from the last; comparisons must get done nevertheless.
    await sleep(8000);
    return answer;
  });
  write('Oops');
  await act(async () => room.current.writing.sendPicture({ uri: 'file:///a.gif', file: new Blob(['a photo']) }));
  act(() => room.current.writing.delete(room.current.messages.find(({ text }) => text === 'Oops') as ShownMessage));
  await until(() => sent()?.includes('Oops'));
  // The texts are strings, '1' among them, so `includes(1)` finds only the photo.
  for (let count = 1; !sent()?.includes(1) || sent()?.includes('Oops'); count++) {
    if (count > 100) throw new Error('Nothing else goes out');
    write(`${count}`);
    await passSeconds(5);
  }
});

test.each([15, 70])('what golfers write in a dead spot of %d s ends as they want it, in its order', async (seconds) => {
  const { room, write, sent, passSeconds, until } = await inRoom();
  phone.set({ traffic: 'none' });
  write('Oops');
  write('At four?');
  write('Or at five?');
  await act(async () => room.current.writing.sendPicture({ uri: 'file:///a.gif', file: new Blob(['a photo']) }));
  const oops = room.current.messages.find(({ text }) => text === 'Oops');
  // The deletion takes the place of the text's own wish. If that text has already gone out over
  // the connection, it may still arrive, and the deletion must stay pending until the room can
  // tell.
  act(() => room.current.writing.delete(oops as ShownMessage));
  await passSeconds(seconds);
  phone.set({ traffic: 'all' });
  await until(() => !room.current.messages.some(({ wish }) => wish) && sent()?.length === 3);
  await passSeconds(60);
  // Newest first: the texts in the order they were written, then the photo, which `isHeldUp` keeps
  // back until they are through.
  expect(sent()).toEqual([1, 'Or at five?', 'At four?']);
});

test.each(seeds)('app and server agree at the end, or the golfer was told: chain %d', async (seed) => {
  const { next, oneOf } = chanceOf(seed);
  const { world } = sandbox.current;
  const { regular } = world;
  const golferId = regular.profile._id;
  const [room] = world.rooms;
  const ada = [...world.golfers.values()].find(({ profile }) => profile.first_name === 'Ada');
  if (!room || !ada) throw new Error('Ada has no room');
  const isAdas = ({ from_id }: { from_id: string }) => from_id === ada.profile._id;
  // Several pages.
  const [pattern] = room.messages as [WorldMessage];
  // Each row is a second older than the last one and goes to the end, which keeps the list newest
  // first. The `custom_id`s differ, since `problem` takes equal ones for a message that arrived
  // twice.
  for (let age = 1; age <= 40; age++) {
    const createdAt = new Date(Date.parse(room.messages.at(-1)?.createdAt ?? '') - 1000).toISOString();
    room.messages.push({ ...pattern, _id: `old ${age}`, custom_id: `by phone ${age}`, text: `old ${age}`, createdAt });
  }
  // Each deed is added before it runs, so the length also gives each one texts of its own.
  const played: string[] = [];

  /** What the golfer wants each message to say, by its `custom_id`; null once it is deleted. */
  const wanted = new Map<string, string | null>();
  // Holds the `custom_id`s, not the wording. Photos stay out, because they go another way and
  // aren't held to the order of the texts.
  const texts = new Set<string>();
  /** Which message each answers. */
  const quotes = new Map<string | undefined, string | undefined>();
  /** The server's last word on a message. */
  const refusals = new Map<string, string>();
  const told = new Set<string>();
  const stopListening = run.subscribe(() => {
    for (const { message } of run.get('toasts')) told.add(message);
  });

  /** Of all that goes out, in milliseconds of the real clock. */
  let delay = 0;
  // The fates and delays of requests come from a generator of their own, so drawing them doesn't
  // move on `next`, from which the deeds are drawn.
  const lateness = chanceOf(seed);
  const { emit } = SocketSservice;
  let sending = Promise.resolve();
  jest.spyOn(SocketSservice, 'emit').mockImplementation((name, data) => {
    const { socket } = SocketSservice;
    // One promise chain keeps events in their order however long each is delayed. An event whose
    // socket has been replaced meanwhile is dropped, which is what the outbox counts on: it
    // arrives by that connection or never.
    sending = sending.then(async () => {
      await wait(delay);
      if (socket === SocketSservice.socket) emit(name, data);
    });
  });
  let isRough = false;
  /** Ends what is under way, as the end of the app does. */
  let endRequests = () => {};
  const appEnds = () =>
    new Promise<void>((resolve) => {
      endRequests = resolve;
    });
  let ending = appEnds();
  const carry = (address: string, options: RequestInit = {}) => {
    const breakOff = new AbortController();
    // `fetch` rejects with the reason of the abort, so to the app this looks like any failed
    // request.
    const end = () => breakOff.abort(new TypeError('lost'));
    options.signal?.addEventListener('abort', end);
    ending.then(end);
    return fetch(address, { ...options, signal: breakOff.signal });
  };
  globalThis.fetch = async (address, options) => {
    const sender = appStore();
    const fate = isRough ? lateness.oneOf(fates) : 'arrives';
    await wait(delay * lateness.next());
    // What hadn't left the phone ends with the app.
    if (sender !== appStore()) throw new TypeError('lost');
    // Only these can be lost or refused. Reads of a room are merely late, whatever fate was drawn.
    const isSave = /chat\/(edit|delete|attachments)/.test(String(address));
    // A signal that was aborted during the wait sends no more events to the listener that `carry`
    // adds, so it has to be looked at here.
    options?.signal?.throwIfAborted();
    if (!isSave || fate === 'arrives') return carry(String(address), options);
    if (fate === 'is lost') throw new TypeError('lost');
    if (fate === 'loses its answer') {
      // The server has done what was asked while the app sees a failure, so only reading the room
      // can show that it is through.
      await carry(String(address), options);
      throw new TypeError('lost');
    }
    const body = options?.body;
    // A photo has its `custom_id` in the form and a change has it as `chat_id`; a deletion has it
    // only at the end of the address.
    const id = body instanceof FormData ? `${body.get('custom_id')}` : JSON.parse(`${body ?? '{}'}`).chat_id;
    const message = `Not this one: ${refusals.size} ${next()}`;
    refusals.set(id ?? decodeURIComponent(String(address).split('/').at(-1) ?? ''), message);
    return new Response(JSON.stringify({ type: 'error', message }));
  };

  let app = await start();
  let page: ReturnType<typeof app.enter> | null = app.enter();
  const shown = () => page?.result.current.messages ?? [];
  const write = (text: string) => {
    act(() => page?.result.current.writing.update({ text }));
    act(() => page?.result.current.writing.send());
  };
  const note = (message: ShownMessage | undefined, text: string | null) => {
    if (!message?.custom_id) return;
    wanted.set(message.custom_id, text);
    // A new wish makes an earlier refusal void: it must arrive, or be refused and announced
    // itself.
    refusals.delete(message.custom_id);
  };

  const deeds = {
    writes() {
      const text = `text ${played.length}`;
      write(text);
      const message = shown().find((each) => each.text === text);
      note(message, text);
      texts.add(message?.custom_id ?? '');
    },
    replies() {
      const message = shown().find(({ _id }) => _id);
      if (message) act(() => page?.result.current.writing.reply(message));
      deeds.writes();
      // `writes` has just put its message into `wanted`, so that is the last key.
      if (message) quotes.set([...wanted.keys()].at(-1), message._id);
    },
    changes() {
      const message = oneOf(shown().filter(({ _id, from_id, files }) => _id && from_id === golferId && !files?.length));
      // Some change their mind at once.
      for (const text of oneOf([[`change ${played.length}`], [`change ${played.length}`, message?.text ?? '']])) {
        if (!message) return;
        act(() => page?.result.current.writing.edit(message));
        write(text);
        note(message, text);
      }
    },
    deletes(message = oneOf(shown().slice(0, 5))) {
      if (!message) return;
      act(() => page?.result.current.writing.delete(message));
      note(message, null);
    },
    regrets() {
      deeds.writes();
      deeds.deletes(shown()[0]);
    },
    async sendsPhoto() {
      const file = new Blob(['a photo'], { type: 'image/gif' });
      // A photo has no text to find it by, so it is the own message whose `custom_id` wasn't there
      // before.
      const before = new Set(shown().map(({ custom_id }) => custom_id));
      await act(async () => page?.result.current.writing.sendPicture({ uri: 'file:///a.gif', file }));
      await pass(0);
      const message = shown().find(({ custom_id, from_id }) => from_id === golferId && !before.has(custom_id));
      if (message?.custom_id) wanted.set(message.custom_id, '');
    },
    sendsAgain() {
      const message = shown().find(({ wish }) => wish?.isRefused);
      if (!message) return;
      note(message, message.text);
      act(() => void page?.result.current.writing.sendAgain(message));
    },
    scrollsBack: () => act(async () => void page?.result.current.loadOlder()),
    leavesOrEnters() {
      page?.unmount();
      page = page ? null : app.enter();
    },
    async startsAnew() {
      page?.unmount();
      app.outbox.unmount();
      SocketSservice.disconnect();
      await pass(0);
      // Breaks off what `carry` has under way. `ending` is replaced only afterwards, so that
      // requests of the next run don't end with it. Pending wishes then have to come back through
      // `wishes.load`.
      endRequests();
      ending = appEnds();
      restart();
      // Without a connection no session begins.
      phone.set({ traffic: 'all', connected: true });
      app = await start();
      page = app.enter();
    },
    friendWrites: () =>
      act(async () => {
        const custom_id = `Ada ${next()}`;
        writeMessage(sandbox.current, ada, { room: room._id, text: `Ada ${played.length}`, custom_id });
      }),
    friendChanges() {
      const message = oneOf(room.messages.filter(isAdas).slice(0, 5));
      if (message) act(() => editMessage(sandbox.current, ada, message.custom_id, `Ada's change ${played.length}`));
    },
    friendDeletes() {
      const message = oneOf(room.messages.filter(isAdas).slice(0, 5));
      if (message) act(() => deleteMessage(sandbox.current, ada, message.custom_id));
    },
    friendReads: () => act(() => readRoom(sandbox.current, ada, room._id)),
    losesTraffic: () => phone.set({ traffic: oneOf(['none', 'outgoing'] as const) }),
    hasTraffic: () => phone.set({ traffic: 'all' }),
    disconnects: () => phone.set({ connected: false }),
    connects: () => phone.set({ connected: true }),
    getsRough() {
      isRough = true;
      delay = oneOf([0, 5, 30]);
    },
    waits: () => pass(oneOf([1000, 5000, 60_000])),
  };
  const names = Object.keys(deeds) as (keyof typeof deeds)[];
  const own = ['writes', 'regrets', 'replies', 'changes', 'changes', 'deletes', 'sendsPhoto', 'startsAnew'] as const;

  const calm = [
    'writes',
    'changes',
    'deletes',
    'friendWrites',
    'friendChanges',
    'friendDeletes',
    'friendReads',
  ] as const;

  const visible = () => room.messages.filter(({ hiddenFrom }) => hiddenFrom !== golferId);
  /** The golfer has left the page, and what was read there must be seen all the same. */
  let read: string | undefined;
  const unseen = () => {
    const [newest] = visible().filter(isAdas);
    // Nothing is owed if Ada has written since: her newest message is then not the one last read
    // on the page.
    return newest && !newest.seen && newest._id === read ? newest.text : null;
  };
  /** Older rows may be behind until the golfer scrolls back to them. */
  const problem = (rows?: number) => {
    const there = visible();
    const onServer = new Map(there.map((message) => [message.custom_id, message]));
    const missing = [...wanted].filter(([id, text]) => {
      // A message that isn't there counts as null, just as a deleted one does. A mismatch is
      // forgiven only if a toast showed the very refusal that caused it.
      return (onServer.get(id)?.text ?? null) !== text && !told.has(refusals.get(id) ?? '');
    });
    const unquoted = there.filter(({ custom_id, repliedOn }) => {
      const quoted = quotes.get(custom_id);
      // An answer may lack its quote only when the quoted message has gone from the room.
      return !repliedOn && room.messages.some(({ _id }) => _id === quoted);
    });
    const ids = room.messages.map(({ custom_id }) => custom_id);
    // Setting a key again keeps its place in a Map, so changes don't disturb the order of writing.
    // A, B, C reversed gives C, B, A, as the server lists them.
    const inOrder = [...wanted.keys()].filter((id) => texts.has(id) && ids.includes(id)).reverse();
    const isTwice = new Set(ids).size < ids.length;
    const isMixed = isTwice || `${ids.filter((id) => texts.has(id))}` !== `${inOrder}`;
    const lineOf = (text: string, isSeen = false, quoted = '') => `${text}${isSeen ? ' (seen)' : ''} ${quoted}`;
    const shows = shown()
      .filter(({ wish }) => !wish?.isRefused)
      .map(({ text, wish, from_id, is_seen, replied_on }) =>
        lineOf(wish ? `${text}?` : text, from_id === golferId && is_seen, replied_on?._id),
      );
    const holds = there.map(({ text, seen, from_id, repliedOn }) =>
      lineOf(text, from_id === golferId && seen, repliedOn?._id),
    );
    const differs = `${shows.slice(0, rows)}` !== `${holds.slice(0, rows)}`;
    const unread = there.filter((message) => isAdas(message) && !message.seen);
    // Of what is still pending the app would read the room for ever.
    const kept: Wish[] = JSON.parse(phone.disk[`ordinary/${AppConfig.PENDING_MESSAGES}`] ?? '[]');
    const pending = kept.filter(({ kind, isRefused }) => kind !== 'seen' && !isRefused).map(({ kind }) => kind);
    if (!isMixed && !differs && ![missing, unquoted, unread, pending].some(({ length }) => length)) return null;
    return { isMixed, missing, unquoted, unread, pending, shows: shows.slice(0, 12), holds: holds.slice(0, 12) };
  };
  /** The network takes real time, of which a busy machine takes a lot. */
  const letArrive = async () => {
    // Up to 50 looks move the fake clock by nothing, so what shows up here came over the
    // connection and not from a later retry.
    for (let looks = 0; looks < 50 && problem(15); looks++) await pass(0);
  };
  const untilNull = async (find: () => unknown, most: number, act?: () => unknown) => {
    for (let tries = 0; find() && tries < most; tries++) {
      await act?.();
      await pass(3000);
      // What has taken long so far may wait for the network.
      if (tries > 10) await wait(50);
    }
    // The deeds stand on both sides, so a failure prints the whole chain beside the report.
    expect([played.join(' '), find()]).toEqual([played.join(' '), null]);
  };

  for (let round = 0; round < ROUNDS; round++) {
    if (next() < 0.6) deeds.getsRough();
    for (let step = 0; step < STEPS; step++) {
      // With a page open, `changes` comes up in 0.4 × 2/8 + 0.6 × 1/20, or 13 %, of the steps, and
      // `writes` in 8 %.
      const deed = page && next() < 0.4 ? oneOf(own) : oneOf(names);
      played.push(deed);
      await deeds[deed]();
      await pass(oneOf([0, 0, 300, 1500]));
      if (page) read = shown().find(isAdas)?._id;
    }
    played.push('|');
    isRough = false;
    delay = 0;
    phone.set({ traffic: 'all', connected: true });
    // This comes before the page is opened again, since an open page would have the messages read
    // anyway and hide a lost wish of the kind "seen".
    await untilNull(unseen, 40);
    page ??= app.enter();
    // The newest 15 rows must come right without the golfer's help; only then does scrolling back
    // bring the older ones up to date.
    await untilNull(() => problem(15), 40);
    await untilNull(problem, 40, deeds.scrollsBack);
    // Over a connection that stands, they see at once what the other does.
    SocketSservice.connect(app.token);
    await untilNull(() => (SocketSservice.isConnected ? null : 'no connection'), 40);
    for (let step = 0; step < 3; step++) {
      const deed = oneOf(calm);
      played.push(deed);
      await deeds[deed]();
      await pass(0);
    }
    await untilNull(() => problem(15), 5, letArrive);
  }
  // Apart from the planted refusals and the notice of being offline, the golfer must not have been
  // shown any message.
  const words = [...told].filter(
    (word) => !word.startsWith('Not this one') && word !== 'Please connect with internet!',
  );
  expect([played.join(' '), words]).toEqual([played.join(' '), []]);
  stopListening();
});
