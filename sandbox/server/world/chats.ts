/*
 * Keeps the chats between pairs of golfers and turns them into what the app shows. Both members
 * share one stored room with its messages; `shownRoom` and `shownMessage` make each viewer's
 * picture of it. Writing, editing and deleting find the room or message among the golfer's own,
 * change the store and only then tell, so that the events carry the new state. Refusals are thrown
 * before anything changes.
 */
import type { ChatFile, ChatMessage, ChatRoom, LinkPreview, QuotedMessage } from '@/store/chat/records';
import { Refusal } from '../Refusal';
import { courses } from './courses';
import { areFriends, nameOf } from './friendships';
import { type Golfer, newId } from './golfers';
import type { World } from './index';
import type { Reach } from './notifications';

/**
 * A reply holds the very object it answers, so an edited text shows in quotes made afterwards, and
 * a deleted original lives on in its replies.
 */
export type WorldMessage = {
  _id: string;
  custom_id: string;
  from_id: string;
  text: string;
  createdAt: string;
  files: ChatFile[];
  /** The message that this one answers. */
  repliedOn?: WorldMessage;
  /**
   * One flag is enough, as a message has a single reader: the member who didn't write it.
   */
  seen: boolean;
  /** Who has deleted the other's message for themselves. */
  hiddenFrom?: string;
};

export type WorldRoom = {
  _id: string;
  members: [string, string];
  createdAt: string;
  /** Newest first. */
  messages: WorldMessage[];
};

export const PAGE_SIZE = 20;

/**
 * The two ids must differ: the same id given twice finds the first room of that golfer, whoever
 * the other member is.
 */
export function roomBetween({ rooms }: World, one: string, other: string): WorldRoom | undefined {
  return rooms.find(({ members }) => members.includes(one) && members.includes(other));
}

/** A golfer's own room by its id. */
export function roomOf({ rooms }: World, { profile }: Golfer, id: string): WorldRoom {
  // Membership is part of the search, so a room of two others is refused in the same words as one
  // that doesn't exist.
  const room = rooms.find(({ _id, members }) => _id === id && members.includes(profile._id));
  if (!room) throw new Refusal('This chat no longer exists.');
  return room;
}

/** The id of the room that two golfers have or would have, so that a list's entry stays the same once there is one. */
export const roomId = (one: string, other: string) => [one, other].sort().join('-');

/**
 * For a golfer outside the room this gives the first member, so callers must have made sure of the
 * membership.
 */
const otherIn = ({ members }: WorldRoom, { profile }: Golfer) =>
  (members[0] === profile._id ? members[1] : members[0]) as string;

export function visibleMessages({ messages }: WorldRoom, { profile }: Golfer): WorldMessage[] {
  return messages.filter(({ hiddenFrom }) => hiddenFrom !== profile._id);
}

/** A room as one of its golfers sees it; without a room, the entry of a friend to whom nothing was ever written. */
export function shownRoom(world: World, golfer: Golfer, otherId: string, room?: WorldRoom): ChatRoom {
  const own = golfer.profile._id;
  const other = world.golfers.get(otherId);
  const name = other ? nameOf(other) : 'Former golfer';
  const messages = room ? visibleMessages(room, golfer) : [];
  // Messages are kept newest first, so this is the latest one that the golfer can still see.
  const [last] = messages;
  // The fields of the last message are left out when none is visible, those of the room when there
  // is none. A message without text shows as "Photo".
  return {
    _id: room?._id ?? roomId(own, otherId),
    room_image: String(other?.profile.profile_image ?? ''),
    name,
    user_id: otherId,
    allow_interaction: areFriends(world, own, otherId),
    isOnline: world.online.has(otherId),
    unseen_count: messages.filter(({ from_id, seen }) => from_id === otherId && !seen).length,
    ...(last ? { last_message_text: last.text || 'Photo', last_message_at: last.createdAt } : {}),
    ...(room ? { room_name: name, created_on: room.createdAt } : {}),
  };
}

export function shownMessage(world: World, viewer: Golfer, room: WorldRoom, message: WorldMessage): ChatMessage {
  // Keeps `hiddenFrom` and the stored names out of the spread below; the app gets `replied_on` and
  // `is_seen` instead.
  const { repliedOn, seen, hiddenFrom: _, ...itself } = message;
  const type = message.files.length ? 'file' : '';
  // Goes one level deep: an original that is itself a reply is quoted without what it answered.
  const quoted = (original: WorldMessage): QuotedMessage => {
    const { _id, from_id, text, files } = original;
    const writer = world.golfers.get(from_id);
    const to = from_id === viewer.profile._id ? 'You' : writer ? nameOf(writer) : '';
    return {
      _id,
      to,
      from_id,
      text,
      files,
      thumb: files,
      meta_data: previews(world, text),
      type: files.length ? 'file' : '',
    };
  };
  return {
    ...itself,
    room_id: room._id,
    thumb: message.files,
    meta_data: previews(world, message.text),
    replied_on: repliedOn ? quoted(repliedOn) : null,
    chat_type: type,
    is_seen: seen,
  };
}

