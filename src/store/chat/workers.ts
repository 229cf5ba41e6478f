import type { ApiResponse } from '@/api/ApiService';
import type { ChatPage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { holdsList, holdsRecord, requestWorkers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;
const toasts = { error: 'after', offline: true } as const;
const page = {
  method: 'GET',
  path: ({ id, page }: { id: string; page: number }) => `chat/chats?id=${encoded(id)}&page=${page}`,
  usable: ({ data }: ApiResponse) => Array.isArray((data as ChatPage | undefined)?.data?.docs),
} as const;

/** These don't take each other's place: each has its own room. */
export const chatRequestsSideBySide = [chatActions.chatListRequest.type, chatActions.chatLookRequest.type];

export const chatWorkers = requestWorkers<typeof chatActions>(
  chatActions,
  {
    chatUserList: { method: 'POST', path: 'chat/list', usable: holdsList, toasts: { error: 'after' } },
    chatList: { ...page, toasts },
    chatLook: { ...page, toasts: { refusal: false } },
    sendAttachment: { method: 'POST', saves: true, path: 'chat/attachments', usable: holdsRecord, toasts },
    editChat: { method: 'POST', saves: true, path: 'chat/edit', toasts },
    deleteChat: { method: 'DELETE', saves: true, path: (customId) => `chat/delete/${encoded(customId)}`, toasts },
    createChatRoom: { method: 'POST', path: 'chat/create-room', toasts },
  },
  sessionEnds.chat,
);
