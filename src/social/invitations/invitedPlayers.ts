import { isSameLine } from '@/core/Utils';
import { golferId, type Person } from '@/social/friends/listedPeople';
import type { InvitedPlayers } from '@/social/routes';
import type { TournamentMember } from '@/store/leaderboard/records';

type Member = Partial<Pick<TournamentMember, 'user_id' | 'phone'>>;

/** Who is invited, by the members of a leaderboard. */
export function invitedPlayers(members: readonly Member[] | null | undefined): InvitedPlayers {
  const withPhone = (members ?? []).filter(({ phone }) => phone);
  return {
    members: (members ?? []).flatMap(({ user_id }) => user_id || []),
    users: withPhone.map(({ phone }) => String(phone)),
    combineusers: Object.fromEntries(withPhone.map(({ phone, user_id }) => [String(phone), user_id ?? ''])),
  };
}

export function isInvited(person: Person, { members, users }: InvitedPlayers): boolean {
  return (
    members.some((id) => id === person._id || id === person.user_id) ||
    users.some((phone) => isSameLine(phone, person.phone))
  );
}

/** By which the server knows an invited person: somebody without an account has an id there too. */
export function invitedId(person: Person, { combineusers }: InvitedPlayers): string {
  const byPhone = Object.entries(combineusers).find(([phone]) => isSameLine(phone, person.phone));
  return person.user_id || byPhone?.[1] || golferId(person);
}