/** Only pages about a course have a picture. */
function previews({ pictures }: World, text: string): LinkPreview[] {
  // `match` gives null for a text without addresses. Matches that can't be parsed are dropped, as
  // `new URL` would throw on them.
  return (text.match(/https?:\/\/\S+/g) ?? [])
    .filter((url) => URL.canParse(url))
    .map((url) => {
      const { host, pathname } = new URL(url);
      const name = pathname.slice(1).replace(/-/g, ' ');
      // The path "/alder-hollow" becomes "alder hollow", with which "alder hollow golf course"
      // begins. Only the course's name is lowered, so capitals in the path find nothing. An empty
      // name is ruled out first, as every course begins with it.
      const course = name && courses.find(({ courseName }) => courseName.toLowerCase().startsWith(name));
      const picture = course && pictures.get(`courseimage_${course.id_course}_light_mode.jpeg`);
      return {
        url,
        title: course ? course.courseName : host,
        description: course ? 'Holes, tee times and the way there' : '',
        image: picture ? `data:${picture.type};base64,${Buffer.from(picture.bytes).toString('base64')}` : '',
        icon: '',
      };
    });
}

/**
 * Built anew for each receiver, because the name, the unseen count and the hidden messages depend
 * on who looks. An id without a golfer is passed over.
 */
function tellOne({ world, tell }: Reach, room: WorldRoom, id: string): void {
  const golfer = world.golfers.get(id);
  if (golfer) tell(id, `new-chat-${id}`, shownRoom(world, golfer, otherIn(room, golfer), room));
}

/** Tells both golfers of a room how it stands now. */
export function tellRoom(reach: Reach, room: WorldRoom): void {
  for (const id of room.members) tellOne(reach, room, id);
}

/** A golfer who comes or goes changes the dot in the others' lists. */
export function tellPresence(reach: Reach, golfer: Golfer): void {
  // `world.online` must be up to date before this runs, since `shownRoom` reads the dot from it.
  const rooms = reach.world.rooms.filter(({ members }) => members.includes(golfer.profile._id));
  for (const room of rooms) tellOne(reach, room, otherIn(room, golfer));
}

type Writing = { room: string; text: string; custom_id: string; reply_on?: string; files?: ChatFile[] };

export function writeMessage(reach: Reach, golfer: Golfer, { room: id, reply_on, ...written }: Writing): ChatMessage {
  const { world, tell } = reach;
  const room = roomOf(world, golfer, id);
  const otherId = otherIn(room, golfer);
  // A room outlives the friendship: its messages can still be marked as read, but nothing new can
  // be written.
  if (!areFriends(world, golfer.profile._id, otherId)) throw new Refusal('You can only write to your friends.', 403);
  // Files that were sent replace the empty list, while the id, writer and time come after the
  // spread and so win over it. A `reply_on` that matches no message of this room leaves
  // `repliedOn` undefined.
  const message: WorldMessage = {
    files: [],
    ...written,
    _id: newId(),
    from_id: golfer.profile._id,
    createdAt: new Date().toISOString(),
    repliedOn: room.messages.find(({ _id }) => _id === reply_on),
    seen: false,
  };
  // Goes to the front to keep the newest first, on which the list's last message relies.
  room.messages.unshift(message);
  const other = world.golfers.get(otherId) as Golfer;
  tell(otherId, `new-msg-${otherId}`, shownMessage(world, other, room, message));
  tellRoom(reach, room);
  return shownMessage(world, golfer, room, message);
}

export function readRoom({ world, tell }: Reach, golfer: Golfer, id: string): void {
  const room = roomOf(world, golfer, id);
  const otherId = otherIn(room, golfer);
  // The golfer's own messages are left alone; they become seen when the other reads the room.
  for (const message of room.messages) if (message.from_id === otherId) message.seen = true;
  tell(otherId, `seen${otherId}`, { room: id });
}

/** A message of any of a golfer's rooms, by the id that the writer's phone gave it. */
function messageBy({ rooms }: World, { profile }: Golfer, customId: string) {
  // The first match wins, so an id must not recur among a golfer's rooms.
  for (const room of rooms.filter(({ members }) => members.includes(profile._id))) {
    const message = room.messages.find(({ custom_id }) => custom_id === customId);
    if (message) return { room, message };
  }
  throw new Refusal('This message no longer exists.', 404);
}

export function editMessage(reach: Reach, golfer: Golfer, customId: string, text: string): void {
  const { world, tell } = reach;
  const { room, message } = messageBy(world, golfer, customId);
  if (message.from_id !== golfer.profile._id) throw new Refusal('You can only change your own messages.', 403);
  // Time and `seen` stay as they were, so an edited message doesn't count as unseen again.
  message.text = text;
  const otherId = otherIn(room, golfer);
  const other = world.golfers.get(otherId);
  if (other) tell(otherId, `edit-${otherId}`, { data: shownMessage(world, other, room, message) });
  tellRoom(reach, room);
}

/** One's own message goes for both, the other's only for oneself. */
export function deleteMessage(reach: Reach, golfer: Golfer, customId: string): void {
  const { room, message } = messageBy(reach.world, golfer, customId);
  if (message.from_id === golfer.profile._id) {
    room.messages = room.messages.filter((each) => each !== message);
    const otherId = otherIn(room, golfer);
    reach.tell(otherId, `delete-${otherId}`, { data: { _id: message._id, room_id: room._id } });
  } else {
    // The message stays in the room for its writer, but leaves this golfer's last message and
    // unseen count, which are drawn from visible messages.
    message.hiddenFrom = golfer.profile._id;
  }
  tellRoom(reach, room);
}
