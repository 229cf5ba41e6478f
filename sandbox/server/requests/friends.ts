/*
 * Answers the requests about friends, blocking, invitations to group rounds and notifications, as
 * a table from method and path to a row. Two golfers share one friendship record: `accepted` tells
 * a friendship from an open request, `from` tells who asked, and `blockedBy` holds the ids of
 * those who block. Most handlers first look up what the path names through a helper that throws a
 * Refusal, and change the world only afterwards. Asking adds the record, `befriend` turns it into
 * a friendship, and the changes that decide who may write to whom end by telling the chat room.
 */
import type { AppNotification, Contact, GroupAnswer } from '@/store/friends/records';
import { anything, filled, flag, listOf, number, oneOf, optional, record, text } from '../kinds';
import { Refusal } from '../Refusal';
import { roomBetween, tellRoom } from '../world/chats';
import { friendRecord, friendSummary } from '../world/friendRecords';
import { type Friendship, friendshipBetween, friendshipsOf, friendsOf, nameOf, statusOf } from '../world/friendships';
import { type Golfer, newId } from '../world/golfers';
import { visibleRound } from '../world/groups';
import { notify, settle } from '../world/notifications';
import { answerInvitation, basicDetails, groupGame, isMember } from '../world/teams';
import { type AppRequest, type Rows, row } from './row';

