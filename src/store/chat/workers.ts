/*
 * Describes the server call behind each chat request family: method, path, what makes an answer
 * usable and which toasts it brings. Both ways of loading a page of messages share one description
 * and differ in their toasts; in the slice, only `chatList` keeps the page or its error, while
 * `chatLook` just moves `status`.
 */
import type { ApiResponse } from '@/api/ApiService';
import { holdsList, holdsRecord } from '@/api/answers';
import type { ChatPage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { requestWorkers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;
const toasts = { error: true } as const;
const page = {
  method: 'GET',
  sideBySide: true,
  path: ({ id, page }: { id: string; page: number }) => `chat/chats?id=${encoded(id)}&page=${page}`,
  // An answer without an inner `data` counts as unusable instead of throwing, while an empty
  // `docs` is still a usable page.
  usable: ({ data }: ApiResponse) => Array.isArray((data as ChatPage | undefined)?.data?.docs),
} as const;

/** Silent: who sends them tells the golfer of a refusal, and sends again what got no answer. */
const change = { method: 'POST', sideBySide: true, toasts: { refusal: false } } as const;

export const chatWorkers = requestWorkers<typeof chatActions>(
  chatActions,
  {
    chatUserList: { method: 'POST', path: 'chat/list', usable: holdsList, toasts: { error: true } },
    chatList: { ...page, toasts },
    chatLook: { ...page, toasts: { refusal: false } },
    createChatRoom: { method: 'POST', path: 'chat/create-room', toasts },
    sendAttachment: { ...change, path: 'chat/attachments', usable: holdsRecord },
    editChat: { ...change, path: 'chat/edit' },
    deleteChat: { ...change, method: 'DELETE', path: (id) => `chat/delete/${encoded(id)}` },
  },
  sessionEnds.chat,
);
