import type { Photo } from '@/native/photos/types';
import type { ShownMessage } from '@/social/chat/outbox';
import type { ChatMessage, LinkPreview, QuotedMessage } from '@/store/chat/records';

/** What stands in the composer. */
export type Draft = {
  text: string;
  photo: Photo | null;
  /** The message that is being answered. */
  replyTo: ChatMessage | null;
  /** The message that is being changed. */
  editing: ChatMessage | null;
};

export const emptyDraft: Draft = { text: '', photo: null, replyTo: null, editing: null };

/** An answer may be a blank, everything else that is written may not. */
export function isSendable({ text, photo, replyTo, editing }: Draft): boolean {
  if (text.trim() !== '') return true;
  if (editing) return false;
  return replyTo ? text !== '' : photo !== null;
}

type Written = Pick<Draft, 'text' | 'photo' | 'replyTo'> & {
  golferId: string;
  custom_id: string;
  /** Of the room. */
  name: string;
};

/** A message as the thread shows it until the server's copy comes. */
export function writtenMessage({ text, photo, replyTo, golferId, custom_id, name }: Written) {
  return {
    custom_id,
    from_id: golferId,
    text: text.trim(),
    createdAt: new Date().toISOString(),
    files: photo ? null : [],
    meta_data: photo || replyTo ? [] : extractLinks(text),
    replied_on: replyTo && quoteOf(replyTo, golferId, name),
    chat_type: photo ? 'file' : '',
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

export type MenuEntry = 'Reply' | 'Edit' | 'Copy' | 'Send again' | 'Delete';

/**
 * What can be done with a message; the server knows the ones to change or delete by their `custom_id`. Those that it
 * doesn't have yet can only be taken back.
 */
export function menuOf({ _id, custom_id, from_id, files, wish }: ShownMessage, golferId: string): MenuEntry[] {
  const isOwn = from_id === golferId;
  const entries: [MenuEntry, unknown][] = [
    ['Reply', _id],
    ['Edit', _id && isOwn && custom_id && files?.length === 0],
    ['Copy', files && !files[0]?.file],
    ['Send again', wish?.isRefused],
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
