/*
 * Drives the chat page and the list of rooms against a sandbox server, while the phone loses its
 * traffic, answers get lost and pages come late. A test signs in, opens a room, acts through the
 * screen as a golfer would, and changes the server's world directly where the friend or the
 * network has a part. Then it compares `texts()`, what the page shows, with `sent()`, what the
 * server holds; both run from the newest to the oldest. The sandbox, the phone, the socket and the
 * global functions are shared state, so the state of the phone has to be set before the step that
 * it should disturb. Helpers that look at the screen need an open page first.
 */
import { phone } from '@sandbox/phone';
import { deleteMessage, readRoom, type WorldMessage, writeMessage } from '@sandbox/server/world/chats';
import type { Golfer } from '@sandbox/server/world/golfers';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { sleep } from '@/core/sleep';
import { photos } from '@/native/photos';
import { openScreen } from '@/screens/screenForTests';
import { ChatScreen } from '@/social/chat/ChatScreen';
import { ListMessage } from '@/social/chat/ListMessage';
import { useOutbox, wishFor } from '@/social/chat/outbox';
import type { Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';

const sandbox = sandboxForTests();
/**
 * Taken when the module loads, before the timer is wrapped below and before tests put spies on
 * `fetch`. The replacements call these two; if they called the globals, they would call themselves
 * without end.
 */
const { fetch, setTimeout } = globalThis;
/**
 * Timers that were started through the global function since the last clean-up.
 */
const waits: ReturnType<typeof setTimeout>[] = [];
// The wrapper stays for the whole run of this file. It sees calls that look up the global
// `setTimeout` when they are made, not those of code that took its own reference earlier.
beforeAll(() => {
  globalThis.setTimeout = ((...wait: Parameters<typeof setTimeout>) => {
    const timer = setTimeout(...wait);
    waits.push(timer);
    return timer;
  }) as typeof setTimeout;
});
// `splice(0)` empties the list while it hands over the timers, so the next test starts with none
// from this one. Clearing a timer that has already fired does nothing.
afterEach(() => {
  SocketSservice.Token = null;
  SocketSservice.disconnect();
  // A request on a dead connection would take its minute.
  for (const timer of waits.splice(0)) clearTimeout(timer);
});

/**
 * The first golfer with that first name. A name that is missing throws here, where the cause is
 * plain, instead of failing later on undefined.
 */
const golfer = (name: string) => {
  const found = [...sandbox.current.world.golfers.values()].find(({ profile }) => profile.first_name === name);
  if (!found) throw new Error(`There is no ${name}.`);
  return found;
};
/**
 * Looks the room up at each call, so it follows `sandbox.current`. The result is the server's own
 * object: tests that replace its `messages` change what the server answers.
 */
const roomWithAda = () => {
  const [room] = sandbox.current.world.rooms;
  if (!room) throw new Error('There is no room.');
  return room;
};
/**
 * The id is made from the text: "Five" gets the id "Ada's Five". Writing the same text twice in
 * one test would therefore give two messages one id, which is why the loops below count.
 */
const adaWrites = (text: string) =>
  act(async () => {
    writeMessage(sandbox.current, golfer('Ada'), { room: roomWithAda()._id, text, custom_id: `Ada's ${text}` });
  });

/**
 * Without `who` the sandbox's usual golfer signs in. The outbox hook is rendered on its own and
 * before a page, so `screen` later means the page, and `screen.unmount()` leaves the outbox
 * running as when a golfer leaves the room.
 */
async function signIn(who?: Golfer) {
  const { store, token } = await signedInStore(sandbox, who);
  // As on any page of the app.
  renderHook(useOutbox, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  // Handed to the tests as well, so that they can connect again with the same token after the
  // socket was closed.
  const connect = async () => {
    SocketSservice.connect(token);
    await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  };
  await connect();
  return { store, connect };
}

/**
 * Ready once the list holds a message, so a room without messages would run into the timeout here.
 */
async function openRoom() {
  const golfers = await signIn();
  const page = openScreen({ ChatScreen }, golfers.store, { _data: roomWithAda()._id });
  await waitFor(() => expect(texts().length).toBeGreaterThan(0));
  return { ...golfers, ...page };
}

/**
 * The asynchronous `act` also lets promises that the handler started go on before the test
 * continues.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const field = () => screen.getByLabelText('Message');
const write = (text: string) => fireEvent.changeText(field(), text);
/**
 * Reads the list's data and not its rows, because a `FlatList` renders just a part of a long list.
 * Needs exactly one `FlatList` on the screen, or the query throws.
 */
const thread = (): ChatMessage[] => screen.UNSAFE_getByType(FlatList).props.data;
const texts = () => thread().map(({ text }) => text);
const sent = () => roomWithAda().messages.map(({ text }) => text);
/**
 * Waits for the text, which must stand on the page once: with a second match, as when it is also
 * quoted above the field, the query fails.
 */
const choose = async (text: string, entry: string) => {
  fireEvent(await screen.findByText(text), 'longPress', { nativeEvent: { pageY: 0 } });
  return act(async () => fireEvent.press(screen.getByRole('menuitem', { name: entry })));
};

/**
 * Counts marks in rendered rows, unlike `texts()`, which sees the whole data.
 */
const waiting = () => screen.queryAllByRole('img', { name: 'Not sent yet' }).length;
/**
 * Types and presses one text after the other, so the order of the arguments is the order of
 * writing.
 */
const send = async (...written: string[]) => {
  for (const text of written) {
    write(text);
    await press('Send');
  }
};

/** The connection that the phone had taken for alive ends, and another one is there. */
async function connectAnew(connect: () => Promise<void>) {
  // Traffic has to be back before the new connection is made, since `connect` waits until the
  // socket says that it is connected.
  phone.set({ traffic: 'all' });
  SocketSservice.disconnect();
  await connect();
}

/** What waits for its next chance has it now. */
const lookAgain = () =>
  act(async () => {
    phone.goAway();
    phone.comeBack();
  });

// In the second case the server gets the texts at once while the phone still takes them for
// unsent, so delivery must notice that they are there. In the other two they reach the server
// after the reconnection.
test.each<[string, Partial<typeof phone>]>([
  ['nothing passed', { traffic: 'none' }],
  ['only answers got lost', { traffic: 'outgoing' }],
  ['the phone knew that it had none', { connected: false }],
])('what is written without a connection arrives once and in order: %s', async (_, state) => {
  const { connect } = await openRoom();
  const [newest] = texts();
  phone.set(state);
  await send('One', 'Two', 'Three');
  expect(texts().slice(0, 4)).toEqual(['Three', 'Two', 'One', newest]);
  expect(waiting()).toBe(3);
  screen.unmount();

  // More than a page, and at first the server can't tell.
  await waitFor(() => expect(sent().includes('Three')).toBe(state.traffic === 'outgoing'));
  // In the case of lost answers the own texts now lie beneath 25 newer ones. The newest page alone
  // can't show that they have arrived, and whoever trusts it would send them twice.
  for (let count = 1; count <= 25; count++) await adaWrites(`${count}`);
  sandbox.play('broken@chat/chats');
  phone.set({ connected: true });
  await connectAnew(connect);
  // Makes sure that a reading has met the broken server before it recovers on the next line.
  // Otherwise the test might never go through the failure.
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.path).toMatch('chat/chats'));
  sandbox.play('');
  // An empty list in storage means that the phone has nothing left to deliver. Before that, a
  // second copy could still be on its way.
  await waitFor(async () => expect(await LocalStorageService.getItem(AppConfig.PENDING_MESSAGES)).toBe('[]'));
  // Filtering keeps doubles: had "Two" arrived twice, this would give four entries and the
  // comparison would fail.
  const own = sent().filter((text) => ['One', 'Two', 'Three'].includes(text));
  expect(own).toEqual(['Three', 'Two', 'One']);
});

