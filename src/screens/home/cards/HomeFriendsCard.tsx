/*
 * Lists a few friends from the store and narrows them as the golfer types. The search runs over
 * the list already loaded and sends no request of its own. Opening a profile and starting a round
 * are left to the parent, while the ways to the friends page are taken here.
 */
import { useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { FriendTile } from '@/screens/home/cards/FriendTile';
import { findFriends, firstFriends } from '@/screens/home/cards/friendsToShow';
import type { Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';
import { Card, Icons, OtherButton, PageText, SearchField, TextLink } from '@/ui';

export type HomeFriendsCardProps = {
  /** The search field has the keyboard: the home's bar makes way for it. */
  onTyping: (isTyping: boolean) => void;
  onOpenProfile: (userId: string) => void;
  /** Asks for the report first where the golfer hasn't been asked. */
  onStartRound: (friend: Friend) => void;
};

/** Three friends, and a search among all. */
export function HomeFriendsCard({ onTyping, onOpenProfile, onStartRound }: HomeFriendsCardProps) {
  const translate = useTranslate();
  const navigation = useNavigation();
  // The fallback stands outside the selector on purpose: a new empty array made inside it would
  // count as a change at each update of the store and draw the card again.
  const friends = useAppSelector((state) => state.FriendsReducer.friendsListRes?.data) ?? [];
  const isKnown = useAppSelector((state) => state.FriendsReducer.friendsListRes !== null);
  // Busy only for the first load. When a known list is fetched again, it stays in view without the
  // busy look.
  const isLoading = useIsRunning(friendsActions, 'friendsList') && !isKnown;
  /** None before the golfer has searched. */
  const [query, setQuery] = useState<string | null>(null);
  // Null and an empty text differ: once the golfer has typed, clearing the field still goes
  // through `findFriends` with '' and doesn't return to `firstFriends`.
  const shown = query === null ? firstFriends(friends) : findFriends(friends, query);
  // A friend without a `user_id` still gets a tile, but its profile press does nothing. "No record
  // found" waits for the first load to end, so it doesn't flash up beforehand.
  return (
    <Card isMain title={translate('friends')} picture={Icons.friendsIcon} busy={isLoading}>
      <SearchField
        value={query ?? ''}
        onChangeText={setQuery}
        placeholder={wordCapitals(translate('name username or phone'))}
        onTyping={onTyping}
      />
      <OtherButton name={translate('add or invite friends')} onPress={() => navigation.navigate('Friends')} />
      {shown.map((friend) => (
        <FriendTile
          key={friend._id}
          friend={friend}
          onOpenProfile={() => friend.user_id && onOpenProfile(friend.user_id)}
          onStartRound={() => onStartRound(friend)}
        />
      ))}
      {shown.length > 0 && (
        <TextLink
          name={translate('show more')}
          picture={Icons.rightarrow}
          onPress={() => navigation.navigate('Friends', { activeTab: 'my_friends' })}
        />
      )}
      {shown.length === 0 && !isLoading && <PageText>{translate('no record found')}</PageText>}
    </Card>
  );
}
