import { useRef, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useLasting } from '@/core/useLasting';
import type { Photo } from '@/native/photos/types';
import { catchUp, sendText } from '@/social/chat/catchUp';
import { type Draft, emptyDraft, isSendable, uploadPlaceholder, writtenMessage } from '@/social/chat/messages';
import { isSame, withChange, withNew, withoutDeletion, withoutUpload } from '@/social/chat/thread';
import { withdrawUnsent } from '@/social/chat/unsentTexts';
import type { Room } from '@/social/chat/useRoom';
import { friendsOperations } from '@/social/friendsContext';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAnswers } from '@/store/requestHooks';

type Writing = Pick<Room, 'messages' | 'change' | 'remove'> & {
  room: Partial<ChatRoom> & { _id: string };
  golferId: string;
  /** Of the other side. */
  name: string;
  onSent: () => void;
};

/**
 * What the golfer writes, changes and deletes in a room. A text waits for its connection; what else fails is undone, and
 * the golfer is told.
 */
export function useWriting({ room, golferId, name, messages, change, remove, onSent }: Writing) {
  const ask = useAnswers();
  const [draft, setDraft] = useState(emptyDraft);
  const newId = () => friendsOperations.getRandomId() + golferId;

  function finish() {
    setDraft(emptyDraft);
    onSent();
  }

  /** What could not be sent stands in the composer again, unless the golfer has gone on writing. */
  const giveBack = (unsent: Partial<Draft>) =>
    setDraft((now) => (now === emptyDraft ? { ...emptyDraft, ...unsent } : now));

  function sendWritten() {
    const { text, replyTo } = draft;
    const newest = messages.find(({ _id }) => _id)?.createdAt ?? room.last_message_at ?? '';
    const custom_id = newId();
    const written = writtenMessage({ text, golferId, custom_id, replyTo, name });
    sendText({ ...written, custom_id, room_id: room._id, after: newest });
    finish();
  }

  async function sendEdit() {
    const { editing: chat_id } = draft;
    const text = draft.text.trim();
    const message = messages.find(({ custom_id }) => custom_id === chat_id);
    if (message) change((thread) => withChange(thread, { ...message, text }));
    finish();
    if (await ask(chatActions.editChatRequest({ chat_id, text }))) return;
    if (message) change((thread) => withChange(thread, message));
    giveBack({ text, editing: chat_id });
    catchUp(room._id);
  }

  // What stands in the composer once the connection is sure, be it more than at the press.
  const sendPhoto = useLasting(() => {
    const { text, photo } = draft;
    if (!photo) return;
    upload(photo, text);
    finish();
  });

  /** Sent again, a photo keeps its id: it may have arrived the first time. */
  const photoIds = useRef(new WeakMap<Photo, string>());
  const hasArrived = useLasting((id: string) => messages.some(({ _id, custom_id }) => _id && custom_id === id));

  async function upload(photo: Photo, text: string) {
    const custom_id = photoIds.current.get(photo) ?? newId();
    photoIds.current.set(photo, custom_id);
    const form = new FormData();
    form.append('room_id', room._id);
    form.append('text', text.trim());
    form.append('files', photo.file);
    form.append('custom_id', custom_id);
    const placeholder = uploadPlaceholder(golferId, custom_id);
    change((thread) => withNew(thread, placeholder));
    const answer = await ask<ChatMessage>(chatActions.sendAttachmentRequest(form));
    change((thread) =>
      answer ? withChange(thread, { ...answer.data, custom_id }) : withoutUpload(thread, placeholder),
    );
    if (!answer && !hasArrived(custom_id)) giveBack({ text, photo });
    // Only the answer may have got lost, and the room may have been opened anew.
    catchUp(room._id);
  }

  /** What is written ends to change a message, or to answer it, once that is deleted. */
  function forget(message: ChatMessage) {
    setDraft((now) => {
      const editing = now.editing === message.custom_id ? '' : now.editing;
      const replyTo = now.replyTo && isSame(now.replyTo, message) ? null : now.replyTo;
      return editing === now.editing && replyTo === now.replyTo ? now : { ...now, editing, replyTo };
    });
  }

  async function deleteMessage(message: ChatMessage) {
    remove(message);
    forget(message);
    setDraft((now) => ({ ...now, text: '' }));
    if (!message._id) {
      withdrawUnsent(message);
    } else if (!(await ask(chatActions.deleteChatRequest(message.custom_id ?? '')))) {
      change((thread) => withoutDeletion(thread, message));
      catchUp(room._id);
    }
  }

  return {
    draft,
    update: (changes: Partial<Draft>) => setDraft((now) => ({ ...now, ...changes })),
    send() {
      if (!isSendable(draft)) return;
      if (draft.editing) sendEdit();
      else if (draft.photo && !draft.replyTo) return whenConnected(sendPhoto);
      else sendWritten();
    },
    /** Goes out at once, with what is written so far; the text stays. */
    sendPicture: (photo: Photo) => whenConnected(() => void upload(photo, draft.text)),
    reply: (message: ChatMessage) => setDraft((now) => ({ ...now, ...(now.editing && emptyDraft), replyTo: message })),
    edit: ({ text, custom_id = '' }: ChatMessage) => setDraft({ ...emptyDraft, text, editing: custom_id }),
    forget,
    delete: deleteMessage,
  };
}
