import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import type { ChatMessage, ChatPage, ChatRoom } from '@/store/chat/records';
import { family, familyReducers } from '@/store/families';

const answers = {
  chatUserListRes: null as ApiResponse<ChatRoom[]> | null,
  prevChatListRes: null as ApiResponse<ChatPage> | null,
  sendAttachmentRes: null as ApiResponse<ChatMessage> | null,
  editChatResponse: null as ApiResponse | null,
  deleteChatResponse: null as ApiResponse | null,
  createChatRoomResponse: null as ApiResponse<ChatRoom> | null,
};

const initialState = { status: '', ...answers, error: null as unknown };

/** Chat rooms and messages; texts go out over the realtime connection. */
const slice = createSlice({
  name: 'Chat',
  initialState,
  reducers: {
    ...familyReducers({
      chatUserList: family({ answer: 'chatUserListRes', keepsError: true }),
      chatList: family<{ id: string; page: number }>({ answer: 'prevChatListRes', keepsError: true }),
      /** Asks for the same, and the golfer hears nothing of it. */
      chatLook: family<{ id: string; page: number }>(),
      /** A form with "room_id", "text", "files" and "custom_id". */
      sendAttachment: family<FormData>({ answer: 'sendAttachmentRes', keepsError: true }),
      /** `chat_id` is the message's `custom_id`, as is what a deletion names. */
      editChat: family<{ chat_id: string; text: string }>({ answer: 'editChatResponse', keepsError: true }),
      deleteChat: family<string>({ answer: 'deleteChatResponse', keepsError: true }),
      createChatRoom: family<{ with_id: string }>({ answer: 'createChatRoomResponse', keepsError: true }),
    }),
    logout(state, _action: PayloadAction<'logout'>) {
      Object.assign(state, answers);
    },
    chatStateClear: () => initialState,
  },
});

export const chatActions = slice.actions;
export default slice.reducer;
