import { useEffect, useMemo } from 'react';
import { complaintOf, errorMessage, isRefusal, RequestError } from '@/api/answers';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { sleep } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { appState } from '@/native/appState';
import type { Photo } from '@/native/photos/types';
import { hear, isSame, readPage, withChange, withNew, without } from '@/social/chat/thread';
import { appStore, ask } from '@/store/appStore';
import { selectSessionToken } from '@/store/auth/selectors';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAppSelector } from '@/store/hooks';
import { createPendingList } from '@/store/pending/pendingList';
import { selectGolferId } from '@/store/profile/slice';

const { events } = SocketSservice;

/*
 * What a golfer writes, changes and deletes in chats stays in one list until the server has shown that it has it.
 * - Pages show what the server has with this list laid over it (`laidOver`), so that nothing has to be put back.
 * - `wishFor` takes a new entry and sends it.
 * - `deliver` reads a room, strikes out what is through and sends the rest again, until nothing is left.
 */

/** How long a text may take to the server before the room is read, in milliseconds … */
const ON_ITS_WAY = 1000;
/** … and how long at most until it is read again, while something is missing there. */
const LONGEST_PAUSE = 300_000;

/** How a golfer wants a message to be. A later wish for the same message takes the place of the one before. */
export type Wish = {
  id: string;
  golfer: string;
  room: string;
  /** Only one that the server has already has an `_id`. */
  message: ChatMessage & { custom_id: string };
  isDeleted?: boolean;
  /** Goes out with the message. */
  photo?: Photo;
  /** The server didn't take the photo, which rests until the golfer sends it again. */
  isRefused?: boolean;
  /** The message isn't older than this, by the server's clock. */
  after: string;
};

/** A message with what the server doesn't have of it yet. */
export type ShownMessage = ChatMessage & { wish?: Wish };

/** A photo lasts only as long as the app runs. */
const wishes = createPendingList<Wish>('PENDING_MESSAGES', ({ photo }) => !photo);

const golferId = () => selectGolferId(appStore().getState()) ?? '';
const wishesIn = (room: string) => wishes.entriesOf(golferId()).filter((wish) => wish.room === room);
/** One that goes out over the realtime connection, which gives no answer. */
const isText = ({ message, photo, isDeleted }: Wish) => !message._id && !photo && !isDeleted;

/** First what the server doesn't have yet, then its messages as the golfer wants them, each once. */
function laidOver(messages: readonly ChatMessage[], pending: readonly Wish[]): ShownMessage[] {
  const wishOf = new Map(pending.map((wish) => [wish.message.custom_id, wish]));
  const listed = new Set<string>();
  const shown = messages.flatMap((message): ShownMessage[] => {
    const { custom_id } = message;
    if (!custom_id) return [message];
    if (listed.has(custom_id)) return [];
    listed.add(custom_id);
    const wish = wishOf.get(custom_id);
    if (wish?.isDeleted) return [];
    return [wish?.message._id ? { ...message, text: wish.message.text, wish } : message];
  });
  const isMissing = ({ message, isDeleted }: Wish) => !message._id && !isDeleted && !listed.has(message.custom_id);
  const missing = pending.filter(isMissing).map((wish) => ({ ...wish.message, wish }));
  return [...missing.reverse(), ...shown];
}

/** What a room shows, newest first. */
export function useShown(messages: readonly ChatMessage[], room: string): readonly ShownMessage[] {
  const pending = wishes.useEntriesOf(useAppSelector(selectGolferId) ?? '');
  return useMemo(
    () =>
      laidOver(
        messages,
        pending.filter((wish) => wish.room === room),
      ),
    [messages, pending, room],
  );
}

/** The messages for which a request is under way: what the server has of them tells nothing until it ends. */
const requested = new Map<string, Promise<unknown>>();
/** The texts that went out over the present connection: they arrive by it or never. */
const emitted = new Set<string>();

/** Keeps what the golfer wants, and sends it at once unless an older text has to go first. */
export function wishFor(wanted: Omit<Wish, 'id' | 'golfer'>): void {
  const { message, room, photo } = wanted;
  const wish = { ...wanted, golfer: golferId(), id: `${message.custom_id} ${Math.random()}` };
  const isHeldUp = wishesIn(room).some((each) => isText(each) && !emitted.has(each.message.custom_id));
  const isReplaced = (each: Wish) => each.golfer === wish.golfer && isSame(each.message, message);
  wishes.change((all) => [...all.filter((each) => !isReplaced(each)), wish]);
  // Whether a text that is deleted again has arrived, the room has to tell.
  if (message._id || photo || (isText(wish) && !isHeldUp)) send(wish, true);
  deliver(room, { isDue: false });
  // Where the phone knows that it is offline, the golfer hears it at once.
  whenConnected();
}

async function send(wish: Wish, isFirst = false): Promise<void> {
  const { room, message, photo, isDeleted } = wish;
  const { custom_id, text, replied_on } = message;
  if (isText(wish)) {
    if (!SocketSservice.isConnected) return;
    SocketSservice.emit(events.sendMessage, { text, room, ...(replied_on && { reply_on: replied_on._id }), custom_id });
    emitted.add(custom_id);
    return;
  }
  if (requested.has(custom_id)) return;
  const outcome = ask(requestFor(wish));
  requested.set(custom_id, outcome);
  const { answer, failure } = await outcome;
  // The golfer's next session knows nothing of it.
  if (requested.get(custom_id) !== outcome) return;
  requested.delete(custom_id);
  if (answer) {
    wishes.strikeOut(wish);
    if (isDeleted) hear(room, without(message));
    else hear(room, photo ? withNew({ ...(answer.data as ChatMessage), custom_id }) : withChange({ custom_id, text }));
    // The other side may have seen it before this answer came.
    if (photo) deliver(room);
    return;
  }
  const isRefused = isRefusal(failure);
  // What got no answer is sent again, without a word each time.
  if (isRefused) showErrorAlert(complaintOf(failure));
  else if (isFirst && failure instanceof RequestError) showErrorAlert(errorMessage(failure));
  if (!isRefused) return;
  if (photo) wishes.change((all) => all.map((each) => (each.id === wish.id ? { ...each, isRefused } : each)));
  else wishes.strikeOut(wish);
  deliver(room);
}

