import { chatActions } from '@/store/chat/slice';
import { requestWorkers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;
/** The room shows these changes before the server has answered, and keeps them. */
const silent = { refusal: false } as const;

export const chatWorkers = requestWorkers<typeof chatActions>(
  chatActions,
  {
    chatUserList: { method: 'POST', path: 'chat/list' },
    chatList: { method: 'GET', path: ({ id, page }) => `chat/chats?id=${encoded(id)}&page=${page}` },
    sendAttachment: { method: 'POST', path: 'chat/attachments', toasts: silent },
    editChat: { method: 'POST', path: 'chat/edit', toasts: silent },
    deleteChat: { method: 'DELETE', path: (customId) => `chat/delete/${encoded(customId)}`, toasts: silent },
    createChatRoom: { method: 'POST', path: 'chat/create-room', toasts: silent },
  },
  sessionEnds.chat,
);
