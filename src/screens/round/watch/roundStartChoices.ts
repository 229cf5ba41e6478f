import type { CourseTee } from '@/device';
import type { NewRound } from '@/native/golfView/types';
import { platform } from '@/native/platform';
import { guestEntries, playerId } from '@/screens/round/players/company';
import type { RoundGuests } from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';

type Choices = {
  /** The golfer first. */
  players: readonly Friend[];
  guests: RoundGuests;
  posting: NewRound['posting'];
  /** Only one that the golfer has tapped: the watch knows its own. */
  tee?: CourseTee;
};

export type RoundStartChoices = ReturnType<typeof roundStartChoices>;

/** What a watch can't know about its round, as the server takes it. */
export function roundStartChoices({ players, guests, posting, tee }: Choices) {
  const allocations = posting?.allocations;
  return {
    members: players.map(playerId).filter(Boolean),
    guest: guestEntries(guests),
    is_group: true,
    USGADetails: posting?.details ?? null,
    USGA: posting !== null,
    HCP_N: platform.os === 'ios' ? (allocations?.join() ?? '') : (allocations ?? null),
    ...(tee && { teeBox: tee.teeName, gender: tee.gender, displayOrder: tee.displayOrder }),
  };
}
