import { formatDate, messageTime } from '@/core/Utils';
import type { ChatRoom } from '@/store/chat/records';

/** A room that changed stays in its place, a new one comes first. */
export function withRoom(rooms: readonly ChatRoom[], room: ChatRoom): ChatRoom[] {
  const isListed = rooms.some(({ _id }) => _id === room._id);
  return isListed ? rooms.map((each) => (each._id === room._id ? room : each)) : [room, ...rooms];
}

/** The rooms whose name or last message holds the text, in capitals or small letters. */
export function foundRooms(rooms: readonly ChatRoom[], search: string): readonly ChatRoom[] {
  const wanted = search.trim().toLowerCase();
  if (!wanted) return rooms;
  return rooms.filter(({ room_name, last_message_text }) =>
    [room_name, last_message_text].some((text) => text?.toLowerCase().includes(wanted)),
  );
}

/** When the last message came, or the day on which the room was made. */
export function roomTime({ last_message_at, created_on, createdAt }: ChatRoom): string {
  return last_message_at ? messageTime(last_message_at) : formatDate(created_on ?? createdAt, 'DD/MM/YYYY');
}
