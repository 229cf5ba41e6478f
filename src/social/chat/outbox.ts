import { useEffect, useMemo } from 'react';
import type { Socket } from 'socket.io-client';
import { complaintOf, isRefusal } from '@/api/answers';
import { SocketSservice } from '@/api/SocketSservice';
import { nextChance, whenConnected } from '@/core/connectionrequest';
import { sleep } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues } from '@/core/values';
import { translate } from '@/i18n/Localization';
import { photos } from '@/native/photos';
import { hear, isSame, nameOf, readPage, withChange, withNew, without } from '@/social/chat/thread';
import { appStore, ask, sessionToken } from '@/store/appStore';
import { selectSessionToken } from '@/store/auth/selectors';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAppSelector } from '@/store/hooks';
import { createPendingList } from '@/store/pending/pendingList';
import { selectGolferId } from '@/store/profile/slice';

const { events } = SocketSservice;

/*
 * What golfers write, change, delete and read in chats stays in one list until the server has it. Pages show what the
 * server has with this list laid over it (`laidOver`). `wishFor` takes a new entry and sends it at once. Nothing is put
 * back when something fails.
 *
 * Texts go out over the realtime connection, which gives no answer, and the answers to requests get lost: then only the
 * room can tell what has arrived. `deliver` reads it, strikes that out and sends again what is lost. A text isn't, as long
 * as its connection stands: a phone goes on sending what the app has written.
 */

/** How long what goes out may take to the server before the room is read, in milliseconds. */
const ON_ITS_WAY = 1000;

/** How a golfer wants a message to be. A later wish for the same message takes the place of the one before. */
export type Wish = {
  id: string;
  golfer: string;
  room: string;
  /** With "seen" the golfer has read the room up to this message. */
  kind: 'text' | 'photo' | 'change' | 'deletion' | 'seen';
  /** Only one that the server has already has an `_id`. */
  message: ChatMessage;
  /** The name under which the phone keeps the photo. */
  photo?: string;
  /** The server won't take it. It rests until the golfer sends it again, or deletes it. */
  isRefused?: boolean;
  /** The message isn't older than this, by the server's clock. */
  after: string;
};

/** A message with what the server doesn't have of it yet. */
export type ShownMessage = ChatMessage & { wish?: Wish };

const wishes = createPendingList<Wish>('PENDING_MESSAGES', ({ photo }) => photo && photos.drop(photo));
const { strikeOut } = wishes;

/** What has gone out, by what the wishes are about. */
const sending = createValues(() => ({
  /** Those that have no answer yet. */
  requests: new Set<string>(),
  /** The realtime connections of the others: what went over one arrives by that one or never. */
  emitted: new Map<string, Socket | null>(),
  /** Who delivers just now: a later call of `deliver` takes over from the one before. */
  turn: null as object | null,
  /** Ends with the last comparison: the next one begins after it, so that nothing is sent twice. */
  comparison: Promise.resolve(),
}));

const golferId = () => selectGolferId(appStore().getState()) ?? '';
const ownWishes = () => wishes.entriesOf(golferId());
const isNew = ({ kind }: Wish) => kind === 'text' || kind === 'photo';

const subjectOf = ({ kind, room, message }: Pick<Wish, 'kind' | 'room' | 'message'>) =>
  kind === 'seen' ? room : nameOf(message);

/** Whether it has gone out over the connection that there is now. */
const hasGoneOut = (wish: Wish) =>
  SocketSservice.isConnected && sending.get('emitted').get(subjectOf(wish)) === SocketSservice.socket;

const isWaiting = (wish: Wish) => !wish.isRefused && !(wish.kind === 'seen' && hasGoneOut(wish));

/** First what the server doesn't have yet, then its messages as the golfer wants them, each once. */
function laidOver(messages: readonly ChatMessage[], pending: readonly Wish[], room: string): ShownMessage[] {
  const wishOf = new Map(pending.map((wish) => [subjectOf(wish), wish]));
  const listed = new Set<string>();
  const shown = messages.flatMap((message): ShownMessage[] => {
    const name = nameOf(message);
    const wish = wishOf.get(name);
    if (listed.has(name) || wish?.kind === 'deletion') return [];
    listed.add(name);
    return [wish?.kind === 'change' ? { ...message, text: wish.message.text, wish } : message];
  });
  const missing = pending.filter((wish) => wish.room === room && isNew(wish) && !listed.has(subjectOf(wish)));
  return [...missing.map((wish) => ({ ...wish.message, wish })).reverse(), ...shown];
}

