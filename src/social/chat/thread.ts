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

/**
 * A message has no `_id` on the phone that has just sent it, and from old phones no `custom_id`. One that got to the
 * server twice is still one.
 */
export function isSame(one: Named, other: Named): boolean {
  if (one.custom_id && other.custom_id) return one.custom_id === other.custom_id;
  return Boolean(one._id) && one._id === other._id;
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

/** Puts a message back that could not be deleted. */
export function withoutDeletion({ messages, deleted }: Thread, message: ChatMessage): Thread {
  const older = messages.findIndex(({ _id, createdAt }) => _id && createdAt < message.createdAt);
  const place = older < 0 ? messages.length : older;
  const restored = [...messages.slice(0, place), message, ...messages.slice(place)];
  return {
    messages: holds(messages, message) ? messages : restored,
    deleted: deleted.filter((each) => !isSame(each, message)),
  };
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
  const older = once(page).filter((message) => !holds(thread.messages, message) && !holds(thread.deleted, message));
  return older.length ? { ...thread, messages: [...thread.messages, ...older] } : thread;
}

const once = (page: readonly ChatMessage[]) => page.filter((message, index) => !holds(page.slice(0, index), message));

type Newest = {
  docs: readonly ChatMessage[];
  /** The room has no others. */
  isAll: boolean;
  /** The messages that were listed when these were asked for … */
  listedBefore: readonly ChatMessage[];
  /** … and those listed when the connection was lost, if nothing has been read since: after them some may be missing. */
  listedWhenLost?: readonly ChatMessage[] | null;
};

type Renewed = {
  thread: Thread;
  /** These don't reach back to what was listed, which is gone: the pages begin anew. */
  isReplaced: boolean;
  /** Deleted meanwhile, by either side. */
  gone: ChatMessage[];
};

/** Brings a thread up to date with the newest messages, which show what was written, changed and deleted meanwhile. */
export function withNewest(thread: Thread, { docs, isAll, listedBefore, listedWhenLost }: Newest): Renewed {
  const newest = once(docs)
    .filter((message) => !holds(thread.deleted, message))
    .map((message) =>
      renewed(
        message,
        thread.messages.find((listed) => isSame(listed, message)),
      ),
    );
  const known = (listedWhenLost ?? listedBefore).filter(({ _id }) => _id);
  const isReplaced = !isAll && known.length > 0 && !known.some((message) => holds(docs, message));
  const lastCovered = isAll || isReplaced ? -1 : thread.messages.map((each) => holds(newest, each)).lastIndexOf(true);
  const covered = lastCovered < 0 ? thread.messages.length : lastCovered + 1;

  const gone: ChatMessage[] = [];
  const stillToCome = thread.messages.slice(0, covered).filter((message) => {
    if (holds(newest, message)) return false;
    if (message.files === null || !holds(listedBefore, message)) return true;
    if (!isReplaced) gone.push(message);
    return false;
  });
  const older = thread.messages.slice(covered);
  return { thread: { ...thread, messages: [...stillToCome, ...newest, ...older] }, isReplaced, gone };
}
