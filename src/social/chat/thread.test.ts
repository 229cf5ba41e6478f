/*
 * Checks that a thread stays in step with a room whose pages shift between reads. A string such as
 * 'dcba' stands for the room, newest message first and one letter for each id. The helper read
 * cuts it into pages of two and folds them through withPage, and idsOf turns the thread back into
 * a string to compare.
 */
import { allUnsure, emptyThread, nextPage, type Thread, withNew, withPage } from '@/social/chat/thread';
import type { ChatMessage, ChatPage } from '@/store/chat/records';

const message = (id: string): ChatMessage => ({
  _id: id,
  custom_id: `by phone ${id}`,
  from_id: 'me',
  text: id,
  createdAt: '',
  files: [],
  meta_data: [],
  replied_on: null,
});
const idsOf = ({ messages }: Thread) => messages.map(({ _id }) => _id).join('');
const room = {} as ChatPage['roomData'];

/** A page of a room whose messages are `all`, two on each. */
function pageOf(all: string, page: number): ChatPage {
  const docs = [...all.slice(2 * page - 2, 2 * page)].map(message);
  return { data: { docs, page, pages: Math.ceil(all.length / 2) }, roomData: room };
}
const read = (thread: Thread, all: string, ...pages: number[]) =>
  pages.reduce((now, page) => withPage(now, pageOf(all, page)), thread);

test.each([
  { what: 'news', before: 'dcba', pages: [1, 2], now: 'edcba', shows: 'edcba', next: null },
  { what: 'more news than it holds', before: 'cba', pages: [1, 2], now: 'gfedcba', shows: 'gf', next: 2 },
  { what: 'a deletion', before: 'fedcba', pages: [1, 2], now: 'fdcba', shows: 'fdc', next: 2 },
  { what: 'all that is left', before: 'dcba', pages: [1, 2], now: 'b', shows: 'b', next: null },
])('the first page, read again, brings $what', ({ before, pages, now, shows, next }) => {
  const thread = read(read(emptyThread, before, ...pages), now, 1);
  expect([idsOf(thread), nextPage(thread)]).toEqual([shows, next]);
});

test('older pages follow without a gap, though new messages have moved them', () => {
  let thread = read(emptyThread, 'fedcba', 1);
  // Five messages are held after this, ihgfe, so the next page is floor(5 / 2) + 1 = 3. It brings
  // e again together with d, and the overlap closes the gap.
  for (const id of ['g', 'h', 'i']) thread = withNew(message(id))(thread);
  for (let page = nextPage(thread); page; page = nextPage(thread)) thread = read(thread, 'ihgfedcba', page);
  expect(idsOf(thread)).toBe('ihgfedcba');
});

test('an older page that comes after the thread has begun anew leaves no gap', () => {
  const thread = read(emptyThread, 'hgfedcba', 1);
  expect(read(thread, 'hgfedcba', 3)).toBe(thread);
});

test('after a lost connection the older ones are read again on the way back, deleted ones among them', () => {
  let thread = allUnsure(read(emptyThread, 'hgfedcba', 1, 2, 3));
  const now = 'hgedba';
  thread = read(thread, now, 1);
  // Page 1 confirms h and g and leaves four unsure, so the deleted f and c still show. Page 2 then
  // brings e and d and drops f; page 3 brings b and a in place of c.
  expect(idsOf(thread)).toBe('hgfedc');
  for (let page = nextPage(thread); page; page = nextPage(thread)) thread = read(thread, now, page);
  expect(idsOf(thread)).toBe(now);
});