test('after a lost connection the room knows what happened meanwhile', async () => {
  const { connect } = await openRoom();
  const [newest] = roomWithAda().messages as [WorldMessage];
  phone.set({ traffic: 'none' });
  await send('Four is fine.');
  deleteMessage(sandbox.current, golfer('Ada'), newest.custom_id);
  await adaWrites('Make it five.');

  await connectAnew(connect);
  // "Four is fine." was written first but reached the server last, so it stands above Ada's
  // message there, and the page has to take over that order.
  await waitFor(() => expect(sent().slice(0, 2)).toEqual(['Four is fine.', 'Make it five.']));
  await waitFor(() => expect(waiting()).toBe(0));
  expect(texts().slice(0, 2)).toEqual(['Four is fine.', 'Make it five.']);
  expect(texts()).not.toContain(newest.text);
  await adaWrites('See you.');
  await waitFor(() => expect(texts()[0]).toBe('See you.'));
  // Goes out after the reconnection, so it also shows that news about reading arrives over the new
  // connection.
  act(() => readRoom(sandbox.current, golfer('Ada'), roomWithAda()._id));
  await waitFor(() => expect(thread().every(({ is_seen }) => is_seen)).toBe(true));
});

// The mark holds for the whole room. Telling it again when "And?" has come meanwhile would mark a
// message as read that the golfer has never seen.
test.each([
  ['is told again', 'when nothing has come since', [], true],
  ['is not told', 'when there is news', ['And?'], false],
])('that a room was read %s over the next connection %s', async (_, _when, news, isTold) => {
  const { store, connect } = await signIn();
  // It is lost with its connection.
  const emitted = jest.spyOn(SocketSservice, 'emit').mockImplementationOnce(() => {});
  openScreen({ ChatScreen }, store, { _data: roomWithAda()._id });
  await waitFor(() => expect(texts().length).toBeGreaterThan(0));
  // One call so far, and that is the one that was swallowed above. The page did tell it, yet the
  // server knows nothing, as the check of `isSeen` before the reconnection confirms.
  expect(emitted.mock.calls).toEqual([['seen', { room: roomWithAda()._id }]]);
  screen.unmount();
  for (const text of news) await adaWrites(text);
  // Looks at Ada's messages alone; whether she has read the golfer's own doesn't matter here.
  const isSeen = () =>
    roomWithAda().messages.every(({ from_id, seen }) => seen || from_id !== golfer('Ada').profile._id);
  expect(isSeen()).toBe(false);

  await connectAnew(connect);
  const readings = () => sandbox.current.requests.filter(({ path }) => path.includes('chat/chats')).length;
  // The first reading came from opening the room, the second follows the new connection. The mark
  // can be told after that one at the earliest, and that it is not told can be checked only after
  // some time.
  await waitFor(() => expect(readings()).toBe(2));
  await sleep(200);
  expect(isSeen()).toBe(isTold);
});

