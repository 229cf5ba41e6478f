import { useSyncExternalStore } from 'react';
import { isSameLine } from '@/core/Utils';
import { deviceState } from '@/device';
import { golferId, type Person } from '@/social/friends/listedPeople';
import {
  addGroupUser,
  type RoundGuest,
  roundPlayers,
  setGroupUserKestrin,
  setGuest,
  setGuestUserKestrin,
} from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';

/** The question about a round on a watch has players and guests of its own. */
function round() {
  return deviceState.get('showRoundStartKestrinModal')
    ? {
        players: roundPlayers.get('groupUserKestrin'),
        guests: roundPlayers.get('guestUserKestrin'),
        setPlayers: setGroupUserKestrin,
        setGuests: setGuestUserKestrin,
      }
    : {
        players: roundPlayers.get('groupUser'),
        guests: roundPlayers.get('guestUser'),
        setPlayers: addGroupUser,
        setGuests: setGuest,
      };
}

export const isPlaying = (person: Person) =>
  round().players.some((player) => [person.user_id, person._id].includes(golferId(player)));

/** Takes a golfer into the round that is being set up, or out of it; tells whether the golfer now plays. */
export function handleSelect(person: Person): boolean {
  const { players, setPlayers } = round();
  const plays = !isPlaying(person);
  setPlayers(
    plays
      ? [...players, person as Friend]
      : players.filter((player) => ![person.user_id, person._id].includes(golferId(player))),
  );
  return plays;
}

/** The guest with this number, however it is written. */
export function guestWith(phone: string): RoundGuest | undefined {
  return Object.values(round().guests).find((guest) => isSameLine(guest.phone, phone));
}

/** Of two guests with one number the later one plays. */
export function addGuest(guest: RoundGuest): void {
  const { guests, setGuests } = round();
  setGuests({ ...guests, [guest.phone]: guest });
}

export function removeGuest({ phone }: RoundGuest): void {
  const { guests, setGuests } = round();
  setGuests(Object.fromEntries(Object.entries(guests).filter(([key]) => key !== phone)));
}

export const roundGuests = () => round().guests;

/** Reads from the round that is being set up, and redraws when that changes. */
export function useRound<Result>(read: () => Result): Result {
  return useSyncExternalStore(subscribe, read, read);
}

function subscribe(listener: () => void): () => void {
  const stops = [roundPlayers.subscribe(listener), deviceState.subscribe(listener)];
  return () => {
    for (const stop of stops) stop();
  };
}
