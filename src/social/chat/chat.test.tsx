import { phone } from '@sandbox/phone';
import { deleteMessage, readRoom, type WorldMessage, writeMessage } from '@sandbox/server/world/chats';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { SocketSservice } from '@/api/SocketSservice';
import { openScreen } from '@/screens/screenForTests';
import { ChatScreen } from '@/social/chat/ChatScreen';
import { ListMessage } from '@/social/chat/ListMessage';
import type { ChatMessage } from '@/store/chat/records';

const sandbox = sandboxForTests();
afterEach(() => {
  SocketSservice.Token = null;
  SocketSservice.disconnect();
});

const OFFLINE = 'Please connect with internet!';
const golfer = (name: string) => {
  const found = [...sandbox.current.world.golfers.values()].find(({ profile }) => profile.first_name === name);
  if (!found) throw new Error(`There is no ${name}.`);
  return found;
};
const roomWithAda = () => {
  const [room] = sandbox.current.world.rooms;
  if (!room) throw new Error('There is no room.');
  return room;
};
const adaWrites = (text: string) =>
  act(async () => {
    writeMessage(sandbox.current, golfer('Ada'), { room: roomWithAda()._id, text, custom_id: `Ada's ${text}` });
  });

async function signIn() {
  const signedIn = await signedInStore(sandbox);
  const connect = async () => {
    SocketSservice.connect(signedIn.token);
    await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  };
  await connect();
  return { ...signedIn, connect };
}