test('a message that comes before the missed ones leaves no gap', async () => {
  const { connect } = await openRoom();
  phone.set({ traffic: 'none' });
  for (let count = 1; count <= 25; count++) await adaWrites(`${count}`);
  sandbox.play('broken@chat/chats');
  // Forgets the requests made so far, so that the wait below ends with one that the new connection
  // caused.
  sandbox.current.requests.length = 0;
  await connectAnew(connect);
  await waitFor(() => expect(sandbox.current.requests).not.toEqual([]));
  await adaWrites('Hello?');
  await waitFor(() => expect(texts()[0]).toBe('Hello?'));
  sandbox.play('');
  await lookAgain();
  // "Hello?" came live while the 25 before it were still unknown to the page. Once the room can be
  // read, "25" must follow directly, not the message that was the newest before the connection was
  // lost.
  await waitFor(() => expect(texts()[1]).toBe('25'));
  fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
  await waitFor(() => expect(texts().length).toBeGreaterThan(20));
  expect(texts()).toEqual(sent().slice(0, texts().length));
});

test.each([
  ['deletion', () => choose('You should.', 'Delete')],
  [
    'change',
    async () => {
      await choose('You should.', 'Edit');
      await send('You should not.');
    },
  ],
])('a %s that fails is taken back', async (_, change) => {
  await openRoom();
  const before = texts();
  sandbox.play('broken@chat/edit broken@chat/delete');
  await change();
  // The toast is awaited first. Right after the change the old texts might still be there, and the
  // comparison would pass without any failure having happened.
  await waitFor(() => expect(toasts()).toEqual(['Something went wrong in the sandbox.']));
  await waitFor(() => expect(texts()).toEqual(before));
});

