import { useEffect, useLayoutEffect, useReducer, useRef } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { nextChance } from '@/core/connectionrequest';
import { sleep } from '@/core/sleep';
import { newestOfOthers, type ShownMessage, useShown, wishFor } from '@/social/chat/outbox';
import {
  allSeen,
  allUnsure,
  forgetThread,
  hear,
  nextPage,
  readPage,
  threadOf,
  useThread,
  withChange,
  withNew,
  without,
} from '@/social/chat/thread';
import { useRealtime, useReconnection } from '@/social/realtime';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';

const { events } = SocketSservice;

/** Before an older page is asked for, in milliseconds: the thread may only be passing by. */
const PAUSE = 500;

type Room = {
  /** What the server knows of it; null until it has told. */
  room: ChatRoom | null;
  /** Newest first. */
  messages: readonly ShownMessage[];
  loadOlder: () => void;
};

/** One room as it stands, kept up to date while its page is open; for another room the page is built anew. */
export function useRoom(id: string, golferId: string): Room {
  const { room, messages } = useThread(id);
  useLayoutEffect(() => forgetThread(id), [id]);
  const [connection, readAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    let isOpen = id !== '';
    const read = async () => {
      for (let failures = 0; isOpen; failures++) {
        const isFirst = connection + failures === 0;
        if (await readPage(id, 1, isFirst)) return;
        await nextChance(failures + 1);
      }
    };
    read();
    return () => {
      isOpen = false;
    };
  }, [id, connection]);
  const isLoading = useRef(false);
  useReconnection(
    () => {
      hear(id, allUnsure);
      readAgain();
    },
    { firstToo: true },
  );
  const newest = newestOfOthers(messages)?._id;
  useEffect(() => {
    const message = threadOf(id).messages.find(({ _id }) => _id === newest);
    if (newest && message) wishFor({ room: id, kind: 'seen', message, after: message.createdAt });
  }, [id, newest]);

  const own = (event: string) => (id && golferId ? event + golferId : null);
  useRealtime<ChatMessage>(own(events.getMessage), (message) => {
    if (message.room_id === id) hear(id, withNew(message));
  });
  useRealtime<{ room: string }>(own(events.seenStatus), (seen) => {
    if (seen.room === id) hear(id, allSeen);
  });
  useRealtime<{ data: ChatMessage }>(own(events.editChat), ({ data }) => {
    if (data.room_id === id) hear(id, withChange(data));
  });
  useRealtime<{ data: ChatMessage }>(own(events.deleteChat), ({ data }) => {
    if (data.room_id === id) hear(id, without(data));
  });
  // A friendship may end while the two write, and the other one comes and goes.
  useRealtime<ChatRoom>(own(events.newChat), (changed) => {
    if (changed._id === id) hear(id, (thread) => ({ ...thread, room: changed }));
  });

  async function loadOlder() {
    if (isLoading.current || nextPage(threadOf(id)) === null) return;
    isLoading.current = true;
    await sleep(PAUSE);
    const oldest = () => threadOf(id).messages.at(-1)?._id;
    const before = oldest();
    // On the way those are read again that aren't sure any more.
    for (let read = 0; oldest() === before; read++) {
      const next = nextPage(threadOf(id));
      const page = next && (await readPage(id, next, true));
      if (!page || read > page.data.pages) break;
    }
    isLoading.current = false;
  }

  return { room, messages: useShown(messages, id), loadOlder };
}