async function openRoom() {
  const golfers = await signIn();
  const page = openScreen({ ChatScreen }, golfers.store, { _data: roomWithAda()._id });
  await waitFor(() => expect(texts().length).toBeGreaterThan(0));
  return { ...golfers, ...page };
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const field = () => screen.getByLabelText('Message');
const write = (text: string) => fireEvent.changeText(field(), text);
const thread = (): ChatMessage[] => screen.UNSAFE_getByType(FlatList).props.data;
const texts = () => thread().map(({ text }) => text);
const sent = () => roomWithAda().messages.map(({ text }) => text);
const choose = async (text: string, entry: string) => {
  fireEvent(await screen.findByText(text), 'longPress', { nativeEvent: { pageY: 0 } });
  return act(async () => fireEvent.press(screen.getByRole('menuitem', { name: entry })));
};

test('without a connection nothing counts as sent, and the text waits in its field', async () => {
  const { connect } = await openRoom();
  const before = texts();
  write('Are you there?');
  phone.set({ connected: false });
  await press('Send');
  phone.set({ connected: true });
  SocketSservice.disconnect();
  await press('Send');
  expect(toasts()).toContain(OFFLINE);
  expect(texts()).toEqual(before);
  expect(field().props.value).toBe('Are you there?');

  await connect();
  await press('Send');
  await waitFor(() => expect(sent()).toEqual(['Are you there?', ...before, ...sent().slice(before.length + 1)]));
  expect(texts()[0]).toBe('Are you there?');
  expect(field().props.value).toBe('');
});

test('after a lost connection the room knows what happened meanwhile, and sends what got lost', async () => {
  const { connect } = await openRoom();
  const [newest] = roomWithAda().messages as [WorldMessage];
  // The phone hasn't noticed yet.
  jest.spyOn(SocketSservice.socket as object as { emit: () => void }, 'emit').mockImplementation();
  write('Four is fine.');
  await press('Send');
  SocketSservice.disconnect();
  deleteMessage(sandbox.current, golfer('Ada'), newest.custom_id);
  await adaWrites('Make it five.');

  await connect();
  await waitFor(() => expect(sent().slice(0, 2)).toEqual(['Four is fine.', 'Make it five.']));
  expect(texts().slice(0, 2)).toEqual(['Four is fine.', 'Make it five.']);
  expect(texts()).not.toContain(newest.text);
  await adaWrites('See you.');
  await waitFor(() => expect(texts()[0]).toBe('See you.'));
  act(() => readRoom(sandbox.current, golfer('Ada'), roomWithAda()._id));
  await waitFor(() => expect(thread().every(({ is_seen }) => is_seen)).toBe(true));
});

test('an edit changes its message', async () => {
  await openRoom();
  await choose('You should.', 'Edit');
  write('You really should.');
  await press('Send');
  await waitFor(() => expect(sent()[1]).toBe('You really should.'));
});

test.each([
  ['here', () => choose('You should.', 'Delete')],
  [
    'elsewhere',
    async () => {
      const { _id: room_id, messages } = roomWithAda();
      const own = sandbox.current.world.regular.profile._id;
      const { _id } = messages.find(({ text }) => text === 'You should.') as WorldMessage;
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
  write('On my way.');
  await press('Send');
  fireEvent(screen.getByText('On my way.'), 'longPress', { nativeEvent: { pageY: 0 } });
  screen.getByRole('menuitem', { name: 'Edit' });
  expect(screen.queryByRole('menuitem', { name: 'Reply' })).toBeNull();

  const { profile } = sandbox.current.world.regular;
  act(() => {
    sandbox.current.tell(profile._id, `new-chat-${profile._id}`, { _id: roomWithAda()._id, allow_interaction: false });
  });
  await screen.findByText(/You can't reply to this conversation/);
  expect(screen.queryByLabelText('Message')).toBeNull();
});

test('photos on their way end each by itself, and leave what is written since', async () => {
  await openRoom();
  write('Look!');
  sandbox.play('late+refuse@chat/attachments');
  await act(async () => phone.insertPicture(new Blob(['first'], { type: 'image/gif' })));
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.path).toBe('/api/chat/attachments'));
  sandbox.play('');
  await act(async () => phone.insertPicture(new Blob(['second'], { type: 'image/gif' })));
  write('Look at this!');

  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  await waitFor(() => expect(thread().filter(({ files }) => files === null)).toEqual([]));
  expect(thread()[0]).toMatchObject({ text: 'Look!', files: [{ file: expect.any(String) }] });
  expect(thread()[1]?.files).toEqual([]);
  expect(field().props.value).toBe('Look at this!');
});

test('a room of 5,000 messages opens page by page without a gap, whatever comes and goes', async () => {
  const room = roomWithAda();
  const [pattern] = room.messages as [WorldMessage];
  room.messages = Array.from({ length: 5000 }, (_, index) => {
    const name = `${5000 - index}`;
    return { ...pattern, _id: `message ${name}`, custom_id: `by phone ${name}`, text: name };
  });
  await openRoom();
  const scrollBack = async () => {
    const before = thread().length;
    fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
    await waitFor(() => expect(thread().length).toBeGreaterThan(before));
  };

  await scrollBack();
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
  openScreen({ ChatScreen }, store, { _data: '../50%' });
  await waitFor(() => expect(toasts()).toEqual(['This chat no longer exists.']));
  expect(screen.queryByLabelText('Message')).toBeNull();
  screen.getByRole('button', { name: 'BACK' });
});

test('the list is searched, follows what happens, and opens a room with a friend who has none', async () => {
  const { store } = await signIn();
  const page = openScreen({ ListMessage }, store);
  const rows = () => screen.getAllByRole('button', { name: /^(Ada|Tomas|Priya|Owen) / }).length;
  await waitFor(() => expect(rows()).toBe(4));
  fireEvent.changeText(screen.getByLabelText('Search Name Here'), ' TWI ');
  expect(rows()).toBe(1);
  await adaWrites('Sunday, then?');
  await screen.findByRole('button', { name: /^Ada Lindqvist, Sunday, then\?/ });
  expect(rows()).toBe(4);

  await act(async () => fireEvent.press(screen.getByRole('button', { name: /^Owen/ })));
  await waitFor(() => expect(page.pages()).toHaveLength(2));
  const created = sandbox.current.world.rooms.at(-1);
  expect(created?.members).toContain(golfer('Owen').profile._id);
  expect(page.pages()[1]).toEqual(['ChatScreen', { _data: created?._id }]);
});
