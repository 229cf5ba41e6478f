export type ChatRoom = {
  _id: string;
  /** Absent where a friend is listed with whom no room exists yet. */
  room_name?: string;
  /** A picture path, or "". */
  room_image: string;
  /** The other golfer. */
  name: string;
  user_id: string;
  /** False once the two are no longer friends: nothing more can be written. */
  allow_interaction: boolean;
  isOnline: boolean;
  last_message_text?: string;
  last_message_at?: string;
  unseen_count: number;
  created_on?: string;
  createdAt?: string;
};

export type LinkPreview = { url: string; image?: string; icon?: string; title?: string; description?: string };

/** Picture paths. */
export type ChatFile = { file: string };

export type QuotedMessage = {
  _id: string;
  /** "You", or the room's name. */
  to: string;
  from_id: string;
  text: string;
  files: ChatFile[];
  thumb?: ChatFile[];
  meta_data: LinkPreview[];
  type: string;
};

export type ChatMessage = {
  /** The server's id; a message that this phone has just sent has none. */
  _id?: string;
  /** The sending phone's id; messages are edited and deleted by it. */
  custom_id?: string;
  room_id?: string;
  from_id: string;
  /** Of a photo its caption. */
  text: string;
  createdAt: string;
  /** The photo; null while it is on its way to the server. */
  files: ChatFile[] | null;
  thumb?: ChatFile[];
  meta_data: LinkPreview[];
  replied_on: QuotedMessage | null;
  /** "file" for a photo, "" for text, in one of the two. */
  chat_type?: string;
  type?: string;
  /** The other golfer has read the room since. */
  is_seen?: boolean;
};

/** Messages are newest first; pages count from 1. */
export type ChatPage = { data: { docs: ChatMessage[]; page: number; pages: number }; roomData: ChatRoom };
