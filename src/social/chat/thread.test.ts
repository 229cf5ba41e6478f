import {
  allSeen,
  emptyThread,
  withChange,
  withNew,
  withNewest,
  withOlder,
  withoutDeletion,
  withoutMessage,
} from '@/social/chat/thread';
import type { ChatMessage } from '@/store/chat/records';

/** "a" is a message that the server has, "a?" one that this phone has sent and "a…" a photo on its way. */
function message(name: string): ChatMessage {
  const id = name.charAt(0);
  const isSent = name.endsWith('?');
  const isUploading = name.endsWith('…');
  return {
    ...(isSent || isUploading ? {} : { _id: id }),
    custom_id: `by phone ${id}`,
    from_id: 'me',
    text: id,
    createdAt: '',
    files: isUploading ? null : [],
    meta_data: [],
    replied_on: null,
  };
}
const messages = (names: string) => names.split(' ').filter(Boolean).map(message);
const thread = (names: string) => ({ ...emptyThread, messages: messages(names) });
const names = (list: readonly ChatMessage[]) =>
  list.map(({ _id, text, files }) => text + (_id ? '' : files ? '?' : '…')).join(' ');

test.each([
  ['comes first', 'b a', 'c', 'c b a'],
  ['takes its own place', 'b? a', 'b', 'b a'],
])('a message that arrives %s', (_, before, arrived, after) => {
  expect(names(withNew(thread(before), message(arrived)).messages)).toBe(after);
});

test('messages without any id are no copies of each other', () => {
  const nameless = { ...message('a?'), custom_id: undefined };
  expect(withNew(withNew(emptyThread, nameless), nameless).messages).toHaveLength(2);
});

test('an answer from before it was read leaves a message read', () => {
  const read = allSeen(thread('b… a'));
  const docs = messages('b a').map((each) => ({ ...each, is_seen: false }));
  const renewed = withNewest(read, { docs, isAll: true, listedBefore: read.messages }).thread;
  for (const { messages: now } of [renewed, withChange(read, docs[0] as ChatMessage)]) {
    expect(now.map(({ _id, is_seen }) => [_id, is_seen])).toEqual([
      ['b', true],
      ['a', true],
    ]);
  }
});

test('an older page adds what is neither listed nor deleted', () => {
  const open = withoutMessage(thread('e d c'), { custom_id: 'by phone d' });
  expect(names(withOlder(open, messages('d c b a')).messages)).toBe('e c b a');
  expect(withOlder(open, messages('d c'))).toBe(open);
});

test('a message that could not be deleted is back in its place', () => {
  const dated = messages('c b a').map((each, age) => ({ ...each, createdAt: `${9 - age}` }));
  for (const message of dated) {
    const open = { ...emptyThread, messages: dated };
    expect(withoutDeletion(withoutMessage(open, message), message)).toEqual(open);
  }
});

test.each([
  { what: 'the first page', before: '', page: 'c b', after: 'c b' },
  { what: 'what arrived while it was on its way', before: '', since: 'd', page: 'c b', after: 'd c b' },
  { what: 'news, with the older messages after them', before: 'c b a', page: 'e d c b', after: 'e d c b a' },
  { what: 'a deletion', before: 'd c b a', page: 'd b', after: 'd b a', gone: 'c' },
  { what: 'a deletion in a room of one page', before: 'c b a', page: 'c', isAll: true, after: 'c', gone: 'b a' },
  { what: 'photos on their way', before: 'd… c b', page: 'c b', after: 'd… c b' },
  { what: 'a text that got to the server twice', before: 'b', page: 'c c b', after: 'c b' },
  { what: 'more than a page', before: 'c b a', page: 'z y', after: 'z y', isReplaced: true },
  // A message arrived over the new connection before the page did, and an earlier page never came.
  { what: 'more than a page, and one', before: 'b a', since: 'z', page: 'z y', after: 'z y', isReplaced: true },
  { what: 'more than a page at last', lost: 'b a', before: 'y b a', page: 'z y', after: 'z y', isReplaced: true },
])(
  'the newest page brings $what',
  ({ lost, before, since = '', page, isAll = false, after, gone = '', isReplaced = false }) => {
    const listedBefore = messages(before);
    const open = { ...emptyThread, messages: [...messages(since), ...listedBefore] };
    const listedWhenLost = lost ? messages(lost) : null;
    const renewed = withNewest(open, { docs: messages(page), isAll, listedBefore, listedWhenLost });
    expect(names(renewed.thread.messages)).toBe(after);
    expect(names(renewed.gone)).toBe(gone);
    expect(renewed.isReplaced).toBe(isReplaced);
  },
);
