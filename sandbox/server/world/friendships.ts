import type { FriendStatus } from '@/store/friends/records';
import type { Golfer } from './golfers';
import type { World } from './index';

/** A request from one golfer to another, and what became of it. */
export type Friendship = {
  _id: string;
  from: string;
  to: string;
  accepted: boolean;
  /** Which of the two have blocked the other. */
  blockedBy: string[];
};

export const nameOf = ({ profile }: Golfer) => `${profile.first_name} ${profile.last_name}`.trim();

export function friendshipBetween({ friendships }: World, one: string, other: string): Friendship | undefined {
  return friendships.find(({ from, to }) => (from === one && to === other) || (from === other && to === one));
}

export function areFriends(world: World, one: string, other: string): boolean {
  const friendship = friendshipBetween(world, one, other);
  return Boolean(friendship?.accepted && !friendship.blockedBy.length);
}

/** A golfer's friendships and requests with the golfers at the other end, the latest first. */
export function friendshipsOf({ friendships, golfers }: World, { profile: { _id } }: Golfer) {
  return friendships
    .flatMap((friendship) => {
      const { from, to } = friendship;
      const other = from === _id ? golfers.get(to) : to === _id ? golfers.get(from) : undefined;
      return other ? [{ friendship, other }] : [];
    })
    .reverse();
}

export function friendsOf(world: World, golfer: Golfer): Golfer[] {
  return friendshipsOf(world, golfer)
    .filter(({ friendship }) => friendship.accepted && !friendship.blockedBy.length)
    .map(({ other }) => other);
}

/** How `other` stands to `golfer`, "" for a stranger or a blocked golfer. */
export function statusOf(world: World, golfer: Golfer, other: Golfer): FriendStatus | '' {
  const friendship = friendshipBetween(world, golfer.profile._id, other.profile._id);
  if (!friendship || friendship.blockedBy.length) return '';
  if (friendship.accepted) return 'friend';
  return friendship.from === golfer.profile._id ? 'request_sent' : 'request_received';
}
