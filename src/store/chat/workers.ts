import type { ApiResponse } from '@/api/ApiService';
import type { ChatPage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { holdsList, holdsRecord, requestWorkers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;
/** The golfer takes these for done before the server has answered. */
const telling = { error: 'after', offline: true } as const;
const page = {
  method: 'GET',
  path: ({ id, page }: { id: string; page: number }) => `chat/chats?id=${encoded(id)}&page=${page}`,
  usable: ({ data }: ApiResponse) => Array.isArray((data as ChatPage | undefined)?.data?.docs),
} as const;

/** These don't take each other's place: each has its own room, photo or message. */
export const chatRequestsSideBySide: ReadonlySet<string> = new Set([
  chatActions.chatListRequest.type,
  chatActions.chatLookRequest.type,
  chatActions.sendAttachmentRequest.type,
  chatActions.editChatRequest.type,
  chatActions.deleteChatRequest.type,
]);

export const chatWorkers = requestWorkers<typeof chatActions>(
  chatActions,
  {
    chatUserList: { method: 'POST', path: 'chat/list', usable: holdsList, toasts: { error: 'after' } },
    chatList: { ...page, toasts: telling },
    chatLook: { ...page, toasts: { refusal: false } },
    sendAttachment: { method: 'POST', path: 'chat/attachments', usable: holdsRecord, toasts: telling },
    editChat: { method: 'POST', path: 'chat/edit', toasts: telling },
    deleteChat: { method: 'DELETE', path: (customId) => `chat/delete/${encoded(customId)}`, toasts: telling },
    createChatRoom: { method: 'POST', path: 'chat/create-room', toasts: telling },
  },
  sessionEnds.chat,
);
