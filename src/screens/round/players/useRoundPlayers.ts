import { useMemo } from 'react';
import { guestEntries, playerId } from '@/screens/round/players/company';
import { useFriendsContext } from '@/social/useFriendsContext';

/** Who plays the round that is being set up, as `Friends` last left it. */
export function useRoundPlayers() {
  const { groupUser, guestUser } = useFriendsContext();
  return useMemo(() => {
    const guests = guestEntries(guestUser);
    /** For the strip; the other two are for the round. */
    return { shown: [...groupUser, ...guests], players: groupUser.map(playerId), guests };
  }, [groupUser, guestUser]);
}
