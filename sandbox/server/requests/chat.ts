/*
 * Answers the chat requests by checking what was asked, leaving the work on rooms and messages to
 * the world's chat functions and shaping what they return. Writing, editing and deleting pass the
 * whole request on as the reach those functions work through. Photo messages end in the same
 * writeMessage that serves the realtime "message" event.
 */
import { filled, record, text } from '../kinds';
import { Refusal } from '../Refusal';
import {
  deleteMessage,
  editMessage,
  PAGE_SIZE,
  roomBetween,
  roomId,
  roomOf,
  shownMessage,
  shownRoom,
  visibleMessages,
  writeMessage,
} from '../world/chats';
import { areFriends, friendsOf } from '../world/friendships';
import { newId } from '../world/golfers';
import { type Rows, row } from './row';

export const chatRequests: Rows = {
  'POST chat/list': row({
    answer({ world, golfer }) {
      const own = golfer.profile._id;
      // The other member's id is what shownRoom needs to present the room from this golfer's side.
      // Rooms with the latest message come first.
      const rooms = world.rooms
        .filter(({ members }) => members.includes(own))
        .map((room) => shownRoom(world, golfer, room.members.find((id) => id !== own) as string, room))
        .sort((one, other) => (other.last_message_at ?? '').localeCompare(one.last_message_at ?? ''));
      // Friends without a room are listed after the rooms, so a chat can be started with them.
      const silent = friendsOf(world, golfer)
        .filter(({ profile }) => !roomBetween(world, own, profile._id))
        .map(({ profile }) => shownRoom(world, golfer, profile._id));
      return { data: [...rooms, ...silent] };
    },
  }),
  'GET chat/chats': row({
    query: ['id', 'page'],
    answer({ world, golfer, query: { id = '', page: asked } }) {
      const room = roomOf(world, golfer, id);
      const messages = visibleMessages(room, golfer);
      const page = Number(asked);
      // The page arrives as text. A missing one becomes NaN and is refused like "0" or "1.5".
      if (!Number.isInteger(page) || page < 1) throw new Refusal(`There is no page "${asked}".`, 400);
      // Pages count from 1: if PAGE_SIZE were 20, page 2 would hold indexes 20 to 39. A page past
      // the end is empty, not an error.
      const docs = messages.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
      const otherId = room.members.find((member) => member !== golfer.profile._id) as string;
      return {
        data: {
          data: {
            docs: docs.map((message) => shownMessage(world, golfer, room, message)),
            page,
            pages: Math.max(1, Math.ceil(messages.length / PAGE_SIZE)),
          },
          roomData: shownRoom(world, golfer, otherId, room),
        },
      };
    },
  }),
  'POST chat/attachments': row({
    form: true,
    body: record({ room_id: filled, text, custom_id: filled }),
    answer(request) {
      const { world, golfer, body, files } = request;
      const [photo] = files;
      if (files.length !== 1 || photo?.name !== 'files') throw new Refusal('One photo named "files" is due.', 400);
      const file = `chats/${newId()}`;
      // The picture is stored before the message is written, so the file the message names can
      // already be found.
      world.pictures.set(file, photo);
      // writeMessage knows the room as `room`, the name the realtime event uses.
      const { room_id: room, ...written } = body;
      return { data: writeMessage(request, golfer, { ...written, room, files: [{ file }] }) };
    },
  }),
  'POST chat/edit': row({
    body: record({ chat_id: filled, text }),
    answer(request) {
      editMessage(request, request.golfer, request.body.chat_id, request.body.text);
      return {};
    },
  }),
  'DELETE chat/delete/:customId': row({
    answer(request) {
      deleteMessage(request, request.golfer, request.parameters.customId ?? '');
      return {};
    },
  }),
  'POST chat/create-room': row({
    body: record({ with_id: filled }),
    answer({ world, golfer, body }) {
      const own = golfer.profile._id;
      let room = roomBetween(world, own, body.with_id);
      if (!room) {
        // Friendship matters only for a new room. An existing one is returned as it is, even if
        // the two are no longer friends, and asking twice adds no second room.
        if (!areFriends(world, own, body.with_id)) throw new Refusal('You can only write to your friends.', 403);
        room = {
          _id: roomId(own, body.with_id),
          members: [own, body.with_id],
          createdAt: new Date().toISOString(),
          messages: [],
        };
        world.rooms.push(room);
      }
      return { data: shownRoom(world, golfer, body.with_id, room) };
    },
  }),
};