/** What a room shows, newest first. */
export function useShown(messages: readonly ChatMessage[], room: string): readonly ShownMessage[] {
  const pending = wishes.useEntriesOf(useAppSelector(selectGolferId) ?? '');
  return useMemo(() => laidOver(messages, pending, room), [messages, pending, room]);
}

/** How many messages of a room are unread: what the golfer read last may not have reached the server yet. */
export function useUnseenCount({ _id, last_message_at = '', unseen_count }: ChatRoom): number {
  const pending = wishes.useEntriesOf(useAppSelector(selectGolferId) ?? '');
  const read = pending.find(({ room, kind }) => room === _id && kind === 'seen');
  return read && read.message.createdAt >= last_message_at ? 0 : unseen_count;
}

/** Keeps what the golfer wants, and sends it at once. */
export function wishFor(wanted: Omit<Wish, 'id' | 'golfer'>): void {
  const { kind, message } = wanted;
  const before = ownWishes().find((each) => subjectOf(each) === subjectOf(wanted));
  const wish = { photo: before?.photo, ...wanted, golfer: golferId(), id: `${Date.now()} ${Math.random()}` };
  wishes.change((all) => [...all.filter((each) => each !== before), wish]);
  // Whether what is deleted again has arrived, the room has to tell.
  if (message._id || isNew(wish)) send(wish);
  deliver();
  // Where the phone knows that it is offline, the golfer hears it at once.
  if (kind !== 'text' && kind !== 'seen') whenConnected();
}

function send(wish: Wish): void {
  if (isNew(wish) && isHeldUp(wish)) return;
  if (wish.kind === 'text' || wish.kind === 'seen') emit(wish);
  else if (!sending.get('requests').has(subjectOf(wish))) request(wish);
}

/** Whether a text that was written before in the same room has yet to go out, or to arrive: a photo goes another way. */
function isHeldUp(wish: Wish): boolean {
  const own = ownWishes();
  const older = own.slice(0, own.indexOf(wish)).filter(({ room, kind }) => room === wish.room && kind === 'text');
  return older.some((text) => isWaiting(text) && (wish.kind === 'photo' || !hasGoneOut(text)));
}

function emit(wish: Wish): void {
  const { kind, room, message } = wish;
  const { text, replied_on, custom_id } = message;
  if (!SocketSservice.isConnected) return;
  const reply = replied_on && { reply_on: replied_on._id };
  if (kind === 'seen') SocketSservice.emit(events.seenStatus, { room });
  else SocketSservice.emit(events.sendMessage, { text, room, ...reply, custom_id });
  sending.get('emitted').set(subjectOf(wish), SocketSservice.socket);
  deliver();
}

async function request(wish: Wish): Promise<void> {
  const { room, kind, message } = wish;
  const action = requestFor(wish);
  if (!action) return refuse(wish, translate('Something went wrong'));
  const session = sessionToken();
  const requests = sending.get('requests').add(subjectOf(wish));
  const { answer, failure } = await ask(action);
  requests.delete(subjectOf(wish));
  // The golfer's next session doesn't know of it, and has the room tell.
  if (sessionToken() !== session) return;
  if (answer) {
    strikeOut(wish);
    if (kind === 'photo') hear(room, withNew({ ...message, ...(answer.data as ChatMessage) }));
    else hear(room, kind === 'deletion' ? without(message) : withChange({ _id: message._id, text: message.text }));
  } else if (isRefusal(failure)) refuse(wish, complaintOf(failure));
  else return;
  // The other side may have seen the photo before this answer came, or something else have changed the message.
  if (!answer || kind === 'photo') readPage(room, 1, false);
  deliver();
}

