import type { Action } from '@reduxjs/toolkit';
import { put, select } from 'redux-saga/effects';
import { type Answer, type ApiResponse, deleteApi, postApi, type RequestHeaders } from '@/api/ApiService';
import { holdsList, holdsRecord } from '@/api/answers';
import { selectSessionToken } from '@/store/auth/selectors';
import type { ChatPage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { requestWorkers, type SagaGenerator, type Workers } from '@/store/requestWorkers';
import { outcomeOfSending, type SaveOutcome } from '@/store/saveOutcome';
import { isOutdated, sessionEnds } from '@/store/unAuthorizedAccess';

const encoded = encodeURIComponent;
const toasts = { error: 'after', offline: true } as const;
const page = {
  method: 'GET',
  path: ({ id, page }: { id: string; page: number }) => `chat/chats?id=${encoded(id)}&page=${page}`,
  usable: ({ data }: ApiResponse) => Array.isArray((data as ChatPage | undefined)?.data?.docs),
} as const;

/** These don't take each other's place: each has its own room or message. */
export const chatRequestsSideBySide = [
  chatActions.chatListRequest.type,
  chatActions.chatLookRequest.type,
  chatActions.sendAttachmentRequest.type,
  chatActions.editChatRequest.type,
  chatActions.deleteChatRequest.type,
];

export const chatWorkers: Workers = {
  ...requestWorkers<typeof chatActions>(
    chatActions,
    {
      chatUserList: { method: 'POST', asks: true, path: 'chat/list', usable: holdsList, toasts: { error: 'after' } },
      chatList: { ...page, toasts },
      chatLook: { ...page, toasts: { refusal: false } },
      createChatRoom: { method: 'POST', path: 'chat/create-room', toasts },
    },
    sessionEnds.chat,
  ),
  [chatActions.sendAttachmentRequest.type]: ({ payload }) =>
    save('sendAttachment', (headers) => postApi('chat/attachments', payload, headers), holdsRecord),
  [chatActions.editChatRequest.type]: ({ payload }) =>
    save('editChat', (headers) => postApi('chat/edit', payload, headers)),
  [chatActions.deleteChatRequest.type]: ({ payload }) =>
    save('deleteChat', (headers) => deleteApi(`chat/delete/${encoded(payload as string)}`, headers)),
};

/** Returns the outcome: who sends it tells the golfer of a refusal, and sends again what got no answer. */
function* save(
  name: 'sendAttachment' | 'editChat' | 'deleteChat',
  send: (headers: RequestHeaders) => Promise<Answer>,
  usable?: (answer: ApiResponse) => boolean,
): SagaGenerator<SaveOutcome> {
  const token: string | null = yield select(selectSessionToken);
  const { answer, failure } = yield* outcomeOfSending({ send, usable });
  // An answer that comes too late is another golfer's.
  if (yield* isOutdated(token)) {
    yield put(chatActions[`${name}Failure`](null));
    return {};
  }
  const ending: Action = answer ? chatActions[`${name}Success`](answer) : chatActions[`${name}Failure`](failure);
  yield put(ending);
  return { answer, failure };
}
