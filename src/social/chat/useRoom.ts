import { useCallback, useEffect, useRef, useState } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { outgoing } from '@/social/chat/messages';
import {
  allSeen,
  emptyThread,
  isSame,
  type Thread,
  withChange,
  withNew,
  withNewest,
  withOlder,
  withoutMessage,
} from '@/social/chat/thread';
import { useRealtime, useReconnection } from '@/social/realtime';
import type { ChatMessage, ChatPage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAnswers } from '@/store/requestHooks';

const { events } = SocketSservice;

/** Before an older page is asked for, in milliseconds: the thread may only be passing by. */
const PAUSE = 500;

/** Pages of a room as the server counts them, from 1; 0 before the first one is here. */
type Paging = { page: number; pages: number; repeatsLast: boolean };

export type Room = {
  /** What the server knows of it; null until it has told. */
  room: ChatRoom | null;
  messages: readonly ChatMessage[];
  isLoading: boolean;
  loadOlder(): void;
  /** Changes what shows, at once. */
  change(make: (thread: Thread) => Thread): void;
  remove(message: ChatMessage): void;
};

/**
 * One room as it stands, kept up to date while its page is open; for another room the page is built anew. `onDeleted`
 * hears of what others take back.
 */
export function useRoom(id: string, golferId: string, onDeleted: (message: ChatMessage) => void): Room {
  const ask = useAnswers();
  const [room, setRoom] = useState<ChatRoom | null>(null);
  const [thread, setThread] = useState(emptyThread);
  const latest = useRef(thread);
  const change = useCallback((make: (thread: Thread) => Thread) => {
    latest.current = make(latest.current);
    setThread(latest.current);
  }, []);

  const [isLoading, setIsLoading] = useState(false);
  const paging = useRef<Paging>({ page: 0, pages: 0, repeatsLast: false });
  /** Only the answer to the last page asked for counts. */
  const turn = useRef(0);

  async function load(page: number): Promise<ChatPage | null> {
    const thisTurn = ++turn.current;
    setIsLoading(true);
    const answer = await ask<ChatPage>(chatActions.chatListRequest({ id, page }));
    if (thisTurn !== turn.current) return null;
    setIsLoading(false);
    return answer?.data ?? null;
  }

  async function loadNewest(listedBefore: Thread['messages']) {
    const answer = await load(1);
    if (!answer) return;
    const { docs, pages } = answer.data;
    const renewed = withNewest(latest.current, { docs, isOnly: pages <= 1, listedBefore });
    change(() => renewed.thread);
    if (answer.roomData) setRoom(answer.roomData);
    const isFirst = renewed.isReplaced || paging.current.page === 0;
    paging.current = isFirst
      ? { page: 1, pages, repeatsLast: false }
      : // What was deleted meanwhile has moved the others.
        { page: paging.current.page, pages, repeatsLast: true };
    renewed.gone.forEach(onDeleted);
    for (const message of renewed.lost) SocketSservice.emit(events.sendMessage, outgoing(message, id));
  }

  const isWaiting = useRef(false);
  async function loadOlder() {
    const hasMore = () => paging.current.page < paging.current.pages;
    if (isWaiting.current || isLoading || !hasMore()) return;
    isWaiting.current = true;
    const turnBefore = turn.current;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    isWaiting.current = false;
    if (turnBefore !== turn.current) return;
    await whenConnected(async () => {
      let before: Thread;
      do {
        const { page, repeatsLast } = paging.current;
        paging.current.repeatsLast = false;
        const answer = await load(repeatsLast ? page : page + 1);
        if (!answer) {
          paging.current.repeatsLast ||= repeatsLast;
          return;
        }
        Object.assign(paging.current, { page: answer.data.page, pages: answer.data.pages });
        before = latest.current;
        change((now) => withOlder(now, answer.data.docs));
        // New messages may have moved those that are listed to this page.
      } while (before === latest.current && hasMore());
    });
  }

  function remove(message: ChatMessage) {
    // The older ones move to the page before.
    paging.current.repeatsLast = true;
    change((now) => withoutMessage(now, message));
  }

  const tellSeen = () => SocketSservice.emit(events.seenStatus, { room: id });
  function catchUp() {
    if (!id) return;
    // What is written from now on goes over the new connection and isn't lost, though the page may not have it yet.
    const listedBefore = latest.current.messages;
    whenConnected(() => loadNewest(listedBefore));
    tellSeen();
  }

  const open = useRef(catchUp);
  useEffect(() => {
    open.current();
    return () => {
      turn.current++;
    };
  }, []);
  useReconnection(catchUp, { firstToo: true });

  const own = (event: string) => (id && golferId ? event + golferId : null);
  useRealtime<ChatMessage>(own(events.getMessage), (message) => {
    if (message.room_id !== id) return;
    change((now) => withNew(now, message));
    tellSeen();
  });
  useRealtime<{ room: string }>(own(events.seenStatus), (seen) => {
    if (seen.room === id) change(allSeen);
  });
  useRealtime<{ data: ChatMessage }>(own(events.editChat), ({ data }) => {
    if (data.room_id === id) change((now) => withChange(now, data));
  });
  useRealtime<{ data: ChatMessage }>(own(events.deleteChat), ({ data }) => {
    if (data.room_id !== id) return;
    const message = latest.current.messages.find((each) => isSame(each, data));
    remove(data);
    if (message) onDeleted(message);
  });
  // A friendship may end while the two write, and the other one comes and goes.
  useRealtime<ChatRoom>(own(events.newChat), (changed) => {
    if (changed._id === id) setRoom(changed);
  });

  return { room, messages: thread.messages, isLoading, loadOlder, change, remove };
}
