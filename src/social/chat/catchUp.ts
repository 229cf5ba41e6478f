import { useEffect } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { sleep } from '@/core/sleep';
import { appStore } from '@/device';
import { outgoing } from '@/social/chat/messages';
import { isSame } from '@/social/chat/thread';
import { dropUnsent, keepUnsent, readUnsentTexts, type UnsentText, unsentTexts } from '@/social/chat/unsentTexts';
import { selectSessionToken } from '@/store/auth/selectors';
import type { ChatMessage, ChatPage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAppSelector } from '@/store/hooks';
import { ask } from '@/store/requestHooks';
import { isRefusal } from '@/store/unAuthorizedAccess';

const { events } = SocketSservice;

/** How long a text may take to the server before the room is read, in milliseconds. */
const ON_ITS_WAY = 1000;
/** Before a room is read again, while that fails or a text is missing. The next connection begins anew. */
const PAUSES = [2000, 5000, 15_000, 60_000];

/** A room's newest messages, and the number of pages that hold them. */
export type NewestMessages = Omit<ChatPage['data'], 'page'> & { read: number; roomData: ChatPage['roomData'] };

/** Called when reading begins; gives who takes what was read, or null when that failed. */
type Reader = () => (newest: NewestMessages | null) => void;

/** The pages that show a room; one may lie open twice. */
const openPages = new Set<{ room: string; reader: Reader }>();
/** Of several who want to read a room only the last one does. */
const turns = new Map<string, object>();
/** The texts that went out over each connection: only the present one may still bring them to the server. */
const sentOver = new WeakMap<object, Set<string>>();
/** What the golfer had read of the rooms that were left, and the connection over which the server was told. */
const readRooms = new Map<string, { newest: string | undefined; over: object | null }>();

const golferId = () => appStore().getState().ProfileReducer.profileDetails?.data?._id ?? '';
const unsentIn = (room: string) => unsentTexts(golferId()).filter(({ room_id }) => room_id === room);
const newestOfOthers = (messages: readonly ChatMessage[]) =>
  messages.find(({ _id, from_id }) => _id && from_id !== golferId())?._id;

/**
 * Reads a room's newest messages and sends the texts that are missing there. The golfer hears of a failure only where it
 * `tells`; it is tried again in any case.
 */
export async function catchUp(room: string, { tells = false, wait = 0 } = {}): Promise<void> {
  const turn = {};
  turns.set(room, turn);
  for (const [attempt, pause] of [wait, ...PAUSES].entries()) {
    await sleep(pause);
    if (turns.get(room) !== turn) return;
    const shows = [...openPages].filter((page) => page.room === room).map(({ reader }) => reader());
    const newest = await readNewest(room, tells && attempt === 0);
    if (turns.get(room) !== turn) return;
    for (const show of shows) show(newest);
    if (!newest) continue;
    tellReadAgain(room, newest.docs);
    // Once the friendship has ended, the server takes none.
    const isOpen = newest.roomData?.allow_interaction !== false;
    await sendMissing(room, newest.docs, isOpen);
    if (!isOpen || !unsentIn(room).length) return;
  }
}

/** Reads back to the time at which the oldest unsent text was written. */
async function readNewest(room: string, tells: boolean): Promise<NewestMessages | null> {
  const request = tells ? chatActions.chatListRequest : chatActions.chatLookRequest;
  const docs: ChatMessage[] = [];
  for (let read = 1; ; read++) {
    const answer = await ask<ChatPage>(appStore(), request({ id: room, page: read }));
    if (!answer) return null;
    const { data, roomData } = answer.data;
    docs.push(...data.docs);
    const [oldest] = unsentIn(room).filter((text) => !docs.some((message) => isSame(message, text)));
    const isBackFarEnough = !oldest || Date.parse(docs.at(-1)?.createdAt ?? '') < Date.parse(oldest.after);
    if (isBackFarEnough || read >= data.pages) return { docs, read, pages: data.pages, roomData };
  }
}

async function sendMissing(room: string, docs: readonly ChatMessage[], isOpen: boolean): Promise<void> {
  const toDelete: UnsentText[] = [];
  for (const text of unsentIn(room)) {
    const hasArrived = docs.some((message) => isSame(message, text));
    if (hasArrived && text.isWithdrawn) toDelete.push(text);
    else if (hasArrived || (text.isWithdrawn && !isOnItsWay(text))) dropUnsent(text);
    else if (isOpen && !text.isWithdrawn && !isOnItsWay(text)) emit(text);
  }
  for (const text of toDelete) {
    const isDeleted = await ask(appStore(), chatActions.deleteChatRequest(text.custom_id));
    // Refused once, it stays for good.
    if (isDeleted || isRefusal(appStore().getState().ChatReducer.error)) dropUnsent(text);
  }
}

/** Sends a text, at once unless an older one has to go first. It stays on the phone until the server has it. */
export function sendText(text: UnsentText): void {
  const isNext = unsentIn(text.room_id).every(isOnItsWay);
  keepUnsent(text);
  if (isNext) emit(text);
  catchUp(text.room_id, { wait: ON_ITS_WAY });
  // Where the phone knows that it is offline, the golfer hears it at once.
  whenConnected(() => undefined);
}

const isOnItsWay = ({ custom_id }: UnsentText) =>
  SocketSservice.isConnected && sentOver.get(SocketSservice.socket as object)?.has(custom_id) === true;

function emit(text: UnsentText): void {
  const { socket, isConnected } = SocketSservice;
  if (!socket || !isConnected) return;
  SocketSservice.emit(events.sendMessage, outgoing(text, text.room_id));
  sentOver.set(socket, (sentOver.get(socket) ?? new Set()).add(text.custom_id));
}

export const tellRead = (room: string) => SocketSservice.emit(events.seenStatus, { room });

/** The mark may have gone out over a dead connection. It holds for all of the room, and so only without news in it. */
function tellReadAgain(room: string, docs: readonly ChatMessage[]): void {
  const left = readRooms.get(room);
  if (!left || left.over === SocketSservice.socket) return;
  readRooms.delete(room);
  if (left.newest === newestOfOthers(docs)) tellRead(room);
}

/** Has the page of a room take what is read of it, until it leaves with the messages that it showed. */
export function openRoom(room: string, reader: Reader): (shown: readonly ChatMessage[]) => void {
  const page = { room, reader };
  openPages.add(page);
  return (shown) => {
    openPages.delete(page);
    readRooms.set(room, { newest: newestOfOthers(shown), over: SocketSservice.socket });
  };
}

/** Sends what was written over a connection that was dead, whichever page is open now. */
export function useDelivery(): void {
  const token = useAppSelector(selectSessionToken);
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  useEffect(() => {
    if (!token || !golfer) return;
    readRooms.clear();
    const deliver = () => {
      const rooms = new Set([...unsentTexts(golfer).map(({ room_id }) => room_id), ...readRooms.keys()]);
      for (const room of rooms) catchUp(room);
    };
    const stopFollowing = SocketSservice.followReconnections(deliver, null);
    readUnsentTexts(golfer).then(deliver);
    return () => {
      stopFollowing();
      turns.clear();
    };
  }, [token, golfer]);
}
