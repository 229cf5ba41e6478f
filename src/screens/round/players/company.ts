import type { UserProfile } from '@/core/UserProfile';
import { fullName } from '@/core/Utils';
import type { RoundGuests } from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';
import { initialsPicture } from '@/ui';

/** The golfer among those who play. */
export function ownEntry(profile: UserProfile | null | undefined): Friend {
  const { _id = '', phone, profile_image } = profile ?? {};
  return {
    is_user: true,
    name: fullName(profile),
    phone: String(phone ?? ''),
    profile_image: String(profile_image ?? ''),
    user_id: _id,
    _id,
  };
}

export const playerId = ({ user_id, _id }: Friend): string => user_id || _id;

/** The guests as the round knows them, each with a picture. */
export function guestEntries(guests: RoundGuests) {
  return Object.values(guests).map(({ name, phone, country_code }) => ({
    name,
    phone,
    country_code,
    profile_image: initialsPicture(name),
  }));
}

/** The code by which others join a round: "CV_", two letters and eight digits. */
export function newInvitationCode(): string {
  const letter = () => String.fromCharCode(65 + Math.floor(Math.random() * 26));
  return `CV_${letter()}${letter()}${10_000_000 + Math.floor(Math.random() * 90_000_000)}`;
}
