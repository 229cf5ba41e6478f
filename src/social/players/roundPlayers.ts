import { createValues } from '@/core/values';
import type { Friend } from '@/store/friends/records';

/** Somebody who plays a round without an account. */
export type RoundGuest = { name: string; phone: string; country_code: string };
/** By phone number, in the order in which they were added. */
export type RoundGuests = Readonly<Record<string, RoundGuest>>;

type RoundPlayers = {
  /** Who plays the round that is being set up, the golfer first. */
  groupUser: readonly Friend[];
  guestUser: RoundGuests;
  /** The same for a round that has begun on a watch. */
  groupUserKestrin: readonly Friend[];
  guestUserKestrin: RoundGuests;
};

/** Whom the golfer has chosen for a round. It outlives the pages on which that is done. */
export const roundPlayers = createValues<RoundPlayers>(() => ({
  groupUser: [],
  guestUser: {},
  groupUserKestrin: [],
  guestUserKestrin: {},
}));

export const addGroupUser = (players: readonly Friend[]) => roundPlayers.set('groupUser', players);
export const setGuest = (guests: RoundGuests) => roundPlayers.set('guestUser', guests);
export const setGroupUserKestrin = (players: readonly Friend[]) => roundPlayers.set('groupUserKestrin', players);
export const setGuestUserKestrin = (guests: RoundGuests) => roundPlayers.set('guestUserKestrin', guests);

/** Nobody plays with the people of the golfer before. */
export function forgetPlayers(): void {
  addGroupUser([]);
  setGuest({});
  setGroupUserKestrin([]);
  setGuestUserKestrin({});
}
