import { createValues, useValue } from '@/core/values';
import { ask } from '@/store/appStore';
import type { ChatMessage, ChatPage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';

/*
 * The server counts a room's pages from its newest message: each new one moves the others on, and each deletion moves them
 * back. A thread holds the newest messages without a gap, and grows with each page that follows it so. What the golfer
 * wants and the server doesn't have yet isn't here, but in the outbox.
 */

/** A room as the server has shown it. */
export type Thread = {
  room: ChatRoom | null;
  /** Newest first, without gaps. */
  messages: readonly ChatMessage[];
  /** Whether the room's first message is among them. */
  isWhole: boolean;
  /** How many of the oldest have to be read again before older ones: something may have changed there unheard. */
  unsure: number;
  /** The messages on each of the server's pages; 0 before there is more than one. */
  pageSize: number;
};

export const emptyThread: Thread = { room: null, messages: [], isWhole: false, unsure: 0, pageSize: 0 };

type Named = Partial<Pick<ChatMessage, '_id' | 'custom_id' | 'from_id'>>;

/**
 * What a message is known by from its writing on, before it has an `_id`. Phones choose the `custom_id` as they like, one's
 * own too; only with its writer it names one message. Old phones gave none.
 */
export const nameOf = ({ _id, custom_id, from_id }: Named) => `${from_id} ${custom_id || _id}`;

export const isSame = (one: Named, other: Named) =>
  one._id && other._id ? one._id === other._id : nameOf(one) === nameOf(other);

/** The last page that can follow what is sure without a gap. */
const reachOf = ({ messages, unsure, pageSize }: Thread) =>
  pageSize && Math.floor((messages.length - unsure) / pageSize) + 1;

/** A page tells all about the time from its newest to its oldest message, and the first one about what came since. */
export function withPage(thread: Thread, { data: { docs, page, pages }, roomData }: ChatPage): Thread {
  if (page > 1 && page > reachOf(thread)) return thread;
  const ids = new Set(docs.map(({ _id }) => _id));
  const isOnPage = ({ _id }: ChatMessage) => ids.has(_id);
  const isLast = page >= pages;
  const sure = thread.messages.length - thread.unsure;
  const first = page === 1 ? 0 : thread.messages.findIndex(isOnPage);
  const newer = thread.messages.slice(0, first < 0 ? sure : Math.min(first, sure));
  // Where the page ends with a message that wasn't listed, others may be missing behind it.
  const last = isLast ? -1 : thread.messages.findIndex(({ _id }) => _id === docs.at(-1)?._id);
  const older = last < 0 ? [] : thread.messages.slice(last + 1).filter((message) => !isOnPage(message));
  return {
    room: roomData ?? thread.room,
    messages: [...newer, ...docs, ...older],
    isWhole: isLast || (thread.isWhole && older.length > 0),
    unsure: Math.min(thread.unsure, older.length),
    pageSize: isLast ? thread.pageSize : docs.length,
  };
}

/** The page with the next older messages, or null where there are none. */
export const nextPage = (thread: Thread) => (thread.isWhole && !thread.unsure ? null : reachOf(thread) || null);

export const withChange = (changed: Partial<ChatMessage>) => (thread: Thread) => ({
  ...thread,
  messages: thread.messages.map((each) => (isSame(each, changed) ? { ...each, ...changed } : each)),
});

export const withNew = (message: ChatMessage) => (thread: Thread) =>
  thread.messages.some((each) => isSame(each, message))
    ? withChange(message)(thread)
    : { ...thread, messages: [message, ...thread.messages] };

export const allUnsure = (thread: Thread) => ({ ...thread, unsure: thread.messages.length });

/** The older ones have moved up, perhaps past a page that came just now. */
export const without = (deleted: Named) => (thread: Thread) =>
  allUnsure({ ...thread, messages: thread.messages.filter((each) => !isSame(each, deleted)) });

export const allSeen = (thread: Thread) => ({
  ...thread,
  messages: thread.messages.map((each) => (each.is_seen ? each : { ...each, is_seen: true })),
});

/** By the rooms' ids. */
const threads = createValues(() => ({}) as Record<string, Thread>);
type News = (thread: Thread) => Thread;
/** The pages on their way, with the news that has come since they were asked for. */
const awaited = new Set<{ room: string; news: News[] }>();

export const threadOf = (room: string) => threads.get(room) ?? emptyThread;
export const useThread = (room: string) => useValue(threads, room) ?? emptyThread;
export const forgetThread = (room: string) => threads.set(room, emptyThread);

/** Takes over what is known of a room without a page. */
export function hear(room: string, news: News): void {
  threads.set(room, news(threadOf(room)));
  for (const page of awaited) if (page.room === room) page.news.push(news);
}

/** Asks for a page and takes it over. The golfer hears of a failure only if it `tells`. */
export async function readPage(room: string, page: number, tells: boolean): Promise<ChatPage | null> {
  const request = tells ? chatActions.chatListRequest : chatActions.chatLookRequest;
  const reading = { room, news: [] as News[] };
  awaited.add(reading);
  const { answer } = await ask<ChatPage>(request({ id: room, page }));
  if (answer) {
    const { news } = reading;
    const takeOver: News = (thread) => withPage(thread, answer.data);
    // It may be older than what was heard meanwhile.
    const thread = [takeOver, ...news].reduce((now, each) => each(now), threadOf(room));
    threads.set(room, thread);
    // Pages that were asked for before it may still come: to them it is news, older than what was heard since.
    for (const earlier of awaited) {
      if (earlier === reading) break;
      if (earlier.room === room) earlier.news.splice(earlier.news.length - news.length, 0, takeOver);
    }
  }
  awaited.delete(reading);
  return answer?.data ?? null;
}