test('a text that is deleted before it has arrived stays away', async () => {
  const { connect } = await openRoom();
  phone.set({ traffic: 'outgoing' });
  await send('Oops', 'Fine');
  await choose('Oops', 'Delete');
  expect(texts()).not.toContain('Oops');
  // The server has "Oops" although the page no longer shows it: its arrival was never confirmed to
  // the phone, so the deletion has to follow once the phone learns of it.
  await waitFor(() => expect(sent().slice(0, 2)).toEqual(['Fine', 'Oops']));
  await connectAnew(connect);
  await waitFor(() => expect(sent()).not.toContain('Oops'));
  expect(texts().slice(0, 2)).toEqual(['Fine', sent()[1]]);
});

test('texts wait for their golfer while others use the phone', async () => {
  const { store } = await openRoom();
  phone.set({ connected: false });
  await send('From Miles');
  screen.unmount();
  phone.set({ connected: true });
  const signOut = (signedIn: Store) =>
    act(() => {
      signedIn.dispatch(authActions.logoutRequest());
      return untilEnded(signedIn, authActions.logoutRequest.type);
    });
  await signOut(store);
  const ada = await signIn(golfer('Ada'));
  // Gives a wrong delivery under Ada's name the time to happen; without the pause the next check
  // would pass too early.
  await sleep(100);
  expect(sent()).not.toContain('From Miles');
  await signOut(ada.store);
  const { regular } = sandbox.current.world;
  await signIn(regular);
  await waitFor(() => expect(sent()[0]).toBe('From Miles'));
  // The text alone would not tell who sent it, so the sender is compared as well.
  expect(roomWithAda().messages[0]?.from_id).toBe(regular.profile._id);
});

/** These requests arrive, but what the server answers doesn't. */
function loseAnswers(path: string): void {
  // The real request is awaited first, so the server has done its work by the time the phone sees
  // the error. A `TypeError` is what `fetch` throws when the network fails.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    if (String(address).includes(path)) throw new TypeError('The connection was lost');
    return answer;
  });
}

/** As something on the way to the server does. */
function answerWith(path: string, answer: Response): void {
  // The body of a `Response` can be read once, so a repeated request needs a clone of its own.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    return String(address).includes(path) ? answer.clone() : fetch(address, options);
  });
}

test('a change whose answer gets lost leaves nothing behind that the next text could change', async () => {
  await openRoom();
  loseAnswers('chat/edit');
  await choose('You should.', 'Edit');
  await send('You should not.');
  await waitFor(() => expect(sent()[1]).toBe('You should not.'));
  // Leaves time for the edit to be settled. Had its text come back into the field or its message
  // stayed under edit, "Next" would change the old message instead of becoming a new one.
  await sleep(300);
  expect(field().props.value).toBe('');
  await send('Next');
  await waitFor(() => expect(sent()[0]).toBe('Next'));
  // The changed message was second before; with "Next" on top it is third, at index 2.
  expect(sent()[2]).toBe('You should not.');
  expect(texts().slice(0, 3)).toEqual(sent().slice(0, 3));
});

test('what is deleted stays away when the room is opened again before the server has answered', async () => {
  const { store } = await openRoom();
  sandbox.play('late@chat/delete');
  await choose('You should.', 'Delete');
  screen.unmount();
  openScreen({ ChatScreen }, store, { _data: roomWithAda()._id });
  await waitFor(() => expect(texts().length).toBeGreaterThan(0));
  // The server still has the message and its page contains it, so the page on the phone has to
  // leave it out by itself.
  expect(texts()).not.toContain('You should.');
  await waitFor(() => expect(sent()).not.toContain('You should.'));
  await sleep(300);
  expect(texts()).toEqual(sent().slice(0, texts().length));
});

test('a deletion that does not get through goes on until the friend does not see the message either', async () => {
  await openRoom();
  sandbox.play('cut@chat/delete');
  await choose('You should.', 'Delete');
  await waitFor(() => expect(sandbox.current.requests.some(({ path }) => path.includes('chat/delete'))).toBe(true));
  await sleep(300);
  expect(texts()).not.toContain('You should.');
  // From here on nothing is pressed and no connection is renewed: the deletion has to be tried
  // again without help.
  sandbox.play('');
  await waitFor(() => expect(sent()).not.toContain('You should.'));
});

