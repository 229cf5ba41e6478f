/*
 * Shows the first friends from the friends context as avatars, or a button to add some when there
 * are none. A tap stores the friend's id and opens the profile view, which stays mounted in the
 * card and is driven by that id and an open flag.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { ViewFriendProfile } from '@/social/friends/ViewFriendProfile';
import { useFriendsContext } from '@/social/useFriendsContext';
import { Card, Icons, MainButton, NamedAvatar, normalize, TextLink } from '@/ui';

const MOST = 8;
/**
 * Up to this many friends are centred. From five on they start at the left, so that a second line
 * begins under the first.
 */
const IN_LINE = 4;

/** The golfer's first friends; a tap shows how one plays. */
export function ProfileFriendsCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  // The order is that of the context; with fewer than eight friends, `slice` simply returns them
  // all.
  const friends = useFriendsContext().getMyFriends.slice(0, MOST);
  const [userId, setUserId] = useState<string>();
  // Kept apart from the id: closing clears this flag alone, so the view still has its friend while
  // it goes away.
  const [isOpen, setIsOpen] = useState(false);

  function open(id: string | undefined) {
    setUserId(id);
    setIsOpen(true);
  }

  return (
    <Card isMain title={translate('friends')} picture={Icons.friendsIcon}>
      {friends.length > 0 ? (
        <View style={[styles.friends, { gap: normalize(8) }, friends.length <= IN_LINE && styles.centred]}>
          {friends.map(({ user_id, name, profile_image }) => (
            <NamedAvatar
              key={user_id}
              name={(name ?? '').toUpperCase()}
              picture={profile_image}
              lines={2}
              width={62}
              onPress={() => open(user_id)}
            />
          ))}
        </View>
      ) : (
        <MainButton name={translate('add or invite friends')} onPress={() => navigation.navigate('Friends')} />
      )}
      <TextLink
        name={translate('show more')}
        picture={Icons.rightarrow}
        onPress={() => navigation.navigate('Friends', { activeTab: 'my_friends' })}
      />
      <ViewFriendProfile userId={userId} isVisible={isOpen} onBackdropPress={() => setIsOpen(false)} />
    </Card>
  );
}

const styles = StyleSheet.create({
  friends: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' },
  centred: { justifyContent: 'center' },
});
