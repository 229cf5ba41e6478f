import { findContacts } from '@/social/friends/listedPeople';
import type { Friend } from '@/store/friends/records';

/** The card has room for no more. */
const MOST = 3;

/** Those that the card shows by itself, the one who played last first. */
export function firstFriends(friends: readonly Friend[]): Friend[] {
  return byLastRound(friends.slice(0, MOST));
}

/** Those who played last of all whose name or number holds the text. */
export function findFriends(friends: readonly Friend[], text: string): Friend[] {
  return byLastRound(findContacts(friends, text)).slice(0, MOST);
}

/** Friends of whom no round is known come last. */
function byLastRound(friends: readonly Friend[]): Friend[] {
  return [...friends].sort((one, other) => {
    const [first, second] = [daysSinceRound(one), daysSinceRound(other)];
    return first === second ? 0 : first - second;
  });
}

function daysSinceRound({ last_round_played: days }: Friend): number {
  const known = days === undefined || days === null || String(days).trim() === '' ? Number.NaN : Number(days);
  return Number.isNaN(known) ? Number.POSITIVE_INFINITY : known;
}