/** The server answers the next question for a page of a room, but the answer arrives only when it is let through. */
function holdPage() {
  // The body of a `Promise` constructor runs at once, so the variable holds the real function
  // before `holdPage` returns.
  let letThrough = () => {};
  const allowed = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  const isHeld = new Promise<void>((resolve) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      // The answer is fetched before it is held, so it shows the room as it was at the time of the
      // question and grows old while it waits.
      const answer = await fetch(address, options);
      if (String(address).includes('chat/chats')) {
        // Questions asked from now on pass freely; this must happen before the wait, or later
        // readings would be held too.
        jest.mocked(globalThis.fetch).mockImplementation(fetch);
        resolve();
        await allowed;
      }
      return answer;
    });
  });
  return { isHeld: () => act(() => isHeld), letThrough: () => act(async () => letThrough()) };
}

test('a page that is older than the latest news undoes nothing', async () => {
  await openRoom();
  const [newest] = roomWithAda().messages as [WorldMessage];
  // Set up before the text is sent, because sending makes the room be read again, and that is the
  // page to hold.
  const page = holdPage();
  await send('Four is fine.');
  await page.isHeld();
  // The held page lacks this message and still contains the one deleted next. Taking it as it is
  // would undo both.
  await adaWrites('Make it five.');
  deleteMessage(sandbox.current, golfer('Ada'), newest.custom_id);
  await waitFor(() => expect(texts()).not.toContain(newest.text));
  await page.letThrough();
  await waitFor(() => expect(waiting()).toBe(0));
  expect(texts().slice(0, 3)).toEqual(sent().slice(0, 3));
});

test('a page that comes after one that was asked for later undoes nothing', async () => {
  const { store } = await signIn();
  const first = holdPage();
  // `openRoom` can't be used: it waits for messages, and the page that brings them is held. The
  // room is passed as an object, so that the field is there before the server has answered.
  openScreen({ ChatScreen }, store, { _data: { _id: roomWithAda()._id, allow_interaction: true } as ChatRoom });
  await first.isHeld();
  // Spying again replaces what the spy does for new requests. The first answer goes on waiting for
  // its own promise, so the two can be let through in the opposite order.
  const second = holdPage();
  await send('Four is fine.');
  await second.isHeld();
  await adaWrites('Make it five.');
  await waitFor(() => expect(texts()).toContain('Make it five.'));
  await second.letThrough();
  await waitFor(() => expect(waiting()).toBe(0));
  expect(texts()).toEqual(sent().slice(0, texts().length));
  await first.letThrough();
  await sleep(100);
  expect(texts()).toEqual(sent().slice(0, texts().length));
});

test('scrolling back right after a text was sent shows each message once', async () => {
  const room = roomWithAda();
  const [pattern] = room.messages as [WorldMessage];
  // Newest first: index 0 is "70", one minute old, and index 69 is "1", seventy minutes old. Texts
  // sent now therefore stand above them.
  room.messages = Array.from({ length: 70 }, (_, index) => {
    const name = `${70 - index}`;
    const createdAt = new Date(Date.now() - (index + 1) * 60_000).toISOString();
    return { ...pattern, _id: `message ${name}`, custom_id: `by phone ${name}`, text: name, createdAt };
  });
  await openRoom();
  await send('Before');
  await waitFor(() => expect(waiting()).toBe(0));
  await send('Now');
  // The two new texts move the older messages further back on the server, so pages counted from
  // the newest overlap with what is already shown. The final comparison finds doubles as well as
  // gaps.
  for (let scrolls = 0; scrolls < 4; scrolls++) {
    await act(async () => void fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached'));
    await act(() => sleep(800));
  }
  expect(texts()).toEqual(sent());
});

test('a photo on its way is still there when the room is opened again', async () => {
  const { store } = await openRoom();
  sandbox.play('late@chat/attachments');
  await act(async () => phone.insertPicture(new Blob(['the ninth'], { type: 'image/gif' })));
  await waitFor(() => expect(thread()[0]?.files).toBeNull());
  screen.unmount();
  openScreen({ ChatScreen }, store, { _data: roomWithAda()._id });
  // The photo on its way is one entry by itself, so more than one is needed to know that the
  // server's messages are there too.
  await waitFor(() => expect(texts().length).toBeGreaterThan(1));
  expect(thread()[0]?.files).toBeNull();
});

test('a photo that the friend has read before its answer came counts as seen', async () => {
  await openRoom();
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    if (!String(address).includes('attachments')) return answer;
    // The server has the photo and Ada reads it while the phone still waits for its answer. The
    // pause lets the news of her reading come first.
    readRoom(sandbox.current, golfer('Ada'), roomWithAda()._id);
    await sleep(100);
    return answer;
  });
  await act(async () => phone.insertPicture(new Blob(['the ninth'], { type: 'image/gif' })));
  await waitFor(() => expect(thread()[0]).toMatchObject({ files: [{}], is_seen: true }));
});

