import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { sleep } from '@/core/sleep';
import { useLasting } from '@/core/useLasting';
import { catchUp, type NewestMessages, openRoom, tellRead } from '@/social/chat/catchUp';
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
import { useUnsentTexts } from '@/social/chat/unsentTexts';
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
  /** Newest first; own texts that the server doesn't have yet come before all others. */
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
  /** Changes when the pages no longer stand as they did, so that an older one under way doesn't fit any more. */
  const turn = useRef(0);
  /** The messages that were listed when a connection was lost, until the newest ones have been read. */
  const listedWhenLost = useRef<Thread['messages'] | null>(null);

  const beginReading = useLasting(() => {
    const listedBefore = latest.current.messages;
    const isFirst = paging.current.page === 0;
    if (isFirst) setIsLoading(true);
    return (newest: NewestMessages | null) => {
      if (isFirst) setIsLoading(false);
      if (newest) show(newest, listedBefore);
    };
  });

  function show({ docs, read, pages, roomData }: NewestMessages, listedBefore: Thread['messages']) {
    const lists = { listedBefore, listedWhenLost: listedWhenLost.current };
    const renewed = withNewest(latest.current, { docs, isAll: pages <= read, ...lists });
    listedWhenLost.current = null;
    change(() => renewed.thread);
    if (roomData) setRoom(roomData);
    const beginsAnew = renewed.isReplaced || paging.current.page === 0;
    if (beginsAnew || renewed.gone.length) {
      turn.current++;
      setIsLoading(false);
    }
    // What was deleted meanwhile has moved the others.
    const page = beginsAnew ? read : Math.max(read, paging.current.page);
    paging.current = { page, pages, repeatsLast: !beginsAnew };
    renewed.gone.forEach(onDeleted);
  }

  const isWaiting = useRef(false);
  async function loadOlder() {
    const hasMore = () => paging.current.page < paging.current.pages;
    if (isWaiting.current || isLoading || !hasMore()) return;
    isWaiting.current = true;
    const turnBefore = turn.current;
    await sleep(PAUSE);
    isWaiting.current = false;
    if (turnBefore !== turn.current) return;
    setIsLoading(true);
    let before: Thread;
    do {
      const { page, repeatsLast } = paging.current;
      paging.current.repeatsLast = false;
      const request = chatActions.chatListRequest({ id, page: repeatsLast ? page : page + 1 });
      const answer = await ask<ChatPage>(request);
      if (turnBefore !== turn.current) return;
      if (!answer) {
        paging.current.repeatsLast ||= repeatsLast;
        break;
      }
      const { data } = answer.data;
      Object.assign(paging.current, { page: data.page, pages: data.pages });
      before = latest.current;
      change((now) => withOlder(now, data.docs));
      // New messages may have moved those that are listed to this page.
    } while (before === latest.current && hasMore());
    setIsLoading(false);
  }

  function remove(message: ChatMessage) {
    // The older ones move to the page before.
    paging.current.repeatsLast = true;
    change((now) => withoutMessage(now, message));
  }

  const renew = useLasting(() => {
    catchUp(id, { tells: true });
    tellRead(id);
  });
  useEffect(() => {
    if (!id) return;
    const leave = openRoom(id, beginReading);
    renew();
    return () => {
      turn.current++;
      leave(latest.current.messages);
    };
  }, [id, beginReading, renew]);
  useReconnection(
    () => {
      listedWhenLost.current ??= latest.current.messages;
      if (id) renew();
    },
    { firstToo: true },
  );

  const own = (event: string) => (id && golferId ? event + golferId : null);
  useRealtime<ChatMessage>(own(events.getMessage), (message) => {
    if (message.room_id !== id) return;
    change((now) => withNew(now, message));
    tellRead(id);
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

  const unsent = useUnsentTexts(golferId, id);
  const messages = useMemo(() => [...unsent, ...thread.messages], [unsent, thread.messages]);
  return { room, messages, isLoading, loadOlder, change, remove };
}