export const friendsRequests: Rows = {
  // Friends, requests and blocking
  'POST friend/contact/check': row({
    body: record({ contacts: listOf(record({ phone: text, name: text, is_user: flag })) }),
    // The answer keeps the order and the number of the contacts sent. Whatever `is_user` the app
    // sends is replaced by what the lookup finds.
    answer: (request) => ({ data: request.body.contacts.map((contact) => checkedContact(request, contact)) }),
  }),
  'POST friend/search': row({
    body: record({ value: filled }),
    answer({ world, golfer, body }) {
      const wanted = body.value.trim().toLowerCase();
      // Name, phone and e-mail are searched one by one for the wanted text anywhere in them,
      // without regard to case: "ann" finds a Joanna. A match can not run from one text into the
      // next.
      const found = [...world.golfers.values()].filter((other) => {
        const { is_guest, phone, email } = other.profile;
        const texts = [nameOf(other), phone, email].map((each) => each.toLowerCase());
        const friendship = friendshipBetween(world, golfer.profile._id, other.profile._id);
        // A block by either side hides the two from each other. Without a record between them the
        // optional chain gives undefined, so strangers stay in the result.
        return (
          other !== golfer && !is_guest && !friendship?.blockedBy.length && texts.some((each) => each.includes(wanted))
        );
      });
      return { data: found.map((other) => friendRecord(world, golfer, other)) };
    },
  }),
  'GET friend/add/:id': row({ answer: askForFriendship }),
  'GET friend/request/accept/:id': row({
    answer(request) {
      const { golfer } = request;
      const { friendship, other } = friendshipNamed(request);
      // `from` is the golfer who asked, so this keeps askers from accepting their own request. A
      // request that is already accepted gets the same 404.
      if (friendship.accepted || friendship.from === golfer.profile._id) {
        throw new Refusal('There is no such request.', 404);
      }
      befriend(request, friendship, other);
      return { message: `You and ${other.profile.first_name} are friends now.` };
    },
  }),
  // Turns a request down, takes one's own back, and ends a friendship.
  'GET friend/request/decline/:id': row({
    answer(request) {
      const { world, golfer } = request;
      const { friendship, other } = friendshipNamed(request);
      world.friendships = world.friendships.filter((each) => each !== friendship);
      // The `friend_id` is the one that `askForFriendship` put into the notification. Both ends
      // are settled because this route serves either side, and only one of them was asked.
      for (const each of [golfer, other]) settle(request, each, { friend_id: friendship._id });
      tellRoomWith(request, other);
      // The record has left the world but is still in hand, so `accepted` can tell an ended
      // friendship from a removed request.
      const message = friendship.accepted ? 'You are no longer friends.' : 'The request has been removed.';
      return { message };
    },
  }),
  'GET friend/request/list': row({
    answer: ({ world, golfer }) => ({
      data: friendshipsOf(world, golfer)
        .filter(({ other }) => statusOf(world, golfer, other) === 'request_received')
        .map(({ other }) => friendRecord(world, golfer, other)),
    }),
  }),
  'GET friend': row({
    answer: ({ world, golfer }) => ({
      data: friendsOf(world, golfer).map((friend) => friendRecord(world, golfer, friend)),
    }),
  }),
  'GET friend/summary/:id': row({
    answer: (request) => ({ data: friendSummary(golferNamed(request)) }),
  }),
  'PUT friend/block/:id': row({
    body: record({}),
    answer(request) {
      const { friendship, other } = friendshipNamed(request);
      const own = request.golfer.profile._id;
      // The check keeps an id from standing twice in the list when a golfer blocks again.
      // `accepted` stays as it is, so two friends are friends again once the block is lifted.
      if (!friendship.blockedBy.includes(own)) friendship.blockedBy.push(own);
      tellRoomWith(request, other);
      return { message: `${nameOf(other)} is blocked.` };
    },
  }),
  'PUT friend/unblock/:id': row({
    body: record({}),
    answer(request) {
      const { friendship, other } = friendshipNamed(request);
      // Takes out the golfer's own id alone. If both block each other, ['a', 'b'] becomes ['b']
      // when a unblocks, and the block by b goes on.
      friendship.blockedBy = friendship.blockedBy.filter((id) => id !== request.golfer.profile._id);
      tellRoomWith(request, other);
      return { message: `${nameOf(other)} is no longer blocked.` };
    },
  }),
  'GET friend/block/list': row({
    // Holds the golfers whom this one blocks. Someone who blocks this golfer does not appear here,
    // unless the block is mutual.
    answer: ({ world, golfer }) => ({
      data: friendshipsOf(world, golfer)
        .filter(({ friendship }) => friendship.blockedBy.includes(golfer.profile._id))
        .map(({ other }) => friendRecord(world, golfer, other)),
    }),
  }),
  'POST notification/addphone': row({
    body: record({ phone: filled }),
    answer: () => ({ message: 'We will tell you when they sign up.' }),
  }),

  // Group rounds
  'POST team/join/action': row({
    body: record({
      team_id: filled,
      action: oneOf(true),
      teeBoxOrder: optional(number),
      teeBox: optional(text),
      holeDetails: listOf(anything),
      gender: optional(text),
      commute: oneOf('WALKING'),
    }),
    answer(request) {
      answerInvitation(request, request.golfer, request.body as GroupAnswer);
      return { message: 'You have joined the round.' };
    },
  }),
  'POST team/invite/code': row({
    body: record({ invitation_code: filled }),
    // Looking up a code joins nobody: the app gets the team's id and whether the golfer is already
    // a member, and joining is a request of its own.
    answer({ world, golfer, body }) {
      const team = world.teams.find(({ code }) => code === body.invitation_code);
      if (!team) throw new Refusal('This invitation is no longer valid.', 404);
      return { data: { team_id: team._id, isJoined: isMember(world, team._id, golfer) } };
    },
  }),
  'GET team/details/:id': row({
    query: ['type'],
    answer({ world, parameters: { id = '' } }) {
      const game = groupGame(world, id);
      // An empty game is the sign that no such round exists, so it becomes a 404 instead of an
      // empty list.
      if (!game.length) throw new Refusal('This round no longer exists.', 404);
      return { data: game };
    },
  }),
  'GET team/basic/details/:id': row({
    answer: ({ world, parameters: { id = '' } }) => ({ data: basicDetails(world, id) }),
  }),
  'POST user-golf-round/post/round/mail': row({
    body: record({ round_id: filled, notification_id: optional(text) }),
    answer({ world, golfer, body }) {
      if (!visibleRound(world, golfer, body.round_id)) throw new Refusal('This round no longer exists.', 404);
      const { email } = golfer.profile;
      if (!email) throw new Refusal('Your account has no e-mail address.', 400);
      // Marked only after both refusals have been passed, so a failed request leaves the
      // notification as it was. An id that matches none is no error.
      const notification = golfer.notifications.find(({ _id }) => _id === body.notification_id);
      if (notification) notification.notification_data.view_now = true;
      return { message: `The report is on its way to ${email}.` };
    },
  }),

  // Notifications
  'GET notification/list': row({ answer: ({ golfer }) => ({ data: golfer.notifications }) }),
  'GET notification/read/:id': row({
    answer(request) {
      notificationNamed(request).isRead = true;
      return {};
    },
  }),
  'GET notification/view/': row({
    answer({ golfer }) {
      // Marks the whole list as viewed but leaves `isRead` alone, which the read request sets for
      // one notification at a time.
      for (const notification of golfer.notifications) notification.isView = true;
      return {};
    },
  }),
  'DELETE notification/delete/:id': row({
    answer(request) {
      const { golfer } = request;
      // The lookup throws for an unknown id, so deleting the same notification twice gives a 404
      // the second time. Clearing an empty list succeeds.
      const deleted = notificationNamed(request);
      golfer.notifications = golfer.notifications.filter((each) => each !== deleted);
      return { message: 'The notification has been deleted.' };
    },
  }),
  'DELETE notification/clearall': row({
    answer({ golfer }) {
      golfer.notifications = [];
      return { message: 'All notifications have been deleted.' };
    },
  }),
};