test('an edit changes its message', async () => {
  await openRoom();
  await choose('You should.', 'Edit');
  write('You really should.');
  await press('Send');
  await waitFor(() => expect(sent()[1]).toBe('You really should.'));
});

test("a friend's message with the id of one's own stands beside it", async () => {
  await openRoom();
  // The newest message that is not Ada's. She then writes with its id, so matching by `custom_id`
  // alone would let her message take the place of the golfer's.
  const { text, custom_id } = roomWithAda().messages.find(({ from_id }) => from_id !== golfer('Ada').profile._id) ?? {};
  await act(async () => {
    const forged = { room: roomWithAda()._id, text: 'I owe Ada a dinner.', custom_id: custom_id ?? '' };
    writeMessage(sandbox.current, golfer('Ada'), forged);
  });
  await waitFor(() => expect(texts()[0]).toBe('I owe Ada a dinner.'));
  expect(texts()).toContain(text);
});

test('an answer is an ordinary text once the other message is gone', async () => {
  await openRoom();
  const [{ text, custom_id }] = roomWithAda().messages as [WorldMessage];
  await choose(text, 'Reply');
  // Once in the thread and once as the message being answered. Both have to vanish when Ada
  // deletes it.
  expect(screen.getAllByText(text)).toHaveLength(2);
  deleteMessage(sandbox.current, golfer('Ada'), custom_id);
  await waitFor(() => expect(screen.queryByText(text)).toBeNull());
  await send('Never mind.');
  await waitFor(() => expect(sent()[0]).toBe('Never mind.'));
  expect(thread()[0]?.replied_on).toBeNull();
});

test.each([
  ['here', () => choose('You should.', 'Delete')],
  [
    'elsewhere',
    async () => {
      const { _id: room_id, messages } = roomWithAda();
      const own = sandbox.current.world.regular.profile._id;
      const { _id } = messages.find(({ text }) => text === 'You should.') as WorldMessage;
      // Tells the phone of the deletion without touching the server's messages, as if another
      // device had done it.
      act(() => sandbox.current.tell(own, `delete-${own}`, { data: { _id, room_id } }));
    },
  ],
])('once the message that is being edited is deleted %s, the next text is a new one', async (_, remove) => {
  await openRoom();
  await choose('You should.', 'Edit');
  await remove();
  await waitFor(() => expect(texts()).not.toContain('You should.'));
  write('Never mind.');
  await press('Send');
  await waitFor(() => expect(sent()[0]).toBe('Never mind.'));
});