/** Null for a photo that the phone has lost. */
function requestFor({ room, kind, message: { custom_id = '', text }, photo = '' }: Wish) {
  if (kind === 'deletion') return chatActions.deleteChatRequest(custom_id);
  if (kind === 'change') return chatActions.editChatRequest({ chat_id: custom_id, text });
  const kept = photos.kept(photo);
  if (!kept) return null;
  const form = new FormData();
  form.append('room_id', room);
  form.append('text', text);
  form.append('files', kept.file);
  form.append('custom_id', custom_id);
  return chatActions.sendAttachmentRequest(form);
}

/** What is new rests in its room; of the others nothing is left. */
function refuse(wish: Wish, complaint?: string): void {
  const rest = (each: Wish) => (each.id === wish.id ? { ...each, isRefused: true } : each);
  sending.get('emitted').delete(subjectOf(wish));
  if (isNew(wish)) wishes.change((all) => all.map(rest));
  else strikeOut(wish);
  if (complaint) showErrorAlert(complaint);
}

/** Sends what the golfer has pending, again and again until the server has it all. */
export async function deliver(): Promise<void> {
  const turn = {};
  const isOn = () => sending.get('turn') === turn;
  sending.set('turn', turn);
  for (let failures = 0; ; failures++) {
    await (failures ? nextChance(failures) : sleep(ON_ITS_WAY));
    await sending.get('comparison');
    if (!isOn() || !ownWishes().some(isWaiting)) return;
    const comparison = compareAll().catch((error) => console.warn('A chat could not be compared', error));
    sending.set('comparison', comparison);
    await comparison;
  }
}

async function compareAll(): Promise<void> {
  const rooms = ownWishes().flatMap((wish) => (isWaiting(wish) ? [wish.room] : []));
  for (const room of new Set(rooms)) await compare(room);
}

/** Reads a room, strikes out what has arrived there, and sends again what is lost. */
async function compare(room: string): Promise<void> {
  const isSettled = (wish: Wish) => isWaiting(wish) && !sending.get('requests').has(subjectOf(wish));
  const pending = ownWishes().filter((wish) => wish.room === room && isSettled(wish));
  // What has an `_id` has arrived before.
  const onTheirWay = pending.filter((wish) => hasGoneOut(wish) && !wish.message._id);
  const read = pending.length ? await readBack(room, pending) : null;
  if (!read) return;
  const { docs, roomData } = read;
  // The golfer may have another wish by now.
  for (const wish of pending.filter((each) => ownWishes().includes(each))) {
    const { kind, message } = wish;
    const found = docs.find((each) => isSame(each, message));
    const mayCome = !found && onTheirWay.includes(wish);
    const isThrough = {
      text: found,
      photo: found,
      change: found?.text === message.text,
      deletion: !found && !mayCome,
      // It holds for all of the room, and so only without news.
      seen: !roomData?.unseen_count || newestOfOthers(docs)?._id !== message._id,
    };
    if (isThrough[kind]) strikeOut(wish);
    else if (isNew(wish) && roomData?.allow_interaction === false) refuse(wish);
    else if (!mayCome) send(wish);
  }
}

/** Reads as far back as what is pending may stand. */
async function readBack(room: string, pending: readonly Wish[]) {
  const docs: ChatMessage[] = [];
  for (let page = 1; ; page++) {
    const answer = await readPage(room, page, false);
    if (!answer) return null;
    docs.push(...answer.data.docs);
    const end = Date.parse(docs.at(-1)?.createdAt ?? '');
    const isCovered = ({ message, after }: Wish) =>
      end < Date.parse(after) || docs.some((each) => isSame(each, message));
    if (page >= answer.data.pages || pending.every(isCovered)) return { docs, roomData: answer.roomData };
  }
}

export const newestOfOthers = (messages: readonly ChatMessage[]) =>
  messages.find(({ from_id }) => from_id !== golferId());

/** Delivers what is pending, whichever page is open: when the session begins, and over each new connection. */
export function useOutbox(): void {
  const token = useAppSelector(selectSessionToken);
  const golfer = useAppSelector(selectGolferId);
  useEffect(() => {
    if (!token || !golfer) return;
    const stopFollowing = SocketSservice.followReconnections(deliver, null);
    wishes.load().then(deliver);
    return stopFollowing;
  }, [token, golfer]);
}