/** Says whether the number of a phone book, with or without its country code, is a golfer's. */
function checkedContact({ world, golfer }: AppRequest, contact: Pick<Contact, 'phone' | 'name'>): Contact {
  // `slice(1)` drops the plus sign: with the code +1 and the phone 5550100, both 5550100 and
  // 15550100 match, but +15550100 does not. The comparison is exact, so spaces or dashes in a
  // contact prevent a match. The first golfer that fits is taken.
  const other = [...world.golfers.values()].find(({ profile: { phone, country_code } }) =>
    [phone, country_code.slice(1) + phone].includes(contact.phone),
  );
  // A stranger gets the same fields as a golfer, with empty texts, so the app can read each
  // contact in one way.
  if (!other) return { ...contact, is_user: false, status: '', _id: '', profile_image: '' };
  const { _id, profile_image } = other.profile;
  return {
    ...contact,
    is_user: true,
    status: statusOf(world, golfer, other),
    _id,
    profile_image: String(profile_image),
  };
}

/**
 * Throws for an unknown id, so the callers can use the result without a check.
 */
function golferNamed({ world, parameters }: AppRequest): Golfer {
  const golfer = world.golfers.get(parameters.id ?? '');
  if (!golfer) throw new Refusal('This golfer no longer exists.', 404);
  return golfer;
}

/** A friendship or a request by its own id, or by the golfer at the other end, as phone contacts name it. */
function friendshipNamed({ world, golfer, parameters: { id } }: AppRequest) {
  // Searches only what `friendshipsOf` gives for this golfer, and returns the record with the
  // golfer at the other end, which the callers need for messages and the chat room.
  const found = friendshipsOf(world, golfer).find(
    ({ friendship, other }) => friendship._id === id || other.profile._id === id,
  );
  if (!found) throw new Refusal('You are not friends.', 404);
  return found;
}

function notificationNamed({ golfer, parameters: { id } }: AppRequest): AppNotification {
  const notification = golfer.notifications.find(({ _id }) => _id === id);
  if (!notification) throw new Refusal('This notification no longer exists.', 404);
  return notification;
}

/**
 * Sends a request, or accepts one that the other golfer has already sent. All refusals come before
 * the first change, so a refused request leaves the world as it was.
 */
function askForFriendship(request: AppRequest) {
  const { world, golfer } = request;
  const other = golferNamed(request);
  const name = nameOf(other);
  if (other === golfer) throw new Refusal('You can not add yourself.', 400);
  const known = friendshipBetween(world, golfer.profile._id, other.profile._id);
  // Tested before `accepted`, so friends with a block between them hear that the golfer can not be
  // added, not that they are friends already.
  if (known?.blockedBy.length) throw new Refusal(`${name} can not be added.`, 403);
  if (known?.accepted) throw new Refusal(`You and ${name} are already friends.`, 409);
  if (known?.from === golfer.profile._id) throw new Refusal(`You have already asked ${name}.`, 409);
  // What is left here is an open request from the other side. If b has asked a and a now asks b,
  // that counts as accepting, and no second record arises for the pair.
  if (known) {
    befriend(request, known, other);
    return { message: `You and ${name} are friends now.` };
  }

  const { friend_request_permission } = other.profile.customize_settings as { friend_request_permission?: string };
  const theirFriends = friendsOf(world, other);
  // At least one shared friend is needed, found by comparing the golfer objects themselves. Any
  // other setting, or none, lets everyone ask.
  if (friend_request_permission === 'mutual' && !friendsOf(world, golfer).some((each) => theirFriends.includes(each))) {
    throw new Refusal(`${name} only takes requests from friends of friends.`, 403);
  }
  // The record and its notification must carry the same id, because the notification is later
  // settled by it.
  const _id = newId();
  world.friendships.push({
    _id,
    from: golfer.profile._id,
    to: other.profile._id,
    accepted: false,
    blockedBy: [],
  });
  notify(request, other, {
    notification_type: 'friend_request_received',
    title: `${nameOf(golfer)} wants to be your friend`,
    icon: String(golfer.profile.profile_image),
    priority: 'high',
    notification_data: { friend_id: _id },
  });
  return { message: `Your request has been sent to ${name}.` };
}

/**
 * Here the request's golfer is the one who accepts and `other` the one who asked: the first has a
 * notification to settle, the second gets a new one. `accepted` is set before the room is told, so
 * the room hears of the new state.
 */
function befriend(request: AppRequest, friendship: Friendship, other: Golfer): void {
  const { golfer } = request;
  friendship.accepted = true;
  settle(request, golfer, { friend_id: friendship._id });
  notify(request, other, {
    notification_type: 'friend_request_accepted',
    title: `${nameOf(golfer)} is your friend now`,
    icon: String(golfer.profile.profile_image),
  });
  tellRoomWith(request, other);
}

/** Two golfers may write to each other only while they are friends. */
function tellRoomWith(request: AppRequest, other: Golfer): void {
  const room = roomBetween(request.world, request.golfer.profile._id, other.profile._id);
  // Without a room between the two there is nobody to tell.
  if (room) tellRoom(request, room);
}
