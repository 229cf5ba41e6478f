import type { ChatMessage } from '@/store/chat/records';

/** What the app knows of a room's messages. */
export type Thread = {
  /** Newest first, without gaps. */
  messages: readonly ChatMessage[];
  /** Deleted since the room was opened: an answer that was on its way then must not bring them back. */
  deleted: readonly Named[];
};

type Named = Pick<ChatMessage, '_id' | 'custom_id'>;

export const emptyThread: Thread = { messages: [], deleted: [] };

/** A message has no `_id` on the phone that has just sent it, and from old phones no `custom_id`. */
export function isSame(one: Named, other: Named): boolean {
  if (one._id && other._id) return one._id === other._id;
  return Boolean(one.custom_id) && one.custom_id === other.custom_id;
}

const holds = (messages: readonly Named[], message: Named) => messages.some((each) => isSame(each, message));

/** An answer may be older than the news that a message was read, which stays true. */
const renewed = (message: ChatMessage, listed: ChatMessage | undefined) =>
  listed?.is_seen ? { ...message, is_seen: true } : message;

/** Puts a changed message in the place of the one that is listed. */
export function withChange(thread: Thread, message: ChatMessage): Thread {
  return {
    ...thread,
    messages: thread.messages.map((each) => (isSame(each, message) ? renewed(message, each) : each)),
  };
}

export function withNew(thread: Thread, message: ChatMessage): Thread {
  if (holds(thread.messages, message)) return withChange(thread, message);
  return { ...thread, messages: [message, ...thread.messages] };
}

export function withoutMessage({ messages, deleted }: Thread, message: Named): Thread {
  return { messages: messages.filter((each) => !isSame(each, message)), deleted: [...deleted, message] };
}

/** Takes away the placeholder of a photo that never got to the server. */
export function withoutUpload(thread: Thread, upload: Named): Thread {
  return { ...thread, messages: thread.messages.filter((each) => each.files !== null || !isSame(each, upload)) };
}

export function allSeen(thread: Thread): Thread {
  return { ...thread, messages: thread.messages.map((each) => (each.is_seen ? each : { ...each, is_seen: true })) };
}

/** Adds a page of older messages; those that moved there from a listed page are skipped. */
export function withOlder(thread: Thread, page: readonly ChatMessage[]): Thread {
  const older = page.filter((message) => !holds(thread.messages, message) && !holds(thread.deleted, message));
  return older.length ? { ...thread, messages: [...thread.messages, ...older] } : thread;
}

type NewestPage = {
  docs: readonly ChatMessage[];
  /** The room has no other page. */
  isOnly: boolean;
  /** The messages that were listed when the page was asked for. */
  listedBefore: readonly ChatMessage[];
};

type Renewed = {
  thread: Thread;
  /** More than a page has come since: what was listed before is gone, and the pages begin anew. */
  isReplaced: boolean;
  /** Own texts that the server never got. */
  lost: ChatMessage[];
  /** Deleted meanwhile, by either side. */
  gone: ChatMessage[];
};

/** Brings a thread up to date with the newest page, which knows what was written, changed and deleted meanwhile. */
export function withNewest(thread: Thread, { docs, isOnly, listedBefore }: NewestPage): Renewed {
  const page = docs
    .filter((message) => !holds(thread.deleted, message))
    .map((message) =>
      renewed(
        message,
        thread.messages.find((listed) => isSame(listed, message)),
      ),
    );
  const places = thread.messages.map((message) => holds(page, message));
  const covered = isOnly ? places.length : places.lastIndexOf(true) + 1;
  const isReplaced = covered === 0 && listedBefore.some(({ _id }) => _id);

  const missing = thread.messages.slice(0, covered || places.length).filter((message) => !holds(page, message));
  const lost: ChatMessage[] = [];
  const gone: ChatMessage[] = [];
  const stillToCome = missing.filter((message) => {
    if (message.files === null || !holds(listedBefore, message)) return true;
    if (isReplaced) return false;
    (message._id ? gone : lost).push(message);
    return !message._id;
  });
  const older = isReplaced ? [] : thread.messages.slice(covered || places.length);
  return { thread: { ...thread, messages: [...stillToCome, ...page, ...older] }, isReplaced, lost, gone };
}
