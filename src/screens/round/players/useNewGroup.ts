import { useEffect, useLayoutEffect, useRef } from 'react';
import { ownEntry, playerId } from '@/screens/round/players/company';
import { addGroupUser, roundPlayers, setGuest } from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';
import { useAppSelector } from '@/store/hooks';

/** Each round begins with the golfer, perhaps a friend, and no guests. Who is no friend any more doesn't play. */
export function useNewGroup(friend: Friend | undefined): void {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const friends = useAppSelector((state) => state.FriendsReducer.friendsListRes?.data);
  const friendsBefore = useRef(friends);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the page first shows, before the golfer sees it.
  useLayoutEffect(() => {
    addGroupUser([ownEntry(profile), ...(friend ? [friend] : [])]);
    setGuest({});
  }, []);

  useEffect(() => {
    if (!friends) return;
    const still = new Set(friends.map(playerId));
    const gone = new Set(friendsBefore.current?.map(playerId).filter((id) => !still.has(id)));
    friendsBefore.current = friends;
    if (gone.size) addGroupUser(roundPlayers.get('groupUser').filter((player) => !gone.has(playerId(player))));
  }, [friends]);
}