function requestFor({ room, message: { custom_id, text }, photo, isDeleted }: Wish) {
  if (isDeleted) return chatActions.deleteChatRequest(custom_id);
  if (!photo) return chatActions.editChatRequest({ chat_id: custom_id, text });
  const form = new FormData();
  form.append('room_id', room);
  form.append('text', text);
  form.append('files', photo.file);
  form.append('custom_id', custom_id);
  return chatActions.sendAttachmentRequest(form);
}

/** Of several who deliver in a room only the last one goes on. `isDue` until the room has been read. */
const turns = new Map<string, { isDue: boolean }>();

/**
 * Reads a room, strikes out what the server has and sends what it lacks, again and again while something is left. Where
 * reading `isDue` it begins at once, otherwise when what has just been sent should have arrived.
 */
export async function deliver(room: string, { isDue = true, tells = false } = {}): Promise<void> {
  const turn = { isDue: isDue || turns.get(room)?.isDue === true };
  turns.set(room, turn);
  const isOn = () => turns.get(room) === turn;
  for (let pause = isDue ? 0 : ON_ITS_WAY; ; ) {
    await sleep(pause);
    const pending = wishesIn(room).filter(({ isRefused }) => !isRefused);
    // A room where nothing waits isn't worth trying for ever.
    const isLeft = pending.length > 0 || (turn.isDue && pause < LONGEST_PAUSE);
    if (!isOn() || !isLeft) return;
    // The others end with their requests.
    const settled = pending.filter(({ message }) => !requested.has(message.custom_id));
    if (!turn.isDue && !settled.length) continue;
    pause = Math.min(2 * pause || ON_ITS_WAY, LONGEST_PAUSE);
    const newest = await readNewest(room, settled, tells, isOn);
    tells = false;
    if (!newest) continue;
    turn.isDue = false;
    compare(room, settled, newest);
  }
}

type Newest = { docs: readonly ChatMessage[]; roomData?: ChatRoom };

/** Reads as far back as what is pending may stand. */
async function readNewest(
  room: string,
  pending: readonly Wish[],
  tells: boolean,
  isOn: () => boolean,
): Promise<Newest | null> {
  const docs: ChatMessage[] = [];
  for (let page = 1; ; page++) {
    const answer = await readPage(room, page, tells);
    if (!answer || !isOn()) return null;
    docs.push(...answer.data.docs);
    const end = Date.parse(docs.at(-1)?.createdAt ?? '');
    const isCovered = ({ message, after }: Wish) =>
      end < Date.parse(after) || docs.some((each) => isSame(each, message));
    if (page >= answer.data.pages || pending.every(isCovered)) return { docs, roomData: answer.roomData };
  }
}

function compare(room: string, pending: readonly Wish[], { docs, roomData }: Newest): void {
  for (const wish of pending) {
    const { message, isDeleted } = wish;
    const found = docs.find((each) => isSame(each, message));
    // It may still arrive.
    if (!found && emitted.has(message.custom_id)) continue;
    const isThrough = isDeleted ? !found : found && (!message._id || found.text === message.text);
    if (isThrough) wishes.strikeOut(wish);
    // Once the friendship has ended, the server takes nothing new.
    else if (message._id || isDeleted || roomData?.allow_interaction !== false) send(wish);
  }
  // That the room was read may have gone out over a dead connection. It holds for all of it, and so only without news.
  if (roomData?.unseen_count && lastSeen.get(room) === newestOfOthers(docs)) emitRead(room);
  else lastSeen.delete(room);
}

/** The newest message of the other side that the golfer has seen in each room, until the server has it as read. */
const lastSeen = new Map<string, string | undefined>();
const emitRead = (room: string) => SocketSservice.emit(events.seenStatus, { room });

export const newestOfOthers = (messages: readonly ChatMessage[]) =>
  messages.find(({ from_id }) => from_id !== golferId())?._id;

export function tellRead(room: string, newest: string | undefined): void {
  lastSeen.set(room, newest);
  emitRead(room);
}

/** Delivers what is pending, whichever page is open: when the session begins, over each new connection, and on a return. */
export function useOutbox(): void {
  const token = useAppSelector(selectSessionToken);
  const golfer = useAppSelector(selectGolferId);
  useEffect(() => {
    if (!token || !golfer) return;
    const deliverAll = () => {
      const rooms = new Set([...wishes.entriesOf(golfer).map(({ room }) => room), ...lastSeen.keys()]);
      for (const room of rooms) deliver(room);
    };
    const stopFollowing = SocketSservice.followReconnections(() => {
      emitted.clear();
      deliverAll();
    }, null);
    const stopWatching = appState.onChange((state) => state === 'active' && deliverAll());
    wishes.load().then(deliverAll);
    return () => {
      stopFollowing();
      stopWatching();
      for (const memory of [requested, emitted, turns, lastSeen]) memory.clear();
    };
  }, [token, golfer]);
}