test('only what the server knows can be answered, and nothing once the friendship has ended', async () => {
  await openRoom();
  phone.set({ traffic: 'none' });
  await send('On my way.');
  fireEvent(screen.getByText('On my way.'), 'longPress', { nativeEvent: { pageY: 0 } });
  screen.getByRole('menuitem', { name: 'Delete' });
  expect(screen.queryByRole('menuitem', { name: 'Reply' })).toBeNull();
  phone.set({ traffic: 'all' });
  // The menu is still open from before: "Reply" has to appear in it as soon as the server has the
  // text.
  await screen.findByRole('menuitem', { name: 'Reply' });

  const { profile } = sandbox.current.world.regular;
  act(() => {
    sandbox.current.tell(profile._id, `new-chat-${profile._id}`, { _id: roomWithAda()._id, allow_interaction: false });
  });
  await screen.findByText(/You can't reply to this conversation/);
  expect(screen.queryByLabelText('Message')).toBeNull();
});

const insertPicture = (picture: string) =>
  act(async () => phone.insertPicture(new Blob([picture], { type: 'image/gif' })));

const uploads = () => sandbox.current.requests.filter(({ path }) => path.endsWith('attachments')).length;
const refused = () => screen.queryAllByRole('menuitem', { name: 'Send again' });

test('photos on their way end each by itself; a refused one rests until it is sent again', async () => {
  await openRoom();
  write('Look!');
  sandbox.play('late+refuse@chat/attachments');
  await insertPicture('first');
  // The first upload must have begun under the refusal before the sandbox goes back to normal, or
  // it would go through like the second.
  await waitFor(() => expect(uploads()).toBe(1));
  sandbox.play('');
  write('And this!');
  await insertPicture('second');
  write('What do you say?');

  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  expect(sent().slice(0, 2)).toEqual(['And this!', expect.stringMatching('Alder')]);
  // The server has just the second photo; the refused one keeps its caption and stands on top.
  // What was typed meanwhile must not be replaced by it.
  expect(texts().slice(0, 2)).toEqual(['Look!', 'And this!']);
  expect(field().props.value).toBe('What do you say?');
  expect(refused()).toHaveLength(1);
  await act(async () => fireEvent.press(refused()[0] as object as Parameters<typeof fireEvent.press>[0]));
  await waitFor(() => expect(sent()[0]).toBe('Look!'));
  await waitFor(() => expect(waiting() + refused().length).toBe(0));
});

test.each([
  [
    'a proxy finds too large',
    () => answerWith('chat/attachments', new Response('<h1>Too large</h1>', { status: 413 })),
    1,
  ],
  ['the phone has lost', () => jest.spyOn(photos, 'kept').mockReturnValue(null), 0],
])('a photo that %s is not sent again and again, and can be deleted', async (_, arrange, times) => {
  await openRoom();
  const before = texts();
  // A second `spyOn` gives back the same spy, so these calls are counted whichever case is
  // arranged next.
  const asked = jest.spyOn(globalThis, 'fetch');
  arrange();
  write('The ninth');
  await insertPicture('the ninth');
  await waitFor(() => expect(refused()).toHaveLength(1));
  expect(toasts()).toEqual(['Something went wrong']);
  // Coming back to the app and then a second and a half are two chances to try again; the number
  // of uploads must not grow by either.
  await lookAgain();
  await sleep(1500);
  expect(asked.mock.calls.filter(([address]) => String(address).includes('attachments'))).toHaveLength(times);
  await act(async () => fireEvent.press(screen.getByRole('menuitem', { name: 'Delete' })));
  expect(texts()).toEqual(before);
});

test('a photo and a change wait for the connection, and the golfer hears that it is missing', async () => {
  const { connect } = await openRoom();
  phone.set({ connected: false });
  await send('The ninth:');
  await insertPicture('the ninth');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  await choose('You should.', 'Edit');
  await send('You should not.');
  expect(waiting()).toBe(3);
  // Requests get through before the realtime connection is there.
  phone.set({ connected: true });
  await waitFor(() => expect(sent()).toContain('You should not.'));
  await connectAnew(connect);
  await waitFor(() => expect(waiting()).toBe(0));
  // The text needs the realtime connection, the photo just a request. The photo, whose text is
  // empty, still stands above "The ninth:", so it has waited for the older text.
  expect(sent().slice(0, 4)).toEqual(['', 'The ninth:', expect.stringMatching('Alder'), 'You should not.']);
});

test('a photo whose answer gets lost is sent once', async () => {
  await openRoom();
  loseAnswers('chat/attachments');
  await insertPicture('the ninth');
  await waitFor(() => expect(waiting()).toBe(1));
  await waitFor(() => expect(waiting()).toBe(0));
  expect(toasts()).toEqual([]);
  expect(thread()[0]?.files).toHaveLength(1);
  // The mark vanished though the answer never came, and with a single upload: the phone must have
  // found the photo in the room.
  expect(sandbox.current.requests.filter(({ path }) => path.endsWith('attachments'))).toHaveLength(1);
});

test('a text to a former friend waits without being sent again and again, and can be taken back', async () => {
  const { connect, store } = await openRoom();
  phone.set({ connected: false });
  await send('See you?');
  screen.unmount();
  const { friendships, regular } = sandbox.current.world;
  const ada = golfer('Ada').profile._id;
  // Either of the two may have asked for the friendship, so both directions match.
  friendships.splice(
    friendships.findIndex(({ from, to }) => [from, to].includes(ada) && [from, to].includes(regular.profile._id)),
    1,
  );
  phone.set({ connected: true });
  // Drops earlier output, so that the check below speaks of the time after the reconnection.
  sandbox.printed.length = 0;
  await connectAnew(connect);
  openScreen({ ChatScreen }, store, { _data: roomWithAda()._id });
  await screen.findByText(/You can't reply to this conversation/);
  await sleep(200);
  expect(sandbox.printed).toEqual([]);
  await choose('See you?', 'Delete');
  expect(texts()).not.toContain('See you?');
});

test('a room of 5,000 messages opens page by page without a gap, whatever comes and goes', async () => {
  const room = roomWithAda();
  const [pattern] = room.messages as [WorldMessage];
  // Index 0 is "5000", index 10 is "4990". They share the pattern's time, so the order can't be
  // told from `createdAt`.
  room.messages = Array.from({ length: 5000 }, (_, index) => {
    const name = `${5000 - index}`;
    return { ...pattern, _id: `message ${name}`, custom_id: `by phone ${name}`, text: name };
  });
  await openRoom();
  // Waits until the list has grown, so two scrolls never ask at the same time.
  const scrollBack = async () => {
    const before = thread().length;
    fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
    await waitFor(() => expect(thread().length).toBeGreaterThan(before));
  };

  await scrollBack();
  // One message less moves later pages up by one, and the 25 new ones below move them down again.
  // Pages counted naively would skip a message or show some twice.
  deleteMessage(sandbox.current, golfer('Ada'), 'by phone 4990');
  await waitFor(() => expect(texts()).not.toContain('4990'));
  await scrollBack();
  for (let count = 1; count <= 25; count++) await adaWrites(`new ${count}`);
  await waitFor(() => expect(texts()[0]).toBe('new 25'));
  await scrollBack();
  await scrollBack();
  expect(texts()).toEqual(sent().slice(0, texts().length));
  expect(texts().length).toBeGreaterThan(80);
});

test('an id that is none opens an empty room that leads back', async () => {
  const { store } = await signIn();
  // Put into an address as it is, this would change the path, and its lone percent sign is no
  // valid escape.
  openScreen({ ChatScreen }, store, { _data: '../50%' });
  await waitFor(() => expect(toasts()).toEqual(['This chat no longer exists.']));
  expect(screen.queryByLabelText('Message')).toBeNull();
  screen.getByRole('button', { name: 'BACK' });
});

test('the list is searched, follows what happens, and opens a room with a friend who has none', async () => {
  const { store } = await signIn();
  sandbox.play('broken@chat/list');
  const page = openScreen({ ListMessage }, store);
  await waitFor(() => expect(toasts()).toEqual(['Something went wrong in the sandbox.']));
  sandbox.play('');
  page.cover();
  page.uncover();
  const rows = () => screen.getAllByRole('button', { name: /^(Ada|Tomas|Priya|Owen) / }).length;
  await waitFor(() => expect(rows()).toBe(4));
  // Spaces around the word and capital letters must not matter to the search.
  fireEvent.changeText(screen.getByLabelText('Search Name Here'), ' TWI ');
  expect(rows()).toBe(1);
  await adaWrites('Sunday, then?');
  await screen.findByRole('button', { name: /^Ada Lindqvist, Sunday, then\?/ });
  expect(rows()).toBe(4);

  // Once she has been read there, nothing is unread, also before the server knows.
  screen.getByRole('button', { name: /^Ada .*, 2$/ });
  // Keeps the mark from reaching the server, so the count of two can vanish only through what the
  // phone itself knows.
  phone.set({ traffic: 'none' });
  const [message] = roomWithAda().messages as [WorldMessage];
  // Gives the server's message the two fields that the phone's kind of message has besides.
  const read = { ...message, meta_data: [], replied_on: null };
  act(() => wishFor({ room: roomWithAda()._id, kind: 'seen', message: read, after: message.createdAt }));
  expect(screen.queryByRole('button', { name: /^Ada .*, 2$/ })).toBeNull();
  phone.set({ traffic: 'all' });

  // Owen has no room yet: pressing his row makes the server create one, and the page opens with
  // its id.
  await act(async () => fireEvent.press(screen.getByRole('button', { name: /^Owen/ })));
  await waitFor(() => expect(page.pages()).toHaveLength(2));
  const created = sandbox.current.world.rooms.at(-1);
  expect(created?.members).toContain(golfer('Owen').profile._id);
  expect(page.pages()[1]).toEqual(['ChatScreen', { _data: created?._id }]);
});
