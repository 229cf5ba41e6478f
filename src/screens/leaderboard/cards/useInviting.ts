/*
 * Opens the friends page in its inviting form with three tabs and adds the caller's invitation to
 * the route's params.
 */
import { type Routes, useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';

type Invitation = Pick<NonNullable<Routes['Friends']>, 'tournament_id' | 'leaderboardusers' | 'callback'>;

/** Opens the friends page to invite players to a leaderboard. */
export function useInviting(): (invitation: Invitation) => void {
  const navigation = useNavigation();
  const translate = useTranslate();
  // The invitation is spread last and its type picks just three fields, so a typed caller can't
  // replace the tabs or the viewing mode.
  return (invitation) =>
    navigation.navigate('Friends', {
      activeTab: 'my_friends',
      viewMode: 'invite_friend',
      onlyInvite: true,
      tabDisplay: [
        { id: 'contacts', txt: translate('contacts') },
        { id: 'invite_friend', txt: translate('invite friends') },
        { id: 'my_friends', txt: translate('my friends') },
      ],
      ...invitation,
    });
}
