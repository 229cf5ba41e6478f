import { useRunValue } from '@/core/run';
import { useValue } from '@/core/values';
import { useDeviceValue } from '@/device';
import { friendsOperations } from '@/social/friendsContext';
import { roundPlayers } from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';
import { useAppSelector } from '@/store/hooks';

const nobody: Friend[] = [];

/** All that screens can ask of the social side of the app. */
export function useFriendsContext() {
  return {
    ...friendsOperations,
    /** The golfer's friends; the home and the friends page ask the server for them. */
    getMyFriends: useAppSelector((state) => state.FriendsReducer.friendsListRes?.data) ?? nobody,
    groupUser: useValue(roundPlayers, 'groupUser'),
    guestUser: useValue(roundPlayers, 'guestUser'),
    groupUserKestrin: useValue(roundPlayers, 'groupUserKestrin'),
    guestUserKestrin: useValue(roundPlayers, 'guestUserKestrin'),
    /** The golfer is being asked about a round that has begun on a watch. */
    showRoundStartKestrinModal: useDeviceValue('showRoundStartKestrinModal'),
    /** That question shows; it makes way while the golfer picks the round's players. */
    modalHideShow: useRunValue('modalHideShow'),
  };
}
