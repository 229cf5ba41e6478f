import type { Photo } from '@/native/photos/types';
import type { ChatMessage, LinkPreview, QuotedMessage } from '@/store/chat/records';

/** What stands in the composer. */
export type Draft = {
  text: string;
  photo: Photo | null;
  /** The message that is being answered. */
  replyTo: ChatMessage | null;
  /** The `custom_id` of the message that is being changed, or "". */
  editing: string;
};

export const emptyDraft: Draft = { text: '', photo: null, replyTo: null, editing: '' };

/** An answer may be a blank, everything else that is written may not. */
export function isSendable({ text, photo, replyTo, editing }: Draft): boolean {
  if (text.trim() !== '') return true;
  if (editing) return false;
  return replyTo ? text !== '' : photo !== null;
}

type Written = {
  text: string;
  golferId: string;
  custom_id: string;
  replyTo: ChatMessage | null;
  /** Of the room. */
  name: string;
};

/** A message as the thread shows it until the server's copy comes. */
export function writtenMessage({ text, golferId, custom_id, replyTo, name }: Written): ChatMessage {
  return {
    custom_id,
    from_id: golferId,
    text: text.trim(),
    createdAt: new Date().toISOString(),
    files: [],
    meta_data: replyTo ? [] : extractLinks(text),
    replied_on: replyTo && quoteOf(replyTo, golferId, name),
    chat_type: '',
  };
}

/** Stands for a photo that is on its way to the server. */
export function uploadPlaceholder(golferId: string, custom_id: string): ChatMessage {
  return {
    custom_id,
    from_id: golferId,
    text: '',
    createdAt: new Date().toISOString(),
    files: null,
    meta_data: [],
    replied_on: null,
    type: 'file',
  };
}

function quoteOf(message: ChatMessage, golferId: string, name: string): QuotedMessage {
  const { _id = '', from_id = '', text, files, thumb, meta_data, chat_type, type } = message;
  return {
    _id,
    to: from_id === golferId ? 'You' : name,
    from_id,
    text,
    files: files ?? [],
    thumb,
    meta_data: meta_data ?? [],
    type: chat_type || type || '',
  };
}

/** What goes out over the realtime connection. */
export function outgoing({ text, custom_id, replied_on }: ChatMessage, room: string) {
  return { text, room, ...(replied_on && { reply_on: replied_on._id }), custom_id };
}

export function extractLinks(text: string): LinkPreview[] {
  return (text.match(/https?:\/\/[^ \r\n]+/g) ?? []).map((url) => ({ url }));
}

export type ContentKind = 'plain' | 'link' | 'photo' | 'reply';

/** What a message's bubble holds. */
export function kindOf({ text, files, replied_on }: ChatMessage): ContentKind {
  if (replied_on) return 'reply';
  if (files === null || files?.length) return 'photo';
  return text?.includes('https://') ? 'link' : 'plain';
}

export type MenuEntry = 'Reply' | 'Edit' | 'Copy' | 'Delete';

/**
 * What can be done with a message; the server knows the ones to change or delete by their `custom_id`. Those that it
 * doesn't have yet can only be taken back.
 */
export function menuOf({ _id, custom_id, from_id, files }: ChatMessage, golferId: string): MenuEntry[] {
  const isOwn = from_id === golferId;
  const entries: [MenuEntry, unknown][] = [
    ['Reply', _id],
    ['Edit', _id && isOwn && custom_id && files?.length === 0],
    ['Copy', !files?.[0]?.file],
    ['Delete', custom_id],
  ];
  return entries.filter(([, isOffered]) => isOffered).map(([entry]) => entry);
}

/** The picture that stands beside a quoted message: of its first link, else its photo. */
export function pictureOf({ files, meta_data }: Pick<ChatMessage, 'files' | 'meta_data'>) {
  const [preview] = meta_data ?? [];
  if (preview) return { address: preview.image || preview.icon };
  return { path: files?.[0]?.file };
}
