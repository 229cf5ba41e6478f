/*
 * Holds a room's draft and turns what the golfer does with it into wishes for the outbox. Sending,
 * changing, deleting and trying again all end in wish, which adds a time as `after` and calls
 * wishFor. The draft handed out is worked out anew on each render from the stored one and the
 * listed messages.
 */
import { useState } from 'react';
import { photos } from '@/native/photos';
import type { Photo } from '@/native/photos/types';
import { type Draft, emptyDraft, isSendable, writtenMessage } from '@/social/chat/messages';
import { type ShownMessage, type Wish, wishFor } from '@/social/chat/outbox';
import { isSame } from '@/social/chat/thread';
import { friendsOperations } from '@/social/friendsContext';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';

type Writing = {
  room: Partial<ChatRoom> & { _id: string };
  golferId: string;
  /** Of the other side. */
  name: string;
  messages: readonly ShownMessage[];
  onSent: () => void;
};

/** What the golfer writes, changes and deletes in a room. */
export function useWriting({ room, golferId, name, messages, onSent }: Writing) {
  const [written, setWritten] = useState(emptyDraft);
  // Once that message is deleted, by either side, the draft neither answers nor changes it.
  const present = (message: ChatMessage | null) => (message && isDeleted(message, messages) ? null : message);
  const draft: Draft = { ...written, replyTo: present(written.replyTo), editing: present(written.editing) };

  function wish(kind: Wish['kind'], { wish: earlier, ...message }: ShownMessage, photo?: string) {
    const newest = messages.find(({ _id }) => _id)?.createdAt ?? room.last_message_at ?? '';
    // A wish made again keeps its first `after`, so a later try doesn't move it. Otherwise a
    // message with an `_id` takes its own time, and a new one that of the newest listed message
    // with an `_id`.
    const after = earlier?.after ?? (message._id ? message.createdAt : newest);
    wishFor({ room: room._id, kind, message, after, ...(photo && { photo }) });
  }

  async function sendNew(photo: Photo | null, replyTo: ChatMessage | null) {
    const custom_id = friendsOperations.getRandomId() + golferId;
    const message = writtenMessage({ text: draft.text, photo, replyTo, golferId, custom_id, name });
    // The message is built before this wait, so it keeps its text although send() empties the
    // draft meanwhile.
    if (photo) wish('photo', message, await photos.keep(photo));
    else wish('text', message);
  }

  return {
    draft,
    update: (changes: Partial<Draft>) => setWritten((now) => ({ ...now, ...changes })),
    send() {
      const { text, photo, replyTo, editing } = draft;
      if (!isSendable(draft)) return;
      if (editing) wish('change', { ...editing, text: text.trim() });
      else sendNew(replyTo ? null : photo, replyTo);
      setWritten(emptyDraft);
      onSent();
    },
    /** Goes out at once, with what is written so far; the text stays. */
    sendPicture: (picture: Photo) => sendNew(picture, null),
    // Text already written stays for the reply, but a change under way is dropped: send() looks at
    // `editing` first and would send a change instead.
    reply: (message: ChatMessage) => setWritten({ ...(draft.editing ? emptyDraft : draft), replyTo: message }),
    edit: (message: ChatMessage) => setWritten({ ...emptyDraft, text: message.text, editing: message }),
    sendAgain: (message: ShownMessage) => message.wish && wish(message.wish.kind, message),
    delete(message: ShownMessage) {
      wish('deletion', message);
      setWritten((now) => ({ ...now, text: '' }));
    },
  };
}

/** Others that aren't there are older than all that is listed. */
function isDeleted(message: ChatMessage, listed: readonly ChatMessage[]): boolean {
  const oldest = listed.at(-1);
  // With times 5, 4 and 2 listed, an unlisted message of 3 counts as deleted, while one of 1 may
  // just not be loaded. An empty list proves nothing, so the draft keeps its message.
  return Boolean(oldest && oldest.createdAt <= message.createdAt && !listed.some((each) => isSame(each, message)));
}
