import { useState } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import type { Photo } from '@/native/photos/types';
import { useLasting } from '@/social/chat/lasting';
import {
  type Draft,
  emptyDraft,
  isSendable,
  outgoing,
  uploadPlaceholder,
  writtenMessage,
} from '@/social/chat/messages';
import { withChange, withNew, withoutUpload } from '@/social/chat/thread';
import type { Room } from '@/social/chat/useRoom';
import { friendsOperations } from '@/social/friendsContext';
import { whenRealtime } from '@/social/realtime';
import type { ChatMessage } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAnswers } from '@/store/requestHooks';

type Writing = Pick<Room, 'messages' | 'change' | 'remove'> & {
  room: string;
  golferId: string;
  /** Of the other side. */
  name: string;
  onSent: () => void;
};

/** What the golfer writes, changes and deletes in a room. Nothing counts as sent before there is a connection. */
export function useWriting({ room, golferId, name, messages, change, remove, onSent }: Writing) {
  const ask = useAnswers();
  const [draft, setDraft] = useState(emptyDraft);
  const newId = () => friendsOperations.getRandomId() + golferId;

  function finish() {
    setDraft(emptyDraft);
    onSent();
  }

  function sendEdit() {
    const chat_id = draft.editing;
    const text = draft.text.trim();
    const message = messages.find(({ custom_id }) => custom_id === chat_id);
    if (message) change((thread) => withChange(thread, { ...message, text }));
    finish();
    return whenConnected(() => void ask(chatActions.editChatRequest({ chat_id, text })));
  }

  // What stands in the composer once the connection is sure, be it more than at the press.
  const sendDraft = useLasting(() => {
    const { text, photo, replyTo } = draft;
    if (!isSendable(draft)) return;
    if (photo && !replyTo) {
      upload(photo.file, text);
    } else {
      const message = writtenMessage({ text, golferId, custom_id: newId(), replyTo, name });
      change((thread) => withNew(thread, message));
      SocketSservice.emit(SocketSservice.events.sendMessage, outgoing(message, room));
    }
    finish();
  });

  async function upload(file: Blob, text: string) {
    const custom_id = newId();
    const form = new FormData();
    form.append('room_id', room);
    form.append('text', text.trim());
    form.append('files', file);
    form.append('custom_id', custom_id);
    const placeholder = uploadPlaceholder(golferId, custom_id);
    change((thread) => withNew(thread, placeholder));
    const answer = await ask<ChatMessage>(chatActions.sendAttachmentRequest(form));
    change((thread) =>
      answer ? withChange(thread, { ...answer.data, custom_id }) : withoutUpload(thread, placeholder),
    );
  }

  /** The edit of a message ends with the message. */
  const endEdit = ({ custom_id }: ChatMessage) =>
    setDraft((now) => (now.editing && now.editing === custom_id ? { ...now, editing: '' } : now));

  return {
    draft,
    update: (changes: Partial<Draft>) => setDraft((now) => ({ ...now, ...changes })),
    send() {
      if (draft.editing) return sendEdit();
      return draft.photo && !draft.replyTo ? whenConnected(sendDraft) : whenRealtime(sendDraft);
    },
    /** Goes out at once, with what is written so far; the text stays. */
    sendPicture: ({ file }: Photo) => whenConnected(() => void upload(file, draft.text)),
    reply: (message: ChatMessage) => setDraft((now) => ({ ...now, ...(now.editing && emptyDraft), replyTo: message })),
    edit: ({ text, custom_id = '' }: ChatMessage) => setDraft({ ...emptyDraft, text, editing: custom_id }),
    endEdit,
    delete(message: ChatMessage) {
      remove(message);
      endEdit(message);
      setDraft((now) => ({ ...now, text: '' }));
      whenConnected(() => void ask(chatActions.deleteChatRequest(message.custom_id ?? '')));
    },
  };
}
